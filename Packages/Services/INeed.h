#pragma once

namespace Orlamet
{

/// Is handed a T by whoever has one, before it is initialised.
template <class T>
class INeed
{
public:
    virtual ~INeed() = default;
    virtual void ProvideMe(T& needed) = 0;
};

}
