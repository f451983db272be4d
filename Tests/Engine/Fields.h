#pragma once

#include "Engine/Types/Describe.h"

namespace Engine
{

/// Fills a described field, as content does.
template <class T, class Value>
void SetField(T& object, std::string_view name, const Value& value)
{
    const Field* field = TypeOf<T>().FindField(name);
    if (!field || field->Value != &ValueTypeOf<Value>())
        throw std::logic_error("No such field: " + std::string(name));
    field->Value->Copy(field->In(&object), &value);
}

}
