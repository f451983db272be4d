/*
 * Puts time limits on the cloud backend's calls. The pattern is the same throughout: start the
 * backend's task, wait for it with `Within`, and await the task itself for its result when it
 * ended in time. Loads go through `Read` and a clear goes through `Write`, which log a warning and
 * give none or false when the limit runs out. Errors of the backend pass on to the caller, except
 * in `LinkAccount`, which turns a `PlatformError` into an empty id.
 */
#include "Game/Online/Cloud/CloudNodes.h"

#include "Engine/Platform/CloudBackend.h"
#include "Engine/Platform/PlatformError.h"
#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Json.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

// Seconds.
constexpr float SignInLimit = 10.0f;
constexpr float ReadAllLimit = 15.0f;
constexpr float ReadValueLimit = 10.0f;
constexpr float WriteLimit = 10.0f;

}

bool CloudNode::KeepAside(std::string_view reason) const
{
    // The name depends on the content: the same node kept twice for the same reason lands in one
    // file, while a different one gets a file of its own.
    const std::string digest = Engine::ToHex(Engine::Md5(Engine::BytesOf(Json))).substr(0, 8);
    return Engine::DataFolder().Write("Cloud." + std::string(reason) + "-" + digest + ".json", Json);
}

bool CloudNodes::IsSignedIn() const
{
    return m_Backend->IsSignedIn();
}

Engine::Task<bool> CloudNodes::LoginAsync()
{
    if (IsSignedIn())
        co_return true;
    const Engine::Task<> signIn = m_Backend->SignIn();
    // The second await does not wait any more; it lets an error of the sign-in through.
    if (co_await Engine::Within(signIn, SignInLimit))
        co_await signIn;
    co_return IsSignedIn();
}

Engine::Task<std::string> CloudNodes::LinkAccount(std::string token)
{
    try
    {
        if (co_await LoginAsync())
        {
            const Engine::Task<std::string> link = m_Backend->LinkAccount(std::move(token));
            if (co_await Engine::Within(link, SignInLimit))
                co_return co_await link;
        }
    }
    catch (const Engine::PlatformError& error)
    {
        Orlamet::LogOf<CloudNodes>().Warn("The account cannot be linked: ", error.what());
    }
    co_return std::string();
}

Engine::Task<> CloudNodes::UnlinkAccount()
{
    Engine::Task<bool> unlink = m_Backend->UnlinkAccount();
    if (!co_await Engine::Within(unlink, SignInLimit) || !co_await unlink)
        Orlamet::LogOf<CloudNodes>().Warn("The cloud has not heard that the player signed out");
    unlink.Drop(); // or it might sign him out when he has signed in again
}

Engine::Task<std::optional<CloudNode>> CloudNodes::LoadAllAsync(std::string dataId)
{
    const std::optional<std::string> json = co_await Read(std::move(dataId), ReadAllLimit);
    if (!json)
        co_return std::nullopt;
    // The text is kept beside the parsed profile, so that `KeepAside` can still save a node that
    // does not parse.
    co_return CloudNode{*json, UserData::Parse(*json)};
}

Engine::Task<std::optional<std::string>> CloudNodes::LoadValueAsync(std::string dataId, std::string child)
{
    return Read(dataId + "/" + child, ReadValueLimit);
}

Engine::Task<bool> CloudNodes::ClearProfile(std::string dataId, std::int64_t counter)
{
    // Built before the id is moved into `Write` in the next line.
    const Engine::JsonValue::Members marker = {{"id", dataId}, {"clr", "1"}, {"c", counter}};
    return Write(std::move(dataId), Engine::Json::Write(Engine::JsonValue(marker)));
}

void CloudNodes::DropUnsent()
{
    m_Backend->DropUnsent();
}

Engine::Task<std::optional<std::string>> CloudNodes::Read(std::string path, float seconds)
{
    const Engine::Task<std::optional<std::string>> read = m_Backend->Read(std::move(path));
    std::optional<std::string> text;
    if (co_await Engine::Within(read, seconds))
        text = co_await read;
    if (!text)
        Orlamet::LogOf<CloudNodes>().Warn("The cloud did not answer in time");
    co_return text;
}

Engine::Task<bool> CloudNodes::Write(std::string dataId, std::string json)
{
    // The device's own node is written plainly; one with any other id goes through the account.
    const Engine::Task<bool> write = dataId == DeviceProfile::DeviceId()
                                         ? m_Backend->Write(dataId, std::move(json))
                                         : m_Backend->WriteForAccount(dataId, std::move(json));
    // The result is asked for only when the task ended in time, so running out of time counts as
    // not written.
    const bool isWritten = co_await Engine::Within(write, WriteLimit) && co_await write;
    if (!isWritten)
        Orlamet::LogOf<CloudNodes>().Warn("The cloud did not take what was sent");
    co_return isWritten;
}

}
