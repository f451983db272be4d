/*
 * Supplies the yearly key and the chest for the Christmas and the New Year gift.
 */
#include "Game/Economy/Rewards/Commands/SeasonalRewardCommands.h"

#include "Engine/Text/Format.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/Gifts/GiftsSettings.h"

namespace Vardun
{

std::string ShowChristmasRewardPopupCommand::ChristmasRewardKey(int year)
{
    // The year is part of the key, so each year has its own: 2030 gives ChristmasReward_2030.
    return Engine::Format("ChristmasReward_{0}", year);
}

const VardunRewardChest& ShowChristmasRewardPopupCommand::OneTimeChest() const
{
    return *SettingsManager::Gifts().ChristmasChest;
}

std::string ShowNewYearRewardPopupCommand::NewYearRewardKey(int year)
{
    return Engine::Format("NewYearReward_{0}", year);
}

const VardunRewardChest& ShowNewYearRewardPopupCommand::OneTimeChest() const
{
    // Dereferenced without a check, so the gift settings must name this chest.
    return *SettingsManager::Gifts().NewYearChest;
}

}
