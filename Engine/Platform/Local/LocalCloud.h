#pragma once

#include <memory>

#include "Engine/Platform/CloudBackend.h"
#include "Engine/Platform/RemoteSettings.h"

namespace Engine
{

class Database;

enum class CloudMood
{
    Answers,
    Fails,
    Silent // what is asked now is answered when the mood has changed
};

/// A cloud on this machine: an SQLite file stands for the server, so several data folders can share it as several
/// devices would. Made with `std::make_shared`, because calls that are on their way keep it.
class LocalCloud : public CloudBackend, public RemoteSettings, public std::enable_shared_from_this<LocalCloud>
{
public:
    /// The file that VARDUN_CLOUD names, or one in that folder; else one in the user's folder "Vardun-Cloud", beside
    /// the usual data folder.
    LocalCloud();
    explicit LocalCloud(std::string file);
    ~LocalCloud() override;

    CloudMood Mood = CloudMood::Answers;
    float Delay = 0.0f; // real seconds before each answer

    /// What came to the server from elsewhere: another device's data, a setting of the game's makers. Told at once.
    bool Put(const std::string& path, const std::string& json);
    void PutSetting(const std::string& key, const std::string& text);

    Task<bool> Check() override;
    Task<> SignIn() override;
    bool IsSignedIn() const override { return m_IsSignedIn; }
    Task<std::string> LinkAccount(std::string token) override;
    Task<bool> UnlinkAccount() override;
    Task<std::optional<std::string>> Read(std::string path) override;
    Task<bool> Write(std::string path, std::string json) override;
    Task<bool> WriteForAccount(std::string path, std::string json) override;
    Task<bool> Clear(std::string path) override;
    void DropUnsent() override { ++m_Drops; }

    void SetDefaults(std::map<std::string, std::string> defaults) override { m_Defaults = std::move(defaults); }
    Task<> Fetch() override;
    bool Activate() override;
    FetchState LastFetch() const override { return m_LastFetch; }
    std::string Text(std::string_view key) const override;

private:
    using Texts = std::map<std::string, std::string, std::less<>>;

    /// The way to the server and back. False when it fails.
    Task<bool> Travel();
    Database& Server();
    /// Logs why a call has failed. A damaged file is set aside, and the next call begins a new one.
    void NoteFailure(const std::string& attempt, const std::exception& error);
    std::string Node(const std::string& path);
    Task<bool> WriteAs(bool isForAccount, std::string path, std::string json);
    /// As the owner of nodes; empty when the user has none.
    std::string LinkedAccount();
    /// Throws a `PlatformError` when the node belongs to somebody else.
    void CheckOwner(const std::string& path);

    std::string m_File; // empty: the usual one
    std::unique_ptr<Database> m_Server;
    bool m_IsSignedIn = false;
    std::string m_User;
    int m_Drops = 0;

    std::map<std::string, std::string> m_Defaults;
    std::optional<Texts> m_Fetched;
    Texts m_Active;
    FetchState m_LastFetch = FetchState::Success;
};

}
