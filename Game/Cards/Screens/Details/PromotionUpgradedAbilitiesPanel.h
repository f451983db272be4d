#pragma once

#include <vector>

#include "Engine/Objects/Component.h"

namespace Vardun
{

class AbilityPrefab;
class ITooltipService;
class UnitCard;

/// The abilities whose numbers a promotion raises. A tap tells the new numbers, the grown ones in green.
class PromotionUpgradedAbilitiesPanel final : public Engine::Component
{
public:
    /// A card and its promoted form, both at their last level. Without the service taps do nothing.
    void SetupAbilities(const UnitCard& from, const UnitCard& to, ITooltipService* tooltipService);
    void Cleanup();

private:
    Engine::Ref<Engine::SceneObject> m_ContentParent;
    Engine::Ref<AbilityPrefab> m_Prefab;
    std::vector<Engine::Ref<AbilityPrefab>> m_Abilities;

    BOOST_DESCRIBE_CLASS(PromotionUpgradedAbilitiesPanel, (Engine::Component), (), (), (m_ContentParent, m_Prefab))
};

}
