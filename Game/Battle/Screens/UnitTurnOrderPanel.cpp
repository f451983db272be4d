#include "Game/Battle/Screens/UnitTurnOrderPanel.h"

#include <algorithm>

#include "Engine/Animation/Motions.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Units/IUnitTemplate.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::UnitTurnOrderSlot);
ENGINE_TYPE(Vardun::UnitTurnOrderPanel);

namespace Vardun
{

void UnitTurnOrderSlot::Show(const IUnitTemplate& kind, int side, const std::string& count)
{
    Face->SetActive(true);
    if (const Fraction* fraction = kind.UnitFraction())
        Field->SetPicture(fraction->Art("cards/field"));
    Icon->SetPicture(kind.Icon());
    Icon->SetMirrored(side != 0);
    if (CountPlates)
        Plate->SetPicture(CountPlates->GetGraphic(side));
    Count->SetText(count);
}

void UnitTurnOrderSlot::Clear()
{
    Face->SetActive(false);
}

std::vector<UnitTurnOrderPanel::Entry> UnitTurnOrderPanel::Upcoming(const BattleContext& context) const
{
    const TurnContext& turn = context.Turn;
    float room = static_cast<const Engine::UIPlace&>(Slots->GetPlace()).Size().x;
    std::vector<Entry> upcoming;
    const auto add = [&](const IUnit* unit, int round, float width) {
        room -= width;
        if (room >= 0.0f)
            upcoming.push_back({unit, round, {}});
    };
    for (const IUnit* unit : turn.TurnQueue)
        if (unit->Alive())
            add(unit, turn.Number, SlotWidth);
    add(nullptr, turn.Number + 1, MarkerWidth);
    for (const IUnit* unit : turn.NextTurnQueue)
        if (unit->Alive())
            add(unit, turn.Number + 1, SlotWidth);
    return upcoming;
}

void UnitTurnOrderPanel::Slide(Engine::SceneObject& object, const glm::vec2& to) const
{
    auto& place = static_cast<Engine::UIPlace&>(object.GetPlace());
    Engine::Tween::KillAll(place);
    Engine::MoveAnchoredTo(place, to, MoveTime);
}

void UnitTurnOrderPanel::Refresh(const BattleContext& context)
{
    if (const IUnit* playing = context.CurrentPlayingUnit; playing && playing->Alive())
        Show(*Playing, *playing);
    else
        Playing->Clear();
    std::vector<Entry> before = std::exchange(m_Entries, Upcoming(context));
    Marker->SetActive(false);
    float left = 0.0f;
    for (Entry& entry : m_Entries)
    {
        const float width = entry.Unit ? SlotWidth : MarkerWidth;
        const glm::vec2 middle(left + width * 0.5f, 0.0f);
        left += width;
        if (!entry.Unit)
        {
            Marker->SetActive(true);
            MarkerText->SetText(std::to_string(entry.Round));
            Slide(*Marker, middle);
            continue;
        }
        const auto same = std::ranges::find_if(
            before, [&](const Entry& old) { return old.Unit == entry.Unit && old.Round == entry.Round; });
        const bool isNew = same == before.end();
        entry.Slot = isNew ? Engine::Ref<UnitTurnOrderSlot>(&TakeSlot()) : same->Slot;
        if (!isNew)
            before.erase(same);
        Show(*entry.Slot, *entry.Unit);
        Engine::SceneObject& slot = entry.Slot->Owner();
        if (!isNew)
        {
            Slide(slot, middle);
            continue;
        }
        static_cast<Engine::UIPlace&>(slot.GetPlace()).SetAnchoredPosition(middle);
        Engine::FadeTo(*slot.Get<Engine::FadeGroup>(), 1.0f, MoveTime).From(0.0f);
    }
    for (const Entry& gone : before)
        Release(gone);
}

void UnitTurnOrderPanel::Clear()
{
    for (const Entry& entry : std::exchange(m_Entries, {}))
        Release(entry);
    Marker->SetActive(false);
    Playing->Clear();
}

void UnitTurnOrderPanel::Show(UnitTurnOrderSlot& slot, const IUnit& unit)
{
    slot.Show(unit.Template(), unit.PlayerNumber(), std::to_string(unit.Stack().Count));
}

UnitTurnOrderSlot& UnitTurnOrderPanel::TakeSlot()
{
    UnitTurnOrderSlot* free = m_Free.Take();
    UnitTurnOrderSlot& slot = free ? *free : Engine::MakeCopy(*Slot, Slots.Get());
    slot.Owner().SetActive(true);
    return slot;
}

void UnitTurnOrderPanel::Release(const Entry& entry)
{
    if (!entry.Slot)
        return;
    Engine::Tween::KillAll(entry.Slot->Owner());
    entry.Slot->Owner().SetActive(false);
    m_Free.Add(*entry.Slot);
}

}
