#pragma once

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

namespace Engine
{

struct DatabaseError : std::runtime_error
{
    DatabaseError(const std::string& text, int code) : std::runtime_error(text), Code(code) {}

    /// The file is no database, its inside is broken, or its tables are not the expected ones: trying again will not
    /// help.
    bool IsDamage() const;

    int Code; // of SQLite
};

/// A prepared statement. Values are only ever handed in by `With`, never written into its text:
///     database.Prepare("DELETE FROM Nodes WHERE Path = ?").With(path).Run();
class Statement
{
public:
    /// Starts again, with these values in place of the question marks.
    template <typename... Values>
    Statement& With(const Values&... values)
    {
        Reset();
        int place = 0;
        (Bind(++place, values), ...);
        return *this;
    }

    /// Goes to the next row; false after the last one.
    bool Next();
    /// Runs to the end.
    void Run();

    enum class Kind
    {
        Number = 1,
        Real,
        Text,
        Bytes,
        None
    };
    Kind KindOf(int column) const;
    std::int64_t Number(int column) const;
    double Real(int column) const;
    std::string Text(int column) const;

private:
    friend class Database;
    explicit Statement(sqlite3_stmt* statement);

    void Reset();
    void Bind(int place, std::string_view value);
    void Bind(int place, double value);
    void Bind(int place, std::int64_t value);
    void Bind(int place, std::int32_t value) { Bind(place, std::int64_t{value}); }

    struct Finalize
    {
        void operator()(sqlite3_stmt* statement) const;
    };
    std::unique_ptr<sqlite3_stmt, Finalize> m_Statement;
};

/// An SQLite file, made when it is missing. A commit survives the end of the process, however it comes. Every call may
/// throw a `DatabaseError`.
class Database
{
public:
    enum class Use
    {
        Running, // many quick commits
        Copy     // written once and then moved as one file; its commit waits for the disk
    };

    explicit Database(const std::string& path, Use use = Use::Running);

    // A file that is not open, with what belongs to it.
    static bool Move(const std::string& from, const std::string& to);
    static void Delete(const std::string& path);

    /// Reads all tables and indexes, and throws when they do not agree.
    void CheckWhole();
    Statement Prepare(std::string_view sql);
    void Run(std::string_view sql) { Prepare(sql).Run(); }
    /// Waits until the disk has all commits.
    void Sync() { Run("PRAGMA wal_checkpoint"); }

    /// A number of the file's own, 0 in a new one. A transaction holds it, too.
    std::int32_t Version();
    void SetVersion(std::int32_t version) { Run("PRAGMA user_version = " + std::to_string(version)); }

private:
    struct Close
    {
        void operator()(sqlite3* database) const;
    };
    std::unique_ptr<sqlite3, Close> m_Database;
};

/// Undone at the end of its scope unless committed.
class Transaction
{
public:
    explicit Transaction(Database& database);
    ~Transaction();
    void Commit();

private:
    Database& m_Database;
    bool m_IsOpen = true;
};

}
