#pragma once

#include <functional>
#include <string>
#include <string_view>

// The log at its three levels. A message begins with the class and method that writes it, as in
// "AssetManager.GetSprite: no sprite named tea". Safe to call from any thread.
enum class LogLevel { Message, Warning, Error };

void Log(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);

// Sees every line after it is printed; called on the thread that logs. Returns the listener that was set
// before, so that a test can put it back.
using LogListener = std::function<void(LogLevel, const std::string&)>;
LogListener SetLogListener(LogListener listener);
