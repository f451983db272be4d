#pragma once

#include <cstddef>
#include <cstdio>
#include <memory>
#include <string>
#include <string_view>

namespace Engine
{

/// A file in the data folder that grows line by line, from run to run. When it is full it takes the place of
/// "<path>.old" and a new one begins, so the newest lines are always there. A line outlives a kill, not a power cut.
class LinesFile
{
public:
    explicit LinesFile(std::string path, std::size_t mostBytes = 1 << 20)
        : m_Path(std::move(path)), m_MostBytes(mostBytes)
    {
    }

    /// False, with the reason in `errno`, when the disk does not take it. The next call tries again.
    bool Append(std::string_view line);

private:
    bool Open();
    bool BeginAnew();

    std::string m_Path;
    std::size_t m_MostBytes;
    std::string m_FullPath;
    std::unique_ptr<std::FILE, int (*)(std::FILE*)> m_File{nullptr, &std::fclose};
    std::size_t m_Bytes = 0;
};

}
