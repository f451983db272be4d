#pragma once

#include <optional>
#include <set>
#include <string>

#include <boost/describe/enum.hpp>

namespace Vardun
{

/// What may happen to the text of a saved record.
enum class Damage
{
    CutOff,
    WrongTypes,
    Huge,   // numbers and times
    Latest, // times: the end of the calendar
    Negative,
    Zero,
    UnknownIds,
    Null
};
BOOST_DESCRIBE_ENUM(Damage, CutOff, WrongTypes, Huge, Latest, Negative, Zero, UnknownIds, Null)

/// The paths of all its fields: "/Maps[]/Id". The record itself is the field "".
std::set<std::string> FieldsOf(const std::string& record);
/// In one field, wherever it occurs, or in all of them. The same text where the damage does not apply.
std::string Damaged(const std::string& record, Damage damage, const std::optional<std::string>& field = {});

}
