/*
 * Passes the places of customers on to the wait line below it and adds a limit on their number.
 */
#include "game/location/sale_counter_line.h"

#include "game/core/box_collider.h"
#include "game/people/character_wait_line.h"

// The other methods use the line unchecked, so this must have found one before they are called.
// Only the box may be missing.
void SaleCounterLine::Wake() {
    box = Get<BoxCollider>();
    line = GetBelow<CharacterWaitLine>();
}

Vec3 SaleCounterLine::ClaimSpot(int customerId) { return line->GetPositionInLine(customerId); }
void SaleCounterLine::ReleaseSpot(int customerId) { line->ReleasePosition(customerId); }
bool SaleCounterLine::HasRoom() const { return line->NumInLine() < MaxCharactersInLine; }

float SaleCounterLine::Spacing() const { return line->Spacing; }
void SaleCounterLine::SetSpacing(float spacing) { line->Spacing = spacing; }

float SaleCounterLine::ContainerWidth() const { return box ? box->WorldBox().Size().x : 0; }
