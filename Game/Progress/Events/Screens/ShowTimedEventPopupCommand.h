#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Progress/Events/Screens/TimedEventPopup.h"

namespace Vardun
{

/// Shows what has come of an event. The player may stay there and buy, and sees at once what he gets for it: so other
/// commands don't wait for the popup's end.
class ShowTimedEventPopupCommand final : public ShowScreenCommand<TimedEventPopup, std::shared_ptr<ITimedEvent>>
{
public:
    ShowTimedEventPopupCommand(int priority, const std::vector<CommandCategories>& categories,
                               std::shared_ptr<Orlamet::Condition> condition, std::shared_ptr<ITimedEvent> timedEvent,
                               bool repeatable = false, bool blocking = false, bool important = true)
        : ShowScreenCommand(TimedEventPopup::ID, std::move(timedEvent), ScreenWait::Show, priority, categories,
                            std::move(condition), repeatable, blocking, important)
    {
    }
};

}
