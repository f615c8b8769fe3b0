#pragma once
#include <cstddef>

/// How often the program has taken memory from the heap so far: steady frames must not.
size_t AllocationCount();
