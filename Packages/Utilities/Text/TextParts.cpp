/*
 * Cuts, filters and changes texts and returns the result as a new string. Where a cut or test
 * concerns whole letters, the UTF-8 text is first turned into 32-bit letters and back afterwards;
 * searches for ASCII marks work directly on the bytes. The three punctuation functions share
 * `Punctuated`, which finds both borders once, so that they agree on where the inner text lies.
 */
#include "Packages/Utilities/Text/TextParts.h"

#include "Engine/Storage/Digest.h"
#include "Engine/Text/Unicode.h"

namespace Orlamet
{

namespace
{

/// A text with punctuation at its ends, in letters. Punctuation alone counts as the start and as the end.
struct Punctuated
{
    explicit Punctuated(std::string_view text) : Letters(Engine::ToLetters(text))
    {
        // "(Hi!)" gives Start 1 and End 3. For "?!" the search from the front stops at 2 and the
        // one from the back at 0, so Start passes End.
        const auto begin = std::ranges::find_if_not(Letters, Engine::IsPunctuation);
        const auto end = std::find_if_not(Letters.rbegin(), Letters.rend(), Engine::IsPunctuation).base();
        Start = static_cast<std::size_t>(begin - Letters.begin());
        End = static_cast<std::size_t>(end - Letters.begin());
    }

    std::u32string Letters;
    std::size_t Start;
    std::size_t End;
};

}

std::string TrimAllWhiteSpaces(std::string_view text)
{
    // Some spaces take several bytes, so the test needs whole letters.
    std::u32string letters = Engine::ToLetters(text);
    std::erase_if(letters, Engine::IsSpace);
    return Engine::FromLetters(letters);
}

std::string TrimParenthesisText(std::string_view text)
{
    std::string rest(text);
    // After an erase the search goes on at the same place, where the following text has moved up.
    // Spaces around the parentheses stay.
    for (std::size_t open = rest.find('('); open != std::string::npos; open = rest.find('(', open))
    {
        const std::size_t close = rest.find(')', open);
        // An opening parenthesis that is never closed stays, with all that follows.
        if (close == std::string::npos)
            break;
        rest.erase(open, close - open + 1);
    }
    return rest;
}

std::string TrimPunctuation(std::string_view text)
{
    const Punctuated parts(text);
    // Start passes End when there is only punctuation; the length would then wrap around, so this
    // case is taken out first.
    return parts.Start >= parts.End ? ""
                                    : Engine::FromLetters(parts.Letters.substr(parts.Start, parts.End - parts.Start));
}

std::string GetStartingPunctuations(std::string_view text)
{
    const Punctuated parts(text);
    return Engine::FromLetters(parts.Letters.substr(0, parts.Start));
}

std::string GetEndingPunctuations(std::string_view text)
{
    const Punctuated parts(text);
    // End is at most the length, so `substr` cannot throw, and for punctuation alone it gives the
    // whole text.
    return Engine::FromLetters(parts.Letters.substr(parts.End));
}

std::string FirstCharToLower(std::string_view text)
{
    if (text.empty())
        return {};
    std::size_t rest = 0;
    std::string result;
    // `NextLetter` moves `rest` behind the first letter. The result is built anew because the
    // lower-case letter may take a different number of bytes.
    Engine::AppendLetter(result, Engine::ToLower(Engine::NextLetter(text, rest)));
    return result.append(text.substr(rest));
}

std::string FirstLetters(std::string_view text, std::size_t count)
{
    // A count beyond the end gives the whole text.
    return Engine::FromLetters(Engine::ToLetters(text).substr(0, count));
}

std::string EscapeBraces(std::string_view text)
{
    std::string escaped;
    // "{0}" becomes "{{0}}". Going by bytes is enough, since UTF-8 never uses a brace's byte
    // inside a longer letter.
    for (const char letter : text)
        escaped.append(letter == '{' || letter == '}' ? 2 : 1, letter);
    return escaped;
}

std::string GetStringSha256Hash(std::string_view text)
{
    // SHA-256 has a digest for no bytes too, so the empty text needs its own answer.
    if (text.empty())
        return {};
    const std::span bytes(reinterpret_cast<const std::uint8_t*>(text.data()), text.size());
    return Engine::ToUpper(Engine::ToHex(Engine::Sha256(bytes)));
}

}
