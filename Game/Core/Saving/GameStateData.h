#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include <boost/describe/class.hpp>

namespace Vardun
{

/// Values by key, in the order of their coming, as two lists of one length.
template <class T>
class KeyValuePairLists
{
public:
    void TrySetValue(std::string_view key, T value)
    {
        const std::size_t index = Find(key);
        if (index == Keys.size())
        {
            Keys.emplace_back(key);
            Values.emplace_back();
        }
        Values[index] = std::move(value);
    }

    bool TryGetValue(std::string_view key, T& value) const
    {
        const std::size_t index = Find(key);
        const bool isThere = index < Keys.size();
        value = isThere ? T(Values[index].value_or(T())) : T();
        return isThere;
    }

    /// Leaves out what has lost its other half.
    void Repair()
    {
        const std::size_t count = std::min(Keys.size(), Values.size());
        Keys.resize(count);
        Values.resize(count);
    }

private:
    std::size_t Find(std::string_view key) const
    {
        return static_cast<std::size_t>(std::ranges::find(Keys, key) - Keys.begin());
    }

    std::vector<std::string> Keys;
    std::vector<std::optional<T>> Values; // never none; a plain list of bools has no elements to point to

    BOOST_DESCRIBE_CLASS(KeyValuePairLists, (), (), (), (Keys, Values))
};

/// The saved record.
struct GameStateData
{
    KeyValuePairLists<bool> boolKeyValuePairLists;
    KeyValuePairLists<int> intKeyValuePairLists;
    KeyValuePairLists<std::string> stringKeyValuePairLists;
    KeyValuePairLists<float> floatKeyValuePairLists;

    BOOST_DESCRIBE_CLASS(GameStateData, (),
                         (boolKeyValuePairLists, intKeyValuePairLists, stringKeyValuePairLists, floatKeyValuePairLists),
                         (), ())
};

}
