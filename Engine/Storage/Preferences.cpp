#include "Engine/Storage/Preferences.h"

#include <filesystem>

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Database.h"
#include "Engine/Storage/Files.h"

namespace Engine
{

namespace
{

const Logger& PreferencesLog = Logger::For("Preferences");

using Value = std::variant<std::string, std::int32_t, float>;

class Store
{
public:
    Store();
    ~Store() { Flush(); }

    template <typename T>
    const T* Find(std::string_view key) const
    {
        const auto entry = m_Entries.find(key);
        return entry == m_Entries.end() ? nullptr : std::get_if<T>(&entry->second.Held);
    }
    bool Has(std::string_view key) const { return m_Entries.contains(key); }
    void Set(std::string_view key, Value value);
    void Delete(std::string_view key);
    void DeleteAll();
    bool Flush();

private:
    struct Entry
    {
        Value Held;
        bool IsChanged = false;
    };

    void Open();
    void Read();
    void Write();
    void SetAside();

    std::string m_Folder;
    std::string m_Path;
    std::optional<Database> m_Database;
    std::map<std::string, Entry, std::less<>> m_Entries;
    std::set<std::string, std::less<>> m_Deleted;
    bool m_IsAllDeleted = false;
    bool m_IsChanged = false;
};

Store::Store()
{
    m_Folder = DataFolder().Root();
    m_Path = m_Folder + "/Preferences.db";
    try
    {
        Open();
        Read();
    }
    catch (const DatabaseError& error)
    {
        PreferencesLog.Error("Cannot read ", m_Path, ": ", error.what());
        m_Entries.clear();
        m_Database.reset();
        if (error.IsDamage())
            SetAside();
    }
}

void Store::Open()
{
    std::error_code error;
    std::filesystem::create_directories(m_Folder, error);
    m_Database.emplace(m_Path);
    m_Database->Run("CREATE TABLE IF NOT EXISTS Preferences (Key TEXT PRIMARY KEY, Value)");
}

void Store::Read()
{
    Statement rows = m_Database->Prepare("SELECT Key, Value FROM Preferences");
    while (rows.Next())
    {
        Value& value = m_Entries[rows.Text(0)].Held;
        switch (rows.KindOf(1))
        {
        case Statement::Kind::Number:
            value = static_cast<std::int32_t>(rows.Number(1));
            break;
        case Statement::Kind::Real:
            value = static_cast<float>(rows.Real(1));
            break;
        case Statement::Kind::None: // how SQLite keeps what is not a number
            value = std::numeric_limits<float>::quiet_NaN();
            break;
        default:
            value = rows.Text(1);
        }
    }
}

void Store::Set(std::string_view key, Value value)
{
    const auto found = m_Entries.find(key);
    if (found == m_Entries.end())
        m_Entries.emplace(key, Entry{std::move(value), true});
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
        m_Deleted.insert(found->first);
        m_Entries.erase(found);
        m_IsChanged = true;
    }
}

void Store::DeleteAll()
{
    m_Entries.clear();
    m_Deleted.clear();
    m_IsAllDeleted = true;
    m_IsChanged = true;
}

bool Store::Flush()
{
    for (bool isSecondTry = false; m_IsChanged; isSecondTry = true)
    {
        try
        {
            if (!m_Database)
                Open();
            Write();
        }
        catch (const DatabaseError& error)
        {
            PreferencesLog.Error("Cannot write ", m_Path, ": ", error.what());
            if (!error.IsDamage() || isSecondTry)
                return false;
            // All values are still in memory: they make the new file.
            m_Database.reset();
            SetAside();
            for (auto& [key, entry] : m_Entries)
                entry.IsChanged = true;
        }
    }
    return true;
}

void Store::Write()
{
    Transaction transaction(*m_Database);
    if (m_IsAllDeleted)
        m_Database->Run("DELETE FROM Preferences");
    Statement remove = m_Database->Prepare("DELETE FROM Preferences WHERE Key = ?");
    for (const std::string& key : m_Deleted)
        remove.With(key).Run();
    Statement replace = m_Database->Prepare("REPLACE INTO Preferences (Key, Value) VALUES (?, ?)");
    for (const auto& [key, entry] : m_Entries)
        if (entry.IsChanged)
            std::visit([&, &key = key](const auto& value) { replace.With(key, value).Run(); }, entry.Held);
    transaction.Commit();

    for (auto& [key, entry] : m_Entries)
        entry.IsChanged = false;
    m_Deleted.clear();
    m_IsAllDeleted = false;
    m_IsChanged = false;
}

/// Renames the damaged file, so that a fresh one can take its place and nothing is lost for good.
void Store::SetAside()
{
    std::string aside;
    for (int number = 1; aside.empty() || std::filesystem::exists(aside); ++number)
        aside = m_Folder + "/Preferences.damaged-" + std::to_string(number) + ".db";
    for (const char* part : {"-shm", "-wal", ""})
    {
        std::error_code error;
        std::filesystem::rename(m_Path + part, aside + part, error);
    }
    PreferencesLog.Error("The damaged file was kept as ", aside);
}

std::unique_ptr<Store>& Current()
{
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
    Opened().DeleteAll();
}

bool Preferences::Flush()
{
    return Opened().Flush();
}

void Preferences::Close()
{
    Current().reset();
}

}
