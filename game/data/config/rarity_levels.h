#pragma once

// How rare a card, a piece of gear or a crate is, from the plainest up.
enum class RarityLevels { Common, Rare, Epic, Legendary, Mythic, Perfect, None };
