/*
 * Locks the folder through a descriptor of the folder itself, which the object keeps open; closing
 * it in the destructor ends the lock.
 */
#include "Engine/Storage/FolderLock.h"

#include <cerrno>
#include <filesystem>

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace Engine
{

FolderLock::~FolderLock()
{
    if (m_Descriptor >= 0)
        close(m_Descriptor);
}

FolderLock::Result FolderLock::Take()
{
    if (m_Descriptor >= 0)
        return Result::Taken;
    // When this fails, the open below fails too and tells.
    std::error_code ignored;
    std::filesystem::create_directories(m_Folder, ignored);
    const int descriptor = open(m_Folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (descriptor < 0)
        return Result::Impossible;
    if (flock(descriptor, LOCK_EX | LOCK_NB) != 0)
    {
        // Read before close, which may change errno.
        const bool isBusy = errno == EWOULDBLOCK;
        close(descriptor);
        return isBusy ? Result::Busy : Result::Impossible;
    }
    m_Descriptor = descriptor;
    return Result::Taken;
}

}
