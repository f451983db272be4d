/*
 * Lets tests write and read described fields by name; both ways go through FindField, which checks
 * the value's type before an untyped pointer is used.
 */
#pragma once

#include "Engine/Types/Describe.h"

namespace Engine
{

template <class Value>
const Field& FindField(const Type& type, std::string_view name)
{
    const Field* field = type.FindField(name);
    // Types must match exactly, without conversion: asking for an int in a float field throws.
    if (!field || field->Value != &ValueTypeOf<Value>())
        throw std::logic_error("No such field: " + std::string(name));
    return *field;
}

/// Fills a described field, as content does.
template <class T, class Value>
void SetField(T& object, std::string_view name, const Value& value)
{
    const Field& field = FindField<Value>(TypeOf<T>(), name);
    field.Value->Copy(field.In(&object), &value);
}

/// What content has filled in.
template <class Value, class T>
const Value& GetField(const T& object, std::string_view name)
{
    // The const_cast only satisfies In; nothing is written through the pointer.
    return *static_cast<const Value*>(FindField<Value>(TypeOf<T>(), name).In(const_cast<T*>(&object)));
}

}
