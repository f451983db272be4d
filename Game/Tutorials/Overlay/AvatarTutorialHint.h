#pragma once

#include <vector>

#include "Game/Tutorials/Overlay/TutorialHint.h"

namespace Vardun
{

enum class Avatar
{
    Ranger,
    Queen,
    None
};

/// A hint that somebody may speak, from a large portrait at the edge of the screen:
///     hint.WithAvatar(Avatar::Queen).WithText(text);
class AvatarTutorialHint final : public TutorialHint
{
public:
    /// Shows the speaker; with none, the words alone.
    AvatarTutorialHint& WithAvatar(Avatar avatar);
    AvatarTutorialHint& WithText(const std::string& text) override;
    void Hide() override;

    void SetAsksForTap(bool asks) override;
    Orlamet::FocusRect KeepClearOf(const Orlamet::FocusRect& window, const Orlamet::FocusRect& room) override;

private:
    void ShowSpeaker();

    Engine::Ref<Engine::Label> RangerAvatarHint;
    Engine::Ref<Engine::Label> QueenAvatarHint;
    Engine::Ref<Engine::Label> m_NarratorHint;
    Engine::Ref<Engine::UIPlace> AvatarsHolder; // beside the hint's own object, which is not shown with it
    std::vector<Engine::Ref<Engine::SceneObject>> RangerObjects;
    std::vector<Engine::Ref<Engine::SceneObject>> QueenObjects;
    Engine::Ref<Engine::SceneObject> m_Narrator;
    std::vector<Engine::Ref<Engine::SceneObject>> m_TapsToContinue;

    Avatar m_Avatar = Avatar::None;

    BOOST_DESCRIBE_CLASS(AvatarTutorialHint, (TutorialHint), (), (),
                         (RangerAvatarHint, QueenAvatarHint, m_NarratorHint, AvatarsHolder, RangerObjects, QueenObjects,
                          m_Narrator, m_TapsToContinue))
};

}
