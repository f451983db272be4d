#pragma once

#include <string>

#include "Engine/Content/Asset.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class VardunRewardChest;

/// What the player gets for a video, once in a while.
class VideoRewardDefinition : public Engine::Asset
{
public:
    int id = 0;
    std::string placement; // by which those who have videos know it
    const Engine::Sprite* Icon = nullptr;
    bool ShowAsChest = false;
    const VardunRewardChest* Rewards = nullptr;

    /// As the player reads it.
    std::string Name() const { return m_Name.GetTranslation(); }

private:
    Orlamet::LocalizedTermId m_Name;

    BOOST_DESCRIBE_CLASS(VideoRewardDefinition, (Engine::Asset), (id, placement, Icon, ShowAsChest, Rewards), (),
                         (m_Name))
};

}
