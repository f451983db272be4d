#pragma once

#include <optional>
#include <string>
#include <string_view>

#include <boost/describe/class.hpp>

namespace Engine
{
struct Culture;
}

namespace Orlamet
{

/// A translated term that settings name directly, with a text for languages that lack it. In content:
///     "name": "Maps/Meadow"
///     "name": ["Maps/Meadow", "The Meadow"]
class LocalizedTermId
{
public:
    LocalizedTermId() = default;
    explicit LocalizedTermId(std::string term) : m_TermId(std::move(term)) {}
    virtual ~LocalizedTermId() = default;

    const std::string& GetTerm() const { return m_TermId; }
    void SetTerm(std::string term) { m_TermId = std::move(term); }
    const std::string& GetDefaultValue() const { return m_DefaultValue; }
    void SetDefaultValue(std::string value) { m_DefaultValue = std::move(value); }

    /// "[Not Localized] " and the default text when the language has no such term.
    virtual std::string GetTranslation() const;

    // As Format and content take it.
    std::string Text(std::string_view form, const Engine::Culture& culture) const { return GetTranslation(); }
    std::string Text() const { return m_TermId; }
    static std::optional<LocalizedTermId> Parse(std::string_view text) { return LocalizedTermId(std::string(text)); }

private:
    std::string m_TermId;
    std::string m_DefaultValue;

    BOOST_DESCRIBE_CLASS(LocalizedTermId, (), (), (), (m_TermId, m_DefaultValue))
};

}
