/*
 * Brings the card offers' service into the game and tries to open it on each move to a new arena.
 * The service makes the first attempt itself when it starts; this class listens until one of its
 * own attempts reports success, then leaves the channel.
 */
#include "Game/Economy/Shop/CardOffers/ShopCardOfferManagerInstaller.h"

#include "Game/Core/ChannelId.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersDefinition.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

using Orlamet::Messages;

// Defined here, where IShopCardOffersService is complete, as the unique_ptr must be able to delete
// it.
ShopCardOfferManagerInstaller::ShopCardOfferManagerInstaller() = default;
ShopCardOfferManagerInstaller::~ShopCardOfferManagerInstaller() = default;

void ShopCardOfferManagerInstaller::RegisterServices(IVardunGameContext& context)
{
    m_CardOffers = SettingsManager::ShopCardOffersSetting().GetService();
    context.DependencyManager().Register(m_CardOffers.get());
    context.DependencyManager().Register(this);
}

void ShopCardOfferManagerInstaller::Initialize(IVardunGameContext&)
{
    Messages::Subscribe(ChannelId::ARENA_MOVED, this, &ShopCardOfferManagerInstaller::HandleArenaMove);
}

void ShopCardOfferManagerInstaller::DeInitialize()
{
    Messages::Unsubscribe(ChannelId::ARENA_MOVED, this, &ShopCardOfferManagerInstaller::HandleArenaMove);
}

void ShopCardOfferManagerInstaller::HandleArenaMove(const PlayerMovedArenaArgs& move)
{
    // True also when the offers were open already, so the subscription ends then too.
    if (move.IsNewArena && m_CardOffers->TryToInit())
        DeInitialize();
}

}
