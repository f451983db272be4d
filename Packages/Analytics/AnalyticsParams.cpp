/*
 * Turns a parameter's value into text, choosing the conversion by its type at compile time;
 * numbers and bool share the culture-independent format.
 */
#include "Packages/Analytics/AnalyticsParams.h"

#include "Engine/Text/Format.h"

namespace Orlamet
{

std::string AnalyticsParam::Text() const
{
    const auto text = []<class T>(const T& value) -> std::string {
        if constexpr (std::is_same_v<T, std::monostate>)
            return {};
        else if constexpr (std::is_same_v<T, std::string>)
            return value;
        else
            return Engine::Format(Engine::Culture::Invariant(), "{0}", value);
    };
    return std::visit(text, Value);
}

}
