#pragma once

#include <string>

#include "engine/routine/routine.h"

class Component;
class UILabel;

// Reveals one text at a time, as somebody says it in a bubble. What is still to come can keep its place
// unseen, so that no word jumps to another line.
class TextWritter {
public:
    // Ends the text that is still being written. It lives as long as its host.
    static void AddWritter(UILabel& label, const std::string& message, float timePerCharacter,
                           Component& host, bool hideCharacters);

private:
    static inline RoutineHandle writing;
};
