#pragma once

#include "Game/Core/CommandCategories.h"
#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Map/Story/IStoryteller.h"
#include "Packages/Commands/Command.h"

namespace Vardun
{

class HasStoryToTell final : public ServiceCondition<IStoryteller>
{
public:
    bool IsTrue() override { return Service().Due().has_value(); }
};

/// Tells what comes by itself.
class TellStoryCommand final : public Orlamet::Command
{
public:
    TellStoryCommand(int priority, const std::vector<CommandCategories>& categories,
                     std::shared_ptr<Orlamet::Condition> condition)
        : Command(priority, CategoryNames(categories), true)
    {
        m_Condition = std::move(condition);
    }

    std::string CMDName() const override { return "TellStoryCommand"; }

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> OnExecute() override;

    IStoryteller* m_Storyteller = nullptr;
};

}
