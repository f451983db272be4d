#pragma once

#include <algorithm>
#include <vector>

#include "Engine/Objects/SceneObject.h"
#include "Engine/UI/Button.h"
#include "Packages/Screens/IWidgetProvider.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

/// Hears which item of a panel the player has tapped.
template <class T>
class IPrefabClickHandler
{
public:
    virtual ~IPrefabClickHandler() = default;
    virtual void OnClicked(T& instance, int index) = 0;
};

/// An item of a panel that can be tapped.
class IButtonPrefab
{
public:
    virtual ~IButtonPrefab() = default;
    virtual Engine::Button& Button() const = 0;
};

/// Shows so many copies of a template, filled by their position, and keeps them for the next list. Other than the
/// framework's panel of this name it tells of taps, and copies that are widgets live the life of its screen.
template <class T>
class RecyclablePrefabPanel : public Orlamet::ScreenWidget
{
public:
    Engine::Ref<T> Prefab;
    Engine::Ref<Engine::SceneObject> PanelContent; // its own object when none is named

    /// The handler hears of taps until the next list, and lives as long.
    void Create(int count, IPrefabClickHandler<T>* clickHandler = nullptr)
    {
        m_ClickHandler = clickHandler;
        for (const Engine::Ref<T>& instance : std::exchange(m_Instances, {}))
        {
            instance->Owner().SetActive(false);
            m_Spares.push_back(instance);
        }
        for (int index = 0; index < count; index++)
        {
            T& instance = TakeInstance();
            m_Instances.push_back(&instance);
            instance.Owner().SetIndex(index);
            instance.Owner().SetActive(true);
            SetupPrefab(instance, index);
        }
    }

    /// What is shown, in order.
    const std::vector<Engine::Ref<T>>& Instances() const { return m_Instances; }

protected:
    /// Makes one copy more.
    virtual T& InstantiatePrefab()
    {
        T& instance = CopyPrefab(PanelContent ? *PanelContent : Owner());
        if (auto* tappable = dynamic_cast<IButtonPrefab*>(&instance))
            tappable->Button().OnClick.Add(this, [this, &instance] { Clicked(instance); });
        return instance;
    }

    virtual void OnPrefabClicked(T& instance, int index)
    {
        if (m_ClickHandler)
            m_ClickHandler->OnClicked(instance, index);
    }

    virtual void SetupPrefab(T& instance, int index) = 0;

private:
    T& TakeInstance()
    {
        if (m_Spares.empty())
            return InstantiatePrefab();
        T& spare = *m_Spares.back();
        m_Spares.pop_back();
        return spare;
    }

    T& CopyPrefab(Engine::SceneObject& parent)
    {
        if constexpr (std::derived_from<T, Orlamet::ScreenWidget>)
            if (m_WidgetProvider)
                return m_WidgetProvider->InstantiateWidget(*Prefab, &parent);
        return Engine::MakeCopy(*Prefab, &parent);
    }

    void Clicked(T& instance)
    {
        const auto shown = std::ranges::find(m_Instances, &instance, &Engine::Ref<T>::Get);
        if (shown != m_Instances.end())
            OnPrefabClicked(instance, static_cast<int>(shown - m_Instances.begin()));
    }

    std::vector<Engine::Ref<T>> m_Instances;
    std::vector<Engine::Ref<T>> m_Spares; // the one that was shown last is used first
    IPrefabClickHandler<T>* m_ClickHandler = nullptr;

    BOOST_DESCRIBE_CLASS(RecyclablePrefabPanel, (Orlamet::ScreenWidget), (Prefab, PanelContent), (), ())
};

}
