/*
 * Lets a press count only when both the current thing and the button's place have shown long
 * enough.
 */
#include "engine/ui/costly.h"

#include "engine/ui/looks.h"

bool Costly::IsSettled(Vec2 pixel) const { return Looks::HaveShown(since) && Looks::Show(object(), pixel); }

void Costly::StandFor(const void* thing) {
    if (std::exchange(bought, thing) != thing) since = Looks::Now();
}
