/*
 * Runs one side of a battle: it passes the events of the fight to the hero's abilities, the player
 * effects and the brain that chooses the moves. Initialize makes the abilities, which the combat
 * and turn hooks then await one after another. Mana and the flag for one spell a turn are set at
 * the start of combat and of a turn, and used up by SpellCast. The brain can be exchanged in
 * mid-battle.
 */
#include "Game/Battle/VardunPlayer.h"

#include <algorithm>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/Heroes/PlayerGameEffects.h"
#include "Game/Battle/Hooks.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Battle/Units/Buffs/StatBuffs.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Heroes/Hero.h"

namespace Vardun
{

VardunPlayer::VardunPlayer(int playerNumber, std::string name, std::shared_ptr<IPlayerHero> hero,
                           std::shared_ptr<IPlayerBrain> brain)
    : m_PlayerHero(std::move(hero)), m_PlayerBrain(std::move(brain))
{
    // Members of the base cannot stand in the initializer list, so they are assigned here.
    PlayerNumber = playerNumber;
    PlayerName = std::move(name);
    if (m_PlayerBrain)
        m_PlayerBrain->SetPlayer(playerNumber);
}

// Defined here because the unique_ptr needs the full PlayerGameEffects to delete it, and the
// header only declares that class.
VardunPlayer::~VardunPlayer() = default;

std::string VardunPlayer::ShownName() const
{
    const Hero* hero = m_PlayerHero->Hero();
    // The hero's name stands in only for an empty player name; with neither, the result is empty.
    return PlayerName.empty() && hero ? hero->Name() : PlayerName;
}

void VardunPlayer::SetPlayerEffects(const BasicEffects& effectsSetup)
{
    m_PlayerEffects = std::make_unique<PlayerGameEffects>(effectsSetup);
}

void VardunPlayer::Initialize(IVardunGameContext& context)
{
    // Replaces the abilities of an earlier call. Only those that also implement IInitializable get
    // the context; for others the cast gives null.
    m_HeroAbilities = m_PlayerHero->CreateAbilityEffects();
    for (const std::shared_ptr<IHeroAbilityEffect>& ability : m_HeroAbilities)
        if (auto* initializable = dynamic_cast<Orlamet::IInitializable<IVardunGameContext>*>(ability.get()))
            initializable->Initialize(context);
}

void VardunPlayer::OnUpdate()
{
    m_PlayerBrain->OnUpdate();
}

bool VardunPlayer::CanCast() const
{
    // A cost equal to the mana is enough: 3 of 3 passes. Without spells the answer is no.
    return !SpellCastThisTurn && std::ranges::any_of(m_PlayerHero->Spells(), [this](const auto& spell) {
        return spell.ManaCost <= m_PlayerHero->CurrentMana;
    });
}

Engine::Task<> VardunPlayer::OnStartCombat(BattleContext& context, Engine::CancelToken token)
{
    // An own list, taken before the first wait: changes to the context's units while abilities run
    // cannot disturb the loops, and units that join meanwhile are not in it.
    std::vector<IUnit*> units;
    std::ranges::copy_if(context.Units, std::back_inserter(units),
                         [this](const IUnit* unit) { return unit->PlayerNumber() == PlayerNumber; });
    m_PlayerBrain->InitializeBattle(context);
    for (const std::shared_ptr<IHeroAbilityEffect>& ability : m_HeroAbilities)
    {
        // One ability meets all units and then the start of combat before the next has its turn:
        // with units A and B that is A, B, start, then again A, B, start.
        for (IUnit* unit : units)
            co_await Safely([&] { return ability->OnUnitEnteredBattle(*unit, *this); });
        co_await Safely([&] { return ability->OnCombatStart(context, *this); });
    }
    // Read after the abilities have run, so what they did to the property counts. The cast cuts
    // fractions: 7.9 gives 7.
    m_PlayerHero->CurrentMana = static_cast<int>(m_PlayerHero->Properties()[HeroPropertyType::MaxMana]);
    for (IUnit* unit : units)
        ApplyHeroBuffs(*unit);
}

Engine::Task<> VardunPlayer::OnEndCombat(BattleContext& context, Engine::CancelToken token)
{
    m_PlayerBrain->DeInitializeBattle(context);
    for (const std::shared_ptr<IHeroAbilityEffect>& ability : m_HeroAbilities)
        co_await Safely([&] { return ability->OnCombatEnd(context, *this); });
    // Last, so that abilities still see the modified stats when they hear of the end.
    m_PlayerHero->Stats().ClearModifiers();
}

Engine::Task<> VardunPlayer::OnTurnStart(BattleContext& context, Engine::CancelToken token)
{
    // Before the effects and abilities are told, so they already find the new turn open for a
    // spell.
    SpellCastThisTurn = false;
    if (m_PlayerEffects)
        m_PlayerEffects->OnNewTurn(*this);
    for (const std::shared_ptr<IHeroAbilityEffect>& ability : m_HeroAbilities)
        co_await Safely([&] { return ability->OnTurnStart(context, *this, {}); });
}

Engine::Task<> VardunPlayer::OnTurnEnd(BattleContext& context, Engine::CancelToken token)
{
    for (const std::shared_ptr<IHeroAbilityEffect>& ability : m_HeroAbilities)
        co_await Safely([&] { return ability->OnTurnEnd(context, *this); });
}

Engine::Task<> VardunPlayer::OnBeforeUnitPlayAsync(BattleContext& context, IUnit& unit, Engine::CancelToken token)
{
    // No coroutine itself: it hands on the task of the effects, or a default one if none were set.
    return m_PlayerEffects ? m_PlayerEffects->OnBeforeUnitPlayAsync(context, *this, unit, std::move(token))
                           : Engine::Task<>();
}

Engine::Task<> VardunPlayer::OnAfterUnitPlayAsync(BattleContext& context, IUnit& unit, Engine::CancelToken token)
{
    return m_PlayerEffects ? m_PlayerEffects->OnAfterUnitPlayAsync(context, *this, unit, std::move(token))
                           : Engine::Task<>();
}

Engine::Task<> VardunPlayer::OnUnitAttackAsync(BattleContext& context, IUnit& attacker, IUnit& defender,
                                               AttackResult& result)
{
    return m_PlayerEffects ? m_PlayerEffects->OnUnitAttackAsync(context, *this, attacker, defender, result)
                           : Engine::Task<>();
}

void VardunPlayer::OnUnitDied(BattleContext& context, IUnit& unit)
{
    if (m_HeroAbilities.empty())
        return;
    // Everything comes in as parameters, not captures: captures would die with the lambda when
    // this method returns, while parameters live in the coroutine. They are references, though, so
    // player, battle and unit must outlive the task.
    const auto tellAll = [](VardunPlayer& player, BattleContext& battle, IUnit& dead) -> Engine::Task<> {
        for (const std::shared_ptr<IHeroAbilityEffect>& ability : player.m_HeroAbilities)
            co_await Safely([&] { return ability->OnUnitDied(battle, dead); });
    };
    context.Tasks.Run(tellAll(*this, context, unit));
}

void VardunPlayer::SpellCast(const DynamicHeroSpell& spell)
{
    // Mana and flag change before the event is raised, so listeners see the state after the cast:
    // 5 mana less a cost of 3 is 2.
    m_PlayerHero->CurrentMana -= spell.ManaCost;
    SpellCastThisTurn = true;
    OnSpellCast(*this, spell);
}

void VardunPlayer::SwapBrain(BattleContext& context, std::shared_ptr<IPlayerBrain> brain)
{
    // The old brain leaves the battle before the new one enters. The new one must not be null,
    // learns its number first and becomes PlayerBrain only after its setup.
    if (m_PlayerBrain)
        m_PlayerBrain->DeInitializeBattle(context);
    brain->SetPlayer(PlayerNumber);
    brain->InitializeBattle(context);
    m_PlayerBrain = std::move(brain);
}

Engine::Task<> VardunPlayer::Play(BattleContext& context, Engine::CancelToken token)
{
    const std::shared_ptr<IPlayerBrain> brain = m_PlayerBrain; // it may be swapped before it has ended
    // A swap does not stop this: the brain that began finishes its play, and the new one is not
    // started here.
    co_await brain->PlayAsync(context, std::move(token));
}

void VardunPlayer::ApplyHeroBuffs(IUnit& unit)
{
    const HeroProperties& properties = m_PlayerHero->Properties();
    const auto bonus = [&](HeroPropertyType type) { return static_cast<int>(properties[type]); };
    // Fractions are cut, so a bonus of 2.7 adds 2. Each call hands over two new buffs, even when a
    // bonus is zero.
    unit.AddBuff(std::make_shared<AttackBuff>(IUnitBuff::Forever, bonus(HeroPropertyType::AttackBonus)), true);
    unit.AddBuff(std::make_shared<DefenseBuff>(IUnitBuff::Forever, bonus(HeroPropertyType::DefenseBonus)), true);
}

}
