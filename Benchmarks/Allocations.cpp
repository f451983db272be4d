/*
 * Replaces the global operator new, so that each request reaching it raises an atomic counter,
 * which Allocations() reads; the memory itself comes from malloc and returns through free.
 */
#include "Benchmarks/Allocations.h"

#include <atomic>
#include <cstdlib>
#include <new>

namespace
{
std::atomic<int> g_Allocations = 0;
}

int Allocations()
{
    return g_Allocations;
}

void* operator new(std::size_t size)
{
    // Relaxed order is enough, as the counter guards no other data.
    g_Allocations.fetch_add(1, std::memory_order_relaxed);
    if (void* memory = std::malloc(size))
        return memory;
    throw std::bad_alloc();
}

void operator delete(void* memory) noexcept
{
    std::free(memory);
}

void operator delete(void* memory, std::size_t) noexcept
{
    std::free(memory);
}
