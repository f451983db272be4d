/*
 * Draws the turn order as a scrolled row of slots, beside a separate slot for the unit that plays
 * now. Each Refresh builds a new list of entries from the turn queues and matches it with the last
 * one by unit and round; this decides which slots slide, which fade in, and which are released or
 * sink. Slots come from a pool through TakeSlot and go back through Release. Clear returns the
 * row's slots and hides the panel until a Refresh finds a playing unit.
 */
#include "Game/Battle/Screens/UnitTurnOrderPanel.h"

#include <algorithm>

#include "Engine/Animation/Motions.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/Views/BuffIcons.h"
#include "Game/Battle/Units/Views/VardunCardUnit.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Units/IUnitTemplate.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::UnitTurnOrderSlot);
ENGINE_TYPE(Vardun::UnitTurnOrderPanel);

namespace Vardun
{

void UnitTurnOrderSlot::Show(const IUnit& unit)
{
    m_Unit = &unit;
    const IUnitTemplate& kind = unit.Template();
    const int side = unit.PlayerNumber();
    Face->SetActive(true);
    Border->SetTint(PlayerColors->GetColor(side));
    if (const Fraction* fraction = kind.UnitFraction())
        Field->SetPicture(fraction->Art("cards/field"));
    Icon->SetPicture(kind.Icon());
    Icon->SetMirrored(side != 0);
    Plate->SetPicture(CountPlates->GetGraphic(side));
    WriteOn(Count, unit.Stack().Count);
    WriteOn(Level, VardunCardUnit::ShownLevel(kind));
    PaintOn(UnitType, kind.UnitType() ? kind.UnitType()->Icon : nullptr);
    UnitBuffs->Create(unit.BuffsCollection());
}

void UnitTurnOrderSlot::Clear()
{
    m_Unit = nullptr;
    Face->SetActive(false);
}

void UnitTurnOrderSlot::SetAsActive()
{
    Engine::Place& place = Owner().GetPlace();
    // Stops a swell that is still running; the new one starts from 1.0, so sizes do not add up.
    Engine::Tween::KillAll(place);
    Engine::ScaleTo(place, ActiveScaleAmmount, ActiveScaleDuration).From(1.0f).SetEase(Engine::Ease::OutBack);
}

void UnitTurnOrderSlot::OnClick()
{
    if (m_Unit)
        OnSlotClicked(*this);
}

void UnitTurnOrderPanel::Created()
{
    Playing->OnSlotClicked.Add(this, &UnitTurnOrderPanel::SlotClicked);
}

std::vector<UnitTurnOrderPanel::Entry> UnitTurnOrderPanel::Upcoming(const BattleContext& context)
{
    // With A and B left in round 3 and C and A queued for round 4, this gives A3, B3, the marker
    // with 4, C4, A4. The marker is there even when both queues are empty.
    const TurnContext& turn = context.Turn;
    std::vector<Entry> upcoming;
    for (const IUnit* unit : turn.TurnQueue)
        if (unit->Alive())
            upcoming.push_back({unit, turn.Number});
    upcoming.push_back({nullptr, turn.Number + 1});
    for (const IUnit* unit : turn.NextTurnQueue)
        if (unit->Alive())
            upcoming.push_back({unit, turn.Number + 1});
    return upcoming;
}

void UnitTurnOrderPanel::Refresh(const BattleContext& context)
{
    if (!Owner().IsActive() && !context.CurrentPlayingUnit)
        return;                                                  // it comes with the first turn
    // Read before the panel is activated, since the next line would make every first showing look
    // like a later one.
    const float fadeTime = Owner().IsActive() ? MoveTime : 0.0f; // and whole
    Owner().SetActive(true);
    SetPlayingUnit(context.CurrentPlayingUnit);
    // `before` takes over the old entries. Place removes each one it finds again, so what remains
    // after the loop has left the order.
    std::vector<Entry> before = std::exchange(m_Entries, Upcoming(context));
    float left = 0.0f;
    for (Entry& entry : m_Entries)
    {
        // Positions are centres: two units, the marker and another unit lie at 57.5, 172.5, 259
        // and 345.5, and the content becomes 403 wide.
        const float width = entry.Unit ? SlotWidth : MarkerWidth;
        Place(entry, {left + width * 0.5f, 0.0f}, before, fadeTime);
        left += width;
    }
    UnitsScroller->Content()->ResizeAlong(0, left);
    // A living unit that left the order frees its slot at once; a dead one sinks first. The old
    // marker entry has no slot to give back.
    for (const Entry& gone : before)
        if (gone.Unit)
            gone.Unit->Alive() ? Release(*gone.Slot) : Sink(*gone.Slot);
}

void UnitTurnOrderPanel::SetPlayingUnit(const IUnit* unit)
{
    if (!unit || !unit->Alive())
        return Playing->Clear();
    // Only a change of unit swells the slot and scrolls the row back to its start. For the same
    // unit, Show merely updates the figures, so a player's scrolling is not disturbed.
    if (unit != Playing->Unit())
    {
        Playing->SetAsActive();
        UnitsScroller->StopMoving();
        Slide(UnitsScroller->Content()->Owner(), glm::vec2(0.0f));
    }
    Playing->Show(*unit);
}

void UnitTurnOrderPanel::Place(Entry& entry, const glm::vec2& at, std::vector<Entry>& before, float fadeTime)
{
    if (!entry.Unit)
    {
        WriteOn(MarkerText, entry.Round);
        if (Marker->IsActive())
            return Slide(*Marker, at);
        Marker->SetActive(true);
        return static_cast<Engine::UIPlace&>(Marker->GetPlace()).SetAnchoredPosition(at);
    }
    // The round belongs to the match because a unit can stand in both queues. When round 4 begins,
    // its entries keep their number and therefore their slots.
    const auto same = std::ranges::find_if(
        before, [&](const Entry& old) { return old.Unit == entry.Unit && old.Round == entry.Round; });
    if (same != before.end())
    {
        entry.Slot = same->Slot;
        before.erase(same);
        Slide(entry.Slot->Owner(), at);
    }
    else
    {
        entry.Slot = &TakeSlot();
        Engine::SceneObject& slot = entry.Slot->Owner();
        static_cast<Engine::UIPlace&>(slot.GetPlace()).SetAnchoredPosition(at);
        Engine::FadeTo(*slot.Get<Engine::FadeGroup>(), 1.0f, fadeTime).From(0.0f);
    }
    // Reused slots are filled again too, as the stack's count or buffs may have changed.
    entry.Slot->Show(*entry.Unit);
}

void UnitTurnOrderPanel::Slide(Engine::SceneObject& object, const glm::vec2& to) const
{
    auto& place = static_cast<Engine::UIPlace&>(object.GetPlace());
    Engine::Tween::KillAll(place);
    Engine::MoveAnchoredTo(place, to, MoveTime);
}

void UnitTurnOrderPanel::Clear()
{
    for (const Entry& entry : std::exchange(m_Entries, {}))
        if (entry.Slot)
            Release(*entry.Slot);
    Marker->SetActive(false);
    Playing->Clear();
    Owner().SetActive(false); // before the first round there is no order
}

UnitTurnOrderSlot& UnitTurnOrderPanel::TakeSlot()
{
    UnitTurnOrderSlot* slot = m_Free.Take();
    // Only a new copy subscribes to the click; one from the pool still has its handler, and a
    // second would report each click twice.
    if (!slot)
    {
        slot = &Engine::MakeCopy(*Slot, &UnitsScroller->Content()->Owner());
        slot->OnSlotClicked.Add(this, &UnitTurnOrderPanel::SlotClicked);
    }
    slot->Owner().SetActive(true);
    return *slot;
}

void UnitTurnOrderPanel::Sink(UnitTurnOrderSlot& slot)
{
    auto& place = static_cast<Engine::UIPlace&>(slot.Owner().GetPlace());
    Engine::Tween::KillAll(place);
    // The slot is no longer in m_Entries, so this callback is what returns it to the pool; until
    // then TakeSlot cannot hand it out in mid-fall.
    Engine::MoveAnchoredTo(place, Engine::Axis::Y, -150.0f, 0.7f).OnEnd({this, [this, &slot] { Release(slot); }});
}

void UnitTurnOrderPanel::Release(UnitTurnOrderSlot& slot)
{
    Engine::Tween::KillAll(slot.Owner());
    slot.Clear();
    slot.Owner().SetActive(false);
    m_Free.Add(slot);
}

}
