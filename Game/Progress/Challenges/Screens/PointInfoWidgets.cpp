/*
 * Writes one entry of a points table into its row. The lists keep the entries and hand each row
 * its own by index, so a row stores nothing beyond what it shows. A tier of hero abilities is a
 * row that holds a list itself, with an entry per level.
 */
#include "Game/Progress/Challenges/Screens/PointInfoWidgets.h"

#include "Game/Cards/Heroes/HeroAbility.h"
#include "Game/Cards/Screens/Faces/GameCardHeader.h"
#include "Game/Cards/Spells/SpellCard.h"
#include "Game/Progress/Challenges/Points/CardPoints.h"

namespace Vardun
{

ENGINE_TYPE(CaptionPointInfoWidget);
ENGINE_TYPE(IconPointInfoWidget);
ENGINE_TYPE(SpellPointInfoWidget);
ENGINE_TYPE(CaptionPointInfoListWidget);
ENGINE_TYPE(UpgradeHeroAbilityInfoWidget);

CaptionPoints CaptionPoints::OfUpgrade(int toLevel, int points)
{
    // The points belong to the level reached: 2 gives "1 » 2".
    return {Engine::Format("{0} » {1}", toLevel - 1, toLevel), points};
}

void CaptionPointInfoWidget::Setup(const CaptionPoints& entry)
{
    Caption->SetText(entry.Caption);
    Count->SetText(std::to_string(entry.Points));
}

void IconPointInfoWidget::Setup(const IconPoints& entry)
{
    // A row whose entry has no picture or tint keeps the one it has.
    if (entry.Picture)
        Curency->SetPicture(entry.Picture);
    if (entry.Tint)
        Curency->SetTint(*entry.Tint);
    Caption->SetText(entry.Caption);
    Count->SetText(std::to_string(entry.Points));
}

void SpellPointInfoWidget::Setup(const SpellPoints& entry)
{
    SpellHeader->Show(*entry.Spell);
    Count->SetText(std::to_string(entry.Points));
}

void UpgradeHeroAbilityInfoWidget::Setup(const AbilityTierLevels& tier)
{
    TierCaption->SetText(tier.Tier->Name.GetTranslation());
    std::vector<CaptionPoints> levels;
    for (const LevelPoints& level : tier.Points)
        levels.push_back(CaptionPoints::OfUpgrade(level.Level, level.Points));
    PointList->Create(std::move(levels));
}

}
