/*
 * Puts a path behind the project folder, which is fixed when compiling.
 */
#include "engine/files.h"

std::string ProjectPath(std::string_view path) { return PROJECT_FOLDER "/" + std::string(path); }
