#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/SceneObject.h"

namespace Orlamet::Legacy
{

enum class SiblingIndex
{
    First,
    Last
};

BOOST_DESCRIBE_ENUM(SiblingIndex, First, Last)

/// A template that many views show, a back button for instance, and where it goes.
struct ScreenComponent
{
    static Engine::Event<Engine::SceneObject&>& OnScreenComponentInitialised();

    Engine::Ref<Engine::SceneObject> ComponentPrefab;
    Engine::Ref<Engine::SceneObject> PlaceHolder; // a template, too: its copy holds the component
    bool InheritParentDimensions = false;
    Legacy::SiblingIndex SiblingIndex = Legacy::SiblingIndex::First;

    const std::string& Name() const { return ComponentPrefab->Name; }
    void Instantiate(Engine::SceneObject& screen);

    /// None before it is made.
    template <class T>
    T* GetComponent() const
    {
        return m_Instance ? m_Instance->Get<T>() : nullptr;
    }

private:
    Engine::Ref<Engine::SceneObject> m_Instance;

    BOOST_DESCRIBE_CLASS(ScreenComponent, (), (ComponentPrefab, PlaceHolder, InheritParentDimensions, SiblingIndex), (),
                         ())
};

/// All that a view gets added when it starts.
class ScreenComponentsLayout : public Engine::Component
{
public:
    std::vector<ScreenComponent> DynamicComponents;

    void InitializeComponents(Engine::SceneObject& screen);

    /// Of the first that has one.
    template <class T>
    T* GetScreenComponent() const
    {
        for (const ScreenComponent& component : DynamicComponents)
            if (T* found = component.GetComponent<T>())
                return found;
        return nullptr;
    }
    /// Of the first that has this name.
    template <class T>
    T* GetScreenComponent(std::string_view componentName) const
    {
        const auto found = std::ranges::find(DynamicComponents, componentName, &ScreenComponent::Name);
        return found == DynamicComponents.end() ? nullptr : found->template GetComponent<T>();
    }

private:
    BOOST_DESCRIBE_CLASS(ScreenComponentsLayout, (Engine::Component), (DynamicComponents), (), ())
};

}
