#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Engine/Content/Asset.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class AiBrainSetup;
class BasicEffects;
class CardsPlayerHero;
class CardVardunPlayerSetup;
class IPlayerBrain;
class IPlayerDetails;
class IPlayerLeaderBoardService;
class IPlayerSpellBook;
class IPlayerVardun;
class IPowerCalculatorService;
class IVardunUnitCardService;
class VardunPlayer;
struct GeneratedOpponent;

/// Makes the two sides of every battle.
class IPlayerSetupFactory : public virtual Orlamet::IService
{
public:
    /// A copy of the chosen hero with the player's spells, and his army's own stacks. As side 0 he keeps his losses.
    virtual std::shared_ptr<CardVardunPlayerSetup> ConstructDefaultPlayer(int playerNumber) const = 0;
    /// Without a name he gets one from the league.
    virtual std::shared_ptr<CardVardunPlayerSetup> ConstructDefaultOpponent(
        int playerNumber, const GeneratedOpponent& opponent, std::optional<std::string> opponentName = {}) const = 0;
    virtual std::shared_ptr<IPlayerBrain> GetDefaultAutoFightBrain() const = 0;
    virtual std::shared_ptr<IPlayerBrain> GetDefaultHumanBrain() const = 0;
};

class PlayerSetupFactory final : public Engine::Asset, public IPlayerSetupFactory, public IInitializableContext
{
public:
    const BasicEffects* BasicHeroEffects = nullptr;            // what every side gets; may be none
    const AiBrainSetup* DefaultPlayerAutoFightBrain = nullptr; // also for opponents without a brain of their own

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    std::shared_ptr<CardVardunPlayerSetup> ConstructDefaultPlayer(int playerNumber) const override;
    std::shared_ptr<CardVardunPlayerSetup> ConstructDefaultOpponent(
        int playerNumber, const GeneratedOpponent& opponent,
        std::optional<std::string> opponentName = {}) const override;
    std::shared_ptr<IPlayerBrain> GetDefaultAutoFightBrain() const override;
    std::shared_ptr<IPlayerBrain> GetDefaultHumanBrain() const override;

private:
    std::shared_ptr<CardVardunPlayerSetup> ConstructSide(int playerNumber, std::string name,
                                                         const std::shared_ptr<CardsPlayerHero>& hero,
                                                         std::shared_ptr<IPlayerBrain> brain) const;

    IVardunGameContext* m_Context = nullptr;
    const IPlayerVardun* m_PlayerVardun = nullptr;
    const IPlayerDetails* m_PlayerAccount = nullptr;
    const IPlayerLeaderBoardService* m_LeaderBoardService = nullptr;
    const IPlayerSpellBook* m_PlayerSpellBook = nullptr;
    const IPowerCalculatorService* m_PowerCalculator = nullptr;
    const IVardunUnitCardService* m_VardunUnitCardService = nullptr;

    BOOST_DESCRIBE_CLASS(PlayerSetupFactory, (Engine::Asset), (BasicHeroEffects, DefaultPlayerAutoFightBrain), (), ())
};

}
