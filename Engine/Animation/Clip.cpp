/*
 * Finds how long a clip lasts: its set length if that is above zero, otherwise the latest time
 * among its keys and events.
 */
#include "Engine/Animation/Clip.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

float Clip::FullLength() const
{
    if (Length > 0.0f)
        return Length;
    float last = 0.0f;
    for (const ClipTrack& track : Tracks)
    {
        // Only the last key is looked at, so keys must be in order of time; events may stand in
        // any order.
        if (!track.Values.Keys().empty())
            last = std::max(last, track.Values.Keys().back().Time);
        if (!track.Pictures.empty())
            last = std::max(last, track.Pictures.back().Time);
    }
    for (const ClipEvent& event : Events)
        last = std::max(last, event.Time);
    return last;
}

}

ENGINE_TYPE(Engine::PictureKey);
ENGINE_TYPE(Engine::ClipTrack);
ENGINE_TYPE(Engine::ClipEvent);
ENGINE_TYPE(Engine::Clip);
