/*
 * Tunes the glibc allocator; with another C library both functions do nothing.
 */
#include "engine/memory.h"

#include <malloc.h>

void GiveLargeBlocksBackAtOnce() {
#ifdef __GLIBC__
    // Setting the threshold, here 1 MiB, also stops glibc from raising it by itself as large
    // blocks are freed.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
#endif
}

void GiveFreeMemoryBack() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}
