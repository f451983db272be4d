#pragma once

#include <functional>

#include "Packages/Screens/GenericPopupType.h"
#include "Packages/Screens/IMessage.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Icon;
class Label;
class SceneObject;
class Sprite;
}

namespace Vardun
{

/// A message or a question, in texts that are ready to be read.
struct GenericVardunScreenData
{
    Orlamet::GenericPopupType Type = Orlamet::GenericPopupType::Confirm;
    std::string Caption;
    std::string Description;
    std::function<void()> ConfirmAction; // none: the popup only closes
    const Engine::Sprite* Icon = nullptr;
    std::string Yes; // what the buttons of a question say, if not just yes and no
    std::string No;
};

/// Shows a message, or asks the player something:
///     holder->Show(GenericVardunPopup::ID, {.Caption = "Leave the game?", .ConfirmAction = [] { … }});
class GenericVardunPopup final : public Orlamet::ScreenView<GenericVardunPopup, GenericVardunScreenData>,
                                 public Orlamet::IMessage
{
public:
    // Each runs at most once for a showing.
    std::function<void()> Confirm;
    std::function<void()> Decline;

    /// Forgets what it has shown before.
    void Init();
    /// Shows the buttons of this type.
    void SetType(Orlamet::GenericPopupType type);

    void Confirm1ActionClick() { Answer(Confirm); }
    void DeclineActionClick() { Answer(Decline); }

private:
    Engine::Task<> OnSetupBeforeShow(GenericVardunScreenData data) override;
    void Answer(std::function<void()>& action);

    Engine::Ref<Engine::Label> Caption;
    Engine::Ref<Engine::Label> Description;
    Engine::Ref<Engine::SceneObject> Seal; // is only there with an icon
    Engine::Ref<Engine::Icon> Icon;
    // Not every layout has all of them.
    Engine::Ref<Engine::SceneObject> YesButton;
    Engine::Ref<Engine::SceneObject> NoButton;
    Engine::Ref<Engine::SceneObject> ConfirmButton;
    Engine::Ref<Engine::Label> YesText;
    Engine::Ref<Engine::Label> NoText;

    BOOST_DESCRIBE_CLASS(GenericVardunPopup, (View), (Confirm1ActionClick, DeclineActionClick), (),
                         (Caption, Description, Seal, Icon, YesButton, NoButton, ConfirmButton, YesText, NoText))
};

}
