/*
 * Appends lines to a file that the first call opens and later calls keep open, counting its bytes
 * to know when it is full. Any failure leaves it closed, so the next call opens it again.
 */
#include "Engine/Storage/LinesFile.h"

#include <filesystem>

#include "Engine/Storage/Files.h"

namespace Engine
{

bool LinesFile::Append(std::string_view line)
{
    if (!m_File && !Open())
        return false;
    // With a limit of 100 and 60 bytes written, 39 letters and their line end still fit. An empty
    // file takes any length.
    if (m_Bytes > 0 && m_Bytes + line.size() >= m_MostBytes && !BeginAnew())
        return false;

    std::fwrite(line.data(), 1, line.size(), m_File.get());
    std::fputc('\n', m_File.get());
    m_Bytes += line.size() + 1;
    if (std::fflush(m_File.get()) == 0)
        return true;
    m_File.reset();
    return false;
}

bool LinesFile::Open()
{
    m_FullPath = DataFolder().FullPath(m_Path).value_or("");
    std::error_code error;
    std::filesystem::create_directories(std::filesystem::path(m_FullPath).parent_path(), error);
    if (!error)
        m_File.reset(std::fopen(m_FullPath.c_str(), "ae"));
    else
        errno = error.value();
    if (!m_File)
        return false;
    const std::uintmax_t size = std::filesystem::file_size(m_FullPath, error);
    m_Bytes = error ? 0 : size;
    return true;
}

bool LinesFile::BeginAnew()
{
    m_File.reset();
    return std::rename(m_FullPath.c_str(), (m_FullPath + ".old").c_str()) == 0 && Open();
}

}
