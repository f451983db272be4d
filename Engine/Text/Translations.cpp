#include "Engine/Text/Translations.h"

#include <filesystem>
#include <fstream>

#include <nlohmann/json.hpp>

#include "Engine/Text/Culture.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Text/VisualOrder.h"

namespace Engine
{

namespace
{

struct LanguageTexts
{
    std::string Code;
    std::map<std::string, std::string, std::less<>> Texts;
};

std::vector<LanguageTexts> AllTexts;
std::vector<std::string> Names; // of the languages, in the same order
std::vector<std::string> AllTerms;
std::size_t Chosen = 0;
unsigned Changes = 0;

LanguageTexts Read(const std::filesystem::path& path)
{
    LanguageTexts language{path.stem().string(), {}};
    try
    {
        std::ifstream file(path);
        file.exceptions(std::ios::badbit | std::ios::failbit);
        const nlohmann::json document = nlohmann::json::parse(file, nullptr, true, true);
        for (const auto& [term, text] : document.get<std::map<std::string, std::string>>())
            language.Texts.emplace(term, InVisualOrder(text));
    }
    catch (const std::exception& error)
    {
        throw std::runtime_error("The texts in " + path.string() + " cannot be read: " + error.what());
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
            Changes += i == Chosen ? 0 : 1;
            Chosen = i;
            return true;
        }
    return false;
}

}

void Translations::Load(const std::string& folder)
{
    std::vector<LanguageTexts> languages;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".json")
            languages.push_back(Read(entry.path()));
    if (languages.empty())
        throw std::runtime_error("There are no texts in " + folder);
    std::sort(languages.begin(), languages.end(),
              [](const LanguageTexts& left, const LanguageTexts& right) { return left.Code < right.Code; });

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
    Chosen = 0;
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
    return Choose([language](const std::string& name) { return EqualIgnoringCase(name, language); }) ||
           Choose([plain](const std::string& name) { return EqualIgnoringCase(WithoutRegion(name), plain); });
}

unsigned Translations::Version()
{
    return Changes;
}

}
