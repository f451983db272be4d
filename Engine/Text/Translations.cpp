/*
 * Keeps the texts of all languages in memory and looks terms up in the chosen one. Load reads
 * every file, collects the languages' names and the terms of all of them, replaces the shared
 * lists and then picks a language. AllTexts and Names run in parallel, and Chosen is a place in
 * both, so they have to change together. Changes grows with each load and each real switch, so a
 * caller can compare Version with an earlier value to see whether its texts are out of date.
 */
#include "Engine/Text/Translations.h"

#include "Engine/Storage/Files.h"
#include "Engine/Text/Culture.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Text/VisualOrder.h"
#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

constexpr std::string_view FileEnd = ".json";

struct LanguageTexts
{
    std::string Code;
    // The transparent comparison lets Text look up a string_view without building a string.
    std::map<std::string, std::string, std::less<>> Texts;
};

std::vector<LanguageTexts> AllTexts;
std::vector<std::string> Names; // of the languages, in the same order
std::vector<std::string> AllTerms;
std::size_t Chosen = 0;
unsigned Changes = 0;

LanguageTexts Read(const std::string& code)
{
    const std::string path = "Texts/" + code + std::string(FileEnd);
    LanguageTexts language{code, {}};
    try
    {
        const std::string content = ContentFolder().ReadText(path).value_or("");
        const JsonValue document = Json::Parse(content, JsonComments::Allowed);
        // Texts are put in visual order once, here, so Text can hand them out as they are. A
        // single value that is no text makes the whole load fail.
        for (const auto& [term, text] : document.All())
            if (const auto* words = text.If<std::string>())
                language.Texts.emplace(term, InVisualOrder(*words));
            else
                throw JsonError(term + " is no text");
    }
    catch (const JsonError& error)
    {
        throw std::runtime_error("The texts in " + path + " cannot be read: " + error.what());
    }
    return language;
}

/// "English" of "English (Ireland)", "en" of "en-IE".
std::string_view WithoutRegion(std::string_view language)
{
    return Trim(language.substr(0, language.find_first_of("-_(")));
}

template <class Fits>
bool Choose(const Fits& fits)
{
    for (std::size_t i = 0; i < AllTexts.size(); ++i)
        if (fits(AllTexts[i].Code) || fits(Names[i]))
        {
            // Choosing the current language again is a success but no change.
            Changes += i == Chosen ? 0 : 1;
            Chosen = i;
            return true;
        }
    return false;
}

}

void Translations::Load()
{
    // Gathered in a local list first: a file that cannot be read throws before the texts in use
    // are touched.
    std::vector<LanguageTexts> languages;
    for (const std::string& name : ContentFolder().List("Texts"))
        if (name.ends_with(FileEnd))
            languages.push_back(Read(name.substr(0, name.size() - FileEnd.size())));
    if (languages.empty())
        throw std::runtime_error("The game has no texts: its folder Content/Texts is missing or empty");

    // The set sorts the terms and keeps each once, also those that only some languages have.
    std::set<std::string> terms;
    Names.clear();
    for (const LanguageTexts& language : languages)
    {
        const auto name = language.Texts.find("Language/Name");
        Names.push_back(name == language.Texts.end() ? language.Code : name->second);
        for (const auto& [term, text] : language.Texts)
            terms.insert(term);
    }
    AllTerms.assign(terms.begin(), terms.end());
    AllTexts = std::move(languages);
    // The old place could lie beyond the end of the new list. The first language also remains
    // chosen when neither attempt below finds one.
    Chosen = 0;
    // Counted here because the choice below may fall on the first language, which Choose does not
    // count.
    ++Changes;
    if (!SetLanguage(Culture::Device().Name))
        SetLanguage("en");
}

const std::string* Translations::Text(std::string_view term)
{
    if (AllTexts.empty())
        return nullptr;
    const auto& texts = AllTexts[Chosen].Texts;
    const auto found = texts.find(term);
    // The pointer leads into the stored map: it survives a switch of language but not the next
    // Load.
    return found == texts.end() ? nullptr : &found->second;
}

const std::vector<std::string>& Translations::Terms()
{
    return AllTerms;
}

const std::vector<std::string>& Translations::Languages()
{
    return Names;
}

const std::string& Translations::Language()
{
    static const std::string none;
    return Names.empty() ? none : Names[Chosen];
}

bool Translations::SetLanguage(std::string_view language)
{
    const std::string_view plain = WithoutRegion(language);
    // All languages are tried for an exact match before regions are ignored. Otherwise "en-US"
    // would stop at an "en-GB" that stands earlier in the list.
    return Choose([language](const std::string& name) { return EqualIgnoringCase(name, language); }) ||
           Choose([plain](const std::string& name) { return EqualIgnoringCase(WithoutRegion(name), plain); });
}

unsigned Translations::Version()
{
    return Changes;
}

}
