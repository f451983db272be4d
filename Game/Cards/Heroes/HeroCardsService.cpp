#include "Game/Cards/Heroes/HeroCardsService.h"

#include "Game/Cards/Heroes/VardunSettingCollection.h"
#include "Game/Core/Settings/SettingsManager.h"

namespace Vardun
{

const std::vector<const Hero*>& HeroCardsService::GetAll() const
{
    return SettingsManager::VardunSettingsCollection().GetAll();
}

}
