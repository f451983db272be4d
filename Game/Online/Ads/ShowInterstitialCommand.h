/*
 * A command that takes the advertisement service from its locator, asks it for an interstitial and
 * finishes within the same call. Whatever comes after it goes on whether or not anything is shown.
 */
#pragma once

#include "Game/Core/CommandCategories.h"
#include "Game/Online/Ads/AdsService.h"
#include "Packages/Commands/Command.h"

namespace Vardun
{

/// Asks for an advertisement between two screens, and does not wait for it.
class ShowInterstitialCommand final : public Orlamet::Command
{
public:
    ShowInterstitialCommand(int priority, const std::vector<CommandCategories>& categories,
                            std::shared_ptr<Orlamet::Condition> condition)
        : Command(priority, CategoryNames(categories))
    {
        m_Condition = std::move(condition);
    }

    std::string CMDName() const override { return "ShowInterstitialCommand"; }

private:
    // `OnExecute` uses the pointer without a check, so the contexts must be set before the command
    // runs.
    void OnSetContexts(Orlamet::ILocator& locator) override { locator.Get(m_AdsService); }
    Engine::Task<> OnExecute() override
    {
        m_AdsService->ShowInterstitial({});
        Finish();
        return {};
    }

    IAdsService* m_AdsService = nullptr;
};

}
