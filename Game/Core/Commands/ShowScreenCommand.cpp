/*
 * Runs a screen command as far as the screen's type doesn't matter. OnSetContexts fetches the
 * locator of the screen holder and has to come before execution, because Screens goes through it.
 * OnExecute then awaits the derived ShowScreen and finishes the command.
 */
#include "Game/Core/Commands/ShowScreenCommand.h"

#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Packages/Logging/ClassName.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ShowScreenCommandBase::ShowScreenCommandBase(const Engine::Type& screen, int priority,
                                             const std::vector<CommandCategories>& categories,
                                             std::shared_ptr<Orlamet::Condition> condition, bool repeatable,
                                             bool blocking, bool important)
    : Command(priority, CategoryNames(categories), repeatable, blocking, important), m_Screen(screen)
{
    m_Condition = std::move(condition);
}

std::string ShowScreenCommandBase::CMDName() const
{
    // typeid sees the derived command, not this base. Template arguments are cut off at the '<';
    // without one, find gives npos and the whole name stays.
    const std::string name = Orlamet::ClassName(typeid(*this));
    return name.substr(0, name.find('<')) + " - " + std::string(m_Screen.Name());
}

void ShowScreenCommandBase::OnSetContexts(Orlamet::ILocator& locator)
{
    locator.Get(m_ScreenHolderLocator);
    Orlamet::Guard::ThrowIfNull(m_ScreenHolderLocator);
}

Engine::Task<> ShowScreenCommandBase::OnExecute()
{
    co_await ShowScreen();
    // Not reached when ShowScreen throws, since the exception leaves the coroutine first.
    Finish();
}

Orlamet::IScreenHolder& ShowScreenCommandBase::Screens() const
{
    return *m_ScreenHolderLocator->GetScreenHolder();
}

}
