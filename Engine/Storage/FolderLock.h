#pragma once

#include <string>

namespace Engine
{

/// Keeps other processes that ask for the same lock out of a folder. It ends with its holder, also by a kill, and
/// leaves no file behind.
class FolderLock
{
public:
    enum class Result
    {
        Taken,
        Busy,      // somebody else has it
        Impossible // there is no such folder, or its disk knows no locks
    };

    explicit FolderLock(std::string folder) : m_Folder(std::move(folder)) {}
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;
    ~FolderLock();

    /// Makes the folder when it is missing. Never waits; costs nothing once it is taken.
    Result Take();

private:
    std::string m_Folder;
    int m_Descriptor = -1;
};

}
