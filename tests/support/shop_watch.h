#pragma once

#include "game/people/customer_controller.h"

#include <map>

// Someone who stands in the shop and keeps count: who came, what was sold, and why anybody waits.
class ShopWatch {
public:
    // To be called once a frame.
    void Look(double seconds);

    int Came() const { return int(visits.size()); }
    int Served() const { return served; }
    double Sold() const { return sold; }
    // Whom nothing explains: customers who wait while a worker has time, and workers who don't get on.
    const std::vector<std::string>& Stuck() const { return stuck; }
    // What each customer in the shop is waiting for.
    std::vector<std::string> Reasons() const;

private:
    struct Visit {
        Ref<CustomerController> Customer;
        Shared<CustomerRequestInfo> Order;
        int UnitsPaid = 0;
        double Unexplained = 0;
    };
    struct Shift {
        std::string State;
        double Seconds = 0;
    };

    void WatchSales();
    void WatchWaiting(double seconds);
    void WatchWorkers(double seconds);

    std::map<int, Visit> visits;
    std::map<int, Shift> shifts;
    int served = 0;
    double sold = 0;
    std::vector<std::string> stuck;
};
