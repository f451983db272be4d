/*
 * Follows a scroll area and crossfades backgrounds as the position passes from one item to the
 * next. `FirstFrame` turns sizes into shares of the scroll way; on each scroll event `Follow`
 * compares the position with the current item's interval and switches if it has left it. Then the
 * layers may slide by how far the item has been passed. `CurrentIndex` ties the interval to the
 * pictures.
 */
#include "Packages/Visuals/BackgroundScroller.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/ScrollArea.h"

namespace Orlamet
{

int ScrollableMonoBackground::TrimIndex(int index) const
{
    const int count = static_cast<int>(ScrollSprites.size());
    // The second remainder brings negative indices into range: with 3 sprites -1 gives 2, and 4
    // gives 1.
    return count == 0 ? index : (index % count + count) % count;
}

void ScrollableMonoBackground::Fill(MoveableGraphic& layer, int index) const
{
    if (!ScrollSprites.empty())
        layer.SetSprites(ScrollSprites[static_cast<std::size_t>(TrimIndex(index))]);
}

void ScrollableMonoBackground::FadeSwitch()
{
    // Flipped first, because `FadeOver` asks anew which layer is visible and which is hidden.
    m_Front = !m_Front;
    FadeOver(FadeTime);
}

void ScrollableMonoBackground::FadeOver(float time) const
{
    GetVisibleBack().DOFade(Opacity, time);
    GetHiddenBack().DOFade(0.0f, time);
}

void ScrollableMonoBackground::Move(const glm::vec2& slide, float shift) const
{
    BackgroundFront->MoveGraphic(slide, MoveSpeed, shift);
    BackgroundBack->MoveGraphic(slide, MoveSpeed, shift);
}

void BackgroundScroller::FirstFrame()
{
    // Comes before the early return, so a background is set even when nothing scrolls.
    for (const auto& background : Backgrounds)
        background->SetVisbleIndex(CurrentIndex);

    const Engine::Ref<Engine::ScrollArea> area = Owner().Get<Engine::ScrollArea>();
    const int axis = HorizontalScroll ? 0 : 1;
    const float view = area->View().Size()[axis];
    const float way = area->Content()->Size()[axis] - view;
    if (way <= 0.0f || ItemSize <= 0)
        return; // nothing to scroll
    // The scroll position runs from 0 to 1 over `way`. A view of 400 and content of 2400 leave
    // 2000, so items of 500 give a step of 0.25 and a shift of 0.2.
    m_Step = static_cast<float>(ItemSize) / way;
    m_Shift = view / way;
    area->OnScroll.Add(this, &BackgroundScroller::OnIndexChanged);
}

glm::vec2 BackgroundScroller::GetSliderInterval() const
{
    // For index 2 and a step of 0.25 this is 0.5 to 0.75, or 0.3 to 0.55 with a shift of 0.2.
    const float low = m_Step * static_cast<float>(CurrentIndex) - (ContainerSizeShift ? m_Shift : 0.0f);
    // Only the lower end is held at 0; the upper one keeps the shifted `low`, so the next item
    // begins where this one ends.
    return {std::max(low, 0.0f), low + m_Step};
}

void BackgroundScroller::OnIndexChanged(glm::vec2 index)
{
    if ((HorizontalScroll && !Follow(index.x)) || (VerticalScroll && !Follow(index.y)))
        return;
    // Taken after `Follow`, so the interval is up to date. Position 0.6 in an item from 0.5 with
    // step 0.25 gives 0.4; the last factor sets an unused axis to 0.
    if (MoveBackgorunds)
        MoveBackground((index - GetSliderInterval().x) / m_Step * glm::vec2(HorizontalScroll, VerticalScroll), m_Shift);
}

bool BackgroundScroller::Follow(float position)
{
    // Beyond either end nothing switches, and the false result keeps the layers from sliding.
    if (position < 0.0f || position > 1.0f)
    {
        m_MoveDirection = 0;
        return false;
    }
    if (position >= GetSliderInterval().y)
    {
        NextObject();
        FadeSwitch();
        m_MoveDirection = 1;
    }
    // The interval is read again, since the switch above may have moved it.
    if (position < GetSliderInterval().x)
    {
        Previousobject();
        FadeSwitch();
        m_MoveDirection = -1;
    }
    return true;
}

// Gives the new index to the hidden side; the change is seen once `FadeSwitch` follows.
void BackgroundScroller::ChangeTo(int index)
{
    CurrentIndex = index;
    for (const auto& background : Backgrounds)
        background->SetHiddenIndex(index);
}

void BackgroundScroller::FadeSwitch()
{
    for (const auto& background : Backgrounds)
        background->FadeSwitch();
}

void BackgroundScroller::MoveBackground(const glm::vec2& slide, float shift) const
{
    for (const auto& background : Backgrounds)
        background->Move(slide, shift);
}

}

ENGINE_TYPE(Orlamet::ScrollableMonoBackground);
ENGINE_TYPE(Orlamet::BackgroundScroller);
