/*
 * Fetches a picture by its address, from the cache folder if it is there and otherwise from the
 * network with retries. FetchAsync starts one Load and lets its callers wait on a shared result;
 * Load decodes, keeps the sprite in m_Sprite and completes that result. Callers get a bare
 * pointer, so it must not be used after Unload.
 */
#include "Packages/CrossPromo/RemoteSprite.h"

#include <algorithm>

#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/PictureSize.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Network/Web.h"
#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Text/Format.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Orlamet
{

namespace
{

/// Of 255 bytes: a file is written under a name that is four longer, and then renamed.
constexpr std::size_t LongestFileName = 251;

// The '/' of plain Base64 would split a file name into folders, so the address-friendly letters
// take its place and the padding goes.
std::string Base64UrlEncode(const std::string& text)
{
    std::string encoded = Engine::ToBase64(Engine::BytesOf(text));
    std::ranges::replace(encoded, '+', '-');
    std::ranges::replace(encoded, '/', '_');
    std::erase(encoded, '=');
    return encoded;
}

/// Of the address's path, with its dot.
std::string ExtensionOf(std::string_view url)
{
    url = url.substr(0, url.find_first_of("?#"));
    const std::size_t dot = url.rfind('.');
    // The dot must follow the first slash after the host. An address that ends with its host has
    // none, find gives npos, and the host's ending is not taken for an extension.
    const bool isInPath = dot != url.npos && dot > url.find('/', url.find("://") + 3);
    const std::string_view letters = isInPath ? url.substr(dot + 1) : "";
    const auto isPlain = [](unsigned char letter) { return letter < 128 && std::isalnum(letter); };
    const bool isUsable = !letters.empty() && letters.size() <= 5 && std::ranges::all_of(letters, isPlain);
    return isUsable ? "." + std::string(letters) : ".img";
}

std::string CacheNameOf(const std::string& url)
{
    const std::string name = Base64UrlEncode(url) + ExtensionOf(url);
    // Base64 makes 4 letters of 3 bytes: with ".png", an address of 185 bytes gives 247 + 4 = 251
    // and fits, while one of 186 gives 252 and is named by its hash.
    if (name.size() <= LongestFileName)
        return name;
    return Engine::ToHex(Engine::Sha256(Engine::BytesOf(url))) + ExtensionOf(url);
}

/// None for what is no picture, or too large a one.
Engine::Task<std::shared_ptr<const Engine::Sprite>> Decode(std::vector<std::uint8_t> bytes)
{
    // The size is checked before the pixels are unpacked, so too large a picture costs no memory
    // for them.
    const glm::ivec2 size = Engine::PictureSize(bytes);
    if (std::max(size.x, size.y) > RemoteSprite::LargestSide)
        co_return nullptr;
    const Engine::Pixels pixels =
        co_await Engine::OnWorkerFor([bytes = std::move(bytes)] { return Engine::DecodePicture(bytes); });
    co_return pixels.Bytes.empty() ? nullptr : Engine::Sprite::FromTexture(Engine::Texture::FromPixels(pixels));
}

}

RemoteSprite::RemoteSprite(std::string url, int maxRetry, int baseDelayMs)
    : m_Url(std::move(url)), m_CacheName(CacheNameOf(m_Url)), m_MaxRetry(maxRetry), m_BaseDelayMs(baseDelayMs)
{
}

Engine::Task<const Engine::Sprite*> RemoteSprite::FetchAsync(Engine::CancelToken token)
{
    if (m_Status == RemoteSpriteStatus::Idle || m_Status == RemoteSpriteStatus::Failed)
    {
        // Set before Load runs, since Load itself moves the status on to Loaded or Failed.
        m_Status = RemoteSpriteStatus::Loading;
        m_Result = {};
        m_Loading.Run(Load(m_Result));
    }
    // A copy, because a fetch after a failure or Unload replaces m_Result, and this caller must go
    // on waiting for its own.
    const Result result = m_Result;
    if (!result.IsDone())
        co_await Engine::WaitUntil([&result] { return result.IsDone(); }, token);
    // The token ends only this caller's wait. The load goes on for the others.
    if (!result.IsDone())
        throw Engine::OperationCancelled();
    co_return co_await result;
}

Engine::Task<const Engine::Sprite*> RemoteSprite::LoadWithTimeoutAsync(float timeout, Engine::CancelToken token)
{
    // After the timeout the load is still running, and a later FetchAsync can join it.
    Engine::CancelSource patience(token);
    patience.CancelAfter(timeout);
    co_return co_await FetchAsync(patience.Token());
}

void RemoteSprite::Unload()
{
    // The load is dropped first, so that it cannot set the sprite or the status after they are
    // cleared.
    m_Loading.Drop();
    m_Result.Cancel();
    m_Sprite.reset();
    m_Status = RemoteSpriteStatus::Idle;
}

Engine::Task<> RemoteSprite::Load(Result result)
{
    try
    {
        m_Sprite = co_await TryLoadFromCacheAsync();
        // Reached when the file is absent and also when it holds no picture; the download then
        // writes it anew under the same name.
        if (!m_Sprite)
            m_Sprite = co_await Decode(co_await Download());
        if (!m_Sprite)
            throw std::runtime_error("Invalid image data.");
        m_Status = RemoteSpriteStatus::Loaded;
        result.Complete(m_Sprite.get());
    }
    catch (const std::exception&)
    {
        m_Status = RemoteSpriteStatus::Failed;
        // The exception is handed to whoever awaits the result, and the Failed status lets the
        // next FetchAsync start over.
        result.Fail(std::current_exception());
    }
}

Engine::Task<std::shared_ptr<const Engine::Sprite>> RemoteSprite::TryLoadFromCacheAsync() const
{
    const Engine::Files& cache = Engine::CacheFolder();
    if (!cache.Exists(m_CacheName))
        co_return nullptr;
    const std::string path = cache.Root() + "/" + m_CacheName;
    auto sprite = co_await Decode(cache.ReadBytes(m_CacheName).value_or(Bytes()));
    if (sprite)
        LogOf<RemoteSprite>().Info("RemoteSprite loaded from cache: ", path);
    else
        LogOf<RemoteSprite>().Warn("RemoteSprite [", path, "] TryLoadFromCacheAsync failed: it holds no picture");
    co_return sprite;
}

Engine::Task<RemoteSprite::Bytes> RemoteSprite::Download() const
{
    Bytes body;
    for (int attempt = 0; attempt <= m_MaxRetry; attempt++)
    {
        const std::string problem = co_await Attempt(body);
        if (problem.empty())
            break;
        LogOf<RemoteSprite>().Error("RemoteSprite [", m_Url, "] attempt ", attempt + 1, " failed: ", problem);
        // The wait grows with each attempt: a base of 500 gives 0.5, 1 and 1.5 seconds. None
        // follows the last attempt.
        if (body.empty() && attempt < m_MaxRetry)
            co_await Engine::WaitGame(static_cast<float>(m_BaseDelayMs * (attempt + 1)) / 1000.0f);
    }
    // Judged by the bytes and not by the last problem: a picture that came but could not be cached
    // is still returned.
    if (body.empty())
        throw std::runtime_error(
            Engine::Format("RemoteSprite [{0}] failed after {1} attempts.", m_Url, m_MaxRetry + 1));
    LogOf<RemoteSprite>().Info("RemoteSprite downloaded from url: ", m_Url);
    co_return body;
}

// Gives an empty text on success and otherwise the problem. The body is touched only when a
// payload came.
Engine::Task<std::string> RemoteSprite::Attempt(Bytes& body) const
{
    const Engine::WebAnswer answer = co_await Engine::Web::Get(m_Url, {.Bytes = MostBytes});
    if (!answer.IsGood())
        co_return answer.HasConnection() ? "HTTP " + std::to_string(answer.Status) : "No answer. " + answer.Problem;
    if (answer.Body.empty())
        co_return "Empty payload.";
    body.assign(answer.Body.begin(), answer.Body.end());
    const bool isCached = co_await Engine::OnWorkerFor(
        [cache = Engine::CacheFolder(), name = m_CacheName, body] { return cache.Write(name, body); });
    co_return isCached ? "" : "The cache cannot be written.";
}

}
