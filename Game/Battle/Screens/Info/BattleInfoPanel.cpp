/*
 * Keeps the battle log as one growing string and draws it only while the panel is rolled out.
 * UnitAttacked and UnitDied build lines for Append, which stores them first, so that rolling out
 * later shows what came in the meantime. InfoPanelRolloutClick holds the open state and both
 * motions.
 */
#include "Game/Battle/Screens/Info/BattleInfoPanel.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/Layout.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"
#include "Game/Core/Texts/LocalizedTerms.h"

ENGINE_TYPE(Vardun::BattleInfoPanel);

namespace Vardun
{

namespace LocalizedTerms::Combat
{
inline constexpr LocalizedTerm No_blows("Combat/No_blows");
}

static std::string BoldName(const IUnit& unit)
{
    return "<b>" + unit.Name() + "</b>";
}

void BattleInfoPanel::Clear()
{
    m_BattleInfo.clear();
    m_Rules->Clear();
    InfoPanelRolloutClick(true);
}

// Adds to the rules already listed; it is Clear that empties them. Effects that are no
// ICombatModification are passed over.
void BattleInfoPanel::ShowRules(const BattleContext& context)
{
    for (const IUnitCombatEffect* effect : context.ActiveCombatModificators)
        if (const auto* rule = dynamic_cast<const ICombatModification*>(effect))
            m_Rules->Add(*rule);
}

void BattleInfoPanel::UnitAttacked(const AttackEventArgs& hit)
{
    namespace Info = LocalizedTerms::Info;
    const std::string damage = Engine::Format("<color=red>{0:0}</color>", hit.Damage.FullDamage);
    const std::string how = hit.Damage.IsCriticalHit ? std::string(Info::Critical_hit) : "";
    // Damage without an attacker has a text of its own, which takes only the defender and the
    // amount.
    std::string line = hit.Attacker
                           ? Engine::Format(Info::Attack, BoldName(*hit.Attacker), BoldName(*hit.Defender), how, damage)
                           : Engine::Format(Info::Damage, BoldName(*hit.Defender), damage);
    if (hit.Damage.StackDead >= 1)
        line += Engine::Format(hit.Attacker ? " {0} {1}." : " {0} {1}", hit.Damage.StackDead, std::string(Info::died));
    Append(line);
}

void BattleInfoPanel::UnitDied(const IUnit& unit)
{
    Append(Engine::Format("{0} {1}.", BoldName(unit), std::string(LocalizedTerms::Info::died)));
}

void BattleInfoPanel::Append(const std::string& line)
{
    // The break goes before a line, not after it, so the log neither begins nor ends with an empty
    // one.
    m_BattleInfo += m_BattleInfo.empty() ? line : "\n" + line;
    if (m_BattleMessagesInfoVisible)
        ShowLog();
}

void BattleInfoPanel::ShowLog()
{
    BattleInfoText->SetText(m_BattleInfo.empty() ? std::string(LocalizedTerms::Combat::No_blows) : m_BattleInfo);
    // The new text changes the height of what is scrolled, so the layout must be settled before
    // the position is set.
    Engine::Layout::LayOutNow(Owner());
    m_Scroller->SetNormalisedPosition({0.0f, 0.0f}); // the latest line
}

void BattleInfoPanel::InfoPanelRolloutClick(bool forceHide)
{
    constexpr float Seconds = 0.6f;
    constexpr glm::vec2 RolledUp(0.0f, 0.85f);
    m_BattleMessagesInfoVisible = !forceHide && !m_BattleMessagesInfoVisible;
    ArrowGraphic->GetPlace().SetLocalScale({1.0f, m_BattleMessagesInfoVisible ? -1.0f : 1.0f, 1.0f});
    // A roll-up still under way would pull at the same anchors, and its end would switch off the
    // panel just opened.
    Engine::Tween::KillAll(*m_Rect);
    if (m_BattleMessagesInfoVisible)
    {
        m_Rect->Owner().SetActive(true);
        // Drawn at once so that there is text during the motion, and again at its end, when the
        // area has its full size.
        Engine::AnchorsTo(*m_Rect, glm::vec2(0.0f), glm::vec2(1.0f), Seconds).OnEnd({this, &BattleInfoPanel::ShowLog});
        return ShowLog();
    }
    const auto putAway = [this] {
        BattleInfoText->SetText("");
        m_Rect->Owner().SetActive(false);
    };
    // Only the lower edge moves, up to 0.85 of the parent's height. Text and object stay until the
    // end, so that the rolling up can be seen.
    Engine::AnchorsTo(*m_Rect, RolledUp, glm::vec2(1.0f), Seconds).OnEnd({this, putAway});
}

}
