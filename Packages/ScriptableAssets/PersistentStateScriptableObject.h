#pragma once

#include "Engine/Debug/Logger.h"
#include "Packages/Persistence/PersistentPrefs.h"
#include "Packages/ScriptableAssets/ValueStateScriptableObject.h"

namespace Orlamet
{

/// A state that tells when it changes. A copy has the state but nobody who listens.
class IPersistentState
{
public:
    IPersistentState() = default;
    IPersistentState(const IPersistentState&) {}
    IPersistentState& operator=(const IPersistentState&) { return *this; }
    virtual ~IPersistentState() = default;

    void ChangeStateRaise(const std::string& from, const std::string& to) { OnStateChanged({from, to}); }

    Engine::Event<const ValueChange<std::string>&> OnStateChanged;
};

/// An asset that holds a state and keeps it in the device's preferences, on this device alone: saved whenever the state
/// tells of a change.
template <class T>
class PersistentStateScriptableObject : public Engine::Asset
{
public:
    static constexpr Engine::StoredName StoredNames[] = {{"BaseValue", "_BaseValue"}};

    T& Value() const { return m_Value; }
    /// Takes over what the new state says.
    void SetValue(const T& value) const
    {
        m_Value = value;
        Save();
    }

    bool Load() const
    {
        return PersistentPrefs::Load<T>(DataKey, [this](T state) { m_Value = std::move(state); });
    }
    bool Save() const { return PersistentPrefs::Save(DataKey, m_Value); }

    void FieldsReady() override
    {
        if (!Load())
            m_Value = BaseValue;
        m_Value.OnStateChanged.Add(this, &PersistentStateScriptableObject::OnChanged);
    }

private:
    void OnChanged(const ValueChange<std::string>& change)
    {
        Engine::Logger::For("PersistentState").Info("change ", DataKey, ": ", change.From, " ", change.To);
        Save();
    }

    std::string DataKey;
    T BaseValue;
    mutable T m_Value;

    BOOST_DESCRIBE_CLASS(PersistentStateScriptableObject, (Engine::Asset), (), (), (DataKey, BaseValue))
};

class StringWrapper final : public IPersistentState
{
public:
    static constexpr Engine::StoredName StoredNames[] = {{"m_String", "_string"}};

    const std::string& String() const { return m_String; }
    /// Tells of a change also when the text stays the same.
    void SetString(std::string text)
    {
        const std::string before = std::exchange(m_String, std::move(text));
        ChangeStateRaise(before, m_String);
    }

private:
    std::string m_String;

    BOOST_DESCRIBE_CLASS(StringWrapper, (), (), (), (m_String))
};

class PersistentString : public PersistentStateScriptableObject<StringWrapper>
{
    BOOST_DESCRIBE_CLASS(PersistentString, (PersistentStateScriptableObject<StringWrapper>), (), (), ())
};

}
