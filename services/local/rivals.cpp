#include "services/local/rivals.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "engine/data/random.h"
#include "services/hash.h"

namespace {

constexpr const char* women[] = {"Ada",   "Bea",   "Chloe", "Elif",  "Hana",  "Ines",   "Jade",  "Juno",
                                 "Kira",  "Lena",  "Mara",  "Mia",   "Noor",  "Olga",   "Dot",   "Priya",
                                 "Rosie", "Sofia", "Tess",  "Ulla",  "Vera",  "Ximena", "Zoe",   "Ginger",
                                 "Amara", "Clara", "Daisy", "Emma",  "Flora", "Greta",  "Ivy",   "June",
                                 "Leila", "Maya",  "Nina",  "Paula", "Ruby",  "Selma",  "Tilda", "Wanda"};
constexpr const char* men[] = {"Amir",  "Bruno", "Dario",  "Emil",  "Femi",  "Finn",  "Gus",  "Hector",
                               "Ivo",   "Jonas", "Kai",    "Lars",  "Luca",  "Malik", "Nico", "Omar",
                               "Paolo", "Pip",   "Rafa",   "Sam",   "Tariq", "Wim",   "Yuki", "Marlon",
                               "Anton", "Ben",   "Carlos", "Diego", "Ezra",  "Felix", "Hugo", "Igor",
                               "Jamal", "Kofi",  "Leo",    "Mateo", "Otto",  "Ravi",  "Theo", "Viktor"};
constexpr const char* titles[] = {"Captain", "Sunny", "Doctor", "Little", "Sleepy", "Lucky", "Tiny", "Wild"};
constexpr const char* plants[] = {"Leaf",  "Sprout", "Fern",  "Clover", "Basil",   "Cactus",
                                  "Maple", "Mint",   "Poppy", "Moss",   "Blossom", "Thistle"};

// Of men and of women. Players have the first ones.
constexpr int portraits = 12, firstPortrait = 4;

// How much the rival in a place plays from start to end; those in between play in between.
struct Effort {
    double Place, Amount;
};
// Who comes three times a day has 15 sittings, who comes once a day 5. Gear and boosts are worth as much
// again.
constexpr Effort sittingsInAnEvent[] = {{1, 34}, {3, 18},    {10, 7},   {18, 4.5},
                                        {50, 3}, {120, 1.5}, {200, 0.4}};
// The middle is crowded: a first hour gives far more points than the next ones, as the bench shows.
constexpr Effort hoursInATournament[] = {{1, 5},    {3, 3.4},  {6, 2.2}, {10, 1.95},
                                         {30, 1.7}, {40, 0.7}, {50, 0.1}};

double EffortIn(double place, std::span<const Effort> efforts) {
    auto behind = std::ranges::upper_bound(efforts, place, {}, &Effort::Place), ahead = behind - 1;
    return std::lerp(ahead->Amount, behind->Amount, (place - ahead->Place) / (behind->Place - ahead->Place));
}

std::string OneOf(std::span<const char* const> words, Random& luck) {
    return words[size_t(luck.Whole(0, int(words.size())))];
}

std::string Portrait(bool isMan, int number) {
    return (isMan ? "Male Manager " : "Female Manager ") + std::to_string(number);
}

// The next of the same kind, and after the last the first.
std::string PortraitAfter(const std::string& portrait) {
    int number = std::stoi(portrait.substr(portrait.rfind(' ')));
    return Portrait(portrait.starts_with("Male"), number < portraits ? number + 1 : firstPortrait);
}

// Women or men. Names and portraits come again only after all the others.
class Kind {
public:
    Kind(std::span<const char* const> all, bool isMan, Random& luck)
        : names(all.begin(), all.end()), portrait(Portrait(isMan, portraits)) {
        for (size_t left = names.size(); left > 1; --left)
            std::swap(names[left - 1], names[size_t(luck.Whole(0, int(left)))]);
    }

    std::string NextName() { return names[named++ % names.size()]; }
    std::string NextPortrait() { return portrait = PortraitAfter(portrait); }

private:
    std::vector<const char*> names;
    std::string portrait;
    size_t named = 0;
};

std::string AnyName(Kind& kind, Kind& other, Random& luck) {
    std::string plant = OneOf(plants, luck);
    switch (luck.Whole(0, 7)) {
        case 0:
            return OneOf(titles, luck) + " " + plant;
        case 1:
            return kind.NextName() + std::to_string(luck.Whole(2, 100));
        case 2:
            return kind.NextName() + " " + char('A' + luck.Whole(0, 26)) + ".";
        case 3:
            return kind.NextName() + " & " + other.NextName();
        case 4:
            return plant + kind.NextName();
        default:
            return kind.NextName();
    }
}

// The part of his playing that a rival has behind him, from 0 to 1. Most of it comes in a few visits, each
// rather early in its share of the time.
double PartPlayed(const Contest& contest, int64_t time, int visits, Random& luck) {
    constexpr double visitSeconds = 3600, inBetween = 0.25;
    double length = std::max(double(contest.End - contest.Start), 1.0);
    double passed = std::clamp(double(time - contest.Start), 0.0, length), visited = 0;
    for (int visit = 0; visit < visits; ++visit) {
        double begin = (visit + std::pow(luck.Real(0.0, 1.0), 2)) / visits * length;
        visited += std::clamp((passed - begin) / visitSeconds, 0.0, 1.0);
    }
    return std::lerp(visited / visits, passed / length, inBetween);
}

// A shop earns ever faster until all of it is bought, and evenly from then on. The curve is fitted to the
// ranks that the bench's players of weeks reach.
double CashAfter(double sittings, const Contest& event) {
    constexpr double sittingsToBuyAll = 13, growth = 3.7;
    double part = sittings / sittingsToBuyAll;
    return std::floor(event.PriceOfEverything *
                      (part < 1 ? std::pow(part, growth) : 1 + (part - 1) * growth));
}

// Deed by deed, each as often as players do it.
double PointsAfter(double hours, const Contest& tournament, Random& luck) {
    double points = 0;
    for (const Contest::Deed& deed : tournament.Deeds)
        points +=
            deed.Points * std::floor(hours * deed.TimesAnHour * luck.Real(0.9, 1.1) + luck.Real(0.0, 0.9));
    return points;
}

double ScoreOf(int place, const Contest& contest, int64_t time, Random& luck) {
    double standing = place + luck.Real(0.0, 0.9);
    if (contest.IsEvent) {
        double sittings = EffortIn(standing, sittingsInAnEvent);
        return CashAfter(sittings * PartPlayed(contest, time, int(sittings) + 2, luck), contest);
    }
    double hours = EffortIn(standing, hoursInATournament);
    return PointsAfter(hours * PartPlayed(contest, time, int(hours * 3) + 2, luck), contest, luck);
}

}  // namespace

std::vector<Competitor> RivalsIn(const Contest& contest, int64_t time) {
    Random luck(std::stoll(Md5(contest.Key).substr(0, 12), nullptr, 16));
    Kind ofWomen(women, false, luck), ofMen(men, true, luck);
    std::set<std::string> taken;
    std::vector<Competitor> rivals;
    for (int place = 1; place < contest.Players(); ++place) {
        bool isMan = luck.Whole(0, 2) == 1;
        Kind &kind = isMan ? ofMen : ofWomen, &other = isMan ? ofWomen : ofMen;
        std::string name = AnyName(kind, other, luck);
        while (!taken.insert(name).second) name = AnyName(kind, other, luck);
        rivals.push_back({"rival-" + std::to_string(place), name, kind.NextPortrait(),
                          ScoreOf(place, contest, time, luck), true});
    }
    return rivals;
}

void TellApart(std::span<Competitor* const> seen) {
    std::set<std::string> taken;
    for (Competitor* one : seen) {
        for (int turns = firstPortrait; one->IsMadeUp && taken.contains(one->Avatar) && turns < portraits;
             ++turns)
            one->Avatar = PortraitAfter(one->Avatar);
        taken.insert(one->Avatar);
    }
}
