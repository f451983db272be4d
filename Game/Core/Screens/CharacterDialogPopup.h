/*
 * Declares the popup for a talk between two speakers, along with the table that gives each speaker
 * a background. The scene objects, the delay and the backgrounds are described to the engine as
 * its settings, whereas the dialogue, the tap flag and the cancel source belong to the talk being
 * shown.
 */
#pragma once

#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Screens/CharacterDialog.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

/// The ground on which a speaker's bust stands.
struct SpeakerField
{
    // Matched by address against the bust in the dialogue data, so it must be the same sprite
    // object, not a similar picture.
    const Engine::Sprite* Speaker = nullptr;
    const Engine::Sprite* Field = nullptr;

    BOOST_DESCRIBE_CLASS(SpeakerField, (), (Speaker, Field), (), ())
};

/// Plays a dialogue, a line a tap, and closes itself: also after an error, since its callers wait for that.
class CharacterDialogPopup final : public Orlamet::ScreenView<CharacterDialogPopup, CharacterDialogData>,
                                   public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    // Does no more than raise the flag. ShowOneLine lowers it when a line begins and looks at it
    // only after the delay.
    void ButtonClicked() { m_ButtonClicked = true; }

private:
    Engine::Task<> OnSetupBeforeShow(CharacterDialogData data) override;
    void OnShow(bool isOnTop) override;
    void OnCleanUp() override;

    Engine::Task<> PlayDialog(Engine::CancelToken closed);
    void Setup();
    void ShowSpeaker(const Engine::Sprite* bust, Engine::Image& icon, Engine::Image* field) const;
    Engine::Task<> ShowOneLine(CharacterDialogLine line, Engine::CancelToken closed);
    void AllowTap(bool isAllowed);

    Engine::Ref<Engine::Image> m_PlayerIcon;
    // Both field images may be left out, as ShowSpeaker skips a null one. The other references are
    // used without a check and must be set.
    Engine::Ref<Engine::Image> m_PlayerField;
    Engine::Ref<Engine::SceneObject> m_PlayerIconContainer;
    Engine::Ref<Engine::Label> m_PlayerNameText;
    Engine::Ref<Engine::Image> m_OpponentIcon;
    Engine::Ref<Engine::Image> m_OpponentField;
    Engine::Ref<Engine::SceneObject> m_OpponentIconContainer;
    Engine::Ref<Engine::Label> m_OpponentNameText;
    // Each side has its own label for its lines; `m_EnemyText` is the opponent's.
    Engine::Ref<Engine::Label> m_PlayerText;
    Engine::Ref<Engine::Label> m_EnemyText;
    Engine::Ref<Engine::Button> m_ContinueButton;
    // Active exactly when the continue button and the tap hint are not; AllowTap switches the
    // three together.
    Engine::Ref<Engine::SceneObject> m_InputBlocker;
    Engine::Ref<Engine::SceneObject> m_TapToContinueText;
    float m_LineDelay = 1.0f;           // whole seconds before a line can be dismissed
    std::vector<SpeakerField> m_Fields; // the first serves all who are not listed

    CharacterDialogData m_DialogData;
    bool m_ButtonClicked = false;
    // Has a value from the first OnShow until OnCleanUp, even when the last line is over. Its
    // token is what PlayDialog and ShowOneLine check after each wait.
    std::optional<Engine::CancelSource> m_Playing;

    BOOST_DESCRIBE_CLASS(CharacterDialogPopup, (View), (ButtonClicked), (),
                         (m_PlayerIcon, m_PlayerField, m_PlayerIconContainer, m_PlayerNameText, m_OpponentIcon,
                          m_OpponentField, m_OpponentIconContainer, m_OpponentNameText, m_PlayerText, m_EnemyText,
                          m_ContinueButton, m_InputBlocker, m_TapToContinueText, m_LineDelay, m_Fields))
};

}
