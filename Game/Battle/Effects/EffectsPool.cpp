/*
 * Hands out copies of effect prefabs and takes them back for reuse, with a list of idle copies for
 * each number. A copy carries its number, by which Release finds its list again. When a list has
 * run empty, a new copy is made, and it joins the list once it is released.
 */
#include "Game/Battle/Effects/EffectsPool.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::EffectsPool);

namespace Vardun
{

void EffectsPool::Created()
{
    Instance = this;
    for (const Engine::Ref<UnitEffectPrefab>& prefab : EffectsPrefabs)
        Preloaded(*prefab);
}

int EffectsPool::IdOf(const UnitEffectPrefab& prefab) const
{
    // Compares the objects and not their numbers: the third template gets 3, whatever Id it
    // carries itself.
    const auto listed = std::ranges::find(EffectsPrefabs, &prefab, &Engine::Ref<UnitEffectPrefab>::Get);
    return listed == EffectsPrefabs.end() ? prefab.Id() : static_cast<int>(listed - EffectsPrefabs.begin()) + 1;
}

Orlamet::FreeCopies<UnitEffectPrefab>& EffectsPool::Preloaded(const UnitEffectPrefab& prefab)
{
    // An existing list is left alone, so the copies are preloaded once for a number, even if all
    // of them are in use later.
    const auto [found, isNew] = m_poolDict.try_emplace(IdOf(prefab));
    for (int i = 0; isNew && i < PreloadCount; i++)
        found->second.Add(MakeInstance(prefab));
    return found->second;
}

UnitEffectPrefab& EffectsPool::MakeInstance(const UnitEffectPrefab& prefab)
{
    UnitEffectPrefab& instance = MakeCopy(prefab, &Owner(), Engine::Keep::LocalPlace, Engine::Copied::Inactive);
    instance.SetId(IdOf(prefab));
    instance.Reset();
    return instance;
}

UnitEffectPrefab& EffectsPool::GetEffect(const UnitEffectPrefab& prefab)
{
    UnitEffectPrefab* idle = Preloaded(prefab).Take();
    return idle ? *idle : MakeInstance(prefab);
}

UnitEffectPrefab& EffectsPool::GetEffect(const UnitEffectPrefab& prefab, Engine::SceneObject& parent)
{
    UnitEffectPrefab& instance = GetEffect(prefab);
    Engine::SceneObject& object = instance.Owner();
    object.SetParent(&parent, Engine::Keep::LocalPlace);
    object.SetActive(true);
    // A reused copy may still have the scale and position of its last use.
    object.GetPlace().SetLocalScale(prefab.Owner().GetPlace().LocalScale());
    object.GetPlace().SetLocalPosition(glm::vec3(0.0f));
    if (auto* rectangle = dynamic_cast<Engine::UIPlace*>(&object.GetPlace()))
        rectangle->SetAnchoredPosition(glm::vec2(0.0f));
    return instance;
}

void EffectsPool::Release(UnitEffectPrefab& instance)
{
    instance.PutAway();
    instance.Reset();
    instance.Owner().SetParent(&Owner(), Engine::Keep::LocalPlace);
    // A copy released twice must not be listed twice, or two callers would get the same object.
    if (const auto list = m_poolDict.find(instance.Id()); list == m_poolDict.end())
        Engine::Destroy(&instance.Owner());
    else if (!list->second.Has(instance))
        list->second.Add(instance);
}

}
