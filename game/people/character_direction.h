#pragma once

// Which side of a character the player sees.
enum class CharacterDirection { Front, Back };
