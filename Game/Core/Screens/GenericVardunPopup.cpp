#include "Game/Core/Screens/GenericVardunPopup.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Texts/LocalizedTerms.h"

namespace Vardun
{

using Orlamet::GenericPopupType;

Engine::Task<> GenericVardunPopup::OnSetupBeforeShow(GenericVardunScreenData data)
{
    const auto show = [](const Engine::Ref<Engine::SceneObject>& button, bool isShown) {
        if (button)
            button->SetActive(isShown);
    };
    show(YesButton, data.Type == GenericPopupType::Confirm);
    show(NoButton, data.Type == GenericPopupType::Confirm);
    const auto name = [](const Engine::Ref<Engine::Label>& text, const std::string& wished, const std::string& usual) {
        if (text)
            text->SetText(wished.empty() ? usual : wished);
    };
    name(YesText, data.Yes, LocalizedTerms::Button::Yes);
    name(NoText, data.No, LocalizedTerms::Button::No);
    show(ConfirmButton, data.Type == GenericPopupType::Ok);
    show(Seal, data.Icon != nullptr);
    if (data.Icon)
        Icon->SetPicture(data.Icon);
    Caption->SetText(data.Caption);
    Description->SetText(data.Description);
    m_Confirm = std::move(data.ConfirmAction);
    co_return;
}

void GenericVardunPopup::Confirm1ActionClick()
{
    if (const auto confirm = std::exchange(m_Confirm, nullptr))
        confirm();
    CloseScreen();
}

}

ENGINE_TYPE(Vardun::GenericVardunPopup);
