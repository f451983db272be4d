#include "Packages/Utilities/Collections/Shuffles.h"

namespace Orlamet
{

std::size_t SecretIndex(std::size_t count)
{
    // What lies above the largest multiple of the count is drawn again: else the low positions would come more often.
    const std::uint64_t fair = std::numeric_limits<std::uint32_t>::max() / count * count;
    while (true)
    {
        std::uint32_t drawn = 0;
        std::memcpy(&drawn, Engine::Random::SecretBytes(sizeof drawn).data(), sizeof drawn);
        if (drawn < fair)
            return drawn % count;
    }
}

}
