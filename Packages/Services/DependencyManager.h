/*
 * Runs registered services against a context whose type only the constructor knows. The
 * constructor wraps that type in m_Initialize, so the rest of the class needs no template. Derived
 * classes step in through the virtual hooks: for each service while Initialize runs, once after
 * the last one, and at the end of Deinitialize.
 */
#pragma once

#include <functional>

#include "Packages/Services/DependencyLocator.h"
#include "Packages/Services/IDependencyManager.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{

/// Starts services in the order of their registration.
class DependencyManager : public DependencyLocator, public virtual IDependencyManager
{
public:
    // The context is captured by reference and must still be alive when Initialize runs.
    template <class TContext>
    DependencyManager(TContext& context, bool registerDependenciesSelf)
        : DependencyLocator(registerDependenciesSelf), m_Initialize([&context](const AnyObject& dependency) {
              IDeInitializable* initialized = InitializeWith(dependency, context);
              // A service that accepts only the general IGameContext is served too. One that took
              // the specific context is not initialised again, and a manager made with
              // IGameContext itself has no second try to make.
              if constexpr (std::derived_from<TContext, IGameContext> && !std::same_as<TContext, IGameContext>)
                  if (!initialized)
                      initialized = InitializeWith<IGameContext>(dependency, context);
              return initialized;
          })
    {
    }

    using DependencyLocator::Register;
    void Register(AnyObject dependency, std::string name = {}) override;
    void Initialize() override;
    void Start() override;
    void OnUpdate() override;
    void Deinitialize() override;

protected:
    // Called in order of registration; an override decides what gets into the start list.
    virtual void AddStarteable(IStarteable& starteable) { m_Starteable.push_back(&starteable); }
    /// For each one, whether it can be initialised or not.
    virtual void OnDependencyInitialize(const AnyObject& dependency) {}
    // The start list is complete here and Start has not used it yet, so this is the place to
    // reorder it.
    virtual void OnDependenciesInitialized() {}
    virtual void OnDeinitialize() {}

    std::vector<IStarteable*> m_Starteable;

private:
    template <class TContext>
    static IDeInitializable* InitializeWith(const AnyObject& dependency, TContext& context)
    {
        // Null when the service does not take this context, and the null is returned to tell the
        // caller so.
        auto* initializable = dependency.As<IInitializable<TContext>>();
        if (initializable)
            initializable->Initialize(context);
        return initializable;
    }

    std::function<IDeInitializable*(const AnyObject&)> m_Initialize; // none for what cannot be initialised
    std::vector<AnyObject> m_Dependencies;
    // Filled in order of initialisation, with plain pointers that this class never deletes.
    std::vector<IDeInitializable*> m_Initializable;
    std::vector<IUpdateable*> m_Updateable;
};

/// Starts services by priority, the highest first; equal ones in the order of their registration.
class PrioritizedDependencyManager : public DependencyManager
{
public:
    using DependencyManager::DependencyManager;

protected:
    void OnDependenciesInitialized() override;
};

}
