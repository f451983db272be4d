#pragma once

#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Screens/Lists/LockedCardPrefab.h"
#include "Packages/Panels/GenericRecyclablePrefabPanel.h"

namespace Vardun
{

/// The cards of one family that the player does not own.
class LockedCardsPanel final : public Orlamet::GenericRecyclablePrefabPanel<UnOwnedVardunCard, LockedCardPrefab>
{
public:
    Engine::Event<const LockedCardPrefab::CardPtr&> OnCardClick;

    /// Those of the earliest arena first.
    void CreateInOrder(std::vector<UnOwnedVardunCard> cards);

private:
    void SetupPrefab(const UnOwnedVardunCard& item, LockedCardPrefab& tile) override;
    void UpdatePrefab(const UnOwnedVardunCard& item, LockedCardPrefab& tile) override;

    Engine::Ref<Engine::SceneObject> m_Heading; // goes when nothing is left to find

    BOOST_DESCRIBE_CLASS(LockedCardsPanel, (GenericRecyclablePrefabPanel), (), (), (m_Heading))
};

}
