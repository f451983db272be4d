#pragma once

#include <functional>

#include "Engine/Time/DateTime.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Widgets/Countdown.h"

namespace Vardun
{

class VardunCrossPromoItem;

/// A promoted game: its picture, what trying it brings, and for how long.
class CrossPromoOfferPrefab final : public Engine::Component
{
public:
    const std::string& PromoItemId() const { return m_PromoItemId; }

    /// The call back gets the item's id.
    void Setup(const VardunCrossPromoItem& item, std::function<void(const std::string&)> onClick);
    void UpdateTime(Engine::DateTime utcNow);
    void Click();

private:
    Engine::Ref<Engine::Label> RemainingTimeLabel;
    Engine::Ref<Engine::Image> PromoImage; // lies over what is shown without a picture
    Engine::Ref<Engine::Label> GemsRewardLabel;

    std::string m_PromoItemId;
    Engine::DateTime m_ExpireDateTime;
    Countdown m_Countdown;
    std::function<void(const std::string&)> m_OnClick;

    BOOST_DESCRIBE_CLASS(CrossPromoOfferPrefab, (Engine::Component), (Click), (),
                         (RemainingTimeLabel, PromoImage, GemsRewardLabel))
};

}
