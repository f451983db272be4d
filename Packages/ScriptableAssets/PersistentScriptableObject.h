/*
 * Keeps a value in an asset and in step with the save manager. `Initialize` registers the asset,
 * `OnStart` asks for its data, and the answer arrives in one of the two load callbacks. After that
 * `SetValue` writes each change through the manager, to which `OnSave` offers the current value.
 */
#pragma once

#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/ScriptableAssets/ValueStateScriptableObject.h"

namespace Orlamet
{

/// An asset that holds one value and saves it itself at every change. It is initialised, started and de-initialised
/// like a service. Without a key it saves nothing.
template <class T>
class PersistentScriptableObject : public Engine::Asset,
                                   public PersistentObjectBase<T>,
                                   public IInitializable<IGameContext>,
                                   public IStarteable
{
public:
    static constexpr Engine::StoredName StoredNames[] = {{"BaseValue", "_BaseValue"}};

    const T& Value() const { return m_Value; }
    /// Saves, then tells everybody; also when the value stays the same.
    void SetValue(T value) const
    {
        // Members in braces are evaluated in order: the exchange stores the new value and yields
        // the old one for `From`. Going from 3 to 5 gives {3, 5}.
        const ValueChange<T> change{std::exchange(m_Value, value), value};
        // Saved before the event, so that a listener which sets another value has its own save
        // come last.
        SaveValue();
        OnStateChanged(*this, change);
    }
    mutable Engine::Event<const PersistentScriptableObject&, const ValueChange<T>&> OnStateChanged;

    std::string Key() const override { return DataKey; }
    void Initialize(IGameContext& context) override { this->RegisterToManagerOf(context); }
    void OnStart() override { Load(); }
    void DeInitialize() override { Save(); }

    void Save() override { SaveValue(); }
    void Load() override
    {
        // Data already loaded is not fetched again, which would overwrite changes made since.
        if (!DataKey.empty() && !this->Manager().IsLoaded(*this))
            this->Manager().Load(*this);
    }
    // Tells nobody, while a failed load goes through `SetValue` and so both saves the base value
    // and raises the event.
    void OnLoadSuccessful(T loadedData) override { m_Value = std::move(loadedData); }
    void OnLoadUnSuccessful() override { SetValue(BaseValue); }
    std::optional<T> OnSave() override { return m_Value; }

private:
    void SaveValue() const
    {
        if (!DataKey.empty())
            this->Manager().Save(*this);
    }

    std::string DataKey;
    T BaseValue{};
    mutable T m_Value{};

    BOOST_DESCRIBE_CLASS(PersistentScriptableObject, (Engine::Asset), (), (), (DataKey, BaseValue))
};

class PersistentInt final : public PersistentScriptableObject<int>
{
    BOOST_DESCRIBE_CLASS(PersistentInt, (PersistentScriptableObject<int>), (), (), ())
};

class PerzistentFloat final : public PersistentScriptableObject<float>
{
    BOOST_DESCRIBE_CLASS(PerzistentFloat, (PersistentScriptableObject<float>), (), (), ())
};

}
