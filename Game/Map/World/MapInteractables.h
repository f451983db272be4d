#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/World/IMapInteractables.h"

namespace Vardun
{

class MapData;
struct BaseInteractableSettings;

/// Knows all objects below its own.
class MapInteractables final : public Engine::Component, public IMapInteractables, public IInitializableContext
{
public:
    const std::vector<Engine::Ref<IMapInteractable>>& Interactables() const override { return m_Interactables; }
    IMapInteractable* Find(int id) const override;
    const MapInteractablesSettings* InteractableSettings() const override { return m_Settings.get(); }
    MapInetractableType GetObjectType(int id) const override;
    std::optional<InteractableBuildingType> GetBuildingType(int id) const override;

    // In the order of a load:
    /// Gives the objects their values and their guards.
    void OverrideSettings(std::shared_ptr<const MapInteractablesSettings> settings);
    void Initialize(IVardunGameContext& context) override;
    /// Tells each object whether it is used up.
    void LoadProgress(const MapData& state);
    void DeInitialize() override;

private:
    void Created() override;
    void AddGuardOf(const BaseInteractableSettings& entry) const;
    void Forget(IMapInteractable& destroyed);

    std::vector<Engine::Ref<IMapInteractable>> m_Interactables;
    std::vector<Engine::Ref<Engine::SceneObject>> m_Initialized; // they stay when their object is disabled
    std::shared_ptr<const MapInteractablesSettings> m_Settings;
    std::unordered_set<int> m_Portals;

    BOOST_DESCRIBE_CLASS(MapInteractables, (Engine::Component), (), (), ())
};

}
