#pragma once

/// How often the whole program has taken memory from the heap so far.
int Allocations();
