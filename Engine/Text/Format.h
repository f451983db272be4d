#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

#include <boost/describe/enum_to_string.hpp>

#include "Engine/Text/Culture.h"

namespace Engine
{

/// One value of any kind that `Format` can write: numbers, text, bool, enumerations by name, and every class with
/// `std::string Text(std::string_view form, const Culture& culture) const` or, when it knows no forms, `Text()`. It
/// refers to the value: never keep one.
class FormatArgument
{
public:
    template <class T>
    FormatArgument(const T& value)
    {
        if constexpr (std::is_same_v<T, bool>)
            SetText(value ? "True" : "False");
        else if constexpr (std::is_same_v<T, char>)
            SetText({&value, 1});
        else if constexpr (std::is_enum_v<T>)
        {
            m_Kind = Kind::Enumeration;
            m_Whole = static_cast<std::int64_t>(value);
            if constexpr (boost::describe::has_describe_enumerators<T>::value)
                if (const char* name = boost::describe::enum_to_string(value, nullptr))
                    SetName(name);
        }
        else if constexpr (std::is_integral_v<T>)
        {
            m_Kind = std::is_signed_v<T> ? Kind::Signed : Kind::Unsigned;
            m_Whole = static_cast<std::int64_t>(value);
            m_Size = sizeof(T);
        }
        else if constexpr (std::is_floating_point_v<T>)
        {
            m_Kind = std::is_same_v<T, float> ? Kind::Float : Kind::Double;
            m_Real = static_cast<double>(value);
        }
        else if constexpr (std::is_convertible_v<const T&, const char*>)
        {
            const char* text = value;
            SetText(text ? std::string_view(text) : std::string_view());
        }
        else if constexpr (std::is_convertible_v<const T&, std::string_view>)
            SetText(value);
        else
        {
            m_Kind = Kind::Object;
            m_Object = &value;
            m_Write = [](const void* object, std::string& text, std::string_view form, const Culture& culture) {
                const T& known = *static_cast<const T*>(object);
                if constexpr (requires { known.Text(form, culture); })
                    text += known.Text(form, culture);
                else if (form.empty())
                    text += known.Text();
                else
                    return false;
                return true;
            };
        }
    }

    /// Appends the value. False, and nothing appended, when the form does not fit it.
    bool Write(std::string& text, std::string_view form, const Culture& culture) const;

private:
    enum class Kind : std::uint8_t
    {
        Text,
        Signed,
        Unsigned,
        Float,
        Double,
        Enumeration,
        Object
    };

    void SetText(std::string_view text) { m_Text = text; }
    void SetName(std::string_view name);

    Kind m_Kind = Kind::Text;
    std::uint8_t m_Size = sizeof(std::int64_t); // of a whole number, for its hex digits
    std::string_view m_Text;
    std::int64_t m_Whole = 0;
    double m_Real = 0.0;
    const void* m_Object = nullptr;
    bool (*m_Write)(const void* object, std::string& text, std::string_view form, const Culture& culture) = nullptr;
};

std::string FormatList(const Culture& culture, std::string_view pattern, std::span<const FormatArgument> values);

/// Fills `{0}` and `{0:form}`; doubled braces become single ones. A place that is faulty or has no value stays as it is
/// written: this never fails.
template <class... Args>
std::string Format(const Culture& culture, std::string_view pattern, const Args&... values)
{
    if constexpr (sizeof...(Args) == 0)
        return FormatList(culture, pattern, {});
    else
    {
        const FormatArgument list[] = {FormatArgument(values)...};
        return FormatList(culture, pattern, list);
    }
}

/// In the device's culture.
template <class... Args>
std::string Format(std::string_view pattern, const Args&... values)
{
    return Format(Culture::Device(), pattern, values...);
}

/// A number in one of the forms `0`, `00`, `0.###`, `#,##0`, `0,.#K`, `0%`, `D2`, `X2`, `F0`, `N1`, `P1`. Halves go
/// away from zero. Without a form, or with one that does not fit, the shortest text that reads back.
std::string NumberText(const FormatArgument& number, std::string_view form = {},
                       const Culture& culture = Culture::Device());

/// The shortest text that reads back as exactly this number, with a decimal point everywhere: for data, not for people.
std::string ExactText(float number);
std::string ExactText(double number);

}
