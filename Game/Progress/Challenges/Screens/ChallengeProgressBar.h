#pragma once

#include "Engine/UI/Bar.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Panels/RecyclablePrefabPanel.h"

namespace Vardun
{

class IChallenge;

/// The points of a run as a bar with the reward of each step, dark until it is reached. Every step has an equal share.
class ChallengeProgressBar final : public Orlamet::RecyclablePrefabPanel<Engine::Image>
{
public:
    void Setup(IChallenge& challenge);

private:
    void SetupPrefab(Engine::Image& mark, int index) override;

    Engine::Ref<Engine::Bar> m_Bar;
    Engine::Ref<Engine::Label> m_Points;

    IChallenge* m_Challenge = nullptr; // only while it is set up

    BOOST_DESCRIBE_CLASS(ChallengeProgressBar, (Orlamet::RecyclablePrefabPanel<Engine::Image>), (), (),
                         (m_Bar, m_Points))
};

}
