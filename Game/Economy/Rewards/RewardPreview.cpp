#include "Game/Economy/Rewards/RewardPreview.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/RewardsSettings.h"

namespace Vardun
{

ENGINE_TYPE(IRewardPreview);
ENGINE_TYPE(CurrencyRewardPreview);
ENGINE_TYPE(CardRewardPreview);
ENGINE_TYPE(UpgradeCardRewardPreview);
ENGINE_TYPE(ChestRewardPreview);

const Engine::Sprite* CurrencyRewardPreview::Icon() const
{
    return Currency ? Currency->Icon : nullptr;
}

const Engine::Sprite* CardRewardPreview::Icon() const
{
    const auto& icons = SettingsManager::Rewards().CardIcons;
    const auto found = std::ranges::find(icons, CardType, &CardKindIcon::CardType);
    return found == icons.end() ? nullptr : found->Icon;
}

const Engine::Sprite* UpgradeCardRewardPreview::Icon() const
{
    return UpgradeCard ? UpgradeCard->Icon() : nullptr;
}

const Engine::Sprite* ChestRewardPreview::Icon() const
{
    return Chest->Chest->Type->Icon;
}

}
