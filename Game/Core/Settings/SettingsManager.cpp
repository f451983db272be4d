/*
 * Constructs the settings by name and stores them in the manager's pointers. The static getters in
 * the header depend on this step: each throws until its own pointer is set here. A new setting
 * therefore needs a line here besides its member and getter.
 */
#include "Game/Core/Settings/SettingsManager.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/VardunSettingCollection.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Screens/ScreenSettings.h"
#include "Game/Economy/Rewards/Gifts/GiftsSettings.h"
#include "Game/Economy/Rewards/RewardsSettings.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersDefinition.h"
#include "Game/Economy/Shop/Store/PurchaseTierSettings.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "Game/Map/Settings/MapMovementPointsSettings.h"
#include "Game/Player/Healing/AutoHealSettings.h"
#include "Game/Progress/Challenges/ChallengesSettingsCollection.h"
#include "Game/Startup/Updates/GeneralSettings.h"
#include "Game/Tutorials/TutorialSettings.h"
#include "Packages/BuildInfo/BuildInfo.h"

namespace Vardun
{

void SettingsManager::OnInitialize()
{
    // T is deduced from the pointer passed in, so the member's type decides what is constructed.
    // The name is a separate string and need not match the member, as "Vardun" for
    // m_VardunSettingsCollection shows.
    const auto construct = [this]<class T>(const T*& setting, const char* name) {
        setting = ConstructSettings<T>(name);
    };
    // Order counts if one setting asks for another while it is constructed: a getter whose line
    // comes later still throws.
    construct(m_GeneralSettings, "GeneralSettings");
    construct(m_TutorialSettings, "TutorialSettings");
    construct(m_ScreenSettings, "Screens");
    construct(m_PurchaseTier, "PurchaseTier");
    construct(m_Gifts, "Gifts");
    construct(m_CardOffers, "ShopCardOffers");
    construct(m_BuildInfo, "BuildInfo");
    construct(m_Dungeons, "Dungeons");
    construct(m_CurrencySettings, "CurrencySettings");
    construct(m_Maps, "Maps");
    construct(m_RewardsSettings, "Rewards");
    construct(m_AutoHealSettings, "AutoHealSettings");
    construct(m_VardunSettingsCollection, "Vardun");
    construct(m_ChallengeSettings, "ChallengeSettings");
    construct(m_MapPromotions, "MapPromotionsSettings");
    construct(m_MapMovementSettings, "MapMovementSettings");
}

}

ENGINE_TYPE(Vardun::SettingsManager);
