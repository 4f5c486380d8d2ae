#include "tests/prefix.h"
