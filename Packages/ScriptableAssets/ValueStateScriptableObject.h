#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Content/Asset.h"
#include "Engine/Events/Event.h"

namespace Orlamet
{

template <class T>
struct ValueChange
{
    T From;
    T To;
};

/// An asset that stands for one value of the game, such as a currency and its balance. The value is play state: it
/// begins anew with each start of the game, and whoever saves it sets it then.
template <class T>
class ValueStateScriptableObject : public Engine::Asset
{
public:
    const T& Value() const { return m_Value; }
    /// Tells everybody, also when the value stays the same.
    void SetValue(T value) const
    {
        const ValueChange<T> change{std::exchange(m_Value, value), value};
        OnStateChanged(*this, change);
    }

    /// Both tell nobody.
    void Initialize() const { m_Value = m_BaseValue; }
    void Initialize(T loadedValue) const { m_Value = std::move(loadedValue); }

    mutable Engine::Event<const ValueStateScriptableObject&, const ValueChange<T>&> OnStateChanged;

private:
    T m_BaseValue{};
    mutable T m_Value{};

    BOOST_DESCRIBE_CLASS(ValueStateScriptableObject, (Engine::Asset), (), (), (m_BaseValue))
};

}
