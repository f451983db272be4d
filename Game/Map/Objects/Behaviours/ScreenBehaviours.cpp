/*
 * Steps that open or close screens through a holder fetched by the shared base. They differ in
 * what they wait for: the portal until its popup is shown, the dialogue until it is hidden, the
 * way home until the closing has finished. All return an empty result.
 */
#include "Game/Map/Objects/Behaviours/ScreenBehaviours.h"

#include "Game/Core/Screens/CharacterDialogPopup.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Screens/MapPortalPopup.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(ScreenInteractionBehaviour);
ENGINE_TYPE(ChangeMapBehaviour);
ENGINE_TYPE(CharacterDialogTriggerBehaviour);
ENGINE_TYPE(ShowMainScreenInteractionBehaviour);

void ScreenInteractionBehaviour::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_ScreenHolderLocator);
}

Orlamet::IScreenHolder& ScreenInteractionBehaviour::Screens() const
{
    // Needs Initialize first. The holder is asked for at each call, not kept.
    return *m_ScreenHolderLocator->GetScreenHolder();
}

Interaction ChangeMapBehaviour::OnInteraction(IInteractable&)
{
    co_await Screens().Show(MapPortalPopup::ID, m_MapId).WaitForShow();
    co_return InteractionResult::Empty(false);
}

Interaction CharacterDialogTriggerBehaviour::OnInteraction(IInteractable&)
{
    const CharacterDialogData& dialog =
        m_CharacterDialogDefinition ? m_CharacterDialogDefinition->DialogData : m_CharacterDialogData;
    // Later steps start only after the dialogue has gone.
    co_await Screens().Show(CharacterDialogPopup::ID, dialog).WaitForHide();
    co_return InteractionResult::Empty(false);
}

Interaction ShowMainScreenInteractionBehaviour::OnInteraction(IInteractable&)
{
    co_await Screens().CloseUntil(BattleScreen::ID).WaitForFinish();
    co_return InteractionResult::Empty(false);
}

}
