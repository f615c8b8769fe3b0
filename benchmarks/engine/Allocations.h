#pragma once
#include <cstddef>

/// Number of heap allocations so far. Steady frames must not allocate.
size_t AllocationCount();
