#pragma once

#include <string>
#include <vector>

#include "engine/data/record.h"

// What grows by a factor from each station to the next and from each level to the next.
struct Growth {
    double First = 0, Station = 1, Level = 1, Milestone = 1;

    static void Fields(auto& f) {
        f("first", &Growth::First)("station", &Growth::Station)("level", &Growth::Level);
        f("milestone", &Growth::Milestone);
    }
};

struct StationSource {
    int Product = 0;  // the number of its picture and machine
    std::string Name;
    std::string Label;  // of its upgrades' titles
    std::string Role = "Worker";
    double Seconds = 0;  // for one piece
    double Unlock = 0;   // a price of its own, where the shop's curve would open it on the wrong day

    static void Fields(auto& f) {
        using S = StationSource;
        f("product", &S::Product)("name", &S::Name)("label", &S::Label)("role", &S::Role);
        f("seconds", &S::Seconds)("unlock", &S::Unlock);
    }
};

struct MilestoneSource {
    int Level = 0;
    int Tables = 0;  // more places to work at
    int Faster = 0;  // percent of the work time that is saved

    static void Fields(auto& f) {
        f("level", &MilestoneSource::Level)("tables", &MilestoneSource::Tables)("faster",
                                                                                &MilestoneSource::Faster);
    }
};

// A plot's first level is its opening. The game asks for a level's own cost and for that of the one before.
struct PlotSource {
    double Unlock = 0;
    Growth Cost;  // from the second level on

    static void Fields(auto& f) { f("unlock", &PlotSource::Unlock)("cost", &PlotSource::Cost); }
};

struct PlotLevelSource {
    double Seconds = 0;  // for one bud
    bool OpensBed = false;

    static void Fields(auto& f) {
        f("seconds", &PlotLevelSource::Seconds)("opensBed", &PlotLevelSource::OpensBed);
    }
};

struct UpgradeSource {
    std::string Key;   // by which saved games know it, wherever it stands in the list
    std::string What;  // a member of UpgradeType
    int Station = 0;   // 0 for the whole shop
    double Value = 0;
    std::string Decoration;

    static void Fields(auto& f) {
        using S = UpgradeSource;
        f("key", &S::Key)("what", &S::What)("station", &S::Station)("value", &S::Value);
        f("decoration", &S::Decoration);
    }
};

// How the shop works, for the estimate of how long everything takes: how many seconds each member of its
// staff is on the way for one piece, besides making it.
struct ServiceSource {
    double MakerWalk = 0;     // who makes the pieces
    double ServerWalk = 0;    // who brings them from the shelf to the customers; 0 when the makers do
    double OrderWalk = 0;     // a server again, once for each order that he takes
    double GardenerWalk = 0;  // to the bud shelf and back
    double CustomerWalk = 0;  // until he has his place; on the way out he no longer counts

    static void Fields(auto& f) {
        using S = ServiceSource;
        f("makerWalk", &S::MakerWalk)("serverWalk", &S::ServerWalk);
        f("orderWalk", &S::OrderWalk)("customerWalk", &S::CustomerWalk);
        f("gardenerWalk", &S::GardenerWalk);
    }
};

// What a shop starts with, as its balance document has it.
struct StartSource {
    int Money = 0, OrderSize = 1, Tables = 0, Customers = 0;
    int Workers = 0, Waiters = 0, Chefs = 0, Gardeners = 0, Cashiers = 0;
    double CustomerRate = 0, LargerOrderChance = 0;
    std::string MainRole;

    static void Fields(auto& f) {
        using S = StartSource;
        f("money", &S::Money)("orderSize", &S::OrderSize)("tables", &S::Tables)("customers", &S::Customers);
        f("workers", &S::Workers)("waiters", &S::Waiters)("chefs", &S::Chefs)("gardeners", &S::Gardeners);
        f("cashiers", &S::Cashiers)("customerRate", &S::CustomerRate);
        f("largerOrderChance", &S::LargerOrderChance)("mainRole", &S::MainRole);
    }
};

// A shop as designers think of it: a few curves instead of tables.
struct ShopSource {
    std::string Level;  // in its balance set
    StartSource Start;
    int Levels = 0;  // of each station
    Growth Unlock, Cost, Value;
    Growth Upgrade;  // cost of the location's upgrades, `level` from each to the next
    std::vector<StationSource> Stations;
    std::vector<MilestoneSource> Milestones;
    std::vector<UpgradeSource> Upgrades;
    std::vector<PlotSource> Plots;
    std::vector<PlotLevelSource> PlotLevels;  // of each plot
    ServiceSource Service;

    static void Fields(auto& f) {
        using S = ShopSource;
        f("level", &S::Level)("start", &S::Start)("levels", &S::Levels)("unlock", &S::Unlock)("cost",
                                                                                              &S::Cost);
        f("value", &S::Value)("upgrade", &S::Upgrade)("stations", &S::Stations);
        f("milestones", &S::Milestones)("upgrades", &S::Upgrades)("service", &S::Service);
        f("plots", &S::Plots)("plotLevels", &S::PlotLevels);
    }

    // Throws, with the reason, when no shop can be made of it.
    void Check() const;

    // Stations count from 0, levels from 1. The first station is free.
    double UnlockCost(int station) const;
    double LevelCost(int station, int level) const;
    double ProductValue(int station, int level) const;
    double PlotCost(int plot, int level) const;
    double UpgradeCost(int upgrade) const;
};
