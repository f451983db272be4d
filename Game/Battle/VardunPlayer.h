/*
 * Declares a side in battle that joins a hero, a brain and optional effects behind the
 * IVardunPlayer interface. Hero and brain are shared and can be replaced while the player lives;
 * the abilities are a list of their own, made from the hero by Initialize. That call must come
 * before combat starts, or the hooks find no abilities to tell.
 */
#pragma once

#include "Game/Battle/IVardunPlayer.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class BasicEffects;
class PlayerGameEffects;

class VardunPlayer final : public IVardunPlayer, public Orlamet::IInitializable<IVardunGameContext>
{
public:
    VardunPlayer(int playerNumber, std::string name, std::shared_ptr<IPlayerHero> hero,
                 std::shared_ptr<IPlayerBrain> brain);
    ~VardunPlayer() override;

    // Builds new effects from the setup and drops the former ones.
    void SetPlayerEffects(const BasicEffects& effectsSetup);

    void Initialize(IVardunGameContext& context) override;
    // Nothing is released here; the abilities stay until the next Initialize or the end of the
    // player.
    void DeInitialize() override {}
    /// Lets the brain think.
    void OnUpdate() override;

    std::string ShownName() const override;
    // Refers to the hero of this moment; after ChangeHero, ask again.
    IPlayerHero& PlayerHero() const override { return *m_PlayerHero; }
    IPlayerBrain& PlayerBrain() const override { return *m_PlayerBrain; }
    /// Once a turn, if the mana is enough for any spell.
    bool CanCast() const override;
    const std::vector<std::shared_ptr<IHeroAbilityEffect>>& HeroAbilities() const override { return m_HeroAbilities; }

    Engine::Task<> OnStartCombat(BattleContext& context, Engine::CancelToken token) override;
    Engine::Task<> OnEndCombat(BattleContext& context, Engine::CancelToken token) override;
    Engine::Task<> OnTurnStart(BattleContext& context, Engine::CancelToken token) override;
    Engine::Task<> OnTurnEnd(BattleContext& context, Engine::CancelToken token) override;
    Engine::Task<> OnBeforeUnitPlayAsync(BattleContext& context, IUnit& unit, Engine::CancelToken token) override;
    Engine::Task<> OnAfterUnitPlayAsync(BattleContext& context, IUnit& unit, Engine::CancelToken token) override;
    Engine::Task<> OnUnitAttackAsync(BattleContext& context, IUnit& attacker, IUnit& defender,
                                     AttackResult& result) override;
    void OnUnitDied(BattleContext& context, IUnit& unit) override;

    void SpellCast(const DynamicHeroSpell& spell) override;
    void SwapBrain(BattleContext& context, std::shared_ptr<IPlayerBrain> brain) override;
    Engine::Task<> Play(BattleContext& context, Engine::CancelToken token) override;
    void ApplyHeroBuffs(IUnit& unit) override;
    // Swaps the pointer alone: m_HeroAbilities still holds what the former hero made until
    // Initialize runs again.
    void ChangeHero(std::shared_ptr<IPlayerHero> hero) override { m_PlayerHero = std::move(hero); }

private:
    std::shared_ptr<IPlayerHero> m_PlayerHero;
    std::shared_ptr<IPlayerBrain> m_PlayerBrain;
    std::vector<std::shared_ptr<IHeroAbilityEffect>> m_HeroAbilities;
    // Null until SetPlayerEffects; the hooks that use it check for that.
    std::unique_ptr<PlayerGameEffects> m_PlayerEffects;
};

}
