/*
 * Plays a cloud server with an SQLite file: a tree of JSON nodes with owners, links from users to
 * accounts, and remote settings. Calls of the backend go through `Travel`, which imitates the
 * delay and the outcome of a network, and only then touch the file. Reads and writes check the
 * owner of a node first, whereas `Put` and `PutSetting` act at once and ask for no owner. `SignIn`
 * must come before linking an account. Settings pass from `Fetch` through `Activate` to `Text`, so
 * fetched values stay unseen until they are activated.
 */
#include "Engine/Platform/Local/LocalCloud.h"

#include <cstdlib>
#include <filesystem>

#include <SDL_filesystem.h>
#include <nlohmann/json.hpp>

#include "Engine/Debug/Logger.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Local/LocalServices.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Platform/PlatformError.h"
#include "Engine/Storage/Database.h"
#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Tasks/Waits.h"

namespace Engine
{

namespace
{

using nlohmann::json;

const Logger& LocalCloudLog = Logger::For("LocalCloud");

/// Who this device is for the cloud.
constexpr const char* UserFile = "CloudUser.txt";
/// What this device activated last.
constexpr const char* SettingsFile = "RemoteSettings.json";

/// A copy of the data folder is the same user, and so is a new installation on the same machine.
std::string User()
{
    // The file comes first: once written, the user stays the same even if the device later reports
    // another identifier.
    std::string user = DataFolder().ReadText(UserFile).value_or("");
    if (user.empty())
    {
        Device& device = *Platform::Current().Device;
        user = ToHex(Sha256(BytesOf(device.HardwareId.empty() ? device.InstallationId() : device.HardwareId)));
        DataFolder().Write(UserFile, user);
    }
    return user;
}

std::string NamedFile()
{
    // Empty text leaves the choice of the usual file to `Server`, when it is first needed.
    const char* file = std::getenv("VARDUN_CLOUD");
    return file ? file : "";
}

/// It outlives every data folder, and a cleaning of caches.
std::string UsualFile()
{
    // SDL hands over the string, so it is freed with `SDL_free`. The path already ends with a
    // separator.
    const std::unique_ptr<char, void (*)(void*)> folder(SDL_GetPrefPath("", "Vardun-Cloud"), SDL_free);
    if (!folder)
        throw PlatformError("The user has no folder for the cloud.");
    return std::string(folder.get()) + "Cloud.db";
}

/// The first name of a path has a row of its own; the others lead into its JSON.
struct NodePlace
{
    explicit NodePlace(const std::string& path)
    {
        // Without a slash `find` gives `npos`, which `min` turns into the length: "a" becomes root
        // "a" with an empty pointer, "a/b/c" becomes root "a" with "/b/c". An empty path and a
        // leading slash both give 0 and are refused, as is "~", the escape character of JSON
        // pointers.
        const std::size_t slash = std::min(path.find('/'), path.size());
        if (slash == 0 || path.find('~') != path.npos)
            throw PlatformError("\"" + path + "\" is no path of a node.");
        Root = path.substr(0, slash);
        Below = json::json_pointer(path.substr(slash));
    }

    std::string Root;
    json::json_pointer Below;
};

}

LocalCloud::LocalCloud() : LocalCloud(NamedFile()) {}

LocalCloud::LocalCloud(std::string file) : m_File(std::move(file))
{
    // Parsing without exceptions: a damaged file gives a discarded value, which is no object, and
    // so no setting is active.
    const json active = json::parse(DataFolder().ReadText(SettingsFile).value_or("{}"), nullptr, false);
    if (active.is_object())
        for (const auto& [key, text] : active.items())
            m_Active[key] = text.is_string() ? text.get<std::string>() : text.dump();
}

LocalCloud::~LocalCloud() = default;

// Opens the file on first use, and again after `NoteFailure` has dropped it. A path to a folder is
// extended by the file name.
Database& LocalCloud::Server()
{
    if (!m_Server)
    {
        if (m_File.empty())
            m_File = UsualFile();
        std::error_code error;
        if (std::filesystem::is_directory(m_File, error))
            m_File += "/Cloud.db";
        std::filesystem::create_directories(std::filesystem::path(m_File).parent_path(), error);
        auto server = std::make_unique<Database>(m_File);
        server->Run("CREATE TABLE IF NOT EXISTS Nodes (Name TEXT PRIMARY KEY, Json TEXT)");
        server->Run("CREATE TABLE IF NOT EXISTS Owners (Node TEXT PRIMARY KEY, User TEXT)");
        server->Run("CREATE TABLE IF NOT EXISTS Links (User TEXT PRIMARY KEY, Account TEXT)");
        server->Run("CREATE TABLE IF NOT EXISTS Settings (Key TEXT PRIMARY KEY, Text TEXT)");
        // Kept only when all tables exist; if one statement throws, the next call starts over.
        m_Server = std::move(server);
    }
    return *m_Server;
}

void LocalCloud::NoteFailure(const std::string& attempt, const std::exception& error)
{
    LocalCloudLog.Error("Cannot ", attempt, ": ", error.what());
    const auto* fault = dynamic_cast<const DatabaseError*>(&error);
    if (!fault || !fault->IsDamage())
        return;
    // The connection goes before its file is moved. The statements of the failed call are gone
    // too, since their scope ended before the `catch` block that calls this.
    m_Server.reset();
    Database::Move(m_File, m_File + ".damaged");
}

/// What cannot be read below a damaged node is null, not absent.
std::string LocalCloud::Node(const std::string& path)
{
    const NodePlace place(path);
    Statement row = Server().Prepare("SELECT Json FROM Nodes WHERE Name = ?");
    if (!row.With(place.Root).Next())
        return {};
    if (place.Below.empty())
        return row.Text(0);
    const json root = json::parse(row.Text(0), nullptr, false);
    if (root.is_discarded())
        return "null";
    return root.contains(place.Below) ? root.at(place.Below).dump() : std::string();
}

std::string LocalCloud::LinkedAccount()
{
    Statement row = Server().Prepare("SELECT Account FROM Links WHERE User = ?");
    // The prefix keeps accounts apart from users, as both stand in the same column of `Owners`.
    return row.With(m_User).Next() ? "account:" + row.Text(0) : std::string();
}

// Ownership goes by the first name of the path, so "a/b" and "a/c" have one owner. A node without
// an entry is open to everybody; otherwise the user or the account linked to him must match.
void LocalCloud::CheckOwner(const std::string& path)
{
    Statement row = Server().Prepare("SELECT User FROM Owners WHERE Node = ?");
    if (!row.With(NodePlace(path).Root).Next())
        return;
    const std::string owner = row.Text(0);
    const std::string account = LinkedAccount();
    if (owner != m_User && (account.empty() || owner != account))
        throw PlatformError("It belongs to another user.");
}

// Text that is no JSON throws in the parser before anything is stored, and the answer is false.
bool LocalCloud::Put(const std::string& path, const std::string& text)
{
    try
    {
        const NodePlace place(path);
        json value = json::parse(text);
        std::string whole = text;
        if (!place.Below.empty())
        {
            const std::string before = Node(place.Root);
            // A damaged root throws here too, so it is not overwritten by a write below it.
            json root = before.empty() ? json::object() : json::parse(before);
            // Missing levels are created on the way: 1 at "a/b/c" with nothing under "a" stores
            // {"b":{"c":1}}. A null below the root is stored as null.
            root[place.Below] = std::move(value);
            whole = root.dump();
        }
        else if (value.is_null())
        {
            // Null for a whole node removes its row, but the entry in `Owners` stays, so the node
            // still belongs to whoever wrote it first.
            Server().Prepare("DELETE FROM Nodes WHERE Name = ?").With(place.Root).Run();
            return true;
        }
        Server().Prepare("REPLACE INTO Nodes (Name, Json) VALUES (?, ?)").With(place.Root, whole).Run();
        return true;
    }
    catch (const std::exception& error)
    {
        NoteFailure("write the node " + path, error);
        return false;
    }
}

void LocalCloud::PutSetting(const std::string& key, const std::string& text)
{
    Server().Prepare("REPLACE INTO Settings (Key, Text) VALUES (?, ?)").With(key, text).Run();
}

Task<bool> LocalCloud::Travel()
{
    // Held here because the waits below use members, and the caller may let go of the cloud
    // meanwhile.
    const auto self = shared_from_this();
    co_await NextTurn();
    co_await WaitReal(Delay);
    co_await WaitUntil([this] { return Mood != CloudMood::Silent; });
    // The mood counts as it is on arrival, not as it was when the call set out.
    co_return Mood == CloudMood::Answers;
}

Task<bool> LocalCloud::Check()
{
    co_return true;
}

Task<> LocalCloud::SignIn()
{
    const auto self = shared_from_this();
    if (!co_await Travel())
        throw PlatformError("The cloud cannot be reached.");
    // Set before the flag: if finding the user throws, a first sign-in leaves the cloud signed
    // out.
    m_User = User();
    m_IsSignedIn = true;
}

Task<std::string> LocalCloud::LinkAccount(std::string token)
{
    const auto self = shared_from_this();
    if (!co_await Travel() || !m_IsSignedIn)
        throw PlatformError("The cloud cannot be reached.");
    // This uses up the token, so another attempt needs a new one, even if only the database
    // failed.
    const std::string account = LocalSignIn::Redeem(token);
    if (account.empty())
        throw PlatformError("The network does not know the token.");
    try
    {
        // A user has one link, and a new one replaces it. Several users may link the same account,
        // which is how devices come to share nodes.
        Server().Prepare("REPLACE INTO Links (User, Account) VALUES (?, ?)").With(m_User, account).Run();
    }
    catch (const DatabaseError& error)
    {
        throw PlatformError(error.what());
    }
    co_return account;
}

Task<bool> LocalCloud::UnlinkAccount()
{
    const auto self = shared_from_this();
    if (!co_await Travel() || !m_IsSignedIn)
        co_return false;
    try
    {
        // Ending a link that does not exist succeeds as well.
        Server().Prepare("DELETE FROM Links WHERE User = ?").With(m_User).Run();
        co_return true;
    }
    catch (const std::exception& error)
    {
        NoteFailure("end the link to an account", error);
        co_return false;
    }
}

// No value means that the call failed; empty text means that it went well and found no node.
Task<std::optional<std::string>> LocalCloud::Read(std::string path)
{
    const auto self = shared_from_this();
    if (!co_await Travel())
        co_return std::nullopt;
    try
    {
        CheckOwner(path);
        co_return Node(path);
    }
    catch (const std::exception& error)
    {
        NoteFailure("read the node " + path, error);
        co_return std::nullopt;
    }
}

Task<bool> LocalCloud::Write(std::string path, std::string json)
{
    return WriteAs(false, std::move(path), std::move(json));
}

Task<bool> LocalCloud::WriteForAccount(std::string path, std::string json)
{
    return WriteAs(true, std::move(path), std::move(json));
}

Task<bool> LocalCloud::WriteAs(bool isForAccount, std::string path, std::string json)
{
    const auto self = shared_from_this();
    // `DropUnsent` raises the counter. A write that set out at 3 and finds 4 on arrival gives up
    // without touching the server.
    const int drops = m_Drops;
    if (!co_await Travel() || drops != m_Drops)
        co_return false;
    try
    {
        CheckOwner(path);
        const std::string owner = isForAccount ? LinkedAccount() : m_User;
        if (isForAccount && owner.empty())
            throw PlatformError("No account is linked.");
        // Only the first write settles the owner; later ones are ignored here. A node first
        // written for an account is open to each user linked to it, while one that already belongs
        // to the user stays his, even when written for the account.
        Server()
            .Prepare("INSERT OR IGNORE INTO Owners (Node, User) VALUES (?, ?)")
            .With(NodePlace(path).Root, owner)
            .Run();
        co_return Put(path, json);
    }
    catch (const std::exception& error)
    {
        NoteFailure("write a node", error);
        co_return false;
    }
}

Task<bool> LocalCloud::Clear(std::string path)
{
    // A whole node loses its row, while a place below one is left holding null.
    return Write(std::move(path), "null");
}

Task<> LocalCloud::Fetch()
{
    const auto self = shared_from_this();
    m_LastFetch = FetchState::Pending;
    try
    {
        if (!co_await Travel())
            throw PlatformError("The remote settings cannot be reached.");
        // Collected apart, so a failure halfway leaves the settings fetched before untouched.
        Texts fetched;
        Statement rows = Server().Prepare("SELECT Key, Text FROM Settings");
        while (rows.Next())
            fetched[rows.Text(0)] = rows.Text(1);
        m_Fetched = std::move(fetched);
        m_LastFetch = FetchState::Success;
    }
    catch (const std::exception& error)
    {
        m_LastFetch = FetchState::Failure;
        throw PlatformError(error.what());
    }
}

bool LocalCloud::Activate()
{
    if (!m_Fetched || *m_Fetched == m_Active)
        return false;
    // Replaces the whole set: a key that the server no longer has falls back to its default.
    m_Active = *m_Fetched;
    // Text that is not valid UTF-8 would make `dump` throw; the handler puts replacement
    // characters there instead.
    DataFolder().Write(SettingsFile, json(m_Active).dump(-1, ' ', false, json::error_handler_t::replace));
    return true;
}

std::string LocalCloud::Text(std::string_view key) const
{
    if (const auto active = m_Active.find(key); active != m_Active.end())
        return active->second;
    // Unlike `m_Active`, this map cannot be searched by a view, hence the copy of the key.
    const auto usual = m_Defaults.find(std::string(key));
    return usual == m_Defaults.end() ? std::string() : usual->second;
}

}
