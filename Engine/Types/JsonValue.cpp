#include "Engine/Types/JsonValue.h"

#include <nlohmann/json.hpp>

#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

template <class T>
const T& OrNone(const T* value)
{
    static const T none{};
    return value ? *value : none;
}

/// Takes what the parser finds, piece by piece.
class Builder
{
public:
    bool null() { return Put({}); }
    bool boolean(bool value) { return Put(value); }
    bool number_integer(std::int64_t value) { return Put(value); }
    bool number_unsigned(std::uint64_t value)
    {
        return value <= std::numeric_limits<std::int64_t>::max() ? Put(static_cast<std::int64_t>(value)) : Put(value);
    }
    bool number_float(double value, const std::string&) { return Put(value); }
    bool string(std::string& value) { return Put(std::move(value)); }
    bool binary(nlohmann::json::binary_t&) { return false; }
    bool start_array(std::size_t) { return Open(JsonValue::List()); }
    bool end_array() { return Close(); }
    bool start_object(std::size_t) { return Open(JsonValue::Members()); }
    bool end_object() { return Close(); }
    bool key(std::string& name)
    {
        m_Open.back()->If<JsonValue::Members>()->emplace_back(std::move(name), JsonValue());
        return true;
    }
    bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception& error)
    {
        std::string_view text = error.what();
        if (const std::size_t at = text.find("parse error"); at != text.npos) // behind the library's own number
            text.remove_prefix(at);
        throw JsonError(std::string(text));
    }

    JsonValue Result;

private:
    bool Put(JsonValue value)
    {
        Place() = std::move(value);
        return true;
    }
    bool Open(JsonValue value)
    {
        if (m_Open.size() >= Json::Deepest)
            throw JsonError("It is nested too deeply");
        JsonValue& place = Place();
        place = std::move(value);
        m_Open.push_back(&place);
        return true;
    }
    bool Close()
    {
        m_Open.pop_back();
        return true;
    }
    JsonValue& Place()
    {
        if (m_Open.empty())
            return Result;
        if (auto* list = m_Open.back()->If<JsonValue::List>())
            return list->emplace_back();
        return m_Open.back()->If<JsonValue::Members>()->back().second;
    }

    std::vector<JsonValue*> m_Open;
};

}

const std::string& JsonValue::Text() const
{
    return OrNone(If<std::string>());
}

double JsonValue::Number() const
{
    if (const auto* whole = If<std::int64_t>())
        return static_cast<double>(*whole);
    if (const auto* large = If<std::uint64_t>())
        return static_cast<double>(*large);
    return OrNone(If<double>());
}

std::int64_t JsonValue::Whole() const
{
    return OrNone(If<std::int64_t>());
}

const JsonValue::List& JsonValue::Items() const&
{
    return OrNone(If<List>());
}

const JsonValue::Members& JsonValue::All() const&
{
    return OrNone(If<Members>());
}

const JsonValue* JsonValue::Find(std::string_view name) const
{
    const Members& members = All();
    const auto found = std::find_if(members.rbegin(), members.rend(), [&](const auto& m) { return m.first == name; });
    return found == members.rend() ? nullptr : &found->second;
}

const JsonValue& JsonValue::operator[](std::string_view name) const
{
    return OrNone(Find(name));
}

JsonValue Json::Parse(std::string_view text, JsonComments comments)
{
    if (text.size() > Largest)
        throw JsonError("It is too large");
    if (text.find('\0') != text.npos) // the library would take it for the end
        throw JsonError("It holds a zero byte");
    Builder builder;
    nlohmann::json::sax_parse(text.begin(), text.end(), &builder, nlohmann::json::input_format_t::json, true,
                              comments == JsonComments::Allowed);
    return std::move(builder.Result);
}

}
