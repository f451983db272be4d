#pragma once

#include "Packages/Persistence/IPersistenceManager.h"
#include "Packages/Services/Guard.h"
#include "Packages/Services/IGameContext.h"

namespace Orlamet
{

/// Makes a class a saved object. A saved service needs its key, its record and three callbacks:
///     class GameSessionService : public PersistentObjectBase<GameSession>, …
///         std::string Key() const override { return "Player_Session_Details"; }
///         void OnLoadSuccessful(GameSession session) override { m_Session = std::move(session); }
///         void OnLoadUnSuccessful() override { m_Session = {}; }
///         std::optional<GameSession> OnSave() override { return m_Session; }
/// It calls RegisterToManagerOf in `Initialize`, `Load` in `OnStart`, and `Save` when its state has changed.
template <class T>
class PersistentObjectBase : public virtual IPersistentDataObject<T>
{
public:
    void RegisterToManager(IPersistenceManager& manager) override
    {
        m_PersistenceManager = &manager;
        manager.Register(*this);
    }
    void Save() override { Manager().Save(*this); }
    void Load() override { Manager().Load(*this); }

protected:
    /// With the persistence manager of the running game.
    void RegisterToManagerOf(IGameContext& context, std::source_location caller = std::source_location::current())
    {
        auto* manager = context.ServiceLocator().Get<IPersistenceManager>();
        Guard::ThrowIfNull(manager, caller);
        this->RegisterToManager(*manager);
    }

    /// Throws before the registration.
    IPersistenceManager& Manager() const
    {
        Guard::ThrowIfNull(m_PersistenceManager);
        return *m_PersistenceManager;
    }

private:
    IPersistenceManager* m_PersistenceManager = nullptr;
};

}
