/*
 * Puts an owned card on its face: the header, the upgrade marks, the lock and the level. SetCard
 * runs the whole sequence, while SetLocked and SetDisabled can also be called alone later. Both of
 * these switch the level panel, so the last call decides whether it is seen.
 */
#include "Game/Cards/Screens/Faces/ConcreteCardPrefab.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Screens/Faces/CardUpgradeDetail.h"
#include "Game/Cards/Screens/Faces/GameCardHeader.h"
#include "Game/Cards/Screens/Faces/RarityBasedComponents.h"
#include "Game/Cards/Screens/Faces/UnitLevelPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Packages/DynamicMaterials/DynamicMaterial.h"

ENGINE_TYPE(Vardun::ConcreteCardPrefab);

namespace Vardun
{

namespace
{

/// Only pictures that have been grey need a material of their own.
void SetGrey(const Engine::Ref<Engine::Graphic>& picture, bool isGrey)
{
    if (!picture)
        return;
    auto* material = picture->Owner().Get<Orlamet::DynamicMaterial>();
    if (!material && isGrey)
        material = &picture->Owner().Add<Orlamet::DynamicMaterial>();
    // A material stays once it is added, so a picture gets its colour back by setting 0 here.
    if (material)
        material->SetSaturation(isGrey ? -1.0f : 0.0f);
}

}

int ConcreteCardPrefab::CardId() const
{
    return m_Card->Id();
}

void ConcreteCardPrefab::SetCard(std::shared_ptr<const IConcreteCard> card, bool unlocked)
{
    m_Card = std::move(card);
    CardDetails->ShowOwned(*m_Card);
    CardUpgradeDetail->Show(*m_Card);
    // This shows the level panel, so SetLocked must follow, or a locked card would show its level.
    SetDisabled(false);
    SetLocked(!unlocked);
}

void ConcreteCardPrefab::SetLocked(bool locked)
{
    ShowIf(LockedOverlay, locked);
    // Unlocking reads the card, so SetCard must have run before.
    if (!locked)
        LevelPanel->Show(*m_Card);
    ShowIf(LevelPanel, !locked);
}

void ConcreteCardPrefab::SetDisabled(bool disabled)
{
    m_IsDisabled = disabled;
    ShowIf(LevelPanel, !disabled);
    SetGrey(CardDetails->UnitIcon, disabled);
    SetGrey(CardDetails->Field, disabled);
    SetGrey(CardDetails->RarityComponents->RarityPanel, disabled);
}

}
