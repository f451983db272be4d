/*
 * Turns a profile's records into one text for the cloud and back. Pack writes a version prefix and
 * then, in base64, a compressed buffer with version, count and key-text pairs; Unpack reverses
 * this. Parse reads the JSON around it and gives a profile only when the records unpack and the
 * counter is in range.
 */
#include "Game/Online/Cloud/UserData.h"

#include "Engine/Storage/ByteReader.h"
#include "Engine/Storage/ByteWriter.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

constexpr std::string_view DataVersion = "1;";
constexpr std::int32_t BufferVersion = 1;
/// Unpacked; profiles of the most eager players stay below a tenth of it.
constexpr std::size_t LargestBuffer = 32 << 20;

}

std::optional<UserData> UserData::Parse(std::string_view json)
{
    try
    {
        // When Read gives no value, a default UserData goes through the same checks below.
        UserData data = Engine::Json::Read<UserData>(json).value_or(UserData());
        std::optional<Records> records = Unpack(data.Data);
        if (records && data.Counter >= 0 && data.Counter <= LastCounter)
        {
            data.m_Records = std::move(*records);
            return data;
        }
        Orlamet::LogOf<UserData>().Error("The cloud profile is damaged: ", json.size(), " bytes, counter ",
                                         data.Counter);
    }
    catch (const Engine::JsonError& error)
    {
        Orlamet::LogOf<UserData>().Error("The cloud profile is damaged: ", error.what());
    }
    return {};
}

std::string UserData::Pack(const Records& records)
{
    Engine::ByteWriter writer;
    writer.Write(BufferVersion);
    writer.Write(static_cast<std::int32_t>(records.size()));
    for (const auto& [key, text] : records)
    {
        writer.WriteText(key);
        writer.WriteText(text);
    }
    return std::string(DataVersion) + Engine::ToBase64(Engine::Compress(writer.Bytes()));
}

std::optional<UserData::Records> UserData::Unpack(std::string_view text)
{
    // Nothing after the semicolon, or no semicolon, means a profile without records and not a
    // damaged one. So "1;" gives an empty list, while "1;" with unreadable base64 behind it gives
    // no value.
    const std::size_t end = text.find(';');
    if (end == text.npos || end + 1 == text.size())
        return Records();
    const auto packed = Engine::FromBase64(text.substr(end + 1));
    // Unpacking is capped at 32 << 20, which is 33,554,432 bytes.
    const auto buffer = packed ? Engine::Decompress(*packed, LargestBuffer) : std::nullopt;
    if (!buffer)
        return {};

    Engine::ByteReader reader(*buffer);
    reader.Read<std::int32_t>(); // the version, the only one so far
    const auto count = reader.Read<std::int32_t>();
    if (!count || *count < 0)
        return {};
    Records records;
    // The count sizes nothing in advance; one that is too high ends at the first missing value and
    // fails the whole profile.
    for (std::int32_t i = 0; i < *count; ++i)
    {
        const auto key = reader.ReadText();
        const auto value = reader.ReadText();
        if (!value)
            return {};
        // Records keep the order in which Pack wrote them, and a repeated key is not merged.
        records.emplace_back(*key, *value);
    }
    return records;
}

}

ENGINE_TYPE(Vardun::UserData);
