#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine
{

/// What the game says, by "Category/Name", in the language the player chose. Each language is one file, named by its
/// code
/// ("en.json", "pt-BR.json"): an object of terms and texts, comments allowed. The term "Language/Name" tells how its
/// speakers call the language.
class Translations
{
public:
    /// Reads every language and takes the device's own, else English, else the first. Throws std::runtime_error, naming
    /// the file, when one is broken.
    static void Load();

    /// Ready to draw, also when the language is written from right to left. None when the language lacks the term.
    /// Valid until the next `Load`.
    static const std::string* Text(std::string_view term);
    /// Every term that any language has, in alphabetical order.
    static const std::vector<std::string>& Terms();

    /// As their speakers call them, ordered by code.
    static const std::vector<std::string>& Languages();
    static const std::string& Language();
    /// By name or code; when the region does not fit ("en" for "en-GB"), the language alone decides. False, and nothing
    /// changed, when there is no such language.
    static bool SetLanguage(std::string_view language);
    /// Grows with every change of language and every loading: a label that remembers it sees when its text is old.
    static unsigned Version();
};

}
