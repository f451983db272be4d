#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine
{

/// Takes the place of what is not valid UTF-8.
inline constexpr char32_t ReplacementLetter = 0xFFFD;

/// Reads the letter at `position`, which must lie within the text, and moves behind it. Broken bytes give the
/// replacement: one for a letter that breaks off, one for each byte that begins none.
char32_t NextLetter(std::string_view text, std::size_t& position);
void AppendLetter(std::string& text, char32_t letter);

std::u32string ToLetters(std::string_view text);
std::string FromLetters(std::u32string_view letters);
/// The text in UTF-16 units, as lengths and hashes of stored data count.
std::u16string ToUtf16(std::string_view text);
std::string FromUtf16(std::u16string_view units);
/// The same text with what is broken replaced.
std::string RepairUtf8(std::string_view text);

bool IsDigit(char32_t letter); // of any script
bool IsLetter(char32_t letter);
bool IsSpace(char32_t letter);
bool IsPunctuation(char32_t letter); // no symbols: + and $ are none

// Letter case by Unicode alone, letter for letter: the same in every culture.
char32_t ToUpper(char32_t letter);
char32_t ToLower(char32_t letter);
std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);
bool EqualIgnoringCase(std::string_view left, std::string_view right);

/// Without the white space at both ends.
std::string_view Trim(std::string_view text);

/// The hash that saved timers, channels and pools know texts by. It never changes.
std::int32_t StableHash(std::string_view text);

}
