#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class IPlayerDetails;

/// The player's name and level. The name is his own words: its label reads no markup.
class PlayerPanel final : public Engine::Component
{
public:
    void SetPlayerDetails(const IPlayerDetails& player);

private:
    Engine::Ref<Engine::Label> PlayerNameText;
    Engine::Ref<Engine::Label> PlayerLevelText;
    std::string m_LevelFormat = "Lvl {0}";

    BOOST_DESCRIBE_CLASS(PlayerPanel, (Engine::Component), (), (), (PlayerNameText, PlayerLevelText, m_LevelFormat))
};

}
