#pragma once

#include <vector>

#include "Engine/Animation/Tween.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Button;
class UIPlace;
}

namespace Orlamet
{
class SoundEffect;
}

namespace Vardun
{

/// Something that lets the pointer through while it is dragged, so that what lies below can be found.
class IRaycaster
{
public:
    virtual ~IRaycaster() = default;

    virtual void Raycast(bool turnOn) = 0;
};

/// A card that grows when it is chosen and slides out a shelf with what can be done with it.
class SelectableCardPrefab : public Engine::Component
{
public:
    static constexpr int NoSlot = -1;

    int Index = 0; // its place in its owner's order
    int SlotIndex = NoSlot;
    Engine::Ref<Engine::Button> UseButton;
    Engine::Ref<Engine::Button> InfoButton;
    Engine::Ref<Engine::Button> UpgradeButton;
    Engine::Ref<Engine::Button> DropButton;
    bool Usable = false;
    bool Clickable = true;
    /// Before it counts as selected.
    Engine::Event<SelectableCardPrefab&> OnSelected;

    bool IsSelected() const { return m_IsSelected; }
    virtual void Select();
    virtual void Deselect();
    virtual void Click();
    virtual void UseClick() {}
    virtual void InfoClick() { Deselect(); }
    /// A card in a slot offers to be dropped in place of being used.
    void SetUseDrop(bool drop);

    // A tab has one large card that it lays over whichever the player taps.

    /// Over a card of a list it scrolls with the list, and is cut off where that is.
    void LayOver(const Engine::SceneObject& card);
    /// Takes it out of a list, back to where the template has it, without moving it.
    void Lift();
    /// Out of sight.
    void Park();

protected:
    /// Offers the upgrade in place of the details; both lead to the same popup.
    void OfferUpgrade(bool isUpgradable);

private:
    void Animate(float scale, float drop, float seconds);
    void MoveBelow(Engine::SceneObject& parent);

    Engine::Ref<Engine::UIPlace> Shelf;
    std::vector<Engine::Ref<Engine::UIPlace>> moveOnSelect; // down by the height of the shelf
    float MoveDuration = 0.2f;
    float DeselectDuration = 0.1f;
    Engine::Ref<Orlamet::SoundEffect> ExpandSound;
    Engine::Ref<Engine::UIPlace> Shadow;

    bool m_IsSelected = false;
    Engine::Tween m_Motion;
    Engine::Ref<Engine::SceneObject> m_Home;

    BOOST_DESCRIBE_CLASS(SelectableCardPrefab, (Engine::Component),
                         (UseButton, InfoButton, UpgradeButton, DropButton, Usable, Clickable, Click, UseClick,
                          InfoClick),
                         (), (Shelf, moveOnSelect, MoveDuration, DeselectDuration, ExpandSound, Shadow))
};

}
