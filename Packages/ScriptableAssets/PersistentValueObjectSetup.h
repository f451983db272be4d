/*
 * Ties a separate value asset to the save manager. Changes of the target arrive in
 * `OnTargetChanged` and lead to a save; loaded data goes the other way, into the target's
 * `Initialize`. With a ValueStateScriptableObject as target that call raises no event, so loading
 * does not cause another save.
 */
#pragma once

#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/ScriptableAssets/ValueStateScriptableObject.h"

namespace Orlamet
{

/// Saves the value of an asset under a key whenever it changes. After `Initialize` its owner calls `Load` once. A copy
/// is a fresh set-up, not initialised yet.
template <class T, class TTarget>
class PersistentValueObjectSetup : public PersistentObjectBase<T>, public IInitializable<IGameContext>
{
public:
    PersistentValueObjectSetup() = default;
    // The base is built afresh instead of copied, so the registration stays with the original, as
    // does the subscription to the target.
    PersistentValueObjectSetup(const PersistentValueObjectSetup& other)
        : PersistentObjectBase<T>(), DataKey(other.DataKey), PeristenceTarget(other.PeristenceTarget)
    {
    }
    PersistentValueObjectSetup& operator=(const PersistentValueObjectSetup& other)
    {
        DataKey = other.DataKey;
        PeristenceTarget = other.PeristenceTarget;
        return *this;
    }

    std::string Key() const override { return DataKey; }

    void Initialize(IGameContext& context) override
    {
        this->RegisterToManagerOf(context);
        PeristenceTarget->OnStateChanged.Add(this, &PersistentValueObjectSetup::OnTargetChanged);
    }
    void DeInitialize() override
    {
        // Must name the same object and method as the `Add` above, or the target would go on
        // calling this set-up.
        PeristenceTarget->OnStateChanged.Remove(this, &PersistentValueObjectSetup::OnTargetChanged);
    }

    void OnLoadSuccessful(T loadedData) override { PeristenceTarget->Initialize(std::move(loadedData)); }
    void OnLoadUnSuccessful() override { PeristenceTarget->Initialize(); }
    std::optional<T> OnSave() override { return PeristenceTarget->Value(); }

    std::string DataKey;
    // Has to be set before `Initialize`, which subscribes to it at once.
    const TTarget* PeristenceTarget = nullptr;

private:
    void OnTargetChanged() { this->Save(); }

    BOOST_DESCRIBE_CLASS(PersistentValueObjectSetup, (), (DataKey, PeristenceTarget), (), ())
};

}
