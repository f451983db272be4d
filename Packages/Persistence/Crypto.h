#pragma once

#include <string>
#include <string_view>

namespace Orlamet
{

/// The way in which the first versions scrambled their records. The key is the record's own name, so it never protected
/// anything: such records are still read, but none is written any more.
class Crypto
{
public:
    /// Throws std::invalid_argument when the text is no such record, or not one of this key.
    static std::string Decrypt(std::string_view text, std::string_view key);

    static constexpr std::string_view SaltIndicator = "qYvTzKwMbRnXsHdLcPgJfE";
};

}
