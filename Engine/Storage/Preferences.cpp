/*
 * Keeps typed values in memory and carries them to an SQLite file in one transaction. All public
 * calls share one Store, which the first of them makes and fills from the disk; Close and Abandon
 * drop it, and the next call reads anew. Setting and deleting only change memory and mark what the
 * file lacks, until Flush writes it. A damaged file is moved aside and its values come from the
 * good copy, if that can be read; version numbers tell when the copy is ahead of a sound file. The
 * Store has no mutex, so calls must not overlap on several threads.
 */
#include "Engine/Storage/Preferences.h"

#include <filesystem>

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Database.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/FolderLock.h"

namespace Engine
{

namespace
{

const Logger& PreferencesLog = Logger::For("Preferences");

// Counted for each reason by itself.
constexpr int FilesKeptAside = 20;

using Finding = Preferences::Finding;
using Value = std::variant<std::string, std::int32_t, float>;

struct PreferenceEntry
{
    // The type matters: a getter finds a value only under the type it was set with.
    Value Held;
    bool IsChanged = false;
};
using PreferenceEntries = std::map<std::string, PreferenceEntry, std::less<>>;

/// Where even that cannot be told, it may be.
bool MayExist(const std::string& path)
{
    // Links are not followed, so one that leads nowhere still counts. An error gives another type
    // than not_found, hence true.
    std::error_code error;
    return std::filesystem::symlink_status(path, error).type() != std::filesystem::file_type::not_found;
}

Value ValueIn(const Statement& row, int column)
{
    switch (row.KindOf(column))
    {
    case Statement::Kind::Number:
        return static_cast<std::int32_t>(row.Number(column));
    case Statement::Kind::Real:
        return static_cast<float>(row.Real(column));
    case Statement::Kind::None: // how SQLite keeps what is not a number
        return std::numeric_limits<float>::quiet_NaN();
    default:
        return row.Text(column);
    }
}

/// None when nothing was ever written to the file.
std::optional<PreferenceEntries> ReadEntries(Database& file)
{
    file.CheckWhole();
    // An empty file opens as a database without any table. This tells it from one whose
    // preferences were all deleted, which still has the table.
    if (!file.Prepare("SELECT 1 FROM sqlite_master").Next())
        return {};
    PreferenceEntries entries;
    Statement rows = file.Prepare("SELECT Key, Value FROM Preferences");
    while (rows.Next())
        entries[rows.Text(0)].Held = ValueIn(rows, 1);
    return entries;
}

void MakeTable(Database& file)
{
    // Value has no declared type, so SQLite keeps each value as it was bound, and ValueIn can tell
    // the number 1 from the float 1.0.
    file.Run("CREATE TABLE IF NOT EXISTS Preferences (Key TEXT PRIMARY KEY, Value)");
}

void WriteEntries(Database& file, const PreferenceEntries& entries, bool onlyChanged)
{
    Statement replace = file.Prepare("REPLACE INTO Preferences (Key, Value) VALUES (?, ?)");
    for (const auto& [key, entry] : entries)
        if (entry.IsChanged || !onlyChanged)
            std::visit([&, &key = key](const auto& value) { replace.With(key, value).Run(); }, entry.Held);
}

// While it may write, m_Entries holds all current values and the file may lag behind. The marks in
// the entries, m_Deleted and m_IsAllReplaced together say what the next write must do to catch up.
class Store
{
public:
    Store();

    Finding Found() const { return m_Found; }
    template <typename T>
    const T* Find(std::string_view key) const
    {
        const auto entry = m_Entries.find(key);
        return entry == m_Entries.end() ? nullptr : std::get_if<T>(&entry->second.Held);
    }
    bool Has(std::string_view key) const { return m_Entries.contains(key); }
    void Set(std::string_view key, Value value);
    void Delete(std::string_view key);
    void ReplaceAll(PreferenceEntries entries);
    bool IsChanged() const { return m_IsChanged; }
    bool Flush();
    void Sync();

    bool KeepGoodCopy();
    bool GoBackToGoodCopy();
    void DeleteGoodCopy();
    bool KeepAside(std::string_view reason) { return MayWrite() && WriteCopy(NextAsidePath(reason), 0); }

private:
    // In these two states the file was not read, so memory does not stand for it and a write could
    // destroy good values.
    bool MayWrite() const { return m_Found != Finding::Unopened && m_Found != Finding::OtherGame; }
    Finding Open();
    bool Read();
    bool IsGoodCopyNewer() const;
    std::optional<PreferenceEntries> ReadGoodCopy();
    void Write();
    bool WriteCopy(const std::string& path, std::int32_t version);
    std::string NextAsidePath(std::string_view reason) const;
    bool SetDamagedFileAside();

    const std::string m_Folder = DataFolder().Root();
    const std::string m_Path = m_Folder + "/Preferences.db";
    const std::string m_GoodPath = m_Folder + "/Preferences.good.db";
    // Declared after the folder it is made from and before the database, so that the database is
    // closed before the lock ends.
    FolderLock m_Lock{m_Folder};
    // Sound while Open still runs, because GoBackToGoodCopy asks MayWrite before the result is
    // known.
    Finding m_Found = Finding::Sound;
    std::optional<Database> m_Database;
    PreferenceEntries m_Entries;
    // A key that was deleted and then set again is here and in m_Entries.
    std::set<std::string, std::less<>> m_Deleted;
    bool m_IsAllReplaced = false;
    bool m_IsChanged = false;
    // Keeps a row of failed writes down to one log entry; a successful Flush ends the row.
    bool m_IsFailing = false;
    // A good copy that holds more than the file has the higher version, until the file has caught up.
    std::int32_t m_Version = 0;
    // What the file itself holds, as last read or committed.
    std::int32_t m_FileVersion = 0;
};

Store::Store()
{
    try
    {
        m_Found = Open();
    }
    catch (const DatabaseError& error)
    {
        PreferencesLog.Error("Cannot read ", m_Path, ": ", error.what());
        m_Found = Finding::Unopened;
    }
    // Values can still be set and read in memory, but Flush returns false for as long as this
    // Store lives.
    if (!MayWrite())
        m_Database.reset();
}

Finding Store::Open()
{
    // Only Busy stops it. Where the disk knows no locks, the game goes on without one.
    if (m_Lock.Take() == FolderLock::Result::Busy)
        return Finding::OtherGame;
    if (Read())
    {
        // If the copy turns out to be unreadable, the values just read from the file stay.
        if (IsGoodCopyNewer())
            GoBackToGoodCopy();
        return Finding::Sound;
    }

    // The copy first: when it cannot be opened, the next start must find the damage again.
    std::optional<PreferenceEntries> good = ReadGoodCopy();
    if (MayExist(m_Path) && !SetDamagedFileAside())
        return Finding::Unopened;
    if (!good)
        return Finding::Lost;
    // Marks everything for writing, so the next Flush builds the new file from the copy's values.
    ReplaceAll(std::move(*good));
    return Finding::Restored;
}

/// False when the file is damaged. One that is gone or empty is, if there has been a good state before.
bool Store::Read()
{
    std::error_code ignored;
    // A folder in the file's place is treated as damage, so it is moved aside like a broken file.
    if (std::filesystem::is_directory(m_Path, ignored))
        return false;
    try
    {
        std::optional<PreferenceEntries> entries;
        if (MayExist(m_Path))
            entries = ReadEntries(m_Database.emplace(m_Path));
        // Without a good copy, this is simply a first start.
        if (!entries)
            return !MayExist(m_GoodPath);
        m_Entries = std::move(*entries);
        m_Version = m_FileVersion = m_Database->Version();
        return true;
    }
    catch (const DatabaseError& error)
    {
        // Anything but damage goes up to the constructor, which then leaves the file where it is.
        if (!error.IsDamage())
            throw;
        PreferencesLog.Error("Cannot read ", m_Path, ": ", error.what());
        return false;
    }
}

/// The file could not be written when the game ended.
bool Store::IsGoodCopyNewer() const
try
{
    return MayExist(m_GoodPath) && Database(m_GoodPath, Database::Use::Copy).Version() > m_FileVersion;
}
catch (const DatabaseError&)
{
    return false;
}

/// None when there is none, or it is damaged as well.
std::optional<PreferenceEntries> Store::ReadGoodCopy()
{
    std::error_code ignored;
    if (!std::filesystem::is_regular_file(m_GoodPath, ignored))
        return {};
    try
    {
        Database file(m_GoodPath, Database::Use::Copy);
        std::optional<PreferenceEntries> entries = ReadEntries(file);
        // The restored file must get at least the copy's version. With a copy at 4 and a file
        // written at 0, every start would go back to the copy.
        m_Version = std::max(m_Version, file.Version());
        return entries;
    }
    catch (const DatabaseError& error)
    {
        if (!error.IsDamage())
            throw;
        PreferencesLog.Error("Cannot read ", m_GoodPath, ": ", error.what());
        return {};
    }
}

void Store::Set(std::string_view key, Value value)
{
    const auto found = m_Entries.find(key);
    if (found == m_Entries.end())
        m_Entries.emplace(key, PreferenceEntry{std::move(value), true});
    else if (found->second.Held != value)
        found->second = {std::move(value), true};
    else
        return;
    m_IsChanged = true;
}

void Store::Delete(std::string_view key)
{
    const auto found = m_Entries.find(key);
    if (found != m_Entries.end())
    {
        // Before the erase, which destroys the key. One that never reached the file may be noted
        // too; deleting it there does nothing.
        m_Deleted.insert(found->first);
        m_Entries.erase(found);
        m_IsChanged = true;
    }
}

void Store::ReplaceAll(PreferenceEntries entries)
{
    m_Entries = std::move(entries);
    // The whole table will be emptied, so single deletions have no more use.
    m_Deleted.clear();
    m_IsAllReplaced = true;
    m_IsChanged = true;
}

bool Store::Flush()
{
    if (!MayWrite())
        return false;
    // At most two rounds: a write that succeeds clears m_IsChanged, and a second error returns.
    // With nothing changed it is true at once.
    for (bool isSecondTry = false; m_IsChanged; isSecondTry = true)
    {
        try
        {
            // Asked again because opening also goes on without the lock when it was impossible to
            // take.
            if (m_Lock.Take() == FolderLock::Result::Busy)
                return false;
            Write();
        }
        catch (const DatabaseError& error)
        {
            if (!std::exchange(m_IsFailing, true))
                PreferencesLog.Error("Cannot write ", m_Path, ": ", error.what());
            m_Database.reset(); // one that was opened for reading only would stay so
            if (!error.IsDamage() || isSecondTry || !SetDamagedFileAside())
                return false;
            m_IsAllReplaced = true; // all values are still in memory: they make the new file
        }
    }
    m_IsFailing = false;
    return true;
}

void Store::Sync()
try
{
    if (m_Database)
        m_Database->Sync();
}
catch (const DatabaseError& error)
{
    PreferencesLog.Warn("The disk does not confirm ", m_Path, ": ", error.what());
}

void Store::Write()
{
    if (!m_Database)
    {
        // A file that has vanished needs all values, not just the changed ones. Asked before
        // opening, which may make the file.
        m_IsAllReplaced |= !MayExist(m_Path);
        m_FileVersion = m_Database.emplace(m_Path).Version();
    }
    Transaction transaction(*m_Database);
    MakeTable(*m_Database);
    if (m_FileVersion != m_Version)
        m_Database->SetVersion(m_Version);
    if (m_IsAllReplaced)
        m_Database->Run("DELETE FROM Preferences");
    // Deletions come before the entries, or a key set again after its deletion would be lost.
    for (const std::string& key : m_Deleted)
        m_Database->Prepare("DELETE FROM Preferences WHERE Key = ?").With(key).Run();
    WriteEntries(*m_Database, m_Entries, !m_IsAllReplaced);
    transaction.Commit();

    // The marks go only after the commit. When something above throws, they remain and the next
    // Flush writes the same changes again.
    m_FileVersion = m_Version;
    for (auto& [key, entry] : m_Entries)
        entry.IsChanged = false;
    m_Deleted.clear();
    m_IsAllReplaced = false;
    m_IsChanged = false;
}

bool Store::KeepGoodCopy()
{
    // With unsaved changes and a file at 3, the copy gets 4 and wins at the next start. Once Write
    // has stamped the file with 4 as well, the copy is no longer newer. A copy without unsaved
    // changes gets 0 and is not preferred to a sound file.
    if (m_IsChanged)
        m_Version = m_FileVersion + 1;
    return WriteCopy(m_GoodPath, m_IsChanged ? m_Version : 0);
}

/// It gets its name only when it is whole.
bool Store::WriteCopy(const std::string& path, std::int32_t version)
{
    if (!MayWrite() || m_Lock.Take() == FolderLock::Result::Busy)
        return false;
    const std::string fresh = m_Folder + "/Preferences.new.db";
    // An interrupted attempt may have left one behind.
    Database::Delete(fresh);
    try
    {
        // Ends with the block, so the database is closed before it is moved.
        Database file(fresh, Database::Use::Copy);
        Transaction transaction(file);
        MakeTable(file);
        // All entries, and their marks stay, since the file itself still lacks the changes.
        WriteEntries(file, m_Entries, false);
        file.SetVersion(version);
        transaction.Commit();
    }
    catch (const DatabaseError& error)
    {
        PreferencesLog.Warn("Cannot write ", path, ": ", error.what());
        Database::Delete(fresh);
        return false;
    }
    return Database::Move(fresh, path);
}

bool Store::GoBackToGoodCopy()
try
{
    std::optional<PreferenceEntries> good = MayWrite() ? ReadGoodCopy() : std::nullopt;
    // Unsaved changes in memory are given up. The file follows at the next Flush.
    if (good)
        ReplaceAll(std::move(*good));
    return good.has_value();
}
catch (const DatabaseError& error)
{
    PreferencesLog.Error("Cannot read ", m_GoodPath, ": ", error.what());
    return false;
}

void Store::DeleteGoodCopy()
{
    if (MayWrite())
        Database::Delete(m_GoodPath);
}

/// Makes room for it, too.
std::string Store::NextAsidePath(std::string_view reason) const
{
    const std::string stem = "Preferences." + std::string(reason) + "-";
    int last = 0;
    for (const std::string& name : Files(m_Folder).List(""))
        if (int number = 0; name.starts_with(stem))
        {
            // Reading stops at the dot, so "7.db" gives 7; without digits the number stays 0.
            std::from_chars(name.data() + stem.size(), name.data() + name.size(), number);
            last = std::max(last, number);
        }
    const auto pathOf = [&](std::int64_t number) { return m_Folder + "/" + stem + std::to_string(number) + ".db"; };
    // With 5 to 24 present, 5 is deleted and 25 returned, which leaves twenty. The sums have 64
    // bits because a name may hold the greatest int.
    Database::Delete(pathOf(std::int64_t{last} + 1 - FilesKeptAside));
    return pathOf(std::int64_t{last} + 1);
}

/// So that a fresh file can take its place and nothing is lost for good.
bool Store::SetDamagedFileAside()
{
    // Closed first, so that no open connection stays on the file that moves.
    m_Database.reset();
    const std::string aside = NextAsidePath("damaged");
    if (!Database::Move(m_Path, aside))
        return false;
    PreferencesLog.Error("The damaged file was kept as ", aside);
    return true;
}

std::unique_ptr<Store>& Current()
{
    // Held by pointer so that Close and Abandon can end it and a later call can start over.
    static std::unique_ptr<Store> store;
    return store;
}

Store& Opened()
{
    std::unique_ptr<Store>& store = Current();
    if (!store)
        store = std::make_unique<Store>();
    return *store;
}

}

Finding Preferences::Found()
{
    // Tells how opening went; later writes and restores do not change it.
    return Opened().Found();
}

std::string Preferences::GetText(std::string_view key, std::string_view otherwise)
{
    const std::string* value = Opened().Find<std::string>(key);
    return value ? *value : std::string(otherwise);
}

std::int32_t Preferences::GetNumber(std::string_view key, std::int32_t otherwise)
{
    const std::int32_t* value = Opened().Find<std::int32_t>(key);
    return value ? *value : otherwise;
}

float Preferences::GetFloat(std::string_view key, float otherwise)
{
    const float* value = Opened().Find<float>(key);
    return value ? *value : otherwise;
}

void Preferences::SetText(std::string_view key, std::string_view value)
{
    Opened().Set(key, std::string(value));
}

void Preferences::SetNumber(std::string_view key, std::int32_t value)
{
    Opened().Set(key, value);
}

void Preferences::SetFloat(std::string_view key, float value)
{
    Opened().Set(key, value);
}

bool Preferences::Has(std::string_view key)
{
    return Opened().Has(key);
}

void Preferences::Delete(std::string_view key)
{
    Opened().Delete(key);
}

void Preferences::DeleteAll()
{
    // Emptied in memory now, in the file at the next Flush. The good copy stays.
    Opened().ReplaceAll({});
}

bool Preferences::IsChanged()
{
    return Opened().IsChanged();
}

bool Preferences::Flush()
{
    return Opened().Flush();
}

void Preferences::Sync()
{
    Opened().Sync();
}

bool Preferences::KeepGoodCopy()
{
    return Opened().KeepGoodCopy();
}

bool Preferences::GoBackToGoodCopy()
{
    return Opened().GoBackToGoodCopy();
}

void Preferences::DeleteGoodCopy()
{
    Opened().DeleteGoodCopy();
}

bool Preferences::KeepAside(std::string_view reason)
{
    return Opened().KeepAside(reason);
}

void Preferences::Close()
{
    // Does not open a Store merely to close it. Changes that cannot be written now are gone with
    // it.
    if (Current())
        Current()->Flush();
    Abandon();
}

void Preferences::Abandon()
{
    // Drops unsaved changes, closes the database and gives up the folder lock.
    Current().reset();
}

}
