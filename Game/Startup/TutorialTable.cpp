#include "Game/Core/Beginning.h"
#include "Game/Core/Conditions/TutorialConditions.h"
#include "Game/Startup/CommandTable.h"
#include "Game/Tutorials/Runner/TutorialCommand.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

using Conditions = std::vector<std::shared_ptr<Orlamet::Condition>>;

/// One of these starts a tutorial at these moments, while all of the conditions hold and no other is running.
struct TutorialRow
{
    std::vector<CommandCategories> At;
    Conditions While;
    Conditions NeverOnce; // beside its own completion
    int Priority = 99;
};

class TutorialsAreOn final : public Orlamet::Condition
{
public:
    bool IsTrue() override { return !Beginning::IsSkipped; }
};

template <class TCondition, class... Arguments>
std::shared_ptr<Orlamet::Condition> Has(Arguments&&... arguments)
{
    return std::make_shared<TCondition>(std::forward<Arguments>(arguments)...);
}

inline std::shared_ptr<Orlamet::Condition> Done(std::string tutorialId)
{
    return Has<TutorialCompletedCondition>(std::move(tutorialId), true);
}

/// A tutorial that is not completed is understood. One whose definition is faulty is left out: the game goes on.
template <class TCommand, class... Arguments>
void Teach(CommandTable::Rows& rows, TutorialRow row, Arguments... arguments)
try
{
    const auto command = std::make_shared<TCommand>(TutorialTrigger{row.Priority, row.At}, arguments...);
    row.While.insert(row.While.begin(), {Has<IsTutorialRunning>(false), Has<TutorialsAreOn>(),
                                         Has<TutorialCompletedCondition>(command->TutorialId(), false)});
    row.NeverOnce.push_back(Done(command->TutorialId()));
    rows.push_back(command->WithCondition(Has<Orlamet::ANDCondition>(std::move(row.While)))
                       ->WithDisposeCondition(Has<Orlamet::ORCondition>(std::move(row.NeverOnce))));
}
catch (const std::exception& error)
{
    Orlamet::LogOf<CommandTable>().Error("A tutorial is left out: ", error.what());
}

}

CommandTable::Rows CommandTable::GetTutorialCommands() const
{
    using enum CommandCategories;
    Rows rows;

    // The way home.

    // The first battles.

    // After the castle is repaired.

    // Chests, spells and cards.

    // The first dungeon.

    // The hero.

    return rows;
}

}
