/*
 * Puts a parsed JsonValue into a value in memory, choosing by the kind of its ValueType and
 * recursing through Read for members and elements. Each step down adds a Step, from which Way
 * builds the place that Fail reports. Fail throws a JsonError, so the code after a failed check is
 * not reached, and what was read before it stays in the value.
 */
#include "Engine/Types/JsonReader.h"

#include "Engine/Types/Text.h"

namespace Engine
{

void JsonReader::Read(const JsonValue& json, void* value, const ValueType& type)
{
    // Nothing is the value of what can be empty; everything else keeps what it has.
    const bool canBeEmpty = type.Kind == ValueKind::Optional || type.Kind == ValueKind::Shared ||
                            type.Kind == ValueKind::Asset || type.Kind == ValueKind::Link;
    if (json.IsNone() && !canBeEmpty)
        return;

    const auto* whole = json.If<std::int64_t>();
    const auto* large = json.If<std::uint64_t>();
    const auto* real = json.If<double>();
    const auto* text = json.If<std::string>();
    switch (type.Kind)
    {
    case ValueKind::Bool:
        // Whole numbers from 0 to 2 are accepted as well: 0 is false, 1 and 2 are true.
        if (const bool* known = json.If<bool>())
            *static_cast<bool*>(value) = *known;
        else if (whole && *whole >= 0 && *whole <= 2)
            *static_cast<bool*>(value) = *whole != 0;
        else
            Fail("should be true or false");
        break;
    case ValueKind::Integer:
        // A real number passes if it has no fraction: 3.0 is read as 3, 3.5 fails.
        if (!whole && !large && !(real && *real == std::trunc(*real)))
            Fail("should be a whole number");
        // The bound is checked before the cast, because converting a double beyond the 64-bit
        // range is undefined. So 1e19 written as a real number is reported as out of range.
        if (!(whole   ? SetWholeNumber(value, type, *whole)
              : large ? SetWholeNumber(value, type, *large)
                      : std::abs(*real) < 0x1p63 && SetWholeNumber(value, type, static_cast<std::int64_t>(*real))))
            Fail("is out of range");
        break;
    case ValueKind::Real: {
        if (!whole && !large && !real)
            Fail("should be a number");
        const double number = json.Number();
        // A float is checked first, so that 1e39 is refused rather than stored as infinity.
        if (type.Size == sizeof(double))
            *static_cast<double*>(value) = number;
        else if (std::abs(number) > std::numeric_limits<float>::max())
            Fail("is out of range");
        else
            *static_cast<float*>(value) = static_cast<float>(number);
        break;
    }
    case ValueKind::Text:
        if (!text)
            Fail("should be a text");
        *static_cast<std::string*>(value) = *text;
        break;
    case ValueKind::Enumeration: {
        // A whole number or a name is accepted. Any other kind of JSON value gives no number and
        // fails below, as does a number that the enumeration does not allow or that its type
        // cannot hold.
        const std::optional<std::int64_t> number = whole ? *whole : text ? type.Names().Parse(*text) : std::nullopt;
        if (!number || !type.Names().Allows(*number) || !SetWholeNumber(value, type, *number))
            Fail(text ? "has no value \"" + *text + "\"" : "has no such value");
        break;
    }
    case ValueKind::Record:
        ReadRecord(json, value, *type.Class);
        break;
    case ValueKind::List:
        ReadList(json, value, type);
        break;
    case ValueKind::Map:
        ReadMap(json, value, type);
        break;
    case ValueKind::Optional:
        // The old value is dropped even if a new one follows, so members missing from the text
        // start from a fresh element and not from what was there.
        type.Clear(value);
        if (!json.IsNone())
            Read(json, type.Append(value, nullptr), type.Element());
        break;
    case ValueKind::Link:
        ReadLink(json, value, type);
        break;
    case ValueKind::Asset:
        ReadAsset(json, value, type);
        break;
    case ValueKind::Shared:
        ReadShared(json, value, type);
        break;
    case ValueKind::Weak:
        break;
    }
}

// An object is read member by member if the class is described, even if the class has a text form,
// too. A string needs that text form, and what fits neither goes to ReadShortly.
void JsonReader::ReadRecord(const JsonValue& json, void* record, const Type& type)
{
    if (&type == &TypeOf<JsonValue>())
        *static_cast<JsonValue*>(record) = json;
    else if (json.If<JsonValue::Members>() && type.IsDescribed())
        ReadMembers(json, record, type);
    else if (const auto* text = json.If<std::string>(); text && type.HasText())
    {
        if (!type.FromText(*text, record))
            Fail("cannot be \"" + *text + "\"");
    }
    else
        ReadShortly(json, record, type);
}

// Members are taken in the order of the JSON, not of the class. With isNamed, "type" names the
// class and is no field.
void JsonReader::ReadMembers(const JsonValue& json, void* object, const Type& type, bool isNamed)
{
    for (const auto& [name, value] : json.All())
    {
        if (isNamed && name == "type")
            continue;
        if (const Field* field = FindField(type, name))
        {
            // Errors show the name of the field as the class has it, not as the text spells it.
            const Step step(*this, field->Name);
            ReadMember(value, field->In(object), *field);
        }
    }
}

const Type& JsonReader::NamedType(const JsonValue& json, const Type& declared) const
{
    const JsonValue* name = json.Find("type");
    // If the declared class has a field called "type", the member is data and cannot choose a
    // derived class.
    if (!name || declared.FindField("type"))
        return declared;
    const Type* type = Types::Named(name->Text(), declared);
    if (!type)
        Fail("cannot be of the type \"" + name->Text() + "\"");
    return *type;
}

void JsonReader::ReadShared(const JsonValue& json, void* pointer, const ValueType& type)
{
    // The pointer is emptied first, so null needs nothing more, and a record is read into a new
    // object without changing the old one that others may share.
    type.Hold(pointer, nullptr, *type.Class);
    if (json.IsNone())
        return;
    if (!json.If<JsonValue::Members>())
        return ReadSharedByPath(json, pointer, type);
    const Type& real = NamedType(json, *type.Class);
    if (!real.CanBeMade())
        Fail("needs a \"type\": " + real.FullName() + " cannot be made");
    const std::shared_ptr<void> object = real.MakeShared();
    // Held before its members are read, so a failure in one of them leaves the pointer with a
    // partly read object.
    type.Hold(pointer, object, real);
    // Only if the object is of the declared class and that class has its own "type" field is the
    // member read like any other.
    ReadMembers(json, object.get(), real, &real != type.Class || !real.FindField("type"));
}

void JsonReader::ReadList(const JsonValue& json, void* list, const ValueType& type)
{
    const auto* items = json.If<JsonValue::List>();
    if (!items)
        Fail("should be a list");
    // Cleared only after the check, so JSON of the wrong kind leaves the list as it was.
    type.Clear(list);
    for (std::size_t i = 0; i < items->size(); i++)
    {
        const Step step(*this, i);
        // Append adds an element and returns its place, which is filled at once, before the next
        // Append can move the elements.
        Read((*items)[i], type.Append(list, nullptr), type.Element());
    }
}

void JsonReader::ReadMap(const JsonValue& json, void* map, const ValueType& type)
{
    if (!json.If<JsonValue::Members>())
        Fail("should be an object");
    type.Clear(map);
    const ValueType& keyType = type.Key();
    // One key object serves for all members and is overwritten each time. The pointer deletes it
    // through its type even when Fail throws.
    const std::unique_ptr<void, void (*)(void*)> key(keyType.New(), keyType.Delete);
    for (const auto& [name, value] : json.All())
    {
        const Step step(*this, name);
        if (!ValueFromText(name, key.get(), keyType))
            Fail("is no key of this map");
        Read(value, type.Append(map, key.get()), type.Element());
    }
}

const Field* JsonReader::FindField(const Type& type, std::string_view name) const
{
    return type.FindField(name);
}

// Throws in either case; the check only picks the message, telling a class that lacks its
// description from JSON of the wrong shape.
void JsonReader::ReadShortly(const JsonValue&, void*, const Type& type)
{
    if (!type.IsDescribed() && !type.HasText())
        Fail("is of an unknown class: " + type.FullName() + " lacks its ENGINE_TYPE");
    Fail("should be an object");
}

void JsonReader::ReadSharedByPath(const JsonValue&, void*, const ValueType&)
{
    Fail("should be an object");
}

// Places without a name are shown by their index: "items", index 3 and "Price" give
// items[3].Price. No dot stands before the first name.
std::string JsonReader::Way() const
{
    std::string way;
    for (const Place& place : m_Way)
        if (place.Name.empty())
            way += "[" + std::to_string(place.Index) + "]";
        else
            way.append(way.empty() ? "" : ".").append(place.Name);
    return way;
}

// At the top there is no place to name, so the message starts with "It", as in "It should be a
// list".
void JsonReader::Fail(std::string_view what) const
{
    const std::string way = Way();
    throw JsonError((way.empty() ? "It" : way) + " " + std::string(what));
}

}
