#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Core/Screens/GenericVardunPopup.h"

namespace Vardun
{

/// Tells a player who has started over, once, that the cloud still holds his old profile.
class ShowPendingClearCommand final : public ShowScreenCommand<GenericVardunPopup>
{
public:
    ShowPendingClearCommand(int priority, const std::vector<CommandCategories>& categories);

private:
    Engine::Task<> ShowScreen() override;
};

}
