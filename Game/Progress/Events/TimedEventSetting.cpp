/*
 * Looks an event up by id and takes the first match; the search reads each entry it passes, so the
 * list must hold no nulls.
 */
#include "Game/Progress/Events/TimedEventSetting.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(TimedEventSetting);
ENGINE_TYPE(DefaultTimedEventsSettingsCollection);

const TimedEventSetting* DefaultTimedEventsSettingsCollection::Get(int id) const
{
    const auto found = std::ranges::find(Events, id, &TimedEventSetting::Id);
    return found == Events.end() ? nullptr : *found;
}

}
