/*
 * Keeps the player's army in step with his unit cards and his battles. A card message leads to
 * Recruit when the card is new or has no stack, and otherwise to a change of the stack it has,
 * before PLAYER_CARD_CHANGED tells the others. Battle messages pause healing at the start, then
 * log the result and resume healing at the end. OnStart gives the default cards to a player whose
 * army is empty.
 */
#include "Game/Player/Account/PlayerAccountService.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Cards/CardMessages.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Healing/ArmyAutoHealService.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

using Orlamet::Messages;

void PlayerAccountService::Initialize(Orlamet::IGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_UnitCards, m_Progress, m_Army, m_Roster, m_Configuration, m_AutoHeal);
    Messages::Subscribe(ChannelId::Cards::UNIT_CARD_CHANGED, this, &PlayerAccountService::OnUnitCardChanged);
    Messages::Subscribe(ChannelId::Combat::BATTLE_STARTED, this, &PlayerAccountService::OnBattleStarted);
    Messages::Subscribe(ChannelId::Combat::BATTLE_FINISHED, this, &PlayerAccountService::OnBattleFinished);
}

void PlayerAccountService::DeInitialize()
{
    Messages::Unsubscribe(ChannelId::Cards::UNIT_CARD_CHANGED, this, &PlayerAccountService::OnUnitCardChanged);
    Messages::Unsubscribe(ChannelId::Combat::BATTLE_STARTED, this, &PlayerAccountService::OnBattleStarted);
    Messages::Unsubscribe(ChannelId::Combat::BATTLE_FINISHED, this, &PlayerAccountService::OnBattleFinished);
}

void PlayerAccountService::OnStart()
{
    // One stack is enough to mark a returning player, who must not get the default cards a second
    // time.
    if (!m_Army->Army().Army().empty())
        return;
    for (const UnitCardAmount& cards : m_Configuration->DefaultCards())
        m_UnitCards->AddVardunCard(cards.Card->Id(), cards.Amount);
    // Recruit fills slots only for a player who has fought, so the first units get theirs here:
    // three stacks take slots 1, 2 and 3.
    int slot = 1; // the first one stays free
    for (const std::shared_ptr<CardUnitStack>& stack : m_Army->Army())
        m_Roster->AddUnitToHero(stack->CardTemplate().Id(), slot++);
}

void PlayerAccountService::OnUnitCardChanged(const CardChangeArgs& change)
{
    const std::shared_ptr<VardunUnitCard> card = m_UnitCards->GetVardunCard(change.CardId);
    // Without a stack there is nothing to change, so the card is recruited even when it is not
    // marked as new.
    if (change.IsNew || !m_Army->Army().Find(change.CardId))
        Recruit(*card);
    else if (change.CountChange >= 1)
        m_Army->ChangeStack(*card, change.CountChange);
    else
        m_Army->ChangeVariant(*card);
    Messages::Publish(ChannelId::Cards::PLAYER_CARD_CHANGED, PlayerCardsChangeArgs::Create(*card, change.IsNew));
}

void PlayerAccountService::Recruit(const VardunUnitCard& card)
{
    // The whole count is used, not the change: a card with 5 copies makes a stack of 5 whose
    // maximum is also 5. Without copies there is no stack.
    const int copies = card.CurrentState().Count;
    if (copies < 1)
        return;
    const auto stack = std::make_shared<CardUnitStack>(m_UnitCards->GetPlayerUnitTemplate(card.Id()), copies);
    stack->MaxCount = copies;
    m_Army->AddStack(stack);

    const bool hasFought =
        m_Progress->ArenaRank() > 0 || m_Progress->Progress().BattlesWon >= ProgresConstants::TutorialArenaWinsNeeded;
    // The value -1 means that no slot is free. The hero's units are searched too, so that one he
    // already leads does not take a second slot.
    const int slot = m_Roster->GetFreeSlotPosition();
    if (hasFought && slot != -1 && !m_Roster->PlayerHero()->Units->Find(card.Id()))
        m_Roster->AddUnitToHero(card.Id(), slot);
}

void PlayerAccountService::OnBattleStarted()
{
    m_Army->PauseHealing(*m_Roster->PlayerHero());
}

void PlayerAccountService::OnBattleFinished(const CombatEndedArgs& end)
{
    // Logged first, so the arena rank tested below is read after this battle has counted. At rank
    // 0 the army is healed even without auto heal.
    m_Progress->LogResult(end.PlayerWin);
    const CardsPlayerHero& hero = *m_Roster->PlayerHero();
    m_Army->ResumeHealing(hero);
    if (m_AutoHeal->IsAutoHealActive() || m_Progress->ArenaRank() == 0)
        m_Army->HealArmy(hero.Units->Army());
}

}
