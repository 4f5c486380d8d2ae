#pragma once

#include "game/people/customer_controller.h"
#include "game/people/vehicle_controller.h"

#include <map>

// Someone who stands in the shop and keeps count: who was served, what was sold, and why anybody waits.
class ShopWatch {
public:
    ShopWatch() = default;
    ShopWatch(const ShopWatch&) = delete;
    ~ShopWatch();

    // To be called once a frame.
    void Look(double seconds);

    int Served() const { return served; }
    double Sold() const { return sold; }
    // What nothing explains: customers and cars that wait while the staff have time, staff who don't get on,
    // tickets that nobody waits for, and a shelf that is larger than all orders ever were.
    const std::vector<std::string>& Stuck() const { return stuck; }

private:
    struct Line {
        Shared<OrderedProductInfo> Product;
        int UnitsPaid = 0;
        double Price = 0;  // when cash last came in
    };
    struct Visit {
        Ref<CustomerController> Customer;  // on foot
        Ref<VehicleController> Vehicle;
        Shared<CustomerRequestInfo> Order;
        std::vector<Line> Lines;
        double Seconds = 0, Unexplained = 0;
    };
    struct Shift {
        std::string State;
        double Seconds = 0;
    };

    void ListenToTheTill();
    void Greet(const Visit& newcomer);
    void WatchSales();
    void WatchWaiting(double seconds);
    void WatchWorkers(double seconds);
    void WatchShelf();
    void Report(const std::string& what);

    Ref<Object> ear;
    std::map<int, Visit> visits;
    std::map<int, Shift> shifts;
    int served = 0;
    size_t slotsNeeded = 0;
    double sold = 0;
    std::vector<std::string> stuck;
};
