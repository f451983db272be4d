/*
 * Declares a list of gains in which each statistic has a row and a label of its own. One call to
 * SetStats sets them all, so the panel keeps no numbers between calls and can be filled again at
 * any time.
 */
#pragma once

#include <string>

#include "Engine/Objects/Component.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

struct UnitStats;

/// Lists only what a promotion gains.
class UnitPromotionStatsPanel final : public Engine::Component
{
public:
    /// Of a card and of its promoted form, at the same level.
    void SetStats(const UnitStats& stats, const UnitStats& comparitionStats, float powerDelta);

private:
    // The labels hold the gain alone, not the old or the new value.
    Engine::Ref<Engine::Label> m_DamageText;
    Engine::Ref<Engine::Label> m_HealthText;
    Engine::Ref<Engine::Label> m_MovementText;
    Engine::Ref<Engine::Label> m_AttackText;
    Engine::Ref<Engine::Label> m_DefenseText;
    Engine::Ref<Engine::Label> m_PowerText;
    // The rows are switched apart from their labels, so that whatever else stands in a row goes
    // with it.
    Engine::Ref<Engine::SceneObject> m_DamageRow;
    Engine::Ref<Engine::SceneObject> m_HealthRow;
    Engine::Ref<Engine::SceneObject> m_MovementRow;
    Engine::Ref<Engine::SceneObject> m_AttackRow;
    Engine::Ref<Engine::SceneObject> m_DefenseRow;
    Engine::Ref<Engine::SceneObject> m_PowerRow;

    BOOST_DESCRIBE_CLASS(UnitPromotionStatsPanel, (Engine::Component), (), (),
                         (m_DamageText, m_HealthText, m_MovementText, m_AttackText, m_DefenseText, m_PowerText,
                          m_DamageRow, m_HealthRow, m_MovementRow, m_AttackRow, m_DefenseRow, m_PowerRow))
};

}
