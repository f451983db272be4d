/*
 * Shows one window with a text or with foreign content above an origin, and closes it at the next
 * press or when the origin is no longer seen. Both Show methods clear the old content, size the
 * window and then call Open, which places it and lets it grow. Hide only shrinks the window; the
 * content stays until the next Show. m_TooltipVisible tells whether it is open, also while the
 * closing animation still runs.
 */
#include "Game/Core/Widgets/TooltipPanel.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Input/Input.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Objects/SceneObjects.h"

namespace Vardun
{

ENGINE_TYPE(TooltipPanel);

namespace
{

constexpr float TooltipOpenTime = 0.2f;
constexpr float TooltipCloseTime = 0.1f;
constexpr float TooltipGap = 12.0f;
// The margins are for both sides together: a text of 200 by 50 gets a window of 244 by 86.
constexpr glm::vec2 AroundText(44.0f, 36.0f);
constexpr glm::vec2 AroundContent(20.0f, 60.0f);

}

void TooltipPanel::Created()
{
    // Read before the first Show, since each Show resizes the window and texts are measured
    // against the template's size.
    m_OriginalSize = TooltipWindow->Size();
    TooltipWindow->SetLocalScale(0.0f);
    TooltipWindow->Owner().SetActive(false);
}

void TooltipPanel::Show(const std::string& text, const Engine::Place& origin, bool centerX, bool useLightVersion)
{
    Empty();
    // Without a light label the ordinary one is used.
    Engine::Label& label = useLightVersion && LightVersionText ? *LightVersionText : *Text;
    label.Owner().SetActive(true);
    label.SetText(text);

    // The lines break at the template's width; then the window closes around them.
    label.Rect().Resize(m_OriginalSize - AroundText);
    // Rounded up with one to spare, so a width of 150.2 becomes 152. The next line holds the width
    // to the template's, but not the height.
    const glm::vec2 textSize = glm::ceil(label.WishedSize()) + 1.0f;
    label.Rect().Resize(glm::vec2(std::min(textSize.x, m_OriginalSize.x - AroundText.x), textSize.y));
    TooltipWindow->Resize(label.Rect().Size() + AroundText);
    Open(origin, centerX);
}

void TooltipPanel::Show(Engine::UIPlace& tooltip, const Engine::Place& origin)
{
    // When the same content is shown again it is forgotten first, or Empty would destroy it before
    // it is used.
    if (m_Child == &tooltip)
        m_Child = nullptr;
    Empty();
    // Taken before the new parent and anchors can change it, and given back by the Resize below.
    const glm::vec2 size = tooltip.Size();
    TooltipWindow->Resize(size + AroundContent);

    m_Child = &tooltip;
    tooltip.Owner().SetParent(&TooltipWindow->Owner(), Engine::Keep::LocalPlace);
    tooltip.SetAnchors(glm::vec2(0.5f), glm::vec2(0.5f));
    tooltip.SetPivot(glm::vec2(0.5f));
    tooltip.SetAnchoredPosition(glm::vec2(0.0f));
    tooltip.Resize(size);
    tooltip.SetLocalScale(1.0f);
    Open(origin, false);
}

void TooltipPanel::Hide()
{
    // A second call finds the flag down and does not start the closing again.
    if (!std::exchange(m_TooltipVisible, false))
        return;
    Engine::Tween::KillAll(*TooltipWindow);
    Engine::ScaleTo(*TooltipWindow, 0.0f, TooltipCloseTime)
        .SetEase(Engine::Ease::InOutSine)
        .InRealTime()
        .OnEnd({this, [this] { TooltipWindow->Owner().SetActive(false); }});
}

void TooltipPanel::EachFrame()
{
    // The press that has asked for it does not close it.
    if (!m_TooltipVisible || Engine::Time::Frame() == m_ShownInFrame)
        return;
    // An origin that is gone or switched off closes the tooltip without a press.
    const bool isOriginSeen = m_Origin && m_Origin->IsActiveInScene();
    if (!isOriginSeen || Engine::Input::WentDown() || Engine::Input::SecondWentDown())
        Hide();
}

void TooltipPanel::Empty()
{
    if (m_Child)
        Engine::Destroy(&m_Child->Owner());
    m_Child = nullptr;
    Orlamet::Deactivate(Engine::Ref<Engine::Component>(Text));
    Orlamet::Deactivate(Engine::Ref<Engine::Component>(LightVersionText));
}

// A UI origin gives the middle between its corners 1 and 2 as the height, and as the x too with
// centerX; otherwise x stays at its position. Any other origin gives its position alone.
glm::vec2 TooltipPanel::PointAbove(const Engine::Place& origin, bool centerX) const
{
    const Engine::Place& own = Owner().GetPlace();
    glm::vec2 point(own.ToLocal(origin.Position()));
    if (const auto* rectangle = dynamic_cast<const Engine::UIPlace*>(&origin))
    {
        const auto corners = rectangle->WorldCorners();
        const glm::vec2 top(own.ToLocal((corners[1] + corners[2]) * 0.5f));
        point = {centerX ? top.x : point.x, top.y};
    }
    return point + glm::vec2(0.0f, TooltipGap);
}

void TooltipPanel::Open(const Engine::Place& origin, bool centerX)
{
    const glm::vec2 room = dynamic_cast<const Engine::UIPlace&>(Owner().GetPlace()).Size() / 2.0f;
    const glm::vec2 size = TooltipWindow->Size();
    // With half a width of 500 and a window of 400, the middle may go 288 to either side. The 0
    // keeps the limits of the clamp in order when the window is wider than the panel.
    const float sideways = std::max(room.x - size.x / 2.0f - TooltipGap, 0.0f);
    const glm::vec2 point = PointAbove(origin, centerX);
    TooltipWindow->SetAnchoredPosition({std::clamp(point.x, -sideways, sideways), std::min(point.y, room.y - size.y)});

    TooltipWindow->Owner().SetActive(true);
    // Also stops a closing that still runs, whose end would switch the window off again.
    Engine::Tween::KillAll(*TooltipWindow);
    Engine::ScaleTo(*TooltipWindow, 1.0f, TooltipOpenTime).SetEase(Engine::Ease::OutSine).InRealTime();
    m_TooltipVisible = true;
    m_Origin = &origin.Owner();
    // EachFrame compares this, so that the press that opened the tooltip is not taken for the next
    // one.
    m_ShownInFrame = Engine::Time::Frame();
}

}
