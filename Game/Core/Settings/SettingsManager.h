/*
 * Gives static, typed access to the game's settings through one manager instance. Each getter
 * hands Loaded a pointer to its member; Loaded looks up the current instance, checks that member
 * and returns a reference, so callers never have to test for null. OnInitialize has to run first,
 * as it fills the members.
 */
#pragma once

#include "Packages/Settings/SettingsManagerBase.h"

namespace Orlamet
{
class BuildInfo;
}

namespace Vardun
{

// Declaring the classes suffices here, since the header handles just pointers and references; a
// caller that uses a setting's members must include that setting's own header.
class AutoHealSettings;
class ChallengesSettingsCollection;
class CurrencySettings;
class DungeonSettingsCollection;
class GeneralSettings;
class GiftsSettings;
class MapMovementPointsSettings;
class MapPromotionSettingsCollection;
class MapSettingsCollection;
class PurchaseTierSettings;
class RewardsSettings;
class ScreenSettings;
class ShopCardOffersDefinition;
class TutorialSettings;
class VardunSettingCollection;

/// All settings of the game, from `Content/SettingsManager.json` down:
///     const MapSettings* map = SettingsManager::Maps().TryGet(id);
/// To ask before they are loaded is an error: std::logic_error.
class SettingsManager final : public Orlamet::SettingsManagerBase
{
public:
    // Inside this class the plain name GeneralSettings means this function, so the type has to be
    // written as Vardun::GeneralSettings. Getters whose name differs from the type, such as Gifts,
    // need no prefix.
    static const Vardun::GeneralSettings& GeneralSettings() { return Loaded(&SettingsManager::m_GeneralSettings); }
    static const Vardun::TutorialSettings& TutorialSettings() { return Loaded(&SettingsManager::m_TutorialSettings); }
    static const Vardun::ScreenSettings& ScreenSettings() { return Loaded(&SettingsManager::m_ScreenSettings); }
    static const PurchaseTierSettings& PurchaseTier() { return Loaded(&SettingsManager::m_PurchaseTier); }
    static const GiftsSettings& Gifts() { return Loaded(&SettingsManager::m_Gifts); }
    static const ShopCardOffersDefinition& ShopCardOffersSetting() { return Loaded(&SettingsManager::m_CardOffers); }
    static const Orlamet::BuildInfo& BuildInfo() { return Loaded(&SettingsManager::m_BuildInfo); }
    static const DungeonSettingsCollection& Dungeons() { return Loaded(&SettingsManager::m_Dungeons); }
    static const Vardun::CurrencySettings& CurrencySettings() { return Loaded(&SettingsManager::m_CurrencySettings); }
    static const MapSettingsCollection& Maps() { return Loaded(&SettingsManager::m_Maps); }
    static const RewardsSettings& Rewards() { return Loaded(&SettingsManager::m_RewardsSettings); }
    static const Vardun::AutoHealSettings& AutoHealSettings() { return Loaded(&SettingsManager::m_AutoHealSettings); }
    static const VardunSettingCollection& VardunSettingsCollection()
    {
        return Loaded(&SettingsManager::m_VardunSettingsCollection);
    }
    static const ChallengesSettingsCollection& ChallengeSettings()
    {
        return Loaded(&SettingsManager::m_ChallengeSettings);
    }
    static const MapPromotionSettingsCollection& MapPromotions() { return Loaded(&SettingsManager::m_MapPromotions); }
    static const MapMovementPointsSettings& MapMovementSettings()
    {
        return Loaded(&SettingsManager::m_MapMovementSettings);
    }

private:
    void OnInitialize() override;

    // The argument is a pointer to a member, not a value: &SettingsManager::m_Maps says which
    // field to read once the instance is known, and T follows from it as MapSettingsCollection.
    template <class T>
    static const T& Loaded(const T* SettingsManager::* setting)
    {
        // The cast is unchecked, so Instance() must be a SettingsManager whenever it is not null.
        const auto* manager = static_cast<const SettingsManager*>(Instance());
        // Both cases end alike: no manager yet, or a manager whose OnInitialize has not reached
        // this member.
        if (!manager || !(manager->*setting)) [[unlikely]]
            throw std::logic_error("The settings are not loaded");
        return *(manager->*setting);
    }

    // Null until OnInitialize sets them; nothing in this class deletes them. Loaded tests for that
    // null, so the initializers must stay.
    const Vardun::GeneralSettings* m_GeneralSettings = nullptr;
    const Vardun::TutorialSettings* m_TutorialSettings = nullptr;
    const Vardun::ScreenSettings* m_ScreenSettings = nullptr;
    const PurchaseTierSettings* m_PurchaseTier = nullptr;
    const GiftsSettings* m_Gifts = nullptr;
    const ShopCardOffersDefinition* m_CardOffers = nullptr;
    const Orlamet::BuildInfo* m_BuildInfo = nullptr;
    const DungeonSettingsCollection* m_Dungeons = nullptr;
    const Vardun::CurrencySettings* m_CurrencySettings = nullptr;
    const MapSettingsCollection* m_Maps = nullptr;
    const RewardsSettings* m_RewardsSettings = nullptr;
    const Vardun::AutoHealSettings* m_AutoHealSettings = nullptr;
    const VardunSettingCollection* m_VardunSettingsCollection = nullptr;
    const ChallengesSettingsCollection* m_ChallengeSettings = nullptr;
    const MapPromotionSettingsCollection* m_MapPromotions = nullptr;
    const MapMovementPointsSettings* m_MapMovementSettings = nullptr;

    BOOST_DESCRIBE_CLASS(SettingsManager, (Orlamet::SettingsManagerBase), (), (), ())
};

}
