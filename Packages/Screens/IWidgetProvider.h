#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Orlamet
{

class IScreenHolder;

/// What a screen and its widgets make and remove widgets with, so that these live the life of the screen.
class IWidgetProvider
{
public:
    virtual ~IWidgetProvider() = default;

    /// Copies a widget. With `registerChildWidgets` those below it belong to the screen, too. Widgets that wait while
    /// they set themselves up finish later: for them there is the other form.
    template <std::derived_from<ScreenWidget> T>
    T& InstantiateWidget(const T& widgetTemplate, Engine::SceneObject* parent,
                         Engine::Keep keep = Engine::Keep::LocalPlace, bool registerChildWidgets = false)
    {
        T& widget = Engine::MakeCopy(widgetTemplate, parent, keep);
        Register(widget, registerChildWidgets);
        return widget;
    }
    template <std::derived_from<ScreenWidget> T>
    Engine::Task<Engine::Ref<T>> InstantiateWidgetAsync(const T& widgetTemplate, Engine::SceneObject* parent,
                                                        Engine::Keep keep = Engine::Keep::LocalPlace,
                                                        bool registerChildWidgets = false)
    {
        const Engine::Ref<T> widget = &Engine::MakeCopy(widgetTemplate, parent, keep);
        co_await RegisterAsync(*widget, registerChildWidgets);
        co_return widget;
    }
    /// With its object and all that is below it.
    virtual void DestroyWidget(ScreenWidget& widget) = 0;

    virtual void CloseParentScreen() = 0;
    virtual IScreenHolder& GetScreenHolder() = 0;

protected:
    virtual void Register(ScreenWidget& widget, bool withChildren) = 0;
    virtual Engine::Task<> RegisterAsync(ScreenWidget& widget, bool withChildren) = 0;
};

}
