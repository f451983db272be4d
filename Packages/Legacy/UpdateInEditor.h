#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// The base of the older animated components, with a source of time of its own. New ones derive from
/// UpdateInEditorCore.
class UpdateInEditor : public Engine::Component
{
public:
    void EachFrame() override { Update2(); }
    /// The work of each frame.
    virtual void Update2() {}

    /// Seconds of game time since the start, and of this frame.
    virtual float GetTime() const;
    virtual float GetDeltaTime() const;

private:
    BOOST_DESCRIBE_CLASS(UpdateInEditor, (Engine::Component), (), (), ())
};

}
