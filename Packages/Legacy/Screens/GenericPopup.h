/*
 * Holds the state of a message popup: its kind, the labels and buttons that show it, and the
 * actions behind the buttons. The setters return the popup itself, so that calls can be chained. A
 * click hands its action to Answer, which runs it and then closes the popup if asked to. SetType
 * resets the look and m_ConfirmClose but leaves the three actions as they are.
 */
#pragma once

#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Packages/Legacy/Screens/BasePopupScreen.h"
#include "Packages/Screens/GenericPopupType.h"

namespace Orlamet::Legacy
{

/// A message with buttons. It is used again and keeps what was set, so each caller sets all it needs, the type first:
///     manager.ShowScreen<GenericPopup>().SetType(Confirm).SetCaption("Leave?").SetConfirmAction(leave);
class GenericPopup : public BasePopupScreen
{
public:
    using Action = std::function<void()>;

    // One event for all popups of this class; the popup that was clicked is passed along.
    static Engine::Event<GenericPopup&>& OnRateUsClick();

    GenericPopup& SetType(GenericPopupType type);
    GenericPopup& SetCaption(const std::string& caption);
    GenericPopup& SetDescription(const std::string& description);
    // Unlike the captions, this needs the template to have its m_Icon.
    GenericPopup& SetIcon(const Engine::Sprite* icon);
    // Writes to the label that fits the current type, so the type has to be set before.
    GenericPopup& SetConfirmButtonCaption(const std::string& caption);
    GenericPopup& SetSecondConfirmButtonCaption(const std::string& caption);
    GenericPopup& SetDeclineButtonCaption(const std::string& caption);
    GenericPopup& SetConfirmAction(Action action) { return Set(m_ConfirmAction, std::move(action)); }
    GenericPopup& SetSecondConfirmAction(Action action) { return Set(m_Confirm2Action, std::move(action)); }
    GenericPopup& SetDeclineAction(Action action) { return Set(m_DeclineAction, std::move(action)); }
    /// Whether confirming closes it, too.
    GenericPopup& SetConfirmClose(bool close) { return Set(m_ConfirmClose, close); }

    void Confirm1ActionClick() { Answer(m_ConfirmAction, m_ConfirmClose); }
    void Confirm2ActionClick() { Answer(m_Confirm2Action, m_ConfirmClose); }
    // Declining closes the popup whatever m_ConfirmClose says.
    void DeclineActionClick() { Answer(m_DeclineAction, true); }
    void RateUsClick();
    // Going back counts as declining, even for a type that shows no button for it. The decline
    // action runs, and the top popup is closed in place of the first one of this class.
    void Back() override { DeclineActionClick(); }

    void FirstFrame() override;

private:
    // T is deduced from both arguments, so the value must already have the type of the field.
    template <class T>
    GenericPopup& Set(T& field, T value)
    {
        field = std::move(value);
        return *this;
    }
    // Does nothing when the template has no such label.
    GenericPopup& Write(const Engine::Ref<Engine::Label>& label, const std::string& text);
    /// The action is a copy, and `closes` is read after it: it may set the popup up anew.
    void Answer(Action action, const bool& closes);

    GenericPopupType m_Type = GenericPopupType::Confirm;
    Engine::Ref<Engine::Label> m_Caption;
    Engine::Ref<Engine::Label> m_Description;
    Engine::Ref<Engine::Image> m_Icon;
    // Used for Ok and TwoActions; Confirm has its own label on the yes button.
    Engine::Ref<Engine::Label> m_ConfirmButtonCaption;
    Engine::Ref<Engine::Label> m_Confirm2ButtonCaption;
    Engine::Ref<Engine::Label> m_YesButtonButtonCaption;
    Engine::Ref<Engine::Label> m_NoButtonButtonCaption;
    Engine::Ref<Engine::Button> m_YesButton;
    Engine::Ref<Engine::Button> m_NoButton;
    Engine::Ref<Engine::Button> m_ConfirmButton;
    Engine::Ref<Engine::Button> m_Confirm2Button;
    Engine::Ref<Engine::Button> m_RateUsButton;
    std::string m_StoreHost; // "store.example.org"; empty: no page is opened

    // An empty action is allowed: the click then just closes the popup, where closing is asked
    // for.
    Action m_ConfirmAction;
    Action m_Confirm2Action;
    Action m_DeclineAction;
    // Set back to true by each SetType, so a caller who wants false says so after it.
    bool m_ConfirmClose = true;

    BOOST_DESCRIBE_CLASS(GenericPopup, (BasePopupScreen), (), (),
                         (m_Type, m_Caption, m_Description, m_Icon, m_ConfirmButtonCaption, m_Confirm2ButtonCaption,
                          m_YesButtonButtonCaption, m_NoButtonButtonCaption, m_YesButton, m_NoButton, m_ConfirmButton,
                          m_Confirm2Button, m_RateUsButton, m_StoreHost))
};

}
