/*
 * Gathers the tabs of the bar, shows those whose unlock condition holds and slides the whole bar
 * in and out by its horizontal scale. Initialize must come first, since it gives the conditions
 * the contexts they are tested with. Show then tests them anew before the slide, while Hide leaves
 * the tabs alone.
 */
#include "Game/Home/Navigation/NavigationPanel.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Home/Navigation/NavigationItem.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(NavigationPanel);

void NavigationPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Guard::ThrowIfNull(context.ServiceLocator().Get<IScreenHolderLocator>());
    if (Navigators.empty())
        for (NavigationItem* tab : Owner().GetAllBelow<NavigationItem>(Engine::Search::All))
            Navigators.emplace_back(tab);
    for (const auto& tab : Navigators)
        tab->UnlockCondition.SetContexts(context.GeneralLocator());
}

void NavigationPanel::RefreshNavigators()
{
    bool isAnyUnlocked = false;
    for (const auto& tab : Navigators)
    {
        const bool isUnlocked = tab->UnlockCondition.IsTrue();
        tab->Owner().SetActive(isUnlocked);
        isAnyUnlocked |= isUnlocked;
    }
    Owner().SetActive(isAnyUnlocked);
}

void NavigationPanel::Show(bool animate)
{
    // The tabs come first, as SetVisible slides only when the panel is active in the scene, and
    // this may switch it on.
    RefreshNavigators();
    SetVisible(true, animate);
}

void NavigationPanel::Hide(bool animate)
{
    SetVisible(false, animate);
}

void NavigationPanel::SetVisible(bool isVisible, bool animate)
{
    constexpr float SlideTime = 0.1f;
    if (std::exchange(visible, isVisible) == isVisible)
        return;
    Engine::UIPlace& bar = *Owner().Get<Engine::UIPlace>();
    const float scale = isVisible ? 1.0f : 0.0f;
    Engine::Tween::KillAll(bar);
    if (animate && Owner().IsActiveInScene())
        Engine::ScaleTo(bar, Engine::Axis::X, scale, SlideTime).SetEase(Engine::Ease::InOutSine);
    else
        bar.SetLocalScale({scale, bar.LocalScale().y, bar.LocalScale().z});
    // The neighbour takes its end place at once, without the slide: beside a bar 80 wide its high
    // x offset is -80 when shown and 0 when hidden.
    if (m_RectToOffset)
        m_RectToOffset->SetOffsets(m_RectToOffset->OffsetLow(),
                                   {-scale * bar.Size().x, m_RectToOffset->OffsetHigh().y});
}

float NavigationPanel::Height() const
{
    const Engine::UIPlace& bar = *Owner().Get<Engine::UIPlace>();
    // Follows the slide: a bar 100 high at a horizontal scale of 0.5 counts as 50.
    return Owner().IsActive() ? bar.Size().y * bar.LocalScale().x : 0.0f;
}

NavigationItem* NavigationPanel::GetNavigator(const Engine::Type& screenType) const
{
    const auto found =
        std::ranges::find(Navigators, &screenType, [](const auto& tab) { return &tab->GetScreenType(); });
    return found == Navigators.end() ? nullptr : found->Get();
}

}
