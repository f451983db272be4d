/*
 * Starts a check for offerwall credits through the reward service and finishes within the same
 * call.
 */
#pragma once

#include "Game/Core/CommandCategories.h"
#include "Game/Economy/Rewards/Gifts/OfferWallRewardService.h"
#include "Packages/Commands/Command.h"

namespace Vardun
{

/// Asks the offerwall for news, and does not wait for the answer.
class CheckOfferWallCreditsCommand final : public Orlamet::Command
{
public:
    CheckOfferWallCreditsCommand(int priority, const std::vector<CommandCategories>& categories,
                                 std::shared_ptr<Orlamet::Condition> condition)
        : Command(priority, CategoryNames(categories))
    {
        // A derived class cannot name a base member in its initializer list, so the condition is
        // assigned in the body.
        m_Condition = std::move(condition);
    }

    std::string CMDName() const override { return "CheckOfferWallCreditsCommand"; }

private:
    void OnSetContexts(Orlamet::ILocator& locator) override { locator.Get(m_OfferWallRewardService); }
    Engine::Task<> OnExecute() override
    {
        m_OfferWallRewardService->CheckOfferWallCredits();
        Finish();
        // This is no coroutine: without co_await or co_return the body runs straight through and
        // returns an empty task.
        return {};
    }

    IOfferWallRewardService* m_OfferWallRewardService = nullptr;
};

}
