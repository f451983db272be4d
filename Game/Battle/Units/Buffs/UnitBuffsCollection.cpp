/*
 * Keeps the buffs of one unit, applies and undoes their changes, and counts their turns down. A
 * new buff either refreshes one of its kind, replaces it, waits in the delayed list or takes
 * effect at once. UnitStartedPlay retries the waiting ones and lets the buffs act; UnitTurnEnded
 * shortens them, removes those that reach 0 and lets the rest act again.
 */
#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"

#include "Engine/Tasks/Waits.h"
#include "Game/Battle/Units/Buffs/FightBuffs.h"
#include "Game/Battle/Units/Buffs/StatBuffs.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"

namespace Vardun
{

bool MovementBuffConflictCondition::IsConflicted(const IUnitBuff& buff, const UnitBuffsCollection& collection) const
{
    // Only the movement buff that arrives later waits; one already in effect is not touched by
    // this rule.
    return dynamic_cast<const MovementBuff*>(&buff) &&
           (collection.ContainsBuff<EntanglementDebuff>() || collection.ContainsBuff<StunDebuff>());
}

bool UnitBuffsCollection::IsConflicted(const IUnitBuff& buff) const
{
    return std::ranges::any_of(
        m_ConflictBuffs, [&](const BuffConflictCondition* condition) { return condition->IsConflicted(buff, *this); });
}

bool UnitBuffsCollection::AddBuff(std::shared_ptr<IUnitBuff> buff)
{
    // Only buffs with turns left and with a template can match. Waiting buffs are not searched.
    const auto isOfSameKind = [&](const std::shared_ptr<IUnitBuff>& other) {
        return other->Duration > 0 && other->Template() && other->Template() == buff->Template();
    };
    const auto same = std::ranges::find_if(m_Buffs, isOfSameKind);
    if (same != m_Buffs.end())
    {
        // Strength is compared without its sign: with -3 in place, a new -2 only passes on its
        // duration, while a new -4 takes its place.
        if (std::abs((*same)->BuffValue) >= std::abs(buff->BuffValue))
        {
            (*same)->Duration = buff->Duration;
            return false;
        }
        RemoveBuff(**same);
        ApplyBuff(buff);
    }
    else if (IsConflicted(*buff))
        m_DelayedBuffs.push_back(std::move(buff));
    else
        ApplyBuff(buff);
    return true;
}

void UnitBuffsCollection::ApplyBuff(const std::shared_ptr<IUnitBuff>& buff)
{
    // Listed before Apply, so that Apply can already find it in the collection and may remove it
    // again.
    m_Buffs.push_back(buff);
    buff->Apply(*m_Unit);
    // It may have ended together with its opposite.
    const bool isThere = std::ranges::find(m_Buffs, buff) != m_Buffs.end();
    if (isThere && buff->Duration > 0 && buff->Template() && buff->Template()->Color != Engine::Colour::Clear)
        m_Unit->View().Effects().ColorizeUnit(buff->Template()->Color);
}

void UnitBuffsCollection::RemoveBuff(const IUnitBuff& buff)
{
    const auto found = std::ranges::find(m_Buffs, &buff, &std::shared_ptr<IUnitBuff>::get);
    if (found == m_Buffs.end())
        return;
    // Keeps the buff alive past the erase, because the list may hold the last owner and Undo still
    // has to run. Undo then sees the collection without it.
    const std::shared_ptr<IUnitBuff> removed = std::move(*found);
    m_Buffs.erase(found);
    removed->Undo(*m_Unit);
    if (removed->Duration >= 0)
        m_Unit->View().Effects().UnColorize();
    m_Unit->View().Refresh(*m_Unit);
}

void UnitBuffsCollection::UndoAll()
{
    for (const std::shared_ptr<IUnitBuff>& buff : m_Buffs)
        buff->Undo(*m_Unit);
}

void UnitBuffsCollection::Clear()
{
    m_Buffs.clear();
    m_DelayedBuffs.clear();
}

Engine::Task<> UnitBuffsCollection::UnitStartedPlay(bool extraTurn)
{
    // The list is emptied first, so buffs still in conflict can be put back while the old one is
    // walked. Each check also sees the buffs applied just before it.
    for (const std::shared_ptr<IUnitBuff>& buff : std::exchange(m_DelayedBuffs, {}))
        if (IsConflicted(*buff))
            m_DelayedBuffs.push_back(buff);
        else
            ApplyBuff(buff);
    if (extraTurn)
        co_return;
    const std::vector<std::shared_ptr<IUnitBuff>> acting = m_Buffs; // they live until they are done
    std::vector<Engine::Task<>> tasks;
    // Alive is asked again for each buff. HasActed is set here and stays set until the turn ends,
    // so a second start in the same turn does not repeat the action.
    for (const std::shared_ptr<IUnitBuff>& buff : acting)
        if (m_Unit->Alive() && !std::exchange(buff->HasActed, true))
            tasks.push_back(buff->OnUnitTurnStart(*m_Unit));
    co_await Engine::All(std::move(tasks));
}

void UnitBuffsCollection::UnitTurnEnded()
{
    const auto hasEnded = [](const std::shared_ptr<IUnitBuff>& buff) { return buff->Duration == 0; };
    for (const std::shared_ptr<IUnitBuff>& buff : m_Buffs)
    {
        buff->Duration--;
        buff->HasActed = false;
    }
    // Removal invalidates the iterator, so each search starts from the front. A buff with duration
    // 2 drops to 1, then to 0 and goes; one that starts below 0 does not hit 0 by counting down.
    for (auto ended = m_Buffs.begin(); (ended = std::ranges::find_if(m_Buffs, hasEnded)) != m_Buffs.end();)
        RemoveBuff(**ended);
    // Waiting uses up turns too: a buff with duration 1 that still waits at the end of the turn is
    // dropped without having been applied.
    for (const std::shared_ptr<IUnitBuff>& buff : m_DelayedBuffs)
        buff->Duration--;
    std::erase_if(m_DelayedBuffs, hasEnded);
}

bool UnitBuffsCollection::ContainsBuff(const UnitBuffTemplate& buffTemplate, bool onlyActive) const
{
    return std::ranges::any_of(m_Buffs, [&](const std::shared_ptr<IUnitBuff>& buff) {
        return buff->Template() == &buffTemplate && (!onlyActive || buff->Duration > 0);
    });
}

bool UnitBuffsCollection::HasActiveBuff() const
{
    return std::ranges::any_of(m_Buffs, [](const std::shared_ptr<IUnitBuff>& buff) { return buff->Duration > 0; });
}

}
