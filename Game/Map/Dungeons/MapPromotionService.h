/*
 * Ties together the promotion settings, the saved records and the command service that offers the
 * rewards. Both settings collections are held by reference and must outlive the service, while the
 * records belong to it. The methods of IMapPromotionService all read those records, so none of
 * them may be called before Initialize.
 */
#pragma once

#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Game/Map/Dungeons/MapPromotionUserData.h"
#include "Packages/Services/Lifecycle.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Vardun
{

class DungeonSettingsCollection;
class ICommandService;

class MapPromotionService final : public IMapPromotionService,
                                  public Orlamet::IInitializable<Orlamet::IGameContext>,
                                  public Orlamet::IStarteable
{
public:
    MapPromotionService(const MapPromotionSettingsCollection& promotions, const DungeonSettingsCollection& dungeons)
        : m_Promotions(promotions), m_Dungeons(dungeons)
    {
    }

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override;

    std::string GetPromotionLocation(const UnitCard& unit) const override;
    std::string GetPromotionLocation(int mapPromotionID) const override;
    std::string GetDungeonEnterScreenCaption(int mapPromotionID) const override;
    std::string GetDungeonLocationCaption(int mapPromotionID) const override;

    const std::vector<MapPromotionData>& GetAllMapPromotions() const override;
    const MapPromotionData* GetMapPromotion(int mapPromotionId) const override;

    void SetMapPromotionMet(int mapPromotionId) override;
    bool UnlockMapPromotionGate(int mapPromotionId) override;
    void MapPromotionFinished(int mapPromotionId) override;

    RewardPreviews GetRewardPreview(int mapPromotionId) const override;
    RewardAmounts GetRewards(int mapPromotionId) const override;
    void RewardWasClaimed(int mapPromotionId) override;

private:
    // Throws std::out_of_range for an unknown id, where GetMapPromotion gives null. The methods
    // that change or pay a promotion go through it.
    MapPromotionData& RecordOf(int mapPromotionId) const;
    // Puts the name of the promotion's map into the pattern; empty for an unknown id.
    std::string CaptionOf(int mapPromotionId, const Orlamet::LocalizedTermId& pattern) const;

    // Each has a place for the name of a map or a dungeon.
    const Orlamet::LocalizedTermId m_UnitMapLocationCaption{"Promotions/Unit_on_map"};
    // The only one filled with the name of a dungeon; the others go through CaptionOf and get the
    // name of a map.
    const Orlamet::LocalizedTermId m_UnitDungeonLocationCaption{"Promotions/Unit_in_dungeon"};
    const Orlamet::LocalizedTermId m_UnitDungeonSelectLocationCaption{"Promotions/Gate_on_map"};
    const Orlamet::LocalizedTermId m_UnitDungeonEnterScreenLocationCaption{"Promotions/Trial_on_map"};

    const MapPromotionSettingsCollection& m_Promotions;
    const DungeonSettingsCollection& m_Dungeons;
    // Null until Initialize. It is built on m_Promotions, and each of its records points to
    // settings from there.
    std::unique_ptr<MapPromotionUserData> m_MapPromotionUserData;
    ICommandService* m_CommandService = nullptr;
};

}
