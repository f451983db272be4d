/*
 * Fills a reusable message popup and carries out what its buttons ask for. SetType must come
 * first: it hides the texts and the icon and picks the buttons, and the setters after it switch on
 * again what they fill. FirstFrame connects the buttons to the click methods, which end in Answer
 * or, for rating, in RateUsClick.
 */
#include "Packages/Legacy/Screens/GenericPopup.h"

#include "Engine/Network/Web.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Objects/SceneObjects.h"

namespace Orlamet::Legacy
{

namespace
{

Engine::Event<GenericPopup&> g_RateUsClick;
// The event is static and outlives any single popup, so a restart step drops its listeners.
const Engine::RestartStep g_ForgetRateUsListeners([] { g_RateUsClick.Clear(); });

void ShowButton(const Engine::Ref<Engine::Button>& button, bool isShown)
{
    if (button)
        button->Owner().SetActive(isShown);
}

}

Engine::Event<GenericPopup&>& GenericPopup::OnRateUsClick()
{
    return g_RateUsClick;
}

void GenericPopup::FirstFrame()
{
    BasePopupScreen::FirstFrame();
    // A template may lack some of the buttons; those are skipped.
    const auto bind = [this](const Engine::Ref<Engine::Button>& button, void (GenericPopup::*click)()) {
        if (button)
            button->OnClick.Add(this, click);
    };
    bind(m_YesButton, &GenericPopup::Confirm1ActionClick);
    bind(m_ConfirmButton, &GenericPopup::Confirm1ActionClick);
    bind(m_NoButton, &GenericPopup::DeclineActionClick);
    bind(m_Confirm2Button, &GenericPopup::Confirm2ActionClick);
    bind(m_RateUsButton, &GenericPopup::RateUsClick);
}

GenericPopup& GenericPopup::SetType(GenericPopupType type)
{
    using enum GenericPopupType;
    m_Type = type;
    m_ConfirmClose = true;
    // What the last caller wrote stays hidden unless this caller sets it again.
    Deactivate(m_Caption);
    Deactivate(m_Description);
    Deactivate(m_Icon);
    ShowButton(m_YesButton, type == Confirm);
    ShowButton(m_NoButton, type == Confirm);
    ShowButton(m_ConfirmButton, type == Ok || type == TwoActions);
    ShowButton(m_Confirm2Button, type == TwoActions);
    ShowButton(m_RateUsButton, type == RateUs);
    // Both captions get their defaults here, so a caller's own captions must be set after the
    // type. The first call picks its label by m_Type, which is why that is stored at the top.
    return type == Confirm ? SetConfirmButtonCaption("Yes").SetDeclineButtonCaption("No") : *this;
}

GenericPopup& GenericPopup::Write(const Engine::Ref<Engine::Label>& label, const std::string& text)
{
    if (label)
        label->SetText(text);
    return *this;
}

GenericPopup& GenericPopup::SetCaption(const std::string& caption)
{
    Activate(m_Caption);
    return Write(m_Caption, caption);
}

GenericPopup& GenericPopup::SetDescription(const std::string& description)
{
    Activate(m_Description);
    return Write(m_Description, description);
}

GenericPopup& GenericPopup::SetIcon(const Engine::Sprite* icon)
{
    Activate(m_Icon);
    m_Icon->SetPicture(icon);
    return *this;
}

GenericPopup& GenericPopup::SetConfirmButtonCaption(const std::string& caption)
{
    // Confirm shows the yes button, while Ok and TwoActions share the confirm button, so the
    // caption goes to the label of the one in use.
    return Write(m_Type == GenericPopupType::Confirm ? m_YesButtonButtonCaption : m_ConfirmButtonCaption,
                 std::move(caption));
}

GenericPopup& GenericPopup::SetSecondConfirmButtonCaption(const std::string& caption)
{
    return Write(m_Confirm2ButtonCaption, caption);
}

GenericPopup& GenericPopup::SetDeclineButtonCaption(const std::string& caption)
{
    return Write(m_NoButtonButtonCaption, caption);
}

void GenericPopup::Answer(Action action, const bool& closes)
{
    if (action)
        action();
    // For the two confirm clicks `closes` refers to m_ConfirmClose itself. An action that calls
    // SetConfirmClose(false) therefore keeps the popup open.
    if (closes)
        Manager().CloseLastPopup();
}

void GenericPopup::RateUsClick()
{
    // Listeners hear of the click before the page opens and the popup closes, and they do so even
    // without a store host.
    g_RateUsClick(*this);
    Engine::Device& device = *Engine::Platform::Current().Device;
    // The id is escaped because it becomes part of a query.
    if (!m_StoreHost.empty())
        device.OpenAddress("https://" + m_StoreHost +
                           "/store/apps/details?id=" + Engine::Web::Escape(device.ApplicationId));
    Manager().CloseLastPopup();
}

}

ENGINE_TYPE(Orlamet::Legacy::GenericPopup);
