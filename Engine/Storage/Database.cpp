#include "Engine/Storage/Database.h"

#include <filesystem>

#include <sqlite3.h>

namespace Engine
{

namespace
{

/// While it is open, or after a kill, a database has two more files beside its own.
constexpr std::array FileEndings = {"-shm", "-wal", ""};

[[noreturn]] void Fail(sqlite3* database, int code)
{
    throw DatabaseError(database ? sqlite3_errmsg(database) : sqlite3_errstr(code), code);
}

void Check(sqlite3_stmt* statement, int code)
{
    if (code != SQLITE_OK)
        Fail(sqlite3_db_handle(statement), code);
}

}

bool DatabaseError::IsDamage() const
{
    const int kind = Code & 0xFF;
    return kind == SQLITE_CORRUPT || kind == SQLITE_NOTADB || kind == SQLITE_ERROR;
}

Statement::Statement(sqlite3_stmt* statement) : m_Statement(statement) {}

void Statement::Finalize::operator()(sqlite3_stmt* statement) const
{
    sqlite3_finalize(statement);
}

bool Statement::Next()
{
    const int code = sqlite3_step(m_Statement.get());
    if (code != SQLITE_ROW && code != SQLITE_DONE)
    {
        sqlite3* database = sqlite3_db_handle(m_Statement.get());
        const DatabaseError error(sqlite3_errmsg(database), code);
        Reset();
        throw error;
    }
    return code == SQLITE_ROW;
}

void Statement::Run()
{
    while (Next())
    {
    }
    Reset();
}

void Statement::Reset()
{
    sqlite3_reset(m_Statement.get());
}

Statement::Kind Statement::KindOf(int column) const
{
    return static_cast<Kind>(sqlite3_column_type(m_Statement.get(), column));
}

std::int64_t Statement::Number(int column) const
{
    return sqlite3_column_int64(m_Statement.get(), column);
}

double Statement::Real(int column) const
{
    return sqlite3_column_double(m_Statement.get(), column);
}

std::string Statement::Text(int column) const
{
    const void* text = sqlite3_column_text(m_Statement.get(), column);
    const int size = sqlite3_column_bytes(m_Statement.get(), column);
    return text ? std::string(static_cast<const char*>(text), static_cast<std::size_t>(size)) : std::string();
}

void Statement::Bind(int place, std::string_view value)
{
    // An empty view may hold no pointer, which SQLite would store as no value.
    const char* text = value.empty() ? "" : value.data();
    Check(m_Statement.get(),
          sqlite3_bind_text64(m_Statement.get(), place, text, value.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
}

void Statement::Bind(int place, double value)
{
    Check(m_Statement.get(), sqlite3_bind_double(m_Statement.get(), place, value));
}

void Statement::Bind(int place, std::int64_t value)
{
    Check(m_Statement.get(), sqlite3_bind_int64(m_Statement.get(), place, value));
}

void Database::Close::operator()(sqlite3* database) const
{
    sqlite3_close_v2(database);
}

Database::Database(const std::string& path, Use use)
{
    sqlite3* database = nullptr;
    const int code = sqlite3_open_v2(path.c_str(), &database, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr);
    m_Database.reset(database);
    if (code != SQLITE_OK)
        Fail(database, code);
    sqlite3_extended_result_codes(database, 1);
    sqlite3_busy_timeout(database, 1000);
    // Records are texts of some KB: large pages hold several, and are written in half the time of the usual ones.
    Run("PRAGMA page_size = 16384");
    if (use == Use::Copy)
    {
        Run("PRAGMA journal_mode = MEMORY");
        return;
    }
    // A commit is one append to the log, without waiting for the disk: that outlives the process, though not always a
    // power cut, after which the file is whole but may lack the last seconds.
    Run("PRAGMA journal_mode = WAL");
    Run("PRAGMA synchronous = NORMAL");
}

bool Database::Move(const std::string& from, const std::string& to)
{
    std::error_code error;
    for (const char* ending : FileEndings)
        std::filesystem::rename(from + ending, to + ending, error);
    return !error;
}

void Database::Delete(const std::string& path)
{
    std::error_code error;
    for (const char* ending : FileEndings)
        std::filesystem::remove_all(path + ending, error);
}

void Database::CheckWhole()
{
    Statement faults = Prepare("PRAGMA integrity_check(1)");
    if (faults.Next() && faults.Text(0) != "ok")
        throw DatabaseError(faults.Text(0), SQLITE_CORRUPT);
}

std::int32_t Database::Version()
{
    Statement row = Prepare("PRAGMA user_version");
    return row.Next() ? static_cast<std::int32_t>(row.Number(0)) : 0;
}

Statement Database::Prepare(std::string_view sql)
{
    sqlite3_stmt* statement = nullptr;
    const int code =
        sqlite3_prepare_v2(m_Database.get(), sql.data(), static_cast<int>(sql.size()), &statement, nullptr);
    if (code != SQLITE_OK)
        Fail(m_Database.get(), code);
    return Statement(statement);
}

Transaction::Transaction(Database& database) : m_Database(database)
{
    m_Database.Run("BEGIN IMMEDIATE");
}

Transaction::~Transaction()
{
    if (m_IsOpen)
    {
        try
        {
            m_Database.Run("ROLLBACK");
        }
        catch (const DatabaseError&)
        {
            // A full disk or a broken file has undone it already.
        }
    }
}

void Transaction::Commit()
{
    m_Database.Run("COMMIT");
    m_IsOpen = false;
}

}
