/*
 * Registers the asset types for event games and their shops with the engine; the header only
 * declares the classes they point to, and the includes here bring in their headers.
 */
#include "Game/Progress/Events/TimedEventGameModeDefinition.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Offers/Kinds/TimedEventSpecialOfferSettings.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardDefinition.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersDefinition.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Progress/Events/TimedEventSetting.h"

namespace Vardun
{

ENGINE_TYPE(TimedEventGameModeDefinition);
ENGINE_TYPE(TimedEventShopSettings);
ENGINE_TYPE(BattleGameModeDefinition);

}
