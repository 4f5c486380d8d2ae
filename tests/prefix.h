// The precompiled header of the tests: the engine's, and GoogleTest.
#pragma once

#include "engine/prefix.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
