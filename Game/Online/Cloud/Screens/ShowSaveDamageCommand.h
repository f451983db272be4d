#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Core/Screens/GenericVardunPopup.h"

namespace Vardun
{

/// Tells the player, before anything else, that the save was damaged and what became of it.
class ShowSaveDamageCommand final : public ShowScreenCommand<GenericVardunPopup>
{
public:
    ShowSaveDamageCommand(int priority, const std::vector<CommandCategories>& categories);

private:
    Engine::Task<> ShowScreen() override;
};

}
