/*
 * Fills the popup afresh for each showing and answers its clicks. Setup first wipes the old
 * content, then picks the buttons, writes the texts and takes over the confirm action; a click
 * later runs the stored action and closes the screen. Setup leaves Decline empty, so declining
 * just closes unless someone fills it after setup.
 */
#include "Game/Core/Screens/GenericVardunPopup.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Packages/Utilities/Objects/SceneObjects.h"

namespace Vardun
{

using Orlamet::GenericPopupType;

void GenericVardunPopup::Init()
{
    for (const auto& part : {Seal, YesButton, NoButton, ConfirmButton})
        Orlamet::Deactivate(part);
    Caption->SetText("");
    Description->SetText("");
    Confirm = nullptr;
    Decline = nullptr;
}

void GenericVardunPopup::SetType(GenericPopupType type)
{
    const auto show = [](const Engine::Ref<Engine::SceneObject>& button, bool isShown) {
        if (button)
            button->SetActive(isShown);
    };
    show(YesButton, type == GenericPopupType::Confirm);
    show(NoButton, type == GenericPopupType::Confirm);
    show(ConfirmButton, type == GenericPopupType::Ok);
}

Engine::Task<> GenericVardunPopup::OnSetupBeforeShow(GenericVardunScreenData data)
{
    Init();
    SetType(data.Type);
    // An empty wish falls back to the usual term; a layout without the label is skipped.
    const auto name = [](const Engine::Ref<Engine::Label>& text, const std::string& wished, const std::string& usual) {
        if (text)
            text->SetText(wished.empty() ? usual : wished);
    };
    name(YesText, data.Yes, LocalizedTerms::Button::Yes);
    name(NoText, data.No, LocalizedTerms::Button::No);
    if (data.Icon)
    {
        Orlamet::Activate(Seal);
        Icon->SetPicture(data.Icon);
    }
    Caption->SetText(data.Caption);
    Description->SetText(data.Description);
    Confirm = std::move(data.ConfirmAction);
    co_return;
}

void GenericVardunPopup::Answer(std::function<void()>& action)
{
    // The slot is emptied before the call, so a second click while the action runs finds null and
    // does not run it again.
    if (const auto answer = std::exchange(action, nullptr))
        answer();
    CloseScreen();
}

}

ENGINE_TYPE(Vardun::GenericVardunPopup);
