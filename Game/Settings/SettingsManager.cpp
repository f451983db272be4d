/*
 * Fills the manager's settings pointers by constructing each object from its type and a name.
 * OnInitialize does this through one local helper, so adding a setting takes a typed pointer and
 * one more call. The pointers must not be relied on before OnInitialize has run.
 */
#include "Game/Settings/SettingsManager.h"

#include "Engine/Types/Describe.h"
#include "Game/Challenges/ChallengesSettingsCollection.h"
#include "Game/Currencies/CurrencySettings.h"
#include "Game/Heroes/VardunSettingCollection.h"
#include "Game/Map/DungeonSettings.h"
#include "Game/Map/MapMovementPointsSettings.h"
#include "Game/Map/MapPromotionSettings.h"
#include "Game/Rewards/GiftsSettings.h"
#include "Game/Rewards/RewardsSettings.h"
#include "Game/Screens/ScreenSettings.h"
#include "Game/Settings/GeneralSettings.h"
#include "Game/Shop/AutoHealSettings.h"
#include "Game/Shop/PurchaseTierSettings.h"
#include "Game/Shop/ShopCardOffersDefinition.h"
#include "Game/Tutorials/TutorialSettings.h"
#include "Packages/BuildInfo/BuildInfo.h"

namespace Vardun
{

void SettingsManager::OnInitialize()
{
    // T is deduced from the pointer passed in: a field of type const ScreenSettings* makes the
    // call ConstructSettings<ScreenSettings>. The pointer is taken by reference so that the field
    // itself is assigned.
    const auto construct = [this]<class T>(const T*& setting, const char* name) {
        setting = ConstructSettings<T>(name);
    };
    construct(m_GeneralSettings, "GeneralSettings");
    construct(m_TutorialSettings, "TutorialSettings");
    // The name is given separately because it can differ from the field's, as here.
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
