#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Home/Settings/ProfilePopup.h"

namespace Vardun
{

class IFirebaseDBService;

/// Lets the player choose when his node has turned out to hold another game.
class ChooseGameCommand final : public ShowScreenCommand<ProfilePopup>
{
public:
    ChooseGameCommand(int priority, const std::vector<CommandCategories>& categories,
                      std::shared_ptr<Orlamet::Condition> condition)
        : ShowScreenCommand(priority, categories, std::move(condition))
    {
    }

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> ShowScreen() override;

    IFirebaseDBService* m_Cloud = nullptr;
};

}
