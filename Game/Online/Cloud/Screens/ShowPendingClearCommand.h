#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Core/Screens/GenericVardunPopup.h"

namespace Vardun
{

class PendingClearIsUntold final : public Orlamet::Condition
{
public:
    bool IsTrue() override;
};

/// Tells a player who has started over, once, that the cloud still holds his old profile.
class ShowPendingClearCommand final : public ShowScreenCommand<GenericVardunPopup>
{
public:
    ShowPendingClearCommand(int priority, const std::vector<CommandCategories>& categories,
                            std::shared_ptr<Orlamet::Condition> condition)
        : ShowScreenCommand(priority, categories, std::move(condition))
    {
    }

private:
    Engine::Task<> ShowScreen() override;
};

}
