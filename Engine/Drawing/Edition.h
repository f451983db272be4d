#pragma once

#include <cstdint>

namespace Engine
{

/// Tells whether a thing is still the same: a number that grows with each change, and that no other thing has had. So
/// not even one that was made anew in the same place is taken for the old.
class Edition
{
public:
    Edition() { Renew(); }
    Edition(const Edition&) : Edition() {}
    Edition& operator=(const Edition&)
    {
        Renew();
        return *this;
    }

    void Renew() { m_Number = ++s_Last; }
    std::uint64_t Number() const { return m_Number; }

private:
    static inline std::uint64_t s_Last = 0;
    std::uint64_t m_Number = 0;
};

}
