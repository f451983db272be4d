/*
 * Holds either a plain text or a key that is looked up in a resource when read. `Create` and
 * `Export` translate to and from the "$[key]" form, and `Value` resolves it at each call.
 */
#include "Packages/Utilities/Text/TextReference.h"

#include "Engine/Types/Describe.h"

namespace Orlamet
{

TextReference TextReference::Create(std::string_view value)
{
    TextReference reference;
    if (const std::size_t key = value.find("$["); key != value.npos)
    {
        reference.Type = TextReferenceType::ResourceKey;
        // The resource's name before "$[" is dropped.
        value.remove_prefix(key + 2);
        // Without a "]" all the rest is the key.
        value = value.substr(0, value.find(']'));
    }
    reference.m_Value = value;
    return reference;
}

std::string TextReference::Value() const
{
    return Type == TextReferenceType::ResourceKey && m_Resource ? m_Resource->GetByKey(m_Value) : m_Value;
}

std::string TextReference::Export() const
{
    if (Type != TextReferenceType::ResourceKey)
        return m_Value;
    return (m_Resource ? m_Resource->Name() : "") + "$[" + m_Value + "]";
}

std::string TextReference::GetTerm() const
{
    return (m_Resource ? m_Resource->Name() : "") + "/" + m_Value;
}

}

ENGINE_TYPE(Orlamet::TextResource);
ENGINE_TYPE(Orlamet::TextReference);
