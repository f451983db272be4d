/*
 * Builds the setup of one side of a battle from a hero, a name and a brain. The player's side
 * starts from his chosen hero and the opponent's from a generated one; both then go through
 * ConstructSide, which adds the common effects and computes the army score. What differs between
 * them is set on the finished setup afterwards. Initialize must come first, since it fetches the
 * services and keeps the context that the auto-fight brain is made with.
 */
#include "Game/Player/PlayerSetupFactory.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Heroes/PlayerGameEffects.h"
#include "Game/Battle/Input/PlayerInputStateMachineBrain.h"
#include "Game/Battle/Setup/CardVardunPlayerSetup.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Army/PlayerSpellBookService.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/League/PlayerLeaderboardService.h"
#include "Game/Progress/Opponents/AiBrainSetup.h"
#include "Game/Progress/Opponents/GeneratedOpponent.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::PlayerSetupFactory);

namespace Vardun
{

void PlayerSetupFactory::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    Orlamet::Require(context.ServiceLocator(), m_PlayerVardun, m_PlayerAccount, m_LeaderBoardService, m_PlayerSpellBook,
                     m_PowerCalculator, m_VardunUnitCardService);
}

std::shared_ptr<CardVardunPlayerSetup> PlayerSetupFactory::ConstructDefaultPlayer(int playerNumber) const
{
    // The chosen hero is dereferenced unchecked, so the player must have one by now.
    const std::shared_ptr<CardsPlayerHero> hero = CardsPlayerHero::Create(*m_PlayerVardun->PlayerHero());
    // Unit templates and spells are put in place before ConstructSide, which computes the score
    // from this hero.
    for (const std::shared_ptr<CardUnitStack>& stack : hero->GetArmy())
        stack->SetUnitTemplate(m_VardunUnitCardService->GetPlayerUnitTemplate(stack->CardTemplate().Id()));
    hero->Spells().Setup(m_PlayerSpellBook->PlayerSpells());

    const auto setup = ConstructSide(playerNumber, m_PlayerAccount->Username(), hero, GetDefaultHumanBrain());
    // Only side 0 keeps its losses; the same hero built as side 1 fights without lasting harm to
    // the army.
    setup->PersistLoses = playerNumber == 0;
    setup->MaxArmySize = m_PlayerVardun->HeroUnitSlots();
    return setup;
}

std::shared_ptr<CardVardunPlayerSetup> PlayerSetupFactory::ConstructDefaultOpponent(
    int playerNumber, const GeneratedOpponent& opponent, std::optional<std::string> opponentName) const
{
    // A given name is used even if it is empty; a random one is drawn only when there is none.
    // Likewise the default brain is asked for only if the opponent has none, so an opponent with
    // his own brain does not need DefaultPlayerAutoFightBrain to be set.
    const auto setup = ConstructSide(
        playerNumber, opponentName ? *opponentName : m_LeaderBoardService->GetRandomOpponentName(),
        opponent.OpponentHero, opponent.PlayingBrain ? opponent.PlayingBrain : GetDefaultAutoFightBrain());
    setup->Player().Type = opponent.Type;
    setup->ShowHero = opponent.ShowHero;
    return setup;
}

std::shared_ptr<CardVardunPlayerSetup> PlayerSetupFactory::ConstructSide(int playerNumber, std::string name,
                                                                         const std::shared_ptr<CardsPlayerHero>& hero,
                                                                         std::shared_ptr<IPlayerBrain> brain) const
{
    const auto player = std::make_shared<VardunPlayer>(playerNumber, std::move(name), hero, std::move(brain));
    if (BasicHeroEffects)
        player->SetPlayerEffects(*BasicHeroEffects);
    const auto setup = std::make_shared<CardVardunPlayerSetup>(player, hero->Units);
    setup->PlayerArmyScore = m_PowerCalculator->ComputeHeroArmyScore(*hero);
    return setup;
}

std::shared_ptr<IPlayerBrain> PlayerSetupFactory::GetDefaultAutoFightBrain() const
{
    Orlamet::Guard::ThrowIfNull(DefaultPlayerAutoFightBrain);
    return DefaultPlayerAutoFightBrain->GetAIBrain(*m_Context);
}

std::shared_ptr<IPlayerBrain> PlayerSetupFactory::GetDefaultHumanBrain() const
{
    // Each call makes a new brain, so two human sides do not share one input state.
    return std::make_shared<PlayerInputStateMachineBrain>();
}

}
