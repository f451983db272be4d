/*
 * Lends out copies of content templates and takes them back, filed under the template's path. Get
 * takes a waiting copy or makes one and marks it with the path through _init; _destroy later files
 * it under that same path. Without a pool, each request makes a new copy and each return destroys
 * it.
 */
#include "Packages/Pools/GameObjectPool.h"

#include "Engine/Content/Content.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Packages/Logging/Log.h"

namespace Orlamet
{

void PoolableGameObject::_destroy()
{
    if (GameObjectPool::Instance)
        GameObjectPool::Instance->_push(*this);
    else
        Engine::Destroy(&Owner());
}

void GameObjectPool::_push(PoolableGameObject& tile)
{
    m_Free[tile.ItemType()].Add(tile);
    // Nothing is switched off here: the copy vanishes because it now hangs below the pool's own
    // object, which FirstFrame made inactive.
    tile.Owner().SetParent(&Owner(), Engine::Keep::LocalPlace);
    tile.Owner().GetPlace().SetPosition(glm::vec3(0.0f));
}

Engine::SceneObject* PoolableGameObjectFactory::FirstCanvas()
{
    const auto* canvas = Engine::Scenes::First<Engine::Canvas>();
    return canvas ? &canvas->Owner() : nullptr;
}

PoolableGameObject* PoolableGameObjectFactory::Get(const std::string& identifier, Engine::SceneObject* parent,
                                                   const glm::vec3* localPosition)
{
    const Engine::Ref<GameObjectPool> pool = GameObjectPool::Instance;
    PoolableGameObject* instance = pool ? pool->_pop(identifier) : nullptr;
    if (!instance)
    {
        const Engine::SceneObject* prefab = Engine::Content::Template(identifier);
        const auto* component = prefab ? prefab->Get<PoolableGameObject>() : nullptr;
        if (!component)
        {
            Log::Error("resource can not be laoded prefabID:" + identifier);
            return nullptr;
        }
        // A new copy stays inactive until its parent and position are set below, so it does not
        // become active in the wrong place.
        instance = &MakeCopy(*component, parent, Engine::Keep::LocalPlace, Engine::Copied::Inactive);
        instance->_init(identifier);
    }
    instance->Owner().SetParent(parent, Engine::Keep::LocalPlace);
    if (localPosition)
        instance->Owner().GetPlace().SetLocalPosition(*localPosition);
    instance->Owner().SetActive(true);
    return instance;
}

}

ENGINE_TYPE(Orlamet::PoolableGameObject);
ENGINE_TYPE(Orlamet::GameObjectPool);
