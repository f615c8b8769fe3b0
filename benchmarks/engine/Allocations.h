#pragma once
#include <benchmark/benchmark.h>

/// Number of heap allocations so far.
size_t AllocationCount();

/// Adds the heap allocations per iteration to the results, given the count before the first one. Steady frames must
/// not allocate.
void ReportAllocations(benchmark::State& state, size_t countBefore);
