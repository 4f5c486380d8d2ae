#pragma once

#include "services/services.h"
#include "tests/services/temporary_folder.h"

// The services for one test, on a data folder of their own.
struct TestServices : private TemporaryFolder, Services {
    TestServices() : Services(TemporaryFolder::path) {}
};
