#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Objects/Component.h"
#include "Packages/Utilities/Updates/FastUpdate.h"

namespace Orlamet
{

/// A component that runs in the lists of FastUpdate while it is switched on. A class that overrides `SwitchedOn` or
/// `SwitchedOff` calls them here, too.
class UpdateInEditorCore : public Engine::Component
{
public:
    bool UseUnscaledTime = false;

    virtual bool RegisterOnBeforeUpdate() const { return false; }
    virtual bool RegisterOnUpdate() const { return true; }
    virtual bool RegisterOnAfterUpdate() const { return false; }
    /// The list in which `OnUpdate` runs.
    virtual UpdateExecutionOrder OnUpdateExecutionOrder() const { return UpdateExecutionOrder::OnUpdate; }

    virtual void OnBeforeUpdate() {}
    virtual void OnUpdate() {}
    virtual void OnAfterUpdate() {}

    void SwitchedOn() override;
    void SwitchedOff() override;

    virtual float GetTime() const;
    /// Length of the frame.
    virtual float GetDeltaTime() const;

private:
    template <class Change>
    void ForEachList(Change change);

    BOOST_DESCRIBE_CLASS(UpdateInEditorCore, (Engine::Component), (UseUnscaledTime), (), ())
};

}
