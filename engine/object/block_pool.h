#pragma once

#include <cstddef>
#include <memory>
#include <vector>

// Memory for many things of one size, side by side in blocks. What is returned is handed out again first.
class BlockPool {
public:
    BlockPool(size_t size, size_t alignment);

    void* Take();
    void Return(void* memory);

private:
    size_t size;
    size_t alignment;
    std::vector<std::unique_ptr<std::byte[]>> blocks;
    std::vector<void*> free;
};
