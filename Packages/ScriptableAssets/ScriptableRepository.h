#pragma once

#include <vector>

#include <boost/describe/class.hpp>

#include "Engine/Art/Sprite.h"
#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Colour.h"
#include "Engine/Types/Type.h"

namespace Orlamet
{

template <class T>
struct ObjectForId
{
    int Id = 0;
    T Object{};

    BOOST_DESCRIBE_CLASS(ObjectForId, (), (Id, Object), (), ())
};

template <class TKey, class TValue>
struct KeyValueObject
{
    TKey Key{};
    TValue Value{};

    BOOST_DESCRIBE_CLASS(KeyValueObject, (), (Key, Value), (), ())
};

struct ColorForId
{
    int Id = 0;
    Engine::Colour Color;

    BOOST_DESCRIBE_CLASS(ColorForId, (), (Id, Color), (), ())
};

struct GraphicForId
{
    int Id = 0;
    const Engine::Sprite* Graphic = nullptr;

    BOOST_DESCRIBE_CLASS(GraphicForId, (), (Id, Graphic), (), ())
};

/// An asset that gives an object for each id, such as the surroundings of a battle by its arena. The first entry of an
/// id counts; an id without one gives the default.
template <class T>
class IdBasedScriptableRepository : public Engine::Asset
{
public:
    static constexpr Engine::StoredName StoredNames[] = {{"Default", "_Default"}, {"IdRepository", "_IdRepository"}};

    const T& GetObject(int id) const
    {
        for (const ObjectForId<T>& entry : IdRepository)
            if (entry.Id == id)
                return entry.Object;
        return Default;
    }

private:
    T Default{};
    std::vector<ObjectForId<T>> IdRepository;

    BOOST_DESCRIBE_CLASS(IdBasedScriptableRepository, (Engine::Asset), (), (), (Default, IdRepository))
};

/// The same by the values of an enumeration.
template <class TKey, class TValue>
class ScriptableRepository : public Engine::Asset
{
public:
    static constexpr Engine::StoredName StoredNames[] = {{"Default", "_Default"}, {"IdRepository", "_IdRepository"}};

    virtual const TValue& GetObject(TKey id) const
    {
        for (const KeyValueObject<TKey, TValue>& entry : IdRepository)
            if (entry.Key == id)
                return entry.Value;
        return Default;
    }

private:
    TValue Default{};
    std::vector<KeyValueObject<TKey, TValue>> IdRepository;

    BOOST_DESCRIBE_CLASS(ScriptableRepository, (Engine::Asset), (), (), (Default, IdRepository))
};

/// A list that is an entry of another list.
template <class T>
struct SerializableCollection
{
    std::vector<T> Collection;

    BOOST_DESCRIBE_CLASS(SerializableCollection, (), (Collection), (), ())
};

using AssetsCollection = SerializableCollection<const Engine::Asset*>;

}
