/*
 * Wraps OpenSSL for digests, signatures and the cipher of old records. `Md5` and `Sha256` share
 * one template, and the two record functions share `Cipher`, differing only in direction. A digest
 * or signature that cannot be made throws, while a cipher that fails gives none.
 */
#include "Engine/Storage/Digest.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>

namespace Engine
{

namespace
{

/// The library must not take itself down at the end of the process: worker threads that use it may end later.
[[maybe_unused]] const int g_CryptoStays = OPENSSL_init_crypto(OPENSSL_INIT_NO_ATEXIT, nullptr);

// `Size` must be the output size of `method`: EVP_Digest writes the whole digest and is not told
// how much room there is.
template <std::size_t Size>
std::array<std::uint8_t, Size> DigestOf(std::span<const std::uint8_t> bytes, const EVP_MD* method)
{
    std::array<std::uint8_t, Size> digest;
    if (EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, method, nullptr) != 1)
        throw std::runtime_error("The digest is not available.");
    return digest;
}

// When reading, a byte count that is no multiple of 16 or a wrong padding makes the last step
// fail, which gives none.
std::optional<std::vector<std::uint8_t>> Cipher(std::span<const std::uint8_t> bytes, std::span<const std::uint8_t> key,
                                                bool isWriting)
{
    const EVP_CIPHER* method = key.size() == 16   ? EVP_aes_128_ecb()
                               : key.size() == 24 ? EVP_aes_192_ecb()
                               : key.size() == 32 ? EVP_aes_256_ecb()
                                                  : nullptr;
    if (!method)
        return {};
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes, so 16 bytes become 32. The spare room covers that, and the
    // resize at the end cuts it to what was written.
    std::vector<std::uint8_t> result(bytes.size() + 32);
    int done = 0;
    int rest = 0;
    // ECB takes no start vector, hence the null. The final step writes behind the `done` bytes of
    // the update.
    if (EVP_CipherInit_ex(context.get(), method, nullptr, key.data(), nullptr, isWriting) != 1 ||
        EVP_CipherUpdate(context.get(), result.data(), &done, bytes.data(), static_cast<int>(bytes.size())) != 1 ||
        EVP_CipherFinal_ex(context.get(), result.data() + done, &rest) != 1)
    {
        return {};
    }
    result.resize(static_cast<std::size_t>(done + rest));
    return result;
}

}

std::array<std::uint8_t, 16> Md5(std::span<const std::uint8_t> bytes)
{
    return DigestOf<16>(bytes, EVP_md5());
}

std::array<std::uint8_t, 32> Sha256(std::span<const std::uint8_t> bytes)
{
    return DigestOf<32>(bytes, EVP_sha256());
}

std::array<std::uint8_t, 32> Sign(std::span<const std::uint8_t> bytes, std::span<const std::uint8_t> key)
{
    std::array<std::uint8_t, 32> signature;
    const int keySize = static_cast<int>(key.size());
    if (!HMAC(EVP_sha256(), key.data(), keySize, bytes.data(), bytes.size(), signature.data(), nullptr))
        throw std::runtime_error("The signature is not available.");
    return signature;
}

std::string ToHex(std::span<const std::uint8_t> bytes)
{
    constexpr char Digits[] = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    for (const std::uint8_t byte : bytes)
    {
        // The high half comes first: 0xAF gives 10 and 15, thus "af".
        text += Digits[byte >> 4];
        text += Digits[byte & 15];
    }
    return text;
}

std::optional<std::vector<std::uint8_t>> EncryptOldRecord(std::span<const std::uint8_t> bytes,
                                                          std::span<const std::uint8_t> key)
{
    return Cipher(bytes, key, true);
}

std::optional<std::vector<std::uint8_t>> DecryptOldRecord(std::span<const std::uint8_t> bytes,
                                                          std::span<const std::uint8_t> key)
{
    return Cipher(bytes, key, false);
}

}
