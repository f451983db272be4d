#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine
{

/// The files below one folder:
///     ContentFolder().ReadText("Settings/Battle.json")
/// Paths are relative to the folder, with `/` between names. One that would leave it (absolute, "..", a drive letter, a
/// link) is refused: the call logs an error and fails as if the file could not be used.
class Files
{
public:
    /// A full path. The folder need not exist; writing makes it.
    /// What lasts has reached the disk when a write returns; what need not, like a cache, is written much faster.
    explicit Files(std::string root, bool isLasting = true);

    const std::string& Root() const { return m_Root; }
    /// For libraries that open files by themselves. None when the path is refused.
    std::optional<std::string> FullPath(std::string_view path) const;

    bool Exists(std::string_view path) const;
    /// UTF-8; a byte order mark is dropped. None when the file is missing or cannot be read.
    std::optional<std::string> ReadText(std::string_view path) const;
    std::optional<std::vector<std::uint8_t>> ReadBytes(std::string_view path) const;

    /// Replaces the whole file or leaves the old one as it was, whatever happens. Makes missing folders.
    bool Write(std::string_view path, std::string_view text) const;
    bool Write(std::string_view path, std::span<const std::uint8_t> bytes) const;

    bool MakeFolder(std::string_view path) const;
    /// True when the file is gone, also when it never was there.
    bool Delete(std::string_view path) const;
    /// With all it holds. Links inside are removed, what they lead to stays.
    bool DeleteFolder(std::string_view path) const;

    /// The names in a folder, in order; folders end in "/". An empty path lists the root.
    std::vector<std::string> List(std::string_view path) const;

private:
    std::string m_Root;
    bool m_IsLasting = true;
};

/// What designers make; only read.
const Files& ContentFolder();
/// What the player's device keeps.
const Files& DataFolder();
/// What may be deleted at any time.
const Files& CacheFolder();

/// For tests and tools.
void SetContentFolder(const std::string& path);
void SetDataFolder(const std::string& path);
void SetCacheFolder(const std::string& path);

}
