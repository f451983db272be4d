#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"

namespace Orlamet
{

class IWidgetProvider;

/// A part of a screen that goes through the same life: anywhere in the screen's template, or made by its widget
/// provider. It can be initialised with the game context and started, like a service.
class ScreenWidget : public Engine::Component
{
public:
    void SetWidgetProvider(IWidgetProvider& widgetProvider);
    Engine::Task<> SetupBeforeShow() { return OnSetupBeforeShow(); }
    void Show(bool isOnTop) { OnShow(isOnTop); }
    virtual void UpdateInternal(float time, bool isTopScreen) { OnUpdate(time, isTopScreen); }
    void Hide(bool stayOnStack, bool isOnTop) { OnHide(stayOnStack, isOnTop); }
    void CleanUp() { OnCleanUp(); }

protected:
    /// Before each show of the screen, but not when it is only uncovered.
    virtual Engine::Task<> OnSetupBeforeShow() { return {}; }
    virtual void OnShow(bool isOnTop) {}
    virtual void OnUpdate(float time, bool isTopScreen) {}
    virtual void OnHide(bool stayOnStack, bool isOnTop) {}
    virtual void OnCleanUp() {}

    Engine::Ref<IWidgetProvider> m_WidgetProvider;

private:
    BOOST_DESCRIBE_CLASS(ScreenWidget, (Engine::Component), (), (), ())
};

}
