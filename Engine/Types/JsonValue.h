#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

namespace Engine
{

/// Any JSON, for documents that no class describes: a receipt of a store, for instance. Members keep their order. What
/// is asked as something that it is not gives nothing, so a document can be read without asking first:
///     receipt["skuDetails"]["productId"].Text()
class JsonValue
{
public:
    using List = std::vector<JsonValue>;
    using Members = std::vector<std::pair<std::string, JsonValue>>; // names and values

    JsonValue() = default;
    JsonValue(bool value) : m_Value(value) {}
    template <std::integral T>
    JsonValue(T value)
        : m_Value(static_cast<std::conditional_t<std::is_signed_v<T>, std::int64_t, std::uint64_t>>(value))
    {
    }
    JsonValue(double value) : m_Value(value) {}
    JsonValue(std::string value) : m_Value(std::move(value)) {}
    JsonValue(const char* value) : m_Value(std::string(value)) {}
    JsonValue(List items) : m_Value(std::move(items)) {}
    JsonValue(Members members) : m_Value(std::move(members)) {}

    /// The value when it is a T: bool, std::int64_t, std::uint64_t (only what is too large for the former), double,
    /// std::string, List or Members.
    template <class T>
    const T* If() const
    {
        return std::get_if<T>(&m_Value);
    }
    template <class T>
    T* If()
    {
        return std::get_if<T>(&m_Value);
    }
    bool IsNone() const { return m_Value.index() == 0; }

    const std::string& Text() const;
    double Number() const;
    std::int64_t Whole() const;
    // These lead into the value, so they are not for one that nobody keeps.
    const List& Items() const&;
    const Members& All() const&;
    const List& Items() && = delete;
    const Members& All() && = delete;

    /// The last member of that name.
    const JsonValue* Find(std::string_view name) const;
    const JsonValue& operator[](std::string_view name) const;

    bool operator==(const JsonValue&) const = default;

private:
    std::variant<std::monostate, bool, std::int64_t, std::uint64_t, double, std::string, List, Members> m_Value;
};

}
