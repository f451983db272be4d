#pragma once

#include <string_view>

#include "Engine/Types/ValueType.h"

namespace Orlamet::Development
{

/// What only developers may see: silent in the builds that players get.
class Log
{
public:
#ifdef NDEBUG
    static inline bool ENABLED = false;
#else
    static inline bool ENABLED = true;
#endif

    /// Writes a value, the elements of a list, or the public fields of a described object, a line each.
    template <class T>
        requires(!std::convertible_to<const T&, std::string_view>)
    static void Debug(const T& value)
    {
        if (ENABLED)
            Write(&value, Engine::ValueTypeOf<T>());
    }
    static void Debug(std::string_view text);

    static void Error(std::string_view message);

private:
    static void Write(const void* value, const Engine::ValueType& type);
};

}
