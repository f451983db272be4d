#pragma once

#include <optional>

#include "Engine/Input/Input.h"

namespace Orlamet
{

/// Keeps what the player does from the game while it is switched on. Several work beside each other.
class InputBlocker
{
public:
    void SetBlocker(bool enabled)
    {
        if (!enabled)
            m_Block.reset();
        else if (!m_Block)
            m_Block.emplace();
    }

private:
    std::optional<Engine::InputBlock> m_Block;
};

}
