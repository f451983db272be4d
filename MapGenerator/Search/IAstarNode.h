#pragma once

#include <vector>

namespace Generator
{

/// What a search can walk over.
class IAstarNode
{
public:
    virtual ~IAstarNode() = default;

    /// One step away, in a fixed order.
    virtual const std::vector<IAstarNode*>& GetNeighbors() = 0;
    /// 0 or more, and its own among all that one search can reach.
    virtual int Index() const = 0;
    /// A search never enters a node that was used.
    virtual bool WasUsed() const { return false; }
};

class ICostCalculator
{
public:
    virtual ~ICostCalculator() = default;

    /// Of the step from a node to its neighbour; never negative.
    virtual float Cost(const IAstarNode& a, const IAstarNode& b) const = 0;
};

}
