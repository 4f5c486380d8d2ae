#include "engine/ui/costly.h"

#include "engine/ui/looks.h"

namespace {

int shown = 0;

}  // namespace

void Costly::OnEnable() { ++shown; }

void Costly::OnDisable() { --shown; }

bool Costly::IsSettled(Vec2 pixel) const {
    return Looks::Now() - since >= Looks::Moment && Looks::Show(object(), pixel);
}

void Costly::Land(Vec2 pixel) {
    hasty = !IsSettled(pixel);
    since = Looks::Now();
}

void Costly::StandFor(const void* thing) {
    if (std::exchange(bought, thing) != thing) since = Looks::Now();
}

void Costly::LookAround() { shown ? Looks::Take() : Looks::ForgetOld(); }
