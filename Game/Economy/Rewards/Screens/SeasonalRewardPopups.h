/*
 * Shared setup for seasonal greetings that show a chest's picture. The popup is handed the chest,
 * copies its graphic into the image before it appears, and has nothing to wait for. Each season
 * passes its own class as the template argument, so each gets a separate screen base while the
 * behaviour stays in one place.
 */
#pragma once

#include "Engine/UI/Image.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

/// A greeting over a closed chest. It gives nothing: its command does, however it is closed.
template <class TScreen>
class GreetingPopup : public Orlamet::ScreenView<TScreen, const VardunRewardChest*>
{
    using Base = Orlamet::ScreenView<TScreen, const VardunRewardChest*>;

    Engine::Task<> OnSetupBeforeShow(const VardunRewardChest* chest) override
    {
        // The chest, its inner Chest and the image are all used unchecked, so none of them may be
        // null here.
        m_ChestImage->SetPicture(chest->Chest->Graphic);
        return {};
    }

    Engine::Ref<Engine::Image> m_ChestImage;

    BOOST_DESCRIBE_CLASS(GreetingPopup, (Base), (), (), (m_ChestImage))
};

class ChristmasRewardPopup final : public GreetingPopup<ChristmasRewardPopup>
{
    BOOST_DESCRIBE_CLASS(ChristmasRewardPopup, (GreetingPopup<ChristmasRewardPopup>), (), (), ())
};

class NewYearRewardPopup final : public GreetingPopup<NewYearRewardPopup>
{
    BOOST_DESCRIBE_CLASS(NewYearRewardPopup, (GreetingPopup<NewYearRewardPopup>), (), (), ())
};

}
