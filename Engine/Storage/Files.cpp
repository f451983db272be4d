/*
 * Reads, writes, lists and deletes below a root folder, and keeps three such folders for the
 * process: content, data and cache. `FullPath` turns a caller's path into a full one or refuses
 * it, and an operation on a refused path fails or gives nothing. A write goes to a neighbouring
 * file first and is then renamed into place. The three folders are made on first use, and the
 * setters replace their roots.
 */
#include "Engine/Storage/Files.h"

#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <set>

#include <fcntl.h>
#include <pwd.h>
#include <sys/stat.h>
#include <unistd.h>

#include <SDL_filesystem.h>

#include "Engine/BuildFacts.h"
#include "Engine/Debug/Logger.h"

namespace Engine
{

namespace
{

const Logger& FilesLog = Logger::For("Files");

/// Closes the descriptor with the scope.
struct OpenFile
{
    explicit OpenFile(int number) : Number(number) {}
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;
    ~OpenFile()
    {
        if (Number >= 0)
            close(Number);
    }
    int Number;
};

/// Whether a path is made of plain names, on every system.
bool IsPlain(std::string_view path)
{
    if (path.find('\\') != path.npos || path.find('\0') != path.npos || (path.size() > 1 && path[1] == ':'))
        return false;
    // Going on while `begin` equals the size finds the empty name behind a last slash: "a/" yields
    // "a", then "", and is refused. That is why `FullPath` cuts one last slash first.
    for (std::size_t begin = 0; begin <= path.size();)
    {
        const std::size_t end = std::min(path.find('/', begin), path.size());
        const std::string_view name = path.substr(begin, end - begin);
        if (name.empty() || name == "." || name == "..")
            return false;
        begin = end + 1;
    }
    return true;
}

/// Where a path leads once its links are followed; of a missing one, where its nearest existing parent leads.
std::string Resolve(std::string path)
{
    while (!path.empty())
    {
        if (char* real = realpath(path.c_str(), nullptr))
        {
            std::string result = real;
            std::free(real);
            return result;
        }
        // Only a missing name, or a file where a folder should be, sends the search upwards; other
        // errors give an empty text.
        if (errno != ENOENT && errno != ENOTDIR)
            return {};
        const std::size_t slash = path.rfind('/');
        path.resize(slash == path.npos ? 0 : slash);
    }
    return "/";
}

/// Whether one of the names after the first so many letters of the path is a link, or cannot be told from one.
bool MayHaveLink(std::string path, std::size_t known)
{
    // Goes from the full path up to the root, whose own links are not looked at. A missing name is
    // no link.
    for (; path.size() > known; path.resize(path.rfind('/')))
        if (struct stat facts; lstat(path.c_str(), &facts) == 0 ? S_ISLNK(facts.st_mode) : errno != ENOENT)
            return true;
    return false;
}

template <typename Bytes>
std::optional<Bytes> Read(const std::optional<std::string>& path)
{
    // Without O_NONBLOCK, opening a pipe that nobody writes to would wait; the check below then
    // turns away whatever is no regular file.
    const OpenFile file(path ? open(path->c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK) : -1);
    struct stat facts;
    if (file.Number < 0 || fstat(file.Number, &facts) != 0 || !S_ISREG(facts.st_mode))
        return {};
    Bytes bytes(static_cast<std::size_t>(facts.st_size), 0);
    std::size_t done = 0;
    while (done < bytes.size())
    {
        const ssize_t count = read(file.Number, bytes.data() + done, bytes.size() - done);
        if (count < 0 && errno == EINTR)
            continue;
        if (count < 0)
        {
            FilesLog.Error("Cannot read ", *path, ": ", std::strerror(errno));
            return {};
        }
        // The file got shorter after fstat. Cutting the buffer ends the loop: with 100 bytes
        // expected and 60 there, 60 are returned.
        if (count == 0)
            bytes.resize(done);
        done += static_cast<std::size_t>(count);
    }
    return bytes;
}

bool WriteAll(int file, std::string_view text)
{
    while (!text.empty())
    {
        const ssize_t count = write(file, text.data(), text.size());
        if (count < 0 && errno != EINTR)
            return false;
        // An interrupted write has a count of -1, taken as 0, so the same bytes are tried again;
        // after a partial one only the rest remains.
        text.remove_prefix(static_cast<std::size_t>(std::max<ssize_t>(count, 0)));
    }
    return true;
}

/// Whether the last write below this folder went otherwise: of several failures in a row, only the first is logged.
bool IsNews(const std::string& root, bool isFailure)
{
    static std::mutex s_Guard;
    static std::set<std::string> s_Failing;
    const std::lock_guard lock(s_Guard);
    // A failure is news when the root was not in the set yet. A success takes it out, so the next
    // failure is news again.
    return isFailure ? s_Failing.insert(root).second : s_Failing.erase(root) > 0;
}

std::string HomeFolder()
{
    if (const char* home = std::getenv("HOME"); home && *home == '/')
        return home;
    const passwd* user = getpwuid(getuid());
    return user && user->pw_dir ? user->pw_dir : "/tmp";
}

/// The folder that `own` names, else "Vardun" in the one that `shared` names, else in that part of the player's home.
std::string UserFolder(const char* own, const char* shared, const char* inHome)
{
    // This path may be relative to the current folder, while a relative one in `shared` is
    // ignored.
    if (const char* path = std::getenv(own); path && *path)
        return std::filesystem::absolute(path).string();
    const char* path = std::getenv(shared);
    return (path && *path == '/' ? std::string(path) : HomeFolder() + inHome) + "/Vardun";
}

std::string FindContent()
{
    if (const char* path = std::getenv("VARDUN_CONTENT"); path && *path)
        return std::filesystem::absolute(path).string();
    char* program = SDL_GetBasePath();
    std::filesystem::path folder = program ? program : "";
    SDL_free(program);
    for (int level = 0; level < 4 && !folder.empty(); ++level)
    {
        std::error_code error;
        if (std::filesystem::is_directory(folder / "Content", error))
            return (folder / "Content").string();
        // SDL ends its path with a separator, so the first step up must drop that as well: "/a/b/"
        // has no file name and goes to "/a".
        folder = folder.has_filename() ? folder.parent_path() : folder.parent_path().parent_path();
    }
    return BuildFacts::SourceContent;
}

// Made on first use, so the environment is read once. `SetContentFolder` assigns to this same
// object, and references handed out earlier see the new root.
Files& Content()
{
    static Files files(FindContent());
    return files;
}

Files& Data()
{
    static Files files(UserFolder("VARDUN_DATA", "XDG_DATA_HOME", "/.local/share"));
    return files;
}

Files& Cache()
{
    static Files files(UserFolder("VARDUN_CACHE", "XDG_CACHE_HOME", "/.cache"), false);
    return files;
}

}

Files::Files(std::string root, bool isLasting) : m_Root(std::move(root)), m_IsLasting(isLasting)
{
    // `FullPath` adds its own slash, and the root's size tells `MayHaveLink` where to stop. A lone
    // "/" stays.
    while (m_Root.size() > 1 && m_Root.ends_with('/'))
        m_Root.pop_back();
}

std::optional<std::string> Files::FullPath(std::string_view path) const
{
    // `Write`, `Delete` and `DeleteFolder` turn an empty path down beforehand, so they do not
    // touch the root itself.
    if (path.empty())
        return m_Root;
    if (IsPlain(path.ends_with('/') ? path.substr(0, path.size() - 1) : path))
    {
        std::string full = m_Root + '/';
        full += path;
        if (full.ends_with('/'))
            full.pop_back();
        if (!MayHaveLink(full, m_Root.size()))
            return full;
        const std::string root = Resolve(m_Root);
        const std::string real = Resolve(full);
        // The match must end at the border of a name: with the root "/data/a", "/data/ab" starts
        // alike but has a 'b' where a slash is needed.
        if (real.starts_with(root) && (real.size() == root.size() || root.ends_with('/') || real[root.size()] == '/'))
            return full;
    }
    FilesLog.Error("Refused a path that leaves ", m_Root, ": ", path);
    return {};
}

bool Files::Exists(std::string_view path) const
{
    const std::optional<std::string> full = FullPath(path);
    return full && access(full->c_str(), F_OK) == 0;
}

std::optional<std::string> Files::ReadText(std::string_view path) const
{
    std::optional<std::string> text = Read<std::string>(FullPath(path));
    if (text && text->starts_with("\xEF\xBB\xBF"))
        text->erase(0, 3);
    return text;
}

std::optional<std::vector<std::uint8_t>> Files::ReadBytes(std::string_view path) const
{
    return Read<std::vector<std::uint8_t>>(FullPath(path));
}

bool Files::Write(std::string_view path, std::string_view text) const
{
    const std::optional<std::string> full = path.empty() ? std::nullopt : FullPath(path);
    if (!full)
        return false;
    const std::string folder = full->substr(0, full->rfind('/'));
    std::error_code error;
    std::filesystem::create_directories(folder, error);

    // The rename replaces the old file in one step, so a failure before it leaves the old content
    // as it was.
    const std::string fresh = *full + ".new";
    int cause = error.value();
    if (cause == 0)
    {
        // A link under the temporary name makes the open fail instead of being written through. In
        // a lasting folder the bytes must reach the disk before the rename, or a power cut could
        // leave the name on an incomplete file.
        const OpenFile file(open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW | O_CLOEXEC, 0666));
        if (file.Number < 0 || !WriteAll(file.Number, text) || (m_IsLasting && fsync(file.Number) != 0))
            cause = errno;
    }
    if (cause == 0 && std::rename(fresh.c_str(), full->c_str()) != 0)
        cause = errno;
    // Asked after a success too, since that ends a run of failures.
    const bool isNews = IsNews(m_Root, cause != 0);
    if (cause != 0)
    {
        if (isNews)
            FilesLog.Error("Cannot write ", *full, ": ", std::strerror(cause));
        unlink(fresh.c_str());
        return false;
    }
    if (m_IsLasting)
    {
        // The new name itself must reach the disk too.
        const OpenFile parent(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
        fsync(parent.Number);
    }
    return true;
}

bool Files::Write(std::string_view path, std::span<const std::uint8_t> bytes) const
{
    return Write(path, std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()));
}

bool Files::MakeFolder(std::string_view path) const
{
    const std::optional<std::string> full = FullPath(path);
    std::error_code error;
    // `create_directories` also gives false when the folder is there already, so the second
    // question decides.
    return full && (std::filesystem::create_directories(*full, error) || std::filesystem::is_directory(*full, error));
}

bool Files::Delete(std::string_view path) const
{
    const std::optional<std::string> full = path.empty() ? std::nullopt : FullPath(path);
    // What is missing already counts as deleted.
    return full && (unlink(full->c_str()) == 0 || errno == ENOENT || errno == ENOTDIR);
}

bool Files::DeleteFolder(std::string_view path) const
{
    const std::optional<std::string> full = path.empty() ? std::nullopt : FullPath(path);
    std::error_code error;
    // A missing folder gives a count of 0 and thus success; only an error gives -1.
    return full && std::filesystem::remove_all(*full, error) != static_cast<std::uintmax_t>(-1);
}

std::vector<std::string> Files::List(std::string_view path) const
{
    std::vector<std::string> names;
    const std::optional<std::string> full = FullPath(path);
    std::error_code error;
    // A refused path or a folder that cannot be opened gives an empty list; an error on the way
    // ends it with the names found so far.
    for (auto entry = full ? std::filesystem::directory_iterator(*full, error) : std::filesystem::directory_iterator();
         entry != std::filesystem::directory_iterator(); entry.increment(error))
    {
        names.push_back(entry->path().filename().string() + (entry->is_directory(error) ? "/" : ""));
    }
    // The system gives names in no certain order; sorting makes the result repeatable.
    std::ranges::sort(names);
    return names;
}

const Files& ContentFolder()
{
    return Content();
}

const Files& DataFolder()
{
    return Data();
}

const Files& CacheFolder()
{
    return Cache();
}

void SetContentFolder(const std::string& path)
{
    Content() = Files(path);
}

void SetDataFolder(const std::string& path)
{
    Data() = Files(path);
}

void SetCacheFolder(const std::string& path)
{
    Cache() = Files(path, false);
}

}
