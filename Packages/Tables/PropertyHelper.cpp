/*
 * Sets and finds members of records through their descriptions instead of their static types.
 * Setting copies a value of the same type directly and sends others through text, while Follow
 * walks down a path one member at a time. What Follow returns points into the record it was given,
 * so it is good no longer than that record.
 */
#include "Packages/Tables/PropertyHelper.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Text.h"
#include "Packages/Utilities/Text/Separated.h"

namespace Orlamet
{

namespace
{

void SetToDefault(void* value, const Engine::ValueType& type)
{
    // The pointer frees the fresh value with the type's own Delete, also when the copy throws.
    const std::unique_ptr<void, void (*)(void*)> fresh(type.New(), type.Delete);
    type.Copy(value, fresh.get());
}

}

PropertyMappingException::PropertyMappingException(const Engine::Type& type, std::string_view fieldName,
                                                   std::string_view value, std::string_view reason)
    : std::runtime_error(
          Engine::Format("Could not map {0} {1} value: {2} ; {3}", type.Name(), fieldName, value, reason))
{
}

void PropertyHelper::SetPropertyField(void* target, Value value, const Engine::Field* field)
{
    if (!field)
        return;
    const Engine::ValueType& type = *field->Value;
    void* member = field->In(target);
    // Text for a text member ends here, so an empty string is copied as it is and does not reach
    // the default below.
    if (*value.Type->Info == *type.Info)
        return type.Copy(member, value.Address);

    const std::string text = Engine::ValueToText(value.Address, *value.Type);
    if (value.Type->Kind == Engine::ValueKind::Text && text.empty())
        return SetToDefault(member, type);
    // The text is kept for the message: "abc" for an integer member is named there together with
    // the record and the field.
    if (!Engine::HasTextForm(*value.Type) || !Engine::ValueFromText(text, member, type))
        throw PropertyMappingException(*field->Declarer, field->Name, text, "The value does not fit");
}

const Engine::Field* PropertyHelper::FieldAt(const Engine::Type& type, std::ptrdiff_t offset)
{
    const std::span<const Engine::Field> fields = type.Fields();
    // A member is known by its offset alone, so one that the type does not describe gives null.
    const auto found = std::ranges::find(fields, offset, &Engine::Field::Offset);
    return found == fields.end() ? nullptr : &*found;
}

PropertyHelper::Value PropertyHelper::Follow(Value reached, std::string_view path)
{
    for (const std::string& name : Split(path, "."))
    {
        const Engine::Type* type = reached.Type->Class;
        // A value with a Target is followed to what it holds before the next name is looked up. If
        // that is null, the path fails just as it does for an unknown name; the last value is
        // returned without being followed.
        const void* owner = reached.Type->Target ? reached.Type->Target(reached.Address) : reached.Address;
        const Engine::Field* field = type && owner ? type->FindField(name) : nullptr;
        if (!field)
            throw std::invalid_argument(Engine::Format("Path {0} wrong for type {1}", path, type ? type->Name() : ""));
        reached = {field->In(owner), field->Value};
    }
    return reached;
}

}
