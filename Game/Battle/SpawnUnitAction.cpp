/*
 * Puts a new stack on the grid while the battle is running. Execute finds a cell through
 * FindPosition, plays the effect there if one was set, spawns the unit and then runs it through
 * the same steps in a fixed order: registration, initialisation, hero buffs, ability hooks, its
 * own battle start and the active modificators. Whether a cell has room is decided by SpawnRoom
 * for the wanted cell, its column and the random choice alike. m_AtPosition starts as the wish of
 * the caller and is overwritten with the cell really used.
 */
#include "Game/Battle/SpawnUnitAction.h"

#include "Game/Battle/BattleLog.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/Hooks.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitGenerator.h"
#include "Game/Battle/Units/UnitSpawnPositionSelector.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

SpawnUnitAction::SpawnUnitAction(std::shared_ptr<IUnitStack> newUnit, Cell* atPosition, int playerNumber)
    : m_NewUnit(std::move(newUnit)), m_AtPosition(atPosition), m_PlayerNumber(playerNumber)
{
}

SpawnUnitAction::~SpawnUnitAction() = default;

// The action must already be owned by a shared_ptr, as after std::make_shared; on any other object
// shared_from_this throws.
std::shared_ptr<SpawnUnitAction> SpawnUnitAction::WithEffect(Engine::Ref<UnitEffectPrefab> effect)
{
    m_SpawnEffectPrefab = std::move(effect);
    return shared_from_this();
}

Engine::Task<> SpawnUnitAction::Execute(BattleContext& context, IUnitGenerator* unitGenerator, IObstacleGenerator*)
{
    // The result may be null, and then the effect is skipped as well.
    m_AtPosition = FindPosition(context, *unitGenerator);
    if (m_AtPosition && m_SpawnEffectPrefab)
    {
        co_await context.Delay(context.View.Play(m_SpawnEffectPrefab, *m_AtPosition));
        // The search starts from the cell just found, so the unit keeps the place where the effect
        // was shown as long as it still fits there.
        m_AtPosition = FindPosition(context, *unitGenerator); // somebody may have come there meanwhile
    }
    IUnit* const unit =
        m_AtPosition ? unitGenerator->SpawnUnit(context, m_PlayerNumber, m_NewUnit, *m_AtPosition) : nullptr;
    // Covers both a missing cell and a generator that returned no unit; nothing has been added to
    // the context by then.
    if (!unit)
    {
        BattleLog::Of<SpawnUnitAction>().Debug("No room for a new unit of side ", m_PlayerNumber);
        co_return;
    }
    // The unit is listed before any hook runs, so abilities and modificators that look through the
    // context's units already find it.
    context.Units.Add(*unit);
    unit->Initialize(context);

    IVardunPlayer& player = context.Player(m_PlayerNumber);
    player.ApplyHeroBuffs(*unit);
    // Walks a copy of the list, because an ability may change the player's abilities while its
    // hook is awaited.
    for (const std::shared_ptr<IHeroAbilityEffect>& ability : std::vector(player.HeroAbilities()))
        co_await Safely([&] { return ability->OnUnitEnteredBattle(*unit, player); });
    co_await Safely([&] { return unit->BattleStarted(context); });
    for (const IUnitCombatEffect* modificator : context.ActiveCombatModificators)
        if (modificator->ShouldApply(context, *unit))
            co_await Safely([&] { return modificator->ApplyAsync(context, *unit); });
}

// Tries the wanted cell first, then its column, then a random cell of the spawn area. The column
// is searched just for units larger than 1; a unit of size 1 whose cell is taken goes straight to
// the random choice.
Cell* SpawnUnitAction::FindPosition(BattleContext& context, IUnitGenerator& unitGenerator) const
{
    if (m_AtPosition && CheckSpawnCells(context, *m_AtPosition))
        return m_AtPosition;
    if (m_AtPosition && m_NewUnit->UnitTemplate()->UnitSize() > 1)
    {
        if (Cell* adjusted = TryToAdjustSpawnLocation(context))
            return adjusted;
        BattleLog::Of<SpawnUnitAction>().Debug("Spawning to position can`t find valid target selecting random");
    }
    return ChooseSpawnCell(context, unitGenerator, m_PlayerNumber, *m_NewUnit->UnitTemplate());
}

Cell* SpawnUnitAction::ChooseSpawnCell(BattleContext& context, IUnitGenerator& unitGenerator, int playerNumber,
                                       const IUnitTemplate& kind)
{
    // Built once for all candidates, since the grid does not change during this choice.
    const SpawnRoom room(context.Grid.Cells(), playerNumber);
    std::vector<Cell*> cells = unitGenerator.GetPlayerSpawnCells(context, playerNumber);
    std::erase_if(cells, [&](Cell* cell) { return !room.Fits(*cell, kind); });
    return Orlamet::SelectRandom(cells, &context.Random);
}

Cell* SpawnUnitAction::TryToAdjustSpawnLocation(const BattleContext& context) const
{
    constexpr int Attempts = 20;
    int direction = -1;
    // Tries distances 1 to 19, starting towards negative y. The direction turns when the offset
    // leaves the grid, not when a cell is merely occupied.
    for (int distance = 1; distance < Attempts; distance++)
    {
        Cell* candidate = m_AtPosition->GetByOffset(context.Grid.Cells(), glm::ivec2(0, direction * distance));
        if (!candidate)
        {
            direction = -direction;
            candidate = m_AtPosition->GetByOffset(context.Grid.Cells(), glm::ivec2(0, direction * distance));
        }
        if (candidate && CheckSpawnCells(context, *candidate))
            return candidate;
    }
    return nullptr;
}

bool SpawnUnitAction::CheckSpawnCells(const BattleContext& context, Cell& cell) const
{
    return SpawnRoom(context.Grid.Cells(), m_PlayerNumber).Fits(cell, *m_NewUnit->UnitTemplate());
}

}
