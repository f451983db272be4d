#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Economy/Rewards/Commands/ChestGift.h"
#include "Game/Startup/Updates/MigrationGenericPopup.h"

namespace Vardun
{

class HasLostOldProgress final : public Orlamet::Condition
{
public:
    bool IsTrue() override;
};

/// Makes up, once, for what a player has lost whose progress came from the records of the first version.
class ShowMigrationTo200RewardPopupCommand final : public ShowScreenCommand<MigrationGenericPopup>
{
public:
    ShowMigrationTo200RewardPopupCommand(int priority, const std::vector<CommandCategories>& categories,
                                         std::shared_ptr<Orlamet::Condition> condition)
        : ShowScreenCommand(priority, categories, std::move(condition))
    {
    }

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> ShowScreen() override;

    ChestGift m_Gift;
};

}
