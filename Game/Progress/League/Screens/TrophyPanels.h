/*
 * Declares the three panels that the trophy screen fills: battle figures, three names, and
 * most-used cards. They keep no copy of the data they are given, so a change in the statistics
 * shows only after the matching setter is called again. Only the most-used panel needs services,
 * and it gets them through Initialize.
 */
#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class IGameStatsTrackingService;
class IPlayerDetails;
class IPlayerVardun;
class IVardunSpellCardService;
class IVardunUnitCardService;
class PlayerPanel;
class UsedCardPrefab;
struct BattleProgressState;

/// The player's trophies and battles.
class TrophyDetails final : public Engine::Component
{
public:
    // The score comes from the player and the battle counts from the progress; the kills are
    // passed on their own because neither of those supplies them here.
    void SetDetails(const IPlayerDetails& player, const BattleProgressState& progress, int unitsKilled);

private:
    Engine::Ref<PlayerPanel> PlayerUsername;
    Engine::Ref<Engine::Label> ScoreText;
    Engine::Ref<Engine::Label> BattleFought;
    Engine::Ref<Engine::Label> BattleWon;
    Engine::Ref<Engine::Label> BattleLost;
    Engine::Ref<Engine::Label> UnitsKilled;

    BOOST_DESCRIBE_CLASS(TrophyDetails, (Engine::Component), (), (),
                         (PlayerUsername, ScoreText, BattleFought, BattleWon, BattleLost, UnitsKilled))
};

/// Three names that the league talks about.
class BestPlayersPanel final : public Engine::Component
{
public:
    // The names are shown as given; the choice of who deserves them is made by the caller.
    void SetPlayers(const std::string& best, const std::string& mostBattles, const std::string& mostKills);

private:
    Engine::Ref<Engine::Label> BestScore;
    Engine::Ref<Engine::Label> MostBattles;
    Engine::Ref<Engine::Label> MostKills;

    BOOST_DESCRIBE_CLASS(BestPlayersPanel, (Engine::Component), (), (), (BestScore, MostBattles, MostKills))
};

/// The player's favourite hero, spell and unit. A place stays as it is while he has none.
class MostUsedPanel final : public Engine::Component, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    // Call it after Initialize and while the panel is active; on an inactive panel it does
    // nothing.
    void Init(const IGameStatsTrackingService& statistics, const IPlayerVardun& roster);

private:
    Engine::Ref<UsedCardPrefab> MostUsedUnit;
    Engine::Ref<UsedCardPrefab> MostCastSpell;
    Engine::Ref<UsedCardPrefab> MostUsedHero;

    // Null until Initialize has run, and Init uses both services without a check of its own. They
    // are left out of the described fields below.
    IVardunSpellCardService* m_SpellCardsService = nullptr;
    IVardunUnitCardService* m_UnitCardsService = nullptr;

    BOOST_DESCRIBE_CLASS(MostUsedPanel, (Engine::Component), (), (), (MostUsedUnit, MostCastSpell, MostUsedHero))
};

}
