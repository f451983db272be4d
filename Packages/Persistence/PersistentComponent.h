#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Objects/Component.h"
#include "Packages/Persistence/GameStore.h"
#include "Packages/Persistence/PersistentPrefs.h"

namespace Orlamet
{

/// A component that keeps a record of its own, without the manager: written when the application pauses or quits, read
/// when the component asks for it.
template <class T>
class PersistentComponent : public Engine::Component
{
public:
    static constexpr Engine::StoredName StoredNames[] = {{"Persistent", "_Persistent"},
                                                         {"UniqueDataKey", "_UniqueDataKey"}};

    /// Whether a state was taken.
    bool Load()
    {
        return Persistent &&
               PersistentPrefs::Load<T>(
                   UniqueDataKey, [this](T state) { OnLoaded(std::move(state)); }, StoreOf(GameContext()));
    }
    /// Whether a state was written.
    bool Save()
    {
        return Persistent && PersistentPrefs::Write(UniqueDataKey, [this] {
                   const std::optional<T> state = OnSave();
                   if (state)
                       StoreOf(GameContext()).SaveData(UniqueDataKey, *state);
                   return state.has_value();
               });
    }

protected:
    virtual IGameContext& GameContext() = 0;
    virtual void OnLoaded(T state) = 0;
    /// None: nothing to store.
    virtual std::optional<T> OnSave() = 0;

    void ApplicationPaused(bool paused) override
    {
        if (paused)
            Save();
    }
    void ApplicationQuit() override { Save(); }

private:
    bool Persistent = false;
    std::string UniqueDataKey;

    BOOST_DESCRIBE_CLASS(PersistentComponent, (Engine::Component), (), (), (Persistent, UniqueDataKey))
};

}
