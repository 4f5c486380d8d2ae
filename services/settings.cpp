/*
 * Gathers name=value lines from two files into one map and looks names up in it, with the
 * environment going first. The signing text is settled once, in the constructor.
 */
#include "services/settings.h"

#include "engine/files.h"
#include "services/hash.h"

#include <cstdlib>
#include <sstream>

Settings::Settings(const DataFiles& dataFiles) {
    // The data folder comes first, and emplace keeps a line that is already there, so its values
    // win over those beside the app.
    for (auto& files : {dataFiles, DataFiles(ProjectPath(""))}) {
        std::istringstream text(files.Read("settings.txt").value_or(""));
        // The first "=" splits the line, so "KEY=a=b" gives "a=b". Lines without one are skipped.
        for (std::string line; std::getline(text, line);)
            if (size_t sign = line.find('='); sign != std::string::npos)
                lines.emplace(line.substr(0, sign), line.substr(sign + 1));
    }
    signingText = Get("SIGNING_TEXT");
    if (signingText.empty()) signingText = dataFiles.ReadOrMake("signing-text", [] { return RandomHex(21); });
}

// What follows an address begins with a "/", so it ends without one.
std::string Settings::Get(const std::string& name) const {
    auto line = lines.find(name);
    std::string value = line == lines.end() ? "" : line->second;
    // A variable that is set but empty counts too, and blanks the value of the file.
    if (auto variable = std::getenv(("PLANTARO_" + name).c_str())) value = variable;
    // For an empty text or nothing but slashes the search gives npos, and npos + 1 is 0.
    if (name.ends_with("_URL")) value.resize(value.find_last_not_of('/') + 1);
    return value;
}

std::filesystem::path Settings::Path(const std::string& name) const {
    std::string path = Get(name);
    const char* home = std::getenv("HOME");
    // "~/games" becomes the home folder and "/games"; "~other/games" stays as it is.
    return home && (path == "~" || path.starts_with("~/")) ? home + path.substr(1) : path;
}

std::string Settings::Version() const {
    std::string version = Get("VERSION");
    return version.empty() ? "1.0.0" : version;
}
