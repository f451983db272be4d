#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

class IChallenge;

/// A table of what earns points, on the root of a challenge's `InfoPrefab`.
class IInfoPrefabWidget
{
public:
    virtual ~IInfoPrefabWidget() = default;

    /// It lists what the modules that it understands would give, and ignores the others.
    virtual void Setup(const IChallenge& challenge) = 0;
};

/// The page that tells how a challenge's points are earned.
class ChallengeInfoPanel final : public Orlamet::ScreenWidget
{
public:
    /// What it shows stays as long as the run is the same.
    void Setup(std::shared_ptr<IChallenge> challenge);

private:
    Engine::Task<> Load(std::shared_ptr<IChallenge> challenge);

    Engine::Ref<Engine::SceneObject> InfoParent;

    std::shared_ptr<IChallenge> m_Challenge;
    Engine::Ref<Engine::SceneObject> m_Instance;

    BOOST_DESCRIBE_CLASS(ChallengeInfoPanel, (Orlamet::ScreenWidget), (), (), (InfoParent))
};

}
