#pragma once

#include "Engine/UI/Bar.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Panels/RecyclablePrefabPanel.h"

namespace Vardun
{

class IChallenge;

/// The mark of a step on the bar, before and after it is reached.
struct ChallengeStepLook
{
    const Engine::Sprite* Closed = nullptr;
    const Engine::Sprite* Open = nullptr;

    BOOST_DESCRIBE_CLASS(ChallengeStepLook, (), (Closed, Open), (), ())
};

/// The points of a run as a bar with a chest for each step. Every step has an equal share of it.
class ChallengeProgressBar final : public Orlamet::RecyclablePrefabPanel<Engine::Image>
{
public:
    void Setup(IChallenge& challenge);

private:
    void SetupPrefab(Engine::Image& mark, int index) override;

    Engine::Ref<Engine::Bar> m_Bar;
    Engine::Ref<Engine::Label> m_Points;
    std::vector<ChallengeStepLook> m_Looks; // the last one serves all further steps

    IChallenge* m_Challenge = nullptr; // only while it is set up

    BOOST_DESCRIBE_CLASS(ChallengeProgressBar, (Orlamet::RecyclablePrefabPanel<Engine::Image>), (), (),
                         (m_Bar, m_Points, m_Looks))
};

}
