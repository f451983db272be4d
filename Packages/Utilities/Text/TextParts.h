#pragma once

#include <string>
#include <string_view>

namespace Orlamet
{

std::string TrimAllWhiteSpaces(std::string_view text);
/// Without "(…)", for instance the game's name that a store adds to a product's title.
std::string TrimParenthesisText(std::string_view text);

/// Without the punctuation at both ends.
std::string TrimPunctuation(std::string_view text);
std::string GetStartingPunctuations(std::string_view text);
std::string GetEndingPunctuations(std::string_view text);

/// "Battle_won" gives "battle_won".
std::string FirstCharToLower(std::string_view text);
/// At most so many, and none of them cut in two.
std::string FirstLetters(std::string_view text, std::size_t count);
/// With every brace doubled, so that a pattern takes none for a place.
std::string EscapeBraces(std::string_view text);

/// 64 upper-case digits; none for an empty text.
std::string GetStringSha256Hash(std::string_view text);

}
