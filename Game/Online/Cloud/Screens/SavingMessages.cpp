/*
 * Shows cloud messages in the generic popup. TellOfSaving waits for a free moment and then for the
 * player, while LoadingMessage opens at once and lasts as long as its object. Both hold the
 * screens through a Ref and test it before use, since the screens can go while they wait.
 */
#include "Game/Online/Cloud/Screens/SavingMessages.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Battle/Screens/Road/IsInBattle.h"
#include "Game/Core/Saving/SavingTerms.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Packages/Screens/Overlay.h"

namespace Vardun
{

bool MayTellOfSaving(const Orlamet::IScreenHolder& screens)
{
    return !screens.GetOnStack<GenericVardunPopup>(false) && !Orlamet::Overlay::IsAnyOpen() && !IsInBattle(screens);
}

// The texts are taken by value because the coroutine can still be waiting when the caller's
// strings are gone.
Engine::Task<> TellOfSaving(Orlamet::IScreenHolder* screens, std::string caption, std::string text, std::string icon)
{
    const Engine::Ref<Orlamet::IScreenHolder> holder = screens;
    // The holder is tested again after each frame, before MayTellOfSaving dereferences it.
    while (holder && !MayTellOfSaving(*holder))
        co_await Engine::NextFrame();
    if (!holder)
        co_return;
    const GenericVardunScreenData message{.Type = Orlamet::GenericPopupType::Ok,
                                          .Caption = std::move(caption),
                                          .Description = std::move(text),
                                          .Icon = Engine::Sprite::Load(icon)};
    co_await holder->Show(GenericVardunPopup::ID, message).WaitForHide();
}

LoadingMessage::LoadingMessage(Orlamet::IScreenHolder& screens) : m_Screens(&screens)
{
    screens.Show(GenericVardunPopup::ID, {.Type = Orlamet::GenericPopupType::Toast,
                                          .Caption = LocalizedTerms::Start::Moment,
                                          .Description = LocalizedTerms::SignIn::Loading,
                                          .Icon = Engine::Sprite::Load("Icons/cloud-download")});
}

LoadingMessage::~LoadingMessage()
{
    // When the screens went first, there is nothing left to close.
    if (m_Screens)
        m_Screens->Close(GenericVardunPopup::ID);
}

}
