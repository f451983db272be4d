/*
 * Checks the conversions between bytes and their packed or textual forms: Base64, compression,
 * digests, the encryption of old records, and the byte reader and writer. Known results fix the
 * formats, and round trips show that nothing is lost. Malformed, cut or oversized input must give
 * an empty result instead of a partial one.
 */
#include "Engine/Storage/Packing.h"

#include <gtest/gtest.h>

#include "Engine/Storage/ByteReader.h"
#include "Engine/Storage/ByteWriter.h"
#include "Engine/Storage/Digest.h"

using namespace Engine;

TEST(Packing, Base64)
{
    // The lengths leave one, two or no bytes over in the last group of three. The bits of ff fb
    // split into 63, 63 and 44, which are the signs /, / and s.
    const std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foobar", "Zm9vYmFy"}, {"\xff\xfb", "//s="}};
    for (const auto& [plain, text] : cases)
    {
        EXPECT_EQ(ToBase64(BytesOf(plain)), text);
        EXPECT_EQ(TextOf(FromBase64(text).value()), plain);
    }
    // Line breaks and spaces are skipped between and inside groups.
    EXPECT_EQ(TextOf(FromBase64("Zm9v\r\n Zg==").value()), "foof");
    for (const std::string text : {"Z", "Zg", "Zg=", "Zg==Zg==", "Z===", "====", "Zg_=", "Zm9v="})
        EXPECT_FALSE(FromBase64(text)) << text;
}

TEST(Packing, CompressesAndLimitsWhatComesOut)
{
    const std::string plain(100000, 'a');
    const std::vector<std::uint8_t> packed = Compress(BytesOf(plain));
    EXPECT_LT(packed.size(), 1000u);
    EXPECT_EQ(TextOf(Decompress(packed, plain.size()).value()), plain);
    // The limit is one byte too small, and the result is refused, not cut.
    EXPECT_FALSE(Decompress(packed, plain.size() - 1));
    EXPECT_FALSE(Decompress(std::span(packed).first(packed.size() - 1), plain.size()));
    EXPECT_FALSE(Decompress(BytesOf("no zlib"), 100));
    EXPECT_EQ(Decompress(Compress({}), 0)->size(), 0u);
}

TEST(Packing, Digests)
{
    EXPECT_EQ(ToHex(Md5(BytesOf("abc"))), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(ToHex(Sha256(BytesOf("abc"))), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(ToHex(Md5({})), "d41d8cd98f00b204e9800998ecf8427e");
}

TEST(Packing, OldRecords)
{
    // The block of FIPS 197, C.1; what follows it is the padding.
    std::vector<std::uint8_t> key(16);
    std::vector<std::uint8_t> plain(16);
    for (std::uint8_t place = 0; place < 16; ++place)
    {
        key[place] = place;
        plain[place] = static_cast<std::uint8_t>(place * 0x11);
    }
    // The plain bytes fill one block exactly, so the padding takes a whole second one: 16 + 16 =
    // 32.
    const auto secret = EncryptOldRecord(plain, key);
    ASSERT_TRUE(secret);
    EXPECT_EQ(secret->size(), 32u);
    EXPECT_EQ(ToHex(std::span(*secret).first(16)), "691f40f880bf48bf793a4bd923d220f5");
    EXPECT_EQ(DecryptOldRecord(*secret, key), plain);
    // The plain bytes serve as a wrong key of the right length.
    EXPECT_FALSE(DecryptOldRecord(*secret, plain));
    EXPECT_FALSE(DecryptOldRecord(std::span(*secret).first(20), key));
    EXPECT_FALSE(EncryptOldRecord(plain, std::span(key).first(15)));
}

TEST(Packing, BytesAreReadAsWritten)
{
    const std::string text(300, 'x');
    ByteWriter writer;
    writer.Write(std::int32_t{-2});
    writer.Write(std::uint64_t{1} << 40);
    writer.WriteText("ö");
    writer.WriteText(text);
    // Numbers are written with the lowest byte first, and the length before a text counts bytes,
    // not letters: 4 + 8 + 1 + 2 = 15.
    EXPECT_EQ(ToHex(std::span(writer.Bytes()).first(15)), "feffffff0000000000010000"
                                                          "02c3b6");

    ByteReader reader(writer.Bytes());
    EXPECT_EQ(reader.Read<std::int32_t>(), -2);
    EXPECT_EQ(reader.Read<std::uint64_t>(), std::uint64_t{1} << 40);
    EXPECT_EQ(reader.ReadText(), "ö");
    EXPECT_EQ(reader.ReadText(), text);
    EXPECT_EQ(reader.Left(), 0u);
    EXPECT_FALSE(reader.Read<std::uint8_t>());
}

TEST(Packing, LengthsAreCheckedAgainstWhatIsLeft)
{
    // In turn: a length of 5 with one byte left, a length that breaks off, one of 4294967295, and
    // one that runs on too long. After the failure even a single byte can no longer be read,
    // although some cases still end in an a.
    for (const std::vector<std::uint8_t>& bytes : std::vector<std::vector<std::uint8_t>>{
             {5, 'a'}, {0x80}, {0xff, 0xff, 0xff, 0xff, 0x0f, 'a'}, {0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0x00, 'a'}})
    {
        ByteReader reader(bytes);
        EXPECT_FALSE(reader.ReadText());
        EXPECT_FALSE(reader.Read<std::uint8_t>());
    }
}
