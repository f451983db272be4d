/*
 * Two queues that hand out the smallest priority first, behind one interface. HeapPriorityQueue
 * keeps a binary heap in a vector: the children of index i lie at 2i + 1 and 2i + 2, and no parent
 * has a larger priority than its children. ListPriorityQueue keeps the order of arrival and
 * searches at each Dequeue.
 */
#pragma once

#include <algorithm>
#include <vector>

namespace Vardun
{

/// Gives back the item with the smallest priority first.
template <class T>
class IPriorityQueue
{
public:
    virtual ~IPriorityQueue() = default;
    virtual int Count() const = 0;
    virtual void Enqueue(T item, int priority) = 0;
    /// Not of an empty one.
    virtual T Dequeue() = 0;
};

template <class T>
struct PriorityQueueNode
{
    T Item;
    float Priority;
};

/// Fast. Which one of equals comes first is fixed, too: searches that use it always find the same way.
template <class T>
class HeapPriorityQueue final : public IPriorityQueue<T>
{
public:
    int Count() const override { return static_cast<int>(m_Queue.size()); }
    void Clear() { m_Queue.clear(); }

    void Enqueue(T item, int priority) override
    {
        m_Queue.push_back({std::move(item), static_cast<float>(priority)});
        // The new item climbs past each larger parent. Adding 1 to 2, 5, 3 puts it at index 3,
        // swaps it with 5, then with 2, and leaves 1, 2, 3, 5.
        for (std::size_t child = m_Queue.size() - 1; child > 0;)
        {
            const std::size_t parent = (child - 1) / 2;
            if (m_Queue[child].Priority >= m_Queue[parent].Priority)
                break;
            std::swap(m_Queue[child], m_Queue[parent]);
            child = parent;
        }
    }

    T Dequeue() override
    {
        T front = std::move(m_Queue.front().Item);
        // The last item fills the gap at the front, then sinks past smaller children. Equals A, B,
        // C therefore leave as A, C, B.
        m_Queue.front() = std::move(m_Queue.back());
        m_Queue.pop_back();
        for (std::size_t parent = 0, child = 1; child < m_Queue.size(); child = 2 * parent + 1)
        {
            if (child + 1 < m_Queue.size() && m_Queue[child + 1].Priority < m_Queue[child].Priority)
                child++;
            if (m_Queue[parent].Priority <= m_Queue[child].Priority)
                break;
            std::swap(m_Queue[parent], m_Queue[child]);
            parent = child;
        }
        return front;
    }

private:
    std::vector<PriorityQueueNode<T>> m_Queue;
};

/// Equals leave in the order of their coming.
template <class T>
class ListPriorityQueue final : public IPriorityQueue<T>
{
public:
    int Count() const override { return static_cast<int>(m_Queue.size()); }
    void Enqueue(T item, int priority) override { m_Queue.push_back({std::move(item), static_cast<float>(priority)}); }
    T Dequeue() override
    {
        // min_element finds the first of equals and erase keeps the rest in order; filling the gap
        // with the last item would break that.
        const auto first = std::ranges::min_element(m_Queue, {}, &PriorityQueueNode<T>::Priority);
        T item = std::move(first->Item);
        m_Queue.erase(first);
        return item;
    }

private:
    std::vector<PriorityQueueNode<T>> m_Queue;
};

}
