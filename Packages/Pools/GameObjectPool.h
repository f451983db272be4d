#pragma once

#include <unordered_map>

#include "Engine/Objects/SceneObject.h"
#include "Packages/Pools/FreeCopies.h"

namespace Orlamet
{

/// A scene object that goes back to the pool instead of being destroyed, known by the path of its template.
class PoolableGameObject : public Engine::Component
{
public:
    void _init(std::string itemType) { m_ItemType = std::move(itemType); }
    const std::string& ItemType() const { return m_ItemType; }

    /// Gives it back to the pool; without a pool it is destroyed.
    virtual void _destroy();

private:
    std::string m_ItemType;

    BOOST_DESCRIBE_CLASS(PoolableGameObject, (Engine::Component), (), (), ())
};

/// Keeps what PoolableGameObjectFactory made and nobody needs now, whatever its template.
class GameObjectPool : public Engine::Component
{
public:
    /// The pool that was created last.
    static inline Engine::Ref<GameObjectPool> Instance;

    void Created() override { Instance = this; }
    /// Hides what it keeps.
    void FirstFrame() override { Owner().SetActive(false); }

    void _push(PoolableGameObject& tile);
    /// The one that waits longest; none when there is none of that type.
    PoolableGameObject* _pop(const std::string& type) { return m_Free[type].Take(); }

private:
    std::unordered_map<std::string, FreeCopies<PoolableGameObject>> m_Free;

    BOOST_DESCRIBE_CLASS(GameObjectPool, (Engine::Component), (), (), ())
};

class PoolableGameObjectFactory
{
public:
    /// A pooled or new copy of the template at that path, active below the first canvas. None, and a log line, when
    /// there is no such template.
    template <class T>
    static T* GetInstance(const std::string& identifier)
    {
        return dynamic_cast<T*>(Get(identifier, FirstCanvas(), nullptr));
    }
    template <class T>
    static T* GetInstance(const std::string& identifier, Engine::SceneObject& parent, const glm::vec3& localPosition)
    {
        return dynamic_cast<T*>(Get(identifier, &parent, &localPosition));
    }

private:
    static Engine::SceneObject* FirstCanvas();
    static PoolableGameObject* Get(const std::string& identifier, Engine::SceneObject* parent,
                                   const glm::vec3* localPosition);
};

}
