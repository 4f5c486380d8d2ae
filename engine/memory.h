#pragma once

// Left to itself the allocator keeps what the game frees, even blocks as large as a page of pictures, and
// what a shop gives back would stay with the process.

// From now on.
void GiveLargeBlocksBackAtOnce();
// What lies free between the small ones. It takes a moment: not for every frame.
void GiveFreeMemoryBack();
