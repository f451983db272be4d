#pragma once

#include <map>

#include "Game/Battle/Effects/UnitEffectPrefab.h"

namespace Vardun
{

/// A pool that knows its effects by number: its templates count from 1, any other brings its own. What it hands out
/// and nobody gives back ends in the `UnitEffectsPool`.
class EffectsPool final : public Engine::Component
{
public:
    std::vector<Engine::Ref<UnitEffectPrefab>> EffectsPrefabs;
    int PreloadCount = 0; // copies of each

    /// The one that was created last.
    static inline Engine::Ref<EffectsPool> Instance;

    void Created() override;

    /// Still inactive.
    UnitEffectPrefab& GetEffect(const UnitEffectPrefab& prefab);
    /// Active, at the parent's origin.
    UnitEffectPrefab& GetEffect(const UnitEffectPrefab& prefab, Engine::SceneObject& parent);
    /// One of an unknown number is destroyed.
    void Release(UnitEffectPrefab& instance);

private:
    int IdOf(const UnitEffectPrefab& prefab) const;
    Orlamet::FreeCopies<UnitEffectPrefab>& Preloaded(const UnitEffectPrefab& prefab);
    UnitEffectPrefab& MakeInstance(const UnitEffectPrefab& prefab);

    std::map<int, Orlamet::FreeCopies<UnitEffectPrefab>> m_poolDict;

    BOOST_DESCRIBE_CLASS(EffectsPool, (Engine::Component), (EffectsPrefabs, PreloadCount), (), ())
};

}
