#pragma once

#include <stdexcept>
#include <vector>

namespace Generator
{

/// A queue of fixed size that gives the entry with the smallest key first. The order in which equal keys leave it
/// shapes the roads of every map: change it, and the seeds give other maps.
template <class Key, class Value>
class BinaryHeap
{
public:
    /// It holds one entry more than its capacity.
    BinaryHeap(int capacity, Key infimum, Key supremum)
        : m_Data(static_cast<std::size_t>(capacity) + 2, Element{supremum, Value()}), m_Supremum(supremum)
    {
        m_Data[0].key = infimum;
    }

    int Count() const { return static_cast<int>(m_Size); }

    void Clear()
    {
        for (; m_Size > 0; m_Size--)
            m_Data[m_Size] = {m_Supremum, Value()};
    }

    /// Throws std::out_of_range when it is full.
    void Enqueue(Value value, Key key)
    {
        if (m_Size + 1 >= m_Data.size())
            throw std::out_of_range("The heap is full");
        Climb(++m_Size, {key, value});
    }

    /// Throws std::out_of_range when it is empty.
    Value Dequeue()
    {
        if (m_Size == 0)
            throw std::out_of_range("The heap is empty");
        const Value first = m_Data[1].value;
        std::size_t hole = 1;
        for (std::size_t child = 2; child < m_Size; child = 2 * hole)
        {
            if (m_Data[child + 1].key < m_Data[child].key)
                child++;
            m_Data[hole] = m_Data[child];
            hole = child;
        }
        Climb(hole, m_Data[m_Size]);
        m_Data[m_Size--].key = m_Supremum;
        return first;
    }

private:
    struct Element
    {
        Key key;
        Value value;
    };

    void Climb(std::size_t hole, Element element)
    {
        for (; hole > 1 && element.key < m_Data[hole / 2].key; hole /= 2)
            m_Data[hole] = m_Data[hole / 2];
        m_Data[hole] = element;
    }

    std::vector<Element> m_Data; // the entries begin at 1
    Key m_Supremum;
    std::size_t m_Size = 0;
};

}
