/*
 * Turns arena fights, opened chests, currency amounts, dungeons and map objects into points. Each
 * GetCalculator builds a new calculator from its settings. Apart from the arena one, which reads
 * its settings directly, the calculators copy the listed entries into a PointsTable when they are
 * built, and GetPoints then only looks up. Later changes to those lists therefore do not reach a
 * calculator that already exists.
 */
#include "Game/Progress/Challenges/Points/PlayPoints.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"

namespace Vardun
{

ENGINE_TYPE(ArenaFightChallengePointsSettings);
ENGINE_TYPE(ChestTypePoints);
ENGINE_TYPE(ChestTypeChallengePointsSettings);
ENGINE_TYPE(CurrencyObtainedChallengePointSettings);
ENGINE_TYPE(DungeonClassPoints);
ENGINE_TYPE(DungeonClassChallengePointsSettings);
ENGINE_TYPE(MapInetractableTypePoints);
ENGINE_TYPE(MapInetractableBuldingTypePoints);
ENGINE_TYPE(MapInteractableTypePointsSettings);
// ChallengePointsSettingsId is a separate type for each context, so each kind of deed needs a line
// of its own.
ENGINE_TYPE(ChallengePointsSettingsId<ArenaFightChallengePointsContext>);
ENGINE_TYPE(ChallengePointsSettingsId<ChestChallengePointsContext>);
ENGINE_TYPE(ChallengePointsSettingsId<CurrencyObtainedChallengePointsContext>);
ENGINE_TYPE(ChallengePointsSettingsId<DungeonClassChallengePointsContext>);
ENGINE_TYPE(ChallengePointsSettingsId<MapInteractableTypePointsContext>);

PointCalculatorOf<ArenaFightChallengePointsContext> ArenaFightChallengePointsSettings::GetCalculator() const
{
    return std::make_unique<ArenaFightChallengePointCalculator>(*this);
}

int ArenaFightChallengePointCalculator::GetPoints(const ArenaFightChallengePointsContext& fight) const
{
    return fight.Win ? m_Settings.WinPoints : m_Settings.LosePoints;
}

PointCalculatorOf<ChestChallengePointsContext> ChestTypeChallengePointsSettings::GetCalculator() const
{
    return std::make_unique<ChestTypeChallengePointsCalculator>(*this);
}

ChestTypeChallengePointsCalculator::ChestTypeChallengePointsCalculator(const ChestTypeChallengePointsSettings& settings)
{
    for (const ChestTypePoints& entry : settings.TypePoints)
        m_Points.Add(entry.Type, entry.Points);
}

int ChestTypeChallengePointsCalculator::GetPoints(const ChestChallengePointsContext& opened) const
{
    // Chest is followed without a check, so the caller must have set it. The lookup compares the
    // address of the type, not its contents.
    return m_Points.PointsFor(opened.Chest->Type);
}

PointCalculatorOf<CurrencyObtainedChallengePointsContext> CurrencyObtainedChallengePointSettings::GetCalculator() const
{
    return std::make_unique<CurrencyObtainedChallengePointCalculator>(*this);
}

CurrencyObtainedChallengePointCalculator::CurrencyObtainedChallengePointCalculator(
    const CurrencyObtainedChallengePointSettings& settings)
{
    // Keyed by the currency's id rather than its address, so GetPoints has to look up by Id() as
    // well. Each entry must name a currency.
    for (const CurrencyChange& entry : settings.CurrencyPoints)
        m_CurrencySetup.Add(entry.Currency->Id(), entry.Value);
}

int CurrencyObtainedChallengePointCalculator::GetPoints(const CurrencyObtainedChallengePointsContext& amount) const
{
    // Multiplies the points for one by the amount: at 3 points each, 50 earn 150. The product is
    // formed in 64 bits, so a large amount cannot overflow before it is saturated.
    return m_CurrencySetup.PointsFor(amount.Currency->Id(), amount.Count);
}

PointCalculatorOf<DungeonClassChallengePointsContext> DungeonClassChallengePointsSettings::GetCalculator() const
{
    return std::make_unique<DungeonClassChallengePointCalculator>(*this);
}

DungeonClassChallengePointCalculator::DungeonClassChallengePointCalculator(
    const DungeonClassChallengePointsSettings& settings)
{
    for (const DungeonClassPoints& entry : settings.ClassPoints)
        m_Setup.Add(entry.Class, entry.Points);
}

int DungeonClassChallengePointCalculator::GetPoints(const DungeonClassChallengePointsContext& dungeon) const
{
    return m_Setup.PointsFor(dungeon.Class);
}

PointCalculatorOf<MapInteractableTypePointsContext> MapInteractableTypePointsSettings::GetCalculator() const
{
    return std::make_unique<MapInteractableTypeCalculator>(*this);
}

MapInteractableTypeCalculator::MapInteractableTypeCalculator(const MapInteractableTypePointsSettings& settings)
    : m_Settings(settings)
{
    for (const MapInetractableTypePoints& entry : settings.Types)
        m_Points.Add(entry.Type, entry.Points);
    for (const MapInetractableBuldingTypePoints& entry : settings.BuildingTypesOveride)
        m_BuildingPoints.Add(entry.Type, entry.Points);
}

int MapInteractableTypeCalculator::GetPoints(const MapInteractableTypePointsContext& object) const
{
    // Has is asked first because PointsFor also gives 0 for a type that is not listed, while a
    // listed 0 must still win. If the object type is worth 5 and its building type is listed with
    // 20, the result is 20, not 25. A building type that is not listed falls back to 5.
    if (object.BuildingType && m_BuildingPoints.Has(*object.BuildingType))
        return m_BuildingPoints.PointsFor(*object.BuildingType);
    return m_Points.PointsFor(object.ObjectType);
}

}
