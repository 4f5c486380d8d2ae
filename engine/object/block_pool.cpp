/*
 * Cuts blocks into slots of one size and keeps the free ones on a stack. The blocks are released
 * only with the pool itself.
 */
#include "engine/object/block_pool.h"

#include <algorithm>
#include <cstdint>
#include <new>

namespace {

// The address sanitizer sees a use after free only when each thing has memory of its own.
#if __has_feature(address_sanitizer)
constexpr bool pooled = false;
#else
constexpr bool pooled = true;
#endif

constexpr size_t blockBytes = 64 * 1024;

}  // namespace

// Rounds size up so that each slot in a row stays aligned: 20 bytes at alignment 8 take 24.
BlockPool::BlockPool(size_t size, size_t alignment)
    : size((size + alignment - 1) / alignment * alignment), alignment(alignment) {}

void* BlockPool::Take() {
    if (!pooled) return ::operator new(size, std::align_val_t(alignment));
    if (free.empty()) {
        size_t count = std::max<size_t>(1, blockBytes / size);
        // The spare bytes leave room to move start up to an aligned address.
        auto block = std::make_unique<std::byte[]>(count * size + alignment);
        auto start = (reinterpret_cast<uintptr_t>(block.get()) + alignment - 1) / alignment * alignment;
        // Pushed from the end, so that the lowest slot is taken first.
        for (size_t i = count; i-- > 0;) free.push_back(reinterpret_cast<void*>(start + i * size));
        blocks.push_back(std::move(block));
    }
    void* memory = free.back();
    free.pop_back();
    return memory;
}

void BlockPool::Return(void* memory) {
    if (pooled)
        free.push_back(memory);
    else
        ::operator delete(memory, std::align_val_t(alignment));
}
