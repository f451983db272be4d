#pragma once

namespace Orlamet
{

/// Known by a number. Some have one of their own and ignore the setter.
class IIdentificable
{
public:
    virtual ~IIdentificable() = default;
    virtual int Id() const = 0;
    virtual void SetId(int id) = 0;
};

}
