/*
 * Lets a hint be spoken by the Ranger, the Queen or nobody. The avatar and the text may be set in
 * either order, since each setter ends in ShowSpeaker, which decides from both what is seen. The
 * portraits are switched and placed through AvatarsHolder, apart from the hint's own object.
 */
#include "Game/Tutorials/Overlay/AvatarTutorialHint.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"

namespace Vardun
{

ENGINE_TYPE(AvatarTutorialHint);

AvatarTutorialHint& AvatarTutorialHint::WithAvatar(Avatar avatar)
{
    m_Avatar = avatar;
    AvatarsHolder->Owner().SetActive(true);
    ShowSpeaker();
    return *this;
}

AvatarTutorialHint& AvatarTutorialHint::WithText(const std::string& text)
{
    // All three labels get the words, since the speaker may still change afterwards.
    for (const auto& label : {RangerAvatarHint, QueenAvatarHint, m_NarratorHint})
        label->SetText(text);
    TutorialHint::WithText(text);
    ShowSpeaker();
    return *this;
}

void AvatarTutorialHint::ShowSpeaker()
{
    for (const auto& object : RangerObjects)
        object->SetActive(m_Avatar == Avatar::Ranger);
    for (const auto& object : QueenObjects)
        object->SetActive(m_Avatar == Avatar::Queen);
    // Without words the narrator would be an empty box.
    m_Narrator->SetActive(m_Avatar == Avatar::None && !m_NarratorHint->Text().empty());
}

void AvatarTutorialHint::Hide()
{
    TutorialHint::Hide();
    AvatarsHolder->Owner().SetActive(false);
}

void AvatarTutorialHint::SetAsksForTap(bool asks)
{
    TutorialHint::SetAsksForTap(asks);
    for (const auto& line : m_TapsToContinue)
        line->SetActive(asks);
}

/// Speakers stand at the lower edge, and at the upper one when the window is in their way.
Orlamet::FocusRect AvatarTutorialHint::KeepClearOf(const Orlamet::FocusRect& window, const Orlamet::FocusRect& room)
{
    constexpr float Margin = 24.0f;
    if (!AvatarsHolder->Owner().IsActive())
        return TutorialHint::KeepClearOf(window, room);
    const glm::vec2 size = AvatarsHolder->Size();
    // In a room 1000 high, a holder 300 high gets 350 - 24 = 326, which leaves the margin free at
    // either edge.
    const float reach = 0.5f * (room.Size.y - size.y) - Margin;
    Orlamet::FocusRect covered{{AvatarsHolder->LocalPosition().x, room.Centre.y - reach}, size};
    if (!window.IsEmpty() && window.Centre.y < 0.0f && covered.Overlaps(window))
        covered.Centre.y = room.Centre.y + reach;
    // Only y can differ, as x was read from the holder itself.
    if (AvatarsHolder->LocalPosition().y != covered.Centre.y)
        AvatarsHolder->SetLocalPosition({covered.Centre, 0.0f});
    return covered;
}

}
