#pragma once

#include <concepts>
#include <deque>
#include <stdexcept>
#include <vector>

namespace Orlamet
{

/// What PoolFast hands out: a plain object, no scene object.
class PoolObject
{
public:
    virtual ~PoolObject() = default;
    /// Called when it comes back.
    virtual void Clean() {}

    bool InPool = true;
};

/// Hands out plain objects and takes them back; the one that came back last goes out first.
template <std::derived_from<PoolObject> T>
class PoolFast
{
public:
    /// `addSize` more are made whenever none is left; with 0 the pool never grows.
    PoolFast(int size, int addSize) : m_SizeAdd(addSize) { Grow(size); }

    T& GetInstance()
    {
        if (m_Free.empty())
            Grow(m_SizeAdd);
        if (m_Free.empty())
            throw std::length_error("The pool is empty and may not grow");
        T& object = *m_Free.back();
        m_Free.pop_back();
        object.InPool = false;
        return object;
    }

    void SetToPool(T& object)
    {
        if (object.InPool)
            return;
        object.InPool = true;
        object.Clean();
        m_Free.push_back(&object);
    }

private:
    void Grow(int number)
    {
        for (int i = 0; i < number; i++)
            m_Free.push_back(&m_All.emplace_back());
    }

    std::deque<T> m_All;
    std::vector<T*> m_Free;
    int m_SizeAdd;
};

}
