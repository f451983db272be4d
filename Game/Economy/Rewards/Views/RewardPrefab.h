#pragma once

#include <string>

#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Economy/Rewards/RewardPreview.h"

namespace Vardun
{

/// Shows one reward, at whatever size it is given: a picture and a number. Every part may be left out.
class RewardPrefab : public Engine::Component
{
public:
    /// What is shown. Its effect of arrival, if it has one, is the child "UI_RewardShowFX".
    Engine::Ref<Engine::SceneObject> RewardDetail;

    void SetReward(const IRewardAmount& reward);
    void SetReward(const IRewardPreview& preview);

    /// Writes another amount, and leaves the rest.
    void SetAmount(int amount);
    void HideNewBadge();

protected:
    /// What a kind shows beyond picture and number.
    virtual void SetupDetails(const IRewardAmount& rewardAmount) {}
    virtual void SetupDetails(const IRewardPreview& rewardPreview) {}

    void Write(const std::string& amount);

private:
    void ShowPicture(const Engine::Sprite* picture);

    Engine::Ref<Engine::Image> m_RewardIcon;
    Engine::Ref<Engine::Label> m_AmountText;
    Engine::Ref<Engine::SceneObject> m_NewBadge;
    std::string m_AmountPattern = "{0}X";

    BOOST_DESCRIBE_CLASS(RewardPrefab, (Engine::Component), (RewardDetail), (),
                         (m_RewardIcon, m_AmountText, m_NewBadge, m_AmountPattern))
};

}
