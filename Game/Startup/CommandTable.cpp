#include "Game/Startup/CommandTable.h"

#include "Game/Core/CommandCategories.h"
#include "Game/Home/Settings/SignInInfoPopup.h"
#include "Game/Online/Cloud/HavePreviousSignInInfo.h"
#include "Game/Online/Cloud/Screens/ShowSaveDamageCommand.h"

namespace Vardun
{

namespace
{

using enum CommandCategories;
using Moments = std::vector<CommandCategories>;

template <class TCommand, class... Arguments>
std::shared_ptr<Orlamet::Command> Run(Arguments&&... arguments)
{
    return std::make_shared<TCommand>(std::forward<Arguments>(arguments)...);
}

template <class TCondition, class... Arguments>
std::shared_ptr<Orlamet::Condition> If(Arguments&&... arguments)
{
    return std::make_shared<TCondition>(std::forward<Arguments>(arguments)...);
}

template <class... Conditions>
std::shared_ptr<Orlamet::Condition> AllOf(Conditions... conditions)
{
    return If<Orlamet::ANDCondition>(std::move(conditions)...);
}

template <class... Conditions>
std::shared_ptr<Orlamet::Condition> AnyOf(Conditions... conditions)
{
    return If<Orlamet::ORCondition>(std::move(conditions)...);
}

}

CommandTable::Rows CommandTable::GetTutorialCommands() const
{
    Rows rows;
    return rows;
}

CommandTable::Rows CommandTable::GetBasicCommands() const
{
    Rows rows;

    // A damaged save, and the profile that was signed in before.
    rows.push_back(Run<ShowSaveDamageCommand>(3000, Moments{PreApplicationStart}));
    rows.push_back(Run<ShowScreenCommand<SignInInfoPopup>>(SignInInfoPopup::ID, ScreenWait::Hide, 2000,
                                                           Moments{PreApplicationStart}, If<HavePreviousSignInInfo>()));

    // Profiles of older versions.

    // What the player has just got.

    // Special offers and the plea for a rating.

    // Advertisements, other games and the offerwall.

    // The gifts of the season.

    return rows;
}

}
