/*
 * Shows a text, works out from its length when it can have been read, and finds a place for it
 * that does not cover the window. WithPosition only records a wish: KeepClearOf, which the overlay
 * calls after each frame, has the last word on where the hint stands.
 */
#include "Game/Tutorials/Overlay/TutorialHint.h"

#include <glm/common.hpp>

#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"

namespace Vardun
{

ENGINE_TYPE(TutorialHint);

void TutorialHint::Show()
{
    Owner().SetActive(true);
}

void TutorialHint::Hide()
{
    Owner().SetActive(false);
    m_Wished.reset();
    GiveTimeFor({});
}

TutorialHint& TutorialHint::WithText(const std::string& text)
{
    HintText->SetText(text);
    GiveTimeFor(text);
    return *this;
}

/// Less than anybody takes who reads it: he never waits.
void TutorialHint::GiveTimeFor(const std::string& text)
{
    constexpr double Glance = 0.45;
    constexpr double Word = 0.14;
    // Words are counted by their spaces: five words have four, which gives 0.45 + 4 * 0.14 = 1.01
    // seconds. An empty text still takes the glance.
    m_ReadAt = Engine::Time::Real() + Glance + Word * static_cast<double>(std::ranges::count(text, ' '));
}

bool TutorialHint::CanBeRead() const
{
    return Engine::Time::Real() >= m_ReadAt;
}

TutorialHint& TutorialHint::WithFontSize(float size)
{
    HintText->SetSize(size);
    return *this;
}

TutorialHint& TutorialHint::WithPosition(const glm::vec3& position)
{
    Owner().GetPlace().SetPosition(position);
    // Kept apart from the place itself, since KeepClearOf moves that and would otherwise lose the
    // wish.
    m_Wished = Owner().GetPlace().LocalPosition();
    return *this;
}

void TutorialHint::SetAsksForTap(bool asks)
{
    m_TapToContinue->SetActive(asks);
}

Orlamet::FocusRect TutorialHint::KeepClearOf(const Orlamet::FocusRect& window, const Orlamet::FocusRect& room)
{
    constexpr glm::vec2 Margin{24.0f, 56.0f}; // the Next button hangs below it
    constexpr float Gap = 48.0f;
    if (!Owner().IsActive())
        return {};
    auto& place = *Owner().Get<Engine::UIPlace>();
    // How far the middle may stray from the room's. A hint too large for the room gets 0 and stays
    // centred, which also keeps the clamp's limits in order.
    const glm::vec2 reach = glm::max(0.5f * (room.Size - place.Size()) - Margin, 0.0f);
    const auto at = [&](const glm::vec2& centre) {
        return Orlamet::FocusRect{glm::clamp(centre, room.Centre - reach, room.Centre + reach), place.Size()};
    };

    // Towards the middle, where there is most room.
    const glm::vec2 way = 0.5f * (window.Size + place.Size()) + Gap;
    // In a room 1000 high, a window centred at 300 is above 250, so the hint goes below it.
    const float up = window.Centre.y > 0.25f * room.Size.y ? -way.y : way.y;
    const float right = window.Centre.x > 0.0f ? -way.x : way.x;
    const std::array choices{at(m_Wished.value_or(window.Centre)), at(window.Centre + glm::vec2(0.0f, up)),
                             at(window.Centre + glm::vec2(right, 0.0f)), at(window.Centre - glm::vec2(0.0f, up))};
    const auto isClear = [&](const Orlamet::FocusRect& choice) { return window.IsEmpty() || !choice.Overlaps(window); };
    const auto found = std::ranges::find_if(choices, isClear);
    // The first clear choice wins, so the wish goes before the sides. When none is clear, the hint
    // takes the vertical one and overlaps.
    const Orlamet::FocusRect& chosen = found == choices.end() ? choices[1] : *found;
    if (glm::vec2(place.LocalPosition()) != chosen.Centre)
        place.SetLocalPosition({chosen.Centre, 0.0f});
    return chosen;
}

}
