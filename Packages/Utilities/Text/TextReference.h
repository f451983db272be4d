#pragma once

#include <optional>
#include <string>
#include <string_view>

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include "Engine/Content/Asset.h"

namespace Engine
{
struct Culture;
}

namespace Orlamet
{

/// Texts by key, as settings refer to them.
class TextResource : public Engine::Asset
{
public:
    virtual std::string GetByKey(const std::string& key) const = 0;

private:
    BOOST_DESCRIBE_CLASS(TextResource, (Engine::Asset), (), (), ())
};

enum class TextReferenceType
{
    String,
    LongString, // the same for the game
    ResourceKey
};

BOOST_DESCRIBE_ENUM(TextReferenceType, String, LongString, ResourceKey)

/// A name or a description in settings: the text itself, or a key into a resource. In content:
///     "name": "Pikeman"
///     "name": ["resourceKey", "pikeman", "Settings/Texts/Units"]
class TextReference
{
public:
    TextReference() = default;
    TextReference(const TextResource* resource, std::string key)
        : Type(TextReferenceType::ResourceKey), m_Value(std::move(key)), m_Resource(resource)
    {
    }
    /// Reads what `Export` writes: "Units$[pikeman]" is a key, still without its resource; anything else is the text.
    static TextReference Create(std::string_view value);

    TextReferenceType Type = TextReferenceType::String;

    /// As the player reads it. A key without a resource shows itself.
    std::string Value() const;
    operator std::string() const { return Value(); }

    std::string Export() const;
    /// The translated term that a key stands for: "Units/pikeman".
    std::string GetTerm() const;

    // As Format and content take it.
    std::string Text(std::string_view form, const Engine::Culture& culture) const { return Value(); }
    std::string Text() const { return Export(); }
    static std::optional<TextReference> Parse(std::string_view text) { return Create(text); }

private:
    std::string m_Value;
    const TextResource* m_Resource = nullptr;

    BOOST_DESCRIBE_CLASS(TextReference, (), (Type), (), (m_Value, m_Resource))
};

}
