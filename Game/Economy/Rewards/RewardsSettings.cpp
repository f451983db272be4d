#include "Game/Economy/Rewards/RewardsSettings.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardDefinition.h"

ENGINE_TYPE(Vardun::ArenaFactor);
ENGINE_TYPE(Vardun::CardValue);
ENGINE_TYPE(Vardun::CardKindIcon);
ENGINE_TYPE(Vardun::RewardsSettings);

namespace Vardun
{

float RewardsSettings::GetCardValue(const GameCardRarity& rarity) const
{
    const auto value = std::ranges::find(CardValues, &rarity, &CardValue::Rarity);
    if (value == CardValues.end())
        throw std::invalid_argument("Cards of the rarity " + rarity.Name() + " have no value");
    return value->Value;
}

}
