/*
 * Runs the opening and closing of a card and its moves between parents. Click toggles between
 * Select and Deselect, which share one motion through Animate and differ in scale, drop and
 * duration. LayOver, Lift and Park all reparent through MoveBelow, which remembers the first
 * parent as home.
 */
#include "Game/Cards/Screens/Lists/SelectableCardPrefab.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/TweenChain.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/ScrollArea.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Packages/Utilities/Components/SoundEffect.h"

ENGINE_TYPE(Vardun::SelectableCardPrefab);

namespace Vardun
{

namespace
{

constexpr float SelectedScale = 1.15f;
constexpr glm::vec3 OutOfSight{-5000.0f, 0.0f, 0.0f};

}

void SelectableCardPrefab::Select()
{
    if (m_IsSelected)
        return;
    // Raised while the flag is still false: a handler that deselects every tile closes the others,
    // and Deselect on this one returns at once.
    OnSelected(*this);
    ShowIf(InfoButton, true);
    SetUseDrop(SlotIndex != NoSlot);
    ShowIf(Shelf, true);
    Animate(SelectedScale, Shelf->Size().y, MoveDuration);
    PlayIfSet(ExpandSound);
    m_IsSelected = true;
}

void SelectableCardPrefab::Deselect()
{
    if (!m_IsSelected)
        return;
    Animate(1.0f, 0.0f, DeselectDuration);
    // The shelf stays visible until the closing motion ends, so that it can be seen sliding back.
    if (!moveOnSelect.empty())
        m_Motion.OnEnd({this, [this] { ShowIf(Shelf, false); }});
    m_IsSelected = false;
    for (const Engine::Ref<Engine::Button>& button : {UseButton, InfoButton, UpgradeButton, DropButton})
        ShowIf(button, false);
}

void SelectableCardPrefab::Animate(float scale, float drop, float seconds)
{
    // Two motions at once would pull the same scale and positions apart.
    m_Motion.Kill();
    Engine::TweenChain motion;
    motion.Append(Engine::ScaleTo(Owner().GetPlace(), scale, seconds));
    if (Shadow)
        motion.Join(Engine::ScaleTo(*Shadow, scale, seconds));
    // A shelf 80 high sends these to Y -80, and a drop of 0 brings them back.
    for (const Engine::Ref<Engine::UIPlace>& moved : moveOnSelect)
        motion.Join(Engine::MoveAnchoredTo(*moved, Engine::Axis::Y, -drop, seconds));
    m_Motion = motion;
}

void SelectableCardPrefab::Click()
{
    if (!Clickable)
        return;
    if (m_IsSelected)
        Deselect();
    else
        Select();
}

void SelectableCardPrefab::SetUseDrop(bool drop)
{
    // Without this, a card that cannot be used would gain a button on selection.
    if (!Usable)
        return;
    ShowIf(UseButton, !drop);
    ShowIf(DropButton, drop);
}

void SelectableCardPrefab::OfferUpgrade(bool isUpgradable)
{
    ShowIf(InfoButton, !isUpgradable);
    ShowIf(UpgradeButton, isUpgradable);
}

void SelectableCardPrefab::LayOver(const Engine::SceneObject& card)
{
    if (const auto* list = card.GetAbove<Engine::ScrollArea>())
        MoveBelow(list->Content()->Owner());
    else
        Lift();
    Owner().GetPlace().SetLocalScale(1.0f);
    // Comes after the reparenting, which restores the card's old position.
    Owner().GetPlace().SetPosition(card.GetPlace().Position());
}

void SelectableCardPrefab::Lift()
{
    if (m_Home)
        MoveBelow(*m_Home);
}

void SelectableCardPrefab::Park()
{
    Lift();
    Owner().GetPlace().SetPosition(OutOfSight);
}

void SelectableCardPrefab::MoveBelow(Engine::SceneObject& parent)
{
    // Recorded once, so going from one list to another still leads home to the first parent.
    if (!m_Home)
        m_Home = Owner().Parent();
    Engine::Place& place = Owner().GetPlace();
    // SetParent keeps the local values, which mean another spot under a new parent, so the
    // position is read before and written back after.
    const glm::vec3 position = place.Position();
    Owner().SetParent(&parent, Engine::Keep::LocalPlace);
    place.SetPosition(position);
}

}
