#include "Game/Progress/Events/TimedEventSetting.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardDefinition.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersDefinition.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"

namespace Vardun
{

ENGINE_TYPE(TimedEventGameModeDefinition);
ENGINE_TYPE(TimedEventSpecialOfferSettings);
ENGINE_TYPE(TimedEventShopSettings);
ENGINE_TYPE(MultipleTimedEventGameModeDefinition);
ENGINE_TYPE(TimedEventSetting);
ENGINE_TYPE(DefaultTimedEventsSettingsCollection);

const TimedEventSetting* DefaultTimedEventsSettingsCollection::Get(int id) const
{
    const auto found = std::ranges::find(Events, id, &TimedEventSetting::Id);
    return found == Events.end() ? nullptr : *found;
}

}
