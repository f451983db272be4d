#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Tasks/TaskScope.h"
#include "Engine/Tasks/TaskSource.h"

namespace Engine
{
class Sprite;
}

namespace Orlamet
{

enum class RemoteSpriteStatus
{
    Idle,
    Loading,
    Loaded,
    Failed
};

/// A picture that lies at a web address. It is loaded when somebody first asks for it, from the cache or else with
/// several tries from the web, once for all who wait.
class RemoteSprite
{
public:
    static constexpr std::size_t MostBytes = 4 << 20;
    static constexpr int LargestSide = 2048;

    /// The pause before a retry grows by the base delay each time.
    RemoteSprite(std::string url, int maxRetry, int baseDelayMs);

    const std::string& Url() const { return m_Url; }
    /// Of its file in the cache folder.
    const std::string& CacheName() const { return m_CacheName; }
    RemoteSpriteStatus Status() const { return m_Status; }
    /// None unless it is loaded; valid until `Unload`.
    const Engine::Sprite* Sprite() const { return m_Sprite.get(); }

    /// Fails as the load does; the next call then begins a new one. Cancelling ends this wait, not the load.
    Engine::Task<const Engine::Sprite*> FetchAsync(Engine::CancelToken token = {});
    /// Cancelled after so many real seconds, too.
    Engine::Task<const Engine::Sprite*> LoadWithTimeoutAsync(float timeout, Engine::CancelToken token = {});
    /// Who still waits is cancelled.
    void Unload();

private:
    using Bytes = std::vector<std::uint8_t>;
    using Result = Engine::TaskSource<const Engine::Sprite*>;

    Engine::Task<> Load(Result result);
    /// None for a file that is missing or no picture.
    Engine::Task<std::shared_ptr<const Engine::Sprite>> TryLoadFromCacheAsync() const;
    Engine::Task<Bytes> Download() const;
    /// Gives what went wrong, if anything. A body that has come is kept even then.
    Engine::Task<std::string> Attempt(Bytes& body) const;

    const std::string m_Url;
    const std::string m_CacheName;
    const int m_MaxRetry;
    const int m_BaseDelayMs;

    RemoteSpriteStatus m_Status = RemoteSpriteStatus::Idle;
    std::shared_ptr<const Engine::Sprite> m_Sprite;
    Result m_Result; // of the last load
    Engine::TaskScope m_Loading;
};

}
