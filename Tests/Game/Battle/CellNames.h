/*
 * Turns a list of cells into their printed names, keeping order and duplicates, so tests can
 * compare plain strings.
 */
#pragma once

#include <string>
#include <vector>

#include "Game/Battle/Grid/Cell.h"

namespace Vardun
{

/// "[2, 1]" for each.
inline std::vector<std::string> Names(const std::vector<Cell*>& cells)
{
    std::vector<std::string> names;
    for (const Cell* cell : cells)
        names.push_back(cell->ToString());
    return names;
}

}
