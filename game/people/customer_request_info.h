#pragma once

#include "engine/data/shared.h"
#include "game/core/base_non_component.h"

#include <vector>

struct ProductStationSetting;
struct Sprite;

// One product of an order, and who is at work on it.
class OrderedProductInfo : public BaseNonComponent {
public:
    OrderedProductInfo(int customerId, int productId, int quantity)
        : CustomerId(customerId), ProductId(productId), Quantity(quantity) {}

    int CustomerId;
    int ProductId;
    int Quantity;
    int QuantityDelived = 0;
    bool IsPerfectProduct = false;       // as the unit made last came out
    std::vector<int> AssignedWorkerIds;  // a unit each

    int QuantityRemaining() const { return Quantity - QuantityDelived; }
    int NumberInProcess() const { return int(AssignedWorkerIds.size()); }
    bool NeedsAssignedToWorker() const { return QuantityRemaining() > NumberInProcess(); }
    void AssignWorker(int workerId);
    void RemoveWorkerAssignment(int workerId);

    // Nothing while the current location doesn't make it.
    Ptr<const ProductStationSetting> GetProductSetting() const;
    Ptr<const Sprite> GetIconSprite() const;
};

// What a customer or a vehicle wants. Those who carry it out hold on to its lines.
class CustomerRequestInfo : public BaseNonComponent {
public:
    explicit CustomerRequestInfo(int customerId) : CustomerId(customerId) {}

    int CustomerId;
    std::vector<Shared<OrderedProductInfo>> OrderedProducts;

    void AddToOrder(int productId, int quantity);
    // Puts something that is on sale in place of what the location no longer makes. False when all is there.
    bool ReplaceLostProducts();
    int TotalQuantityRemaining() const;
    // The first line with a unit that nobody has delivered or is making.
    Shared<OrderedProductInfo> GetProductThatNeedsWorker() const;
    bool NeedsAssignedToWorker() const { return GetProductThatNeedsWorker() != nullptr; }
};
