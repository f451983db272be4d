/*
 * Shows a spell's type, mana, duration and amount, with green text for what the next level
 * improves. Both SetSpell overloads go through Fill, which takes the shown stats and those to
 * compare with. UpgradeEffect compares the stats last shown with the card's new ones, counts up
 * the improved numbers and then returns to the normal view. It needs a card from the owned
 * overload of SetSpell.
 */
#include "Game/Cards/Screens/Spells/SpellCardInfoPanel.h"

#include "Engine/Particles/ParticleSystem.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Game/Cards/Screens/Details/CountUp.h"
#include "Game/Cards/Screens/Faces/UnitUpgradePanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Screens/Spells/FormatingExtensions.h"
#include "Game/Cards/Spells/VardunSpellCard.h"
#include "Packages/Utilities/Components/SoundEffect.h"

ENGINE_TYPE(Vardun::SpellCardInfoPanel);

namespace Vardun
{

void SpellCardInfoPanel::Created()
{
    // The card is read at the tap, so this one listener serves whichever card is shown by then.
    if (UpgradeDetails)
        UpgradeDetails->UpgradeButton->OnClick.Add(this, [this] { OnUpgradeClick(std::shared_ptr(m_Card)); });
}

void SpellCardInfoPanel::SetSpell(std::shared_ptr<VardunSpellCard> spellCard)
{
    m_Card = std::move(spellCard);
    const int level = m_Card->CurrentState().Level;
    // An upgradable card at level 3 is compared with level 4; otherwise the level is compared with
    // itself and no gain appears.
    Fill(m_Card->Card(), m_Card->CurrentAtributes(),
         m_Card->Card().GetCardAttributes(m_Card->IsUpgradable() ? level + 1 : level));
    ShowIf(UpgradeDetails, true);
    if (UpgradeDetails)
        UpgradeDetails->SetUnit(*m_Card);
}

void SpellCardInfoPanel::SetSpell(const SpellCard& spell)
{
    // The same stats twice, so no green text.
    Fill(spell, spell.GetCardAttributes(1), spell.GetCardAttributes(1));
    ShowIf(UpgradeDetails, false);
}

void SpellCardInfoPanel::Fill(const SpellCard& spell, const SpellCardStats& stats, const SpellCardStats& next)
{
    // Stops an earlier effect, whose closing call would otherwise put its own card back over this
    // spell.
    m_Effect.Kill();
    m_Shown = stats;
    WriteOn(SpellType, spell.Type() ? spell.Type()->Name() : "");

    std::string mana = std::to_string(stats.ManaCost);
    // Cheaper is better here: 5 falling to 4 reads "5 - 1", with the last part green.
    if (next.ManaCost < stats.ManaCost)
        mana += Engine::Format(" <color=green> - {0}</color>", stats.ManaCost - next.ManaCost);
    WriteOn(ManaText, mana);

    FillDuration(spell.Type(), stats, next);

    std::string amount = StatText(stats.Value);
    if (const float gain = StatGain(stats.Value, next.Value); gain > 0.0f)
        amount += Engine::Format(" <color=green> + {0}</color>", StatText(gain));
    WriteOn(AmountText, amount);
    ShowIf(AmountParent, stats.Value > 0.0f);
}

void SpellCardInfoPanel::FillDuration(const SpellCardType* type, const SpellCardStats& stats,
                                      const SpellCardStats& next)
{
    // A spell may have no type, and then its duration is hidden as well.
    const bool isShown = type && type->HasAdditionalParam;
    ShowIf(DurationParent, isShown);
    if (!isShown)
        return;
    std::string duration = Vardun::DurationLabel(stats);
    const glm::ivec2 gain = DurationDelta(stats, next);
    // Neither end may shrink and one must grow: {1, 1} adds "+ 1", while {-1, 2} adds nothing.
    if (gain.x >= 0 && gain.y >= 0 && gain != glm::ivec2(0))
        duration += " <color=green> + " + ToLabel(gain) + "</color>";
    WriteOn(DurationLabel, type->AdditionalParamLabel());
    WriteOn(DurationText, duration);
}

void SpellCardInfoPanel::UpgradeEffect()
{
    // Copied before Fill overwrites m_Shown with the new stats.
    const SpellCardStats old = m_Shown;
    const SpellCardStats& now = m_Card->CurrentAtributes();
    // Passing the new stats twice leaves bare numbers, without gains, for the count to run on.
    Fill(m_Card->Card(), now, now);
    if (UpgradeDetails)
        UpgradeDetails->SetUnit(*m_Card);
    PlayIfSet(UpgradeSound);

    Engine::TweenChain effect;
    // Only values that improved are counted; the rest already show their new number.
    if (now.ManaCost < old.ManaCost)
        AppendCountUp(effect, *ManaText, ManaUpgradeParticles, static_cast<float>(old.ManaCost),
                      static_cast<float>(now.ManaCost));
    if (now.Value > old.Value)
        AppendCountUp(effect, *AmountText, AmountUpgradeParticles, old.Value, now.Value);
    // After the pause the gains towards the following level appear.
    m_Effect = effect.Gap(0.6f).Call({this, [this] { SetSpell(m_Card); }});
}

}
