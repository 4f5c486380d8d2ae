/*
 * Finds a contest by its key and works out what a leaderboard needs to know of it. `Contest::Find`
 * searches the downloaded main document, then the built-in one, and `FindIn` goes through the
 * events before the tournaments. An event gets the price of its whole shop from a balance document
 * of its own; a tournament gets the goals of its group as deeds. A main document that can't be
 * parsed counts as empty, so the search goes on to the built-in one.
 */
#include "services/local/contest.h"

#include "engine/data/dynamic_value.h"
#include "engine/data/record.h"

namespace {

// The little that is needed of the main document.
struct CalendarRow {
    std::string Key, Balance, GoalGroup;
    int64_t Start = 0, End = 0, Days = 0;
    static void Fields(auto& f) {
        using S = CalendarRow;
        f("k", &S::Key)("l", &S::Balance)("tgg", &S::GoalGroup);
        f("sts", &S::Start)("ets", &S::End)("dd", &S::Days);
    }
};

struct GoalRow {
    std::string Group, Type;
    int Points = 0;
    static void Fields(auto& f) {
        f("tgg", &GoalRow::Group)("gtp", &GoalRow::Type)("gpmn", &GoalRow::Points);
    }
};

struct Calendar {
    std::vector<CalendarRow> Events, Tournaments;
    std::vector<GoalRow> Goals;
    static void Fields(auto& f) {
        f("events", &Calendar::Events)("tournaments", &Calendar::Tournaments);
        f("tournamentGoals", &Calendar::Goals);
    }
};

struct MainDocument {
    Calendar Settings;
    static void Fields(auto& f) { f("Settings", &MainDocument::Settings); }
};

// A failed parse gives a new, empty document, and not whatever was filled in before the failure.
template <class Document>
Document Read(const std::string& text) {
    Document document;
    return FromJson(text, document) ? document : Document();
}

// A goal that isn't listed counts as once an hour; 100 means one every 36 seconds.
double TimesAnHour(std::string_view goalType) {
    static const OrderedMap<std::string, double> often = {{"UpgradeRow", 100}, {"UpgradeRowMilestone", 8},
                                                          {"UnlockRow", 2},    {"WatchAd", 2},
                                                          {"OpenCrate", 6},    {"ClaimFreeCrate", 3}};
    auto found = often.Find(goalType);
    return found ? *found : 1;
}

double Sum(const DynamicValue& rows, std::string_view member) {
    double sum = 0;
    for (const DynamicValue& row : rows.Items()) sum += row[member].Real();
    return sum;
}

// Stations, upgrades and the entries of each level add up: stations at 10 and 20, an upgrade at 5
// and a level with 3 and 4 make 42.
double PriceOfShop(const DynamicValue& balance) {
    double price = Sum(balance["levelStations"], "uc") + Sum(balance["levelUpgrades"], "cost");
    for (const DynamicValue& level : balance["balance"]["bv"].Items()) price += Sum(level["b"], "u");
    return price;
}

Contest Timed(const CalendarRow& row) {
    Contest contest;
    contest.Key = row.Key;
    contest.Start = row.Start;
    // A length in days goes before a given end: a start of 1,000,000 and 3 days end at 1,259,200,
    // whatever `End` says.
    contest.End = row.Days > 0 ? row.Start + row.Days * 86400 : row.End;
    return contest;
}

Contest AnEvent(const CalendarRow& row, const GameDocuments& configuration) {
    Contest event = Timed(row);
    event.IsEvent = true;
    std::string balance = configuration.Downloaded.GetText("evBalance_" + row.Balance);
    // Only an empty text brings in the built-in balance; a downloaded one that can't be parsed is
    // priced as an empty value.
    if (balance.empty()) balance = configuration.BuiltIn.Load("Event-Balance/" + row.Balance).value_or("");
    event.PriceOfEverything = PriceOfShop(Read<DynamicValue>(balance));
    return event;
}

// Goals of other groups and those without points are left out, so a tournament may end up with no
// deeds.
Contest ATournament(const CalendarRow& row, const std::vector<GoalRow>& goals) {
    Contest tournament = Timed(row);
    for (const GoalRow& goal : goals)
        if (goal.Group == row.GoalGroup && goal.Points > 0)
            tournament.Deeds.push_back({goal.Points, TimesAnHour(goal.Type)});
    return tournament;
}

std::optional<Contest> FindIn(const Calendar& calendar, const GameDocuments& configuration,
                              const std::string& key) {
    for (const CalendarRow& row : calendar.Events)
        if (row.Key == key) return AnEvent(row, configuration);
    for (const CalendarRow& row : calendar.Tournaments)
        if (row.Key == key) return ATournament(row, calendar.Goals);
    return {};
}

}  // namespace

// One that the downloaded calendar has dropped may still run.
std::optional<Contest> Contest::Find(const GameDocuments& configuration, const std::string& key) {
    auto find = [&](const std::string& document) {
        return FindIn(Read<MainDocument>(document).Settings, configuration, key);
    };
    auto contest = find(configuration.Downloaded.GetText("ConfigData"));
    return contest ? contest : find(configuration.BuiltIn.Load("Config/LocalGameConfig").value_or(""));
}
