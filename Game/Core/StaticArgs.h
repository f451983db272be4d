#pragma once

namespace Vardun
{

/// What a frequent message carries: one object a class, filled anew by each `Create`, so that nothing is allocated. A
/// listener copies what it keeps.
template <class T>
struct StaticArgs
{
protected:
    static T& Instance()
    {
        static T instance;
        return instance;
    }
};

}
