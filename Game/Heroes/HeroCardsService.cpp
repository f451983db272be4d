/*
 * Answers a request for all heroes straight from the settings collection, with no caching here.
 */
#include "Game/Heroes/HeroCardsService.h"

#include "Game/Heroes/VardunSettingCollection.h"
#include "Game/Settings/SettingsManager.h"

namespace Vardun
{

const std::vector<const Hero*>& HeroCardsService::GetAll() const
{
    return SettingsManager::VardunSettingsCollection().GetAll();
}

}
