/*
 * Shows what a promotion adds to each statistic and hides the row of one that does not rise. The
 * gains are the promoted numbers less the current ones, except for power, whose difference the
 * caller works out.
 */
#include "Game/Cards/Screens/Details/UnitPromotionStatsPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/Details/CountUp.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Units/UnitStats.h"
#include "Packages/Utilities/Text/NumberTexts.h"

ENGINE_TYPE(Vardun::UnitPromotionStatsPanel);

namespace Vardun
{

void UnitPromotionStatsPanel::SetStats(const UnitStats& stats, const UnitStats& comparitionStats, float powerDelta)
{
    const glm::vec2 damage = comparitionStats.Damage - stats.Damage;
    // Damage is a range, so its gain is the mean of both ends: from 4 - 6 to 6 - 10 the ends gain
    // 2 and 4, which shows as "+ 3".
    const float meanDamage = (damage.x + damage.y) * 0.5f;
    ShowIf(m_DamageRow, meanDamage > 0.0f);
    WriteOn(m_DamageText, Engine::Format("<color=green>+ {0}</color>", StatText(meanDamage)));

    constexpr std::string_view Gain = "<color=green>+ {0}</color> ";
    const auto show = [&](const Engine::Ref<Engine::SceneObject>& row, const Engine::Ref<Engine::Label>& label,
                          float gain) {
        // A gain of zero or a loss hides the whole row; its label is written all the same.
        ShowIf(row, gain > 0.0f);
        WriteOn(label, Engine::Format(Gain, StatText(gain)));
    };
    show(m_MovementRow, m_MovementText, static_cast<float>(comparitionStats.Movement - stats.Movement));
    show(m_AttackRow, m_AttackText, comparitionStats.Attack - stats.Attack);
    show(m_DefenseRow, m_DefenseText, comparitionStats.Defense - stats.Defense);
    show(m_HealthRow, m_HealthText, comparitionStats.Health - stats.Health);

    ShowIf(m_PowerRow, powerDelta > 0.0f);
    WriteOn(m_PowerText, Engine::Format(Gain, Orlamet::ToLargeNumberString(powerDelta, 0)));
}

}
