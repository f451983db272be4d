/*
 * Fills the cards of single battle rules and the groups that hold them. What a rule can show is
 * found by casting it to the picture and text interfaces, so it may offer both, one or neither.
 */
#include "Game/Cards/Screens/Stacks/CombatModificatorGroups.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/Conditions/UnitConditions.h"
#include "Game/Core/Widgets/GenericCaptionPanel.h"

ENGINE_TYPE(Vardun::IconCombatModificationView);
ENGINE_TYPE(Vardun::CombatModificatorGroup);

namespace Vardun
{

void IconCombatModificationView::Setup(const ICombatModification& modification)
{
    // A rule without pictures leaves the icon as the prefab or an earlier Setup had it.
    if (const auto* pictured = dynamic_cast<const IGraphicRepresentation*>(&modification))
        if (const std::vector<const Engine::Sprite*> pictures = pictured->Graphics(); !pictures.empty())
            ModificationIcon->SetPicture(pictures.front());
    if (const auto* worded = dynamic_cast<const ITextRepresentation*>(&modification))
        Captions->Create(worded->Captions());
}

void CombatModificatorGroup::Setup(const Engine::Sprite* groupIcon, const CombatModifications& modificators)
{
    Icon->SetPicture(groupIcon);
    Modificators->Create(modificators);
}

}

ENGINE_TYPE(Vardun::GroupingParent);
