#include "Game/Online/Cloud/Screens/SavingMessages.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

Engine::Task<> TellOfSaving(Orlamet::IScreenHolder* screens, std::string caption, std::string text, std::string icon)
{
    const Engine::Ref<Orlamet::IScreenHolder> holder = screens;
    while (holder && holder->GetOnStack<GenericVardunPopup>(false))
        co_await Engine::NextFrame();
    if (!holder)
        co_return;
    const GenericVardunScreenData message{.Type = Orlamet::GenericPopupType::Ok,
                                          .Caption = std::move(caption),
                                          .Description = std::move(text),
                                          .Icon = Engine::Sprite::Load(icon)};
    co_await holder->Show(GenericVardunPopup::ID, message).WaitForHide();
}

}
