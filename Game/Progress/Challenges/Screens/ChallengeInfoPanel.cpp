/*
 * Shows the info page of the current challenge: Setup removes the old copy at once, and Load later
 * puts the new one in its place.
 */
#include "Game/Progress/Challenges/Screens/ChallengeInfoPanel.h"

#include "Game/Progress/Challenges/IChallenge.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeInfoPanel);

void ChallengeInfoPanel::Setup(std::shared_ptr<IChallenge> challenge)
{
    // The new challenge is stored even when it equals the old one, and only a real change goes on
    // to load.
    if (std::exchange(m_Challenge, challenge) == challenge)
        return;
    Engine::Destroy(std::exchange(m_Instance, nullptr).Get());
    Load(std::move(challenge)).Forget();
}

Engine::Task<> ChallengeInfoPanel::Load(std::shared_ptr<IChallenge> challenge)
{
    const auto link = challenge->Settings().InfoPrefab;
    if (!link.HasPath())
        co_return;
    const Engine::Ref<Engine::SceneObject> prefab = co_await link.Load();
    link.Release(); // what was taken stays valid
    // Setup may have run again during the wait. Going from A to B and back to A leaves two loads
    // for A, and the check of m_Instance lets only the first make a copy.
    if (!prefab || !InfoParent || m_Challenge != challenge || m_Instance)
        co_return;

    m_Instance = &Engine::MakeCopy(*prefab, InfoParent.Get());
    for (IInfoPrefabWidget* table : m_Instance->GetAll<IInfoPrefabWidget>())
        table->Setup(*challenge);
}

}
