/*
 * Turns the text of a saved record into a damaged one and lists the fields that can be damaged.
 * Both go through the same walk over the parsed JSON, so a path that FieldsOf returns is one that
 * Damaged finds again. Text that cannot be parsed is returned as it was, except that cutting off
 * needs no parsing.
 */
#include "Tests/Game/Players/Damage.h"

#include <nlohmann/json.hpp>

#include "Engine/Time/DateTime.h"

namespace Vardun
{

namespace
{

using Value = nlohmann::ordered_json;
using Visitor = std::function<void(const std::string& path, Value& value)>;

/// From the inside out, also through records that are kept as texts in others.
void Walk(Value& value, const std::string& path, const Visitor& visit)
{
    if (value.is_structured())
        for (const auto& part : value.items())
            Walk(part.value(), value.is_array() ? path + "[]" : path + "/" + part.key(), visit);
    else if (value.is_string())
        if (Value inner = Value::parse(value.get<std::string>(), nullptr, false); inner.is_structured())
        {
            // Fields of an inner record get paths like "/State#/Level". It is written back before
            // the visitor sees the text as a whole, at the path without "#".
            Walk(inner, path + "#", visit);
            value = inner.dump();
        }
    visit(path, value);
}

/// Times are counted in 64 bits, all else in 32.
std::int64_t LargestLike(const Value& number)
{
    constexpr std::int64_t LargestInt = std::numeric_limits<int>::max();
    return std::abs(number.get<double>()) > LargestInt ? std::numeric_limits<std::int64_t>::max() : LargestInt;
}

bool IsDate(const Value& number)
{
    return number.get<double>() > static_cast<double>(Engine::DateTime(1900, 1, 1).Ticks());
}

Value DamagedNumber(const Value& number, Damage damage)
{
    switch (damage)
    {
    case Damage::WrongTypes:
        return Value::array();
    case Damage::Huge:
        return LargestLike(number);
    case Damage::Latest:
        return IsDate(number) ? Value(Engine::DateTime::LastTick) : number;
    case Damage::Negative:
        // One below the negated largest number is exactly the smallest, and computing it this way
        // does not overflow.
        return -LargestLike(number) - 1;
    case Damage::Zero:
        return 0;
    default:
        // Only unknown ids come this far, as Damaged deals with CutOff and Null itself.
        return 777;
    }
}

std::string DamagedText(const std::string& text, Damage damage)
{
    // The length is tested first, as the text is then read at index 10.
    const bool isDateText = text.size() > 10 && text[4] == '-' && text[10] == 'T';
    if (isDateText && (damage == Damage::Huge || damage == Damage::Latest || damage == Damage::Negative))
        return damage != Damage::Negative ? "9999-12-31T23:59:59" : "0001-01-01T00:00:00";
    return damage == Damage::UnknownIds && !isDateText && !text.starts_with('{') ? "Nonsense" : text;
}

}

std::set<std::string> FieldsOf(const std::string& record)
{
    std::set<std::string> fields;
    Value value = Value::parse(record, nullptr, false);
    Walk(value, "", [&](const std::string& path, Value&) { fields.insert(path); });
    return fields;
}

std::string Damaged(const std::string& record, Damage damage, const std::optional<std::string>& field)
{
    if (damage == Damage::CutOff)
        return record.substr(0, record.size() / 2);
    const Value sound = Value::parse(record, nullptr, false);
    Value damaged = sound;
    Walk(damaged, "", [&](const std::string& path, Value& value) {
        if (field && path != *field)
            return;
        if (damage == Damage::Null)
            value = value.is_structured() || value.is_string() ? Value() : value;
        else if (value.is_number())
            value = DamagedNumber(value, damage);
        else if (value.is_string())
            value = DamagedText(value.get<std::string>(), damage);
    });
    // Without a change the original text is returned and not a new dump, whose spacing could
    // differ: callers compare texts to see whether the damage applies.
    return sound.is_discarded() || damaged == sound ? record : damaged.dump();
}

}
