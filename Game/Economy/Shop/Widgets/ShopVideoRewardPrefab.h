#pragma once

#include "Engine/Time/DateTime.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Screens/ScreenWidget.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class IAdEventRequest;
class IBattleProgressService;
class IScreenHolderLocator;
class IVardunRewardService;
class IVideoRewardsService;
class VideoRewardWithDelayPortion;

/// Offers a reward for a video, or counts down until there is one again ("Shop/VideoTile"). A video that has begun pays
/// also when the widget is gone by its end.
class ShopVideoRewardPrefab final : public Orlamet::ScreenWidget, public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    Engine::Event<VideoRewardWithDelayPortion&> OnPortionClaim;

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;

    /// The source comes before the placement of the video: "shop_".
    void SetPortion(VideoRewardWithDelayPortion& portion, std::string source);
    /// Name and amount.
    void RefreshValue();
    /// Whether it can be had.
    void Refresh();
    void SetExpired(bool expired) { Watched->SetActive(!expired); }
    void Click();

private:
    /// Hands a reward over.
    struct Payer
    {
        IBattleProgressService* BattleProgress = nullptr;
        IVardunRewardService* RewardService = nullptr;
        IVideoRewardsService* VideoRewards = nullptr;

        /// False when the portion cannot be had.
        bool Pay(VideoRewardWithDelayPortion& portion) const;
    };

    void ShowRemaining();
    void TellNoVideo() const;

    Engine::Ref<Engine::Image> IconImage;
    Engine::Ref<Engine::Label> Caption;
    Engine::Ref<Engine::Label> Remainig;
    Engine::Ref<Engine::Label> RewarAmountCount;
    Engine::Ref<Engine::SceneObject> Watched;

    VideoRewardWithDelayPortion* m_Portion = nullptr;
    std::string m_Source;
    Payer m_Payer;
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;
    IAdEventRequest* m_AdsService = nullptr;

    BOOST_DESCRIBE_CLASS(ShopVideoRewardPrefab, (Orlamet::ScreenWidget), (Click), (),
                         (IconImage, Caption, Remainig, RewarAmountCount, Watched))
};

}
