/*
 * Turns a scrambled record back into its text: Base64 is decoded, the bytes are decrypted, and the
 * filler, header and salt are cut away. Each stage that fails throws std::invalid_argument.
 */
#include "Packages/Persistence/Crypto.h"

#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Text/Unicode.h"

namespace Orlamet
{

std::string Crypto::Decrypt(std::string_view text, std::string_view key)
{
    constexpr std::size_t LongestKey = 32;
    constexpr std::size_t Filler = 32;

    std::u16string units = Engine::ToUtf16(key);
    // Cuts the key by UTF-16 units, not bytes; a shorter key stays as it is.
    units.resize(std::min(units.size(), LongestKey));
    const std::string cipherKey = Engine::FromUtf16(units);

    const auto bytes = Engine::FromBase64(text);
    const auto plain = bytes ? Engine::DecryptOldRecord(*bytes, Engine::BytesOf(cipherKey)) : std::nullopt;
    if (!plain)
        throw std::invalid_argument("The text was not scrambled with this key.");

    // Filler, marker, "{length of the salt}", the record, salt. Lengths count UTF-16 units.
    const std::u16string letters = Engine::ToUtf16(Engine::TextOf(*plain));
    const std::u16string marker = Engine::ToUtf16(std::string(SaltIndicator) + "{");
    const std::size_t start = Filler + marker.size();
    const std::size_t end = letters.find(u'}', std::min(start, letters.size()));
    // Without the min, compare would throw std::out_of_range on a text shorter than the filler.
    if (letters.compare(std::min(Filler, letters.size()), marker.size(), marker) != 0 || end == letters.npos)
        throw std::invalid_argument("The scrambled text lacks its marker.");
    const std::string digits = Engine::FromUtf16(letters.substr(start, end - start));
    std::size_t salt = 0;
    const auto [last, error] = std::from_chars(digits.data(), digits.data() + digits.size(), salt);
    // With "{5}" and 12 units after the brace, the record is the first 7. A salt above rest has to
    // be refused, or the unsigned subtraction below would wrap.
    const std::size_t rest = letters.size() - end - 1;
    if (error != std::errc() || last != digits.data() + digits.size() || salt > rest)
        throw std::invalid_argument("The scrambled text has a broken header.");
    return Engine::FromUtf16(std::u16string_view(letters).substr(end + 1, rest - salt));
}

}
