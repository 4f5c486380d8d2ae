#pragma once

#include "engine/data/random.h"
#include "engine/object/ref.h"
#include "game/core/side_random.h"

#include <functional>
#include <iterator>
#include <ranges>

// Random choices out of lists: which sale line a customer joins, what a crate holds, whose hair is red.
class OrvantisListExtensions {
    template <class T>
    static constexpr bool isSmall = std::is_scalar_v<T> || std::is_same_v<T, std::string> || requires(T t) {
        t == nullptr;
    };
    template <class Range>
    using Element = std::remove_reference_t<std::ranges::range_reference_t<Range>>;
    // What a pick gives: a number, text or pointer itself, a record as a Ptr into its list.
    template <class Range>
    using Pick = std::conditional_t<isSmall<std::remove_const_t<Element<Range>>>,
                                    std::remove_const_t<Element<Range>>, Ptr<Element<Range>>>;

public:
    // Any element, each as likely as the others. Nothing, or 0, when there is none.
    template <class Range>
    static Pick<Range> Random(Range&& items) {
        int count = int(std::ranges::distance(items));
        if (count == 0) return {};
        return Taken<Range>(std::ranges::next(std::ranges::begin(items), GlobalRandom().Whole(0, count)));
    }

    // Any element, more likely the more it weighs. Each element costs one random number, whatever its weight;
    // when all weigh nothing, the last is taken.
    template <class Range, class Weight>
    static Pick<Range> WeightedRandom(Range&& items, Weight&& weight) {
        Pick<Range> pick{};
        float total = 0;
        for (auto item = std::ranges::begin(items); item != std::ranges::end(items); ++item) {
            float next = total + float(std::invoke(weight, *item));
            if (GlobalRandom().Real(0.f, next) >= total) pick = Taken<Range>(item);
            total = next;
        }
        return pick;
    }

    // Shuffles have random numbers of their own.
    template <class Range>
    static void Shuffle(Range& list) {
        for (int n = int(std::ranges::size(list)); n > 1; --n)
            std::ranges::iter_swap(std::ranges::begin(list) + SideRandom().Whole(0, n),
                                   std::ranges::begin(list) + (n - 1));
    }

private:
    template <class Range, class Iterator>
    static Pick<Range> Taken(Iterator item) {
        if constexpr (isSmall<std::remove_const_t<Element<Range>>>)
            return *item;
        else
            return &*item;
    }
};
