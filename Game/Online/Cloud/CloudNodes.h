#pragma once

#include <memory>

#include "Engine/Tasks/Task.h"
#include "Game/Online/Cloud/UserData.h"

namespace Engine
{
class CloudBackend;
}

namespace Vardun
{

/// A node that was read to its end.
struct CloudNode
{
    std::string Json;
    std::optional<UserData> Profile; // none when it is damaged

    /// An empty or cleared node has none.
    bool HasRecords() const { return Profile && Profile->Counter > 0 && !Profile->SavedRecords().empty(); }
    /// As "Cloud.<reason>-<digest>.json" in the data folder, before it is written over. False when the disk refuses.
    bool KeepAside(std::string_view reason) const;
};

/// The profiles in the cloud. Every call ends within its time limit; its caller keeps this object so long.
class CloudNodes
{
public:
    explicit CloudNodes(std::shared_ptr<Engine::CloudBackend> backend) : m_Backend(std::move(backend)) {}

    bool IsSignedIn() const;
    /// Anonymously. Fails when the backend says no, and gives false when it says nothing.
    Engine::Task<bool> LoginAsync();
    /// The id of the account that the token stands for; empty when the backend does not confirm it.
    Engine::Task<std::string> LinkAccount(std::string token);
    Engine::Task<> UnlinkAccount();

    /// None when it could not be read: it may hold anything.
    Engine::Task<std::optional<CloudNode>> LoadAllAsync(std::string dataId);
    /// The JSON of one field, empty when the node lacks it. None when it could not be read.
    Engine::Task<std::optional<std::string>> LoadValueAsync(std::string dataId, std::string child);
    /// True when the server has it. A node that is not the device's own comes to belong to the linked account.
    Engine::Task<bool> Write(std::string dataId, std::string json);
    /// Writes the mark of a cleared profile. It keeps the counter, so that whatever game comes next counts on from
    /// there.
    Engine::Task<bool> ClearProfile(std::string dataId, std::int64_t counter);
    void DropUnsent();

private:
    Engine::Task<std::optional<std::string>> Read(std::string path, float seconds);

    std::shared_ptr<Engine::CloudBackend> m_Backend;
};

}
