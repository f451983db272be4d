/*
 * Shows a seasonal popup, waits until it is hidden, then hands the chest to the gift helper, with
 * a callback that sets a flag under the command's key. The template holds this sequence, while the
 * derived commands fix the screen type and supply the chest. The contexts have to be set before
 * the screen is shown, because the service pointers are null until then.
 */
#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Core/Saving/IGameStateDataService.h"
#include "Game/Economy/Rewards/Commands/ChestGift.h"
#include "Game/Economy/Rewards/Screens/SeasonalRewardPopups.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

/// Greets the player, then gives him a chest and notes that under a key.
template <class TScreen>
class ShowOneTimeRewardPopupCommand : public ShowScreenCommand<TScreen>
{
public:
    ShowOneTimeRewardPopupCommand(std::string rewardKey, int priority, const std::vector<CommandCategories>& categories,
                                  std::shared_ptr<Orlamet::Condition> condition, bool repeatable = false,
                                  bool blocking = false, bool important = true)
        : ShowScreenCommand<TScreen>(priority, categories, std::move(condition), repeatable, blocking, important),
          m_RewardKey(std::move(rewardKey))
    {
    }

protected:
    // Called twice in one show, for the popup and for the gift. The popup gets its address, so the
    // chest has to outlive the popup.
    virtual const VardunRewardChest& OneTimeChest() const = 0;

private:
    void OnSetContexts(Orlamet::ILocator& locator) override
    {
        ShowScreenCommand<TScreen>::OnSetContexts(locator);
        Require(locator, m_DataService, m_BattleProgressService);
        m_Gift.SetContexts(locator);
    }

    Engine::Task<> ShowScreen() override
    {
        // The base class depends on TScreen, so its members are found only through this->.
        co_await this->Screens().Show(TScreen::ID, &OneTimeChest()).WaitForHide();
        // The flag is set in the callback, so a run that ends while the popup is still open leaves
        // the key unset.
        co_await m_Gift.Give(this->Screens(), OneTimeChest(), m_BattleProgressService->MaxArenaReached(),
                             [this] { m_DataService->SetValue(m_RewardKey, true); });
    }

    const std::string m_RewardKey;
    ChestGift m_Gift;
    IGameStateDataService* m_DataService = nullptr;
    IBattleProgressService* m_BattleProgressService = nullptr;
};

class ShowChristmasRewardPopupCommand final : public ShowOneTimeRewardPopupCommand<ChristmasRewardPopup>
{
public:
    using ShowOneTimeRewardPopupCommand::ShowOneTimeRewardPopupCommand;

    // The constructor takes a finished key and does not call this, so whoever builds the command
    // passes the key in.
    static std::string ChristmasRewardKey(int year);

private:
    const VardunRewardChest& OneTimeChest() const override;
};

class ShowNewYearRewardPopupCommand final : public ShowOneTimeRewardPopupCommand<NewYearRewardPopup>
{
public:
    using ShowOneTimeRewardPopupCommand::ShowOneTimeRewardPopupCommand;

    static std::string NewYearRewardKey(int year);

private:
    const VardunRewardChest& OneTimeChest() const override;
};

}
