#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Core/Screens/GenericVardunPopup.h"

namespace Vardun
{

class SaveWasDamaged final : public Orlamet::Condition
{
public:
    bool IsTrue() override;
};

/// Tells the player, before anything else, that the save was damaged and what became of it.
class ShowSaveDamageCommand final : public ShowScreenCommand<GenericVardunPopup>
{
public:
    ShowSaveDamageCommand(int priority, const std::vector<CommandCategories>& categories,
                          std::shared_ptr<Orlamet::Condition> condition)
        : ShowScreenCommand(priority, categories, std::move(condition))
    {
    }

private:
    Engine::Task<> ShowScreen() override;
};

}
