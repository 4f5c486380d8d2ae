/*
 * Tests how people are given places: positions in a waiting line, chairs at a table, and places
 * kept for certain roles. Lines and tables remember who holds which place by id. A place that is
 * given up goes to the next one who asks, while the others stay where they are.
 */
#include "game/location/customer_table.h"
#include "game/people/character_wait_line.h"
#include "game/people/customer_controller.h"
#include "tests/engine/world_test.h"

namespace {

using Lines = CharacterWaitLine::LineDirections;

class PlacesTest : public WorldTest {
protected:
    CharacterWaitLine& MakeLine(Lines direction, float spacing) {
        Object& object = Make("Line");
        // Position 0 lies on the object itself, so the expected coordinates below count from (100,
        // 500).
        object.SetPosition(Vec3{100, 500});
        CharacterWaitLine& line = object.Add<CharacterWaitLine>();
        line.LineDirection = direction;
        line.Spacing = spacing;
        return line;
    }
};

}  // namespace

TEST_F(PlacesTest, LinesRunAsTheyAreLaid) {
    struct Case {
        Lines Direction;
        std::array<Vec2, 4> Places;
    };
    // Straight lines move one spacing per position. The middle-out ones alternate between the
    // sides, so with a spacing of 60 the offsets run 0, +60, -60, +120.
    for (auto& [direction, places] : std::initializer_list<Case>{
             {Lines::LeftToRight, {{{100, 500}, {160, 500}, {220, 500}, {280, 500}}}},
             {Lines::RightToLeft, {{{100, 500}, {40, 500}, {-20, 500}, {-80, 500}}}},
             {Lines::Up, {{{100, 500}, {100, 560}, {100, 620}, {100, 680}}}},
             {Lines::Down, {{{100, 500}, {100, 440}, {100, 380}, {100, 320}}}},
             {Lines::MiddleOutHorizontal, {{{100, 500}, {160, 500}, {40, 500}, {220, 500}}}},
             {Lines::MiddleOutVertical, {{{100, 500}, {100, 560}, {100, 440}, {100, 620}}}}}) {
        CharacterWaitLine& line = MakeLine(direction, 60);
        for (int i = 0; i < 4; ++i) EXPECT_EQ(line.WorldPosFromPosition(i).XY(), places[size_t(i)]);
    }
}

TEST_F(PlacesTest, APlaceInLineIsKeptAndGapsAreFilled) {
    CharacterWaitLine& line = MakeLine(Lines::Down, 80);
    // The three ids take positions 0, 1 and 2, at heights 500, 420 and 340.
    for (int id : {7, 9, 4}) line.GetPositionInLine(id);
    line.ReleasePosition(9);
    // Id 1 never stood in this line, and releasing it must change nothing.
    line.ReleasePosition(1);
    EXPECT_FALSE(line.IsInLine(9));
    // The newcomer gets the gap that 9 left at 500 - 80 = 420, not the end of the line. Asking
    // again for 7 returns the place it already has, so 7, 11 and 4 make three.
    EXPECT_EQ(line.GetPositionInLine(11).y, 420);
    EXPECT_EQ(line.GetPositionInLine(7).y, 500);
    EXPECT_EQ(line.NumInLine(), 3);
}

TEST_F(PlacesTest, PlacesCanBeKeptForRoles) {
    EXPECT_TRUE(SupportsRole({WorkerRoleOptions::Chef}, "Chef"));
    EXPECT_FALSE(SupportsRole({WorkerRoleOptions::Chef}, "Worker"));
    // An empty list of roles puts no limit on who may use the place.
    EXPECT_TRUE(SupportsRole({}, "Cashier"));
}

TEST_F(PlacesTest, ChairsAreTakenFromTheFirst) {
    CustomerTable& table = Make("Table").Add<CustomerTable>();
    for (float x : {10.f, 20.f, 30.f, 40.f}) {
        table.CustomerSeatPoints.push_back(&table.object().AddChild("Chair"));
        table.CustomerSeatPoints.back()->SetPosition(Vec3{x, 0});
    }
    Object& guests = Make("Guests");
    guests.SetActive(false);  // they only have to be there
    auto guest = [&](int id) -> CustomerController& {
        CustomerController& customer = guests.AddChild("Guest").Add<CustomerController>();
        customer.CustomerId = id;
        return customer;
    };
    CustomerController &first = guest(5), &second = guest(6), &third = guest(7), &fourth = guest(8);
    for (auto* one : {&first, &second, &third}) table.AssignToCustomer(*one);
    table.UnAssignCustomer(second);
    // The second chair has just come free, so it is given out before the fourth, which nobody has
    // used yet.
    EXPECT_EQ(table.AssignToCustomer(fourth).x, 20);
    EXPECT_EQ(table.LowestCustomerId(), 5);
    // Guests 5, 8 and 7 hold three of the four chairs.
    EXPECT_TRUE(table.HasOpenSeat());
    EXPECT_TRUE(table.CustomerStandPoint(fourth));
    EXPECT_FALSE(table.CustomerStandPoint(second));
}
