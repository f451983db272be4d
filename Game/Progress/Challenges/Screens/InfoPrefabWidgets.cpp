/*
 * Builds the tables that show what a challenge gives points for. Each Setup asks the challenge for
 * its modules of one kind, turns their points into entries and passes those to Create, which makes
 * a row for each. The tables of rarities and of upgrades gather the entries of all their modules
 * and call Create once, even with none. The others call it per module, so a challenge without a
 * fitting module leaves their rows untouched.
 */
#include "Game/Progress/Challenges/Screens/InfoPrefabWidgets.h"

#include "Game/Cards/Spells/SpellCard.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Progress/Challenges/ChallengeTerms.h"
#include "Game/Progress/Challenges/IChallenge.h"
#include "Game/Progress/Challenges/Kinds/CardChallengeModules.h"
#include "Game/Progress/Challenges/Kinds/PlayChallengeModules.h"

namespace Vardun
{

ENGINE_TYPE(CardRarityInfoPrefabWidget);
ENGINE_TYPE(CardUpgradeInfoPrefabWidget);
ENGINE_TYPE(SpellCategoryInfoPrefabWidget);
ENGINE_TYPE(UpgradeHeroAbilityInfoPrefabWidget);
ENGINE_TYPE(ArenaFightInfoPrefabWidget);
ENGINE_TYPE(ChestInfoPrefabWidget);
ENGINE_TYPE(CurrencyInfoPrefabWidget);
ENGINE_TYPE(DungeonClassFinishInfoPrefabWidget);
ENGINE_TYPE(MapObjectExhaustInfoPrefabWidget);

namespace
{

// The upgrade table asks for points up to rank 7 for heroes and up to level 15 for other cards.
constexpr int LastListedRank = 7;
constexpr int LastListedLevel = 15;

/// The text whose term ends in the name of an enumeration's value.
template <class TEnum>
std::string TextNamedAfter(std::string category, TEnum value)
{
    // The name of the value is part of the term id, so renaming a value needs a renamed term as
    // well.
    return Orlamet::LocalizedTermId(category.append(Engine::EnumName(value))).GetTranslation();
}

// Gathers the spells in the order of the conditions. Conditions of another type add nothing, and a
// spell that is named twice is listed twice.
std::vector<const SpellCard*> SpellsNamedIn(const SpellConditions& conditions)
{
    std::vector<const SpellCard*> spells;
    for (const SpellCondition* condition : conditions.Conditions)
        if (const auto* single = dynamic_cast<const SpecificSpellCondition*>(condition))
            spells.push_back(single->Spell);
        else if (const auto* group = dynamic_cast<const SpellGroupCondition*>(condition))
            spells.insert(spells.end(), group->Spells().begin(), group->Spells().end());
    return spells;
}

std::vector<CaptionPoints> MapObjectPoints(const PickMapInteractablesChallengeModule& module,
                                           const MapInteractableTypePointsSettings& settings)
{
    const auto caption = [&](auto kind) {
        return module.MapsName().GetTranslation() + " " + TextNamedAfter("Challenges/PointsCaption/", kind);
    };
    std::vector<CaptionPoints> entries;
    // The settings only tell what to list; the points come from the module. No building type is
    // given here, while the loop below passes one, so each such building gets a row of its own.
    for (const MapInetractableTypePoints& object : settings.Types)
        entries.push_back({caption(object.Type), module.GetPoints(object.Type, std::nullopt)});
    for (const MapInetractableBuldingTypePoints& building : settings.BuildingTypesOveride)
        entries.push_back({caption(building.Type), module.GetPoints(MapInetractableType::Building, building.Type)});
    return entries;
}

}

void CardRarityInfoPrefabWidget::Setup(const IChallenge& challenge)
{
    std::vector<IconPoints> entries;
    // A rarity that two modules give points for appears twice.
    for (const auto* module : challenge.ModulesOf<ICardCollectionModule>())
        for (const GameCardRarity* rarity : m_Rarities)
            if (const int points = module->GetPoints(*rarity, 1); points > 0)
                entries.push_back({.Caption = rarity->Name(), .Points = points, .Tint = rarity->Color});
    Create(std::move(entries));
}

void CardUpgradeInfoPrefabWidget::Setup(const IChallenge& challenge)
{
    std::vector<CaptionPoints> entries;
    for (const auto* module : challenge.ModulesOf<ICardUpgradeModule>())
    {
        const int last = module->UpgradedCards() == CardType::Hero ? LastListedRank : LastListedLevel;
        // Starts at 2 because an entry stands for the step up to its level, the first being "1 »
        // 2". Heroes get 6 rows (2 to 7), other cards 14 (2 to 15). m_Rarities must not be empty,
        // as at(0) would throw.
        for (int level = 2; level <= last; level++)
            entries.push_back(CaptionPoints::OfUpgrade(level, module->GetPoints(*m_Rarities.at(0), level)));
    }
    // The panel is optional; without entries it is hidden as a whole.
    if (PanelContent)
        PanelContent->SetActive(!entries.empty());
    Create(std::move(entries));
}

void SpellCategoryInfoPrefabWidget::Setup(const IChallenge& challenge)
{
    for (const auto* module : challenge.ModulesOf<SpellCollectingModule>())
    {
        std::vector<SpellPoints> entries;
        for (const SpellCard* spell : SpellsNamedIn(module->GetCondition()))
            entries.push_back({spell, module->GetPoints(*spell->Rarity(), 1)});
        Create(std::move(entries));
    }
}

void UpgradeHeroAbilityInfoPrefabWidget::Setup(const IChallenge& challenge)
{
    for (const auto* module : challenge.ModulesOf<UpgradeHeroAbilityChallengeModule>())
    {
        // The span only views the module's levels, so they are copied for the list to keep.
        const std::span<const AbilityTierLevels> tiers = module->AbilityUpgradePoints();
        Create({tiers.begin(), tiers.end()});
    }
}

void ArenaFightInfoPrefabWidget::Setup(const IChallenge& challenge)
{
    namespace Terms = LocalizedTerms::Challenges;
    // Both rows appear even where a loss earns nothing.
    for (const auto* module : challenge.ModulesOf<FightArenaChallengeModule>())
        Create({{Terms::Arena_win, module->GetPoints(true, 1)}, {Terms::Arena_loss, module->GetPoints(false, 1)}});
}

void ChestInfoPrefabWidget::Setup(const IChallenge& challenge)
{
    for (const auto* module : challenge.ModulesOf<OpenChestsChallengeModule>())
    {
        std::set<const RewardChestType*> listed;
        std::vector<IconPoints> entries;
        // The insertion succeeds only for a type not met before, so the first chest of a type
        // gives the row its points. Of chests typed A, B, A the third is passed over.
        for (const VardunRewardChest* chest : module->Chests())
            if (const RewardChestType* type = chest->Chest->Type; listed.insert(type).second)
                entries.push_back({type->Name(), module->GetPoints(*chest->Chest), type->Icon});
        Create(std::move(entries));
    }
}

void CurrencyInfoPrefabWidget::Setup(const IChallenge& challenge)
{
    for (const auto* module : challenge.ModulesOf<CurrencyObtainedChallengeModule>())
    {
        std::vector<IconPoints> entries;
        // Unlike the rarities, currencies worth nothing are listed too.
        for (const GameCurrency* currency : module->Currencies())
            entries.push_back({currency->GetCaption(), module->GetPoints(*currency, 1), currency->Icon});
        Create(std::move(entries));
    }
}

void DungeonClassFinishInfoPrefabWidget::Setup(const IChallenge& challenge)
{
    for (const auto* module : challenge.ModulesOf<DungeonFinishedChallengeModule>())
    {
        std::vector<CaptionPoints> entries;
        // The translated class name is put into the place in CaptionTerm, which leaves the word
        // order to the translation.
        for (const DungeonClass metal : module->Classes())
            entries.push_back({Engine::Format(CaptionTerm.GetTranslation(), TextNamedAfter("Captions/", metal)),
                               module->GetPoints(metal)});
        Create(std::move(entries));
    }
}

void MapObjectExhaustInfoPrefabWidget::Setup(const IChallenge& challenge)
{
    // Only a calculator that goes by type can be listed; for another one no rows are created.
    for (const auto* module : challenge.ModulesOf<PickMapInteractablesChallengeModule>())
        if (const auto* byType = dynamic_cast<const MapInteractableTypeCalculator*>(&module->Calc()))
            Create(MapObjectPoints(*module, byType->Settings()));
}

}
