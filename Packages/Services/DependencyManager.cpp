/*
 * Takes services through their life: Register, Initialize, Start, OnUpdate, Deinitialize.
 * Initialize goes through them in order of registration and sorts them into lists by the
 * interfaces they have, and the later steps just walk those lists. The prioritized manager
 * reorders the start list between Initialize and Start.
 */
#include "Packages/Services/DependencyManager.h"

namespace Orlamet
{

void DependencyManager::Register(AnyObject dependency, std::string name)
{
    m_Dependencies.push_back(dependency);
    DependencyLocator::Register(dependency, std::move(name));
}

void DependencyManager::Initialize()
{
    const std::size_t count = m_Dependencies.size();
    for (std::size_t i = 0; i < count; i++)
    {
        // A copy, because a registration during initialisation may move the vector's elements
        // before the check below throws.
        const AnyObject dependency = m_Dependencies[i];
        if (IDeInitializable* initialized = m_Initialize(dependency))
            m_Initializable.push_back(initialized);
        // Updating and starting do not depend on whether the service could be initialised.
        if (auto* updateable = dependency.As<IUpdateable>())
            m_Updateable.push_back(updateable);
        if (auto* starteable = dependency.As<IStarteable>())
            AddStarteable(*starteable);
        OnDependencyInitialize(dependency);
        if (m_Dependencies.size() != count)
            throw std::logic_error("A service was registered while others are initialised");
    }
    OnDependenciesInitialized();
}

void DependencyManager::Start()
{
    for (IStarteable* starteable : m_Starteable)
        starteable->OnStart();
}

void DependencyManager::OnUpdate()
{
    for (std::size_t i = 0; i < m_Updateable.size(); i++) // a service may end the game, and with it this list
        m_Updateable[i]->OnUpdate();
}

void DependencyManager::Deinitialize()
{
    // In the order of initialisation, not the reverse.
    for (IDeInitializable* initializable : m_Initializable)
        initializable->DeInitialize();
    m_Dependencies.clear();
    m_Updateable.clear();
    m_Initializable.clear();
    OnDeinitialize();
}

void PrioritizedDependencyManager::OnDependenciesInitialized()
{
    std::vector<std::pair<int, IStarteable*>> byPriority;
    for (IStarteable* starteable : m_Starteable)
    {
        const auto* prioritized = dynamic_cast<const IPrioritizedStarteable*>(starteable);
        // A service without a priority counts as 0. Registered as 0, none, 5, they start as 5, 0,
        // none, since the sort is stable.
        byPriority.emplace_back(prioritized ? prioritized->Priority() : 0, starteable);
    }
    std::ranges::stable_sort(byPriority, std::greater(), &std::pair<int, IStarteable*>::first);
    std::ranges::transform(byPriority, m_Starteable.begin(), &std::pair<int, IStarteable*>::second);
}

}
