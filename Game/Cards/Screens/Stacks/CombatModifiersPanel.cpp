/*
 * Turns battle rules into views. Rules from a list and those added singly both pass through Fill,
 * which decides for buffs whether icons may replace words. SetModificator then asks the rule, by
 * casts, for its pictures, captions and replacement pictures, and tints the view by the sign of
 * its bonus.
 */
#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Units/Buffs/UnitBuffCombatModificator.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Core/MergeHelper.h"

ENGINE_TYPE(Vardun::CombatModificatorView);
ENGINE_TYPE(Vardun::CombatModifiersPanel);

namespace Vardun
{

void CombatModificatorView::SetModificator(const ICombatModification& modificator)
{
    // AddIcons only appends, so the icons of the previous rule have to go first.
    Clear();
    if (const auto* pictured = dynamic_cast<const IGraphicRepresentation*>(&modificator))
        AddIcons(pictured->Graphics(), GraphicVisuals);
    if (const auto* worded = dynamic_cast<const ITextRepresentation*>(&modificator))
        WriteOn(Description, MergeHelper::ConcatList(worded->Captions(), ", "));
    const auto* replaced = dynamic_cast<const IGraphicTextReplacementRepresentation*>(&modificator);
    // Having the interface is not enough; the rule must also have the replacement switched on,
    // which Fill sets for buffs.
    if (replaced && replaced->UseReplacemetGraphics())
        AddIcons(replaced->TextReplacementGraphics(), TextReplacementGraphicVisuals);
    for (Orlamet::ColoredObject& object : ColoriseObjects)
        object.SetColor(modificator.Bonus() > 0 ? PositiveColor : NegativeColor);
}

void CombatModificatorView::Clear()
{
    for (const Engine::Ref<Engine::SceneObject>& container : {GraphicVisuals, TextReplacementGraphicVisuals})
        if (container)
            for (Engine::SceneObject* icon : container->Children())
                Engine::Destroy(icon);
    WriteOn(Description, "");
}

void CombatModificatorView::AddIcons(const std::vector<const Engine::Sprite*>& pictures,
                                     const Engine::Ref<Engine::SceneObject>& container)
{
    // Without a container the icon prefab is not touched either.
    if (container)
        for (const Engine::Sprite* picture : pictures)
            Engine::MakeCopy(*ModificationIcon, container.Get()).SetPicture(picture);
}

void CombatModifiersPanel::Add(const ICombatModification& modification)
{
    CombatModificatorView& view = MakeInstance();
    Fill(view, modification);
    // Added by hand, because this view did not come through Create.
    m_Instances.push_back(&view);
}

void CombatModifiersPanel::SetupPrefab(const std::shared_ptr<const ICombatModification>& item,
                                       CombatModificatorView& view)
{
    Fill(view, *item);
}

void CombatModifiersPanel::Fill(CombatModificatorView& view, const ICombatModification& modification) const
{
    const auto* buffs = dynamic_cast<const UnitBuffCombatModificator*>(&modification);
    if (!buffs)
        return view.SetModificator(modification);
    // The copy ends with this call, which is enough because SetModificator keeps no reference to
    // the rule.
    UnitBuffCombatModificator own = *buffs; // other screens show the same one in their way
    own.SetUseTextReplacementGraphics(UseTextReplacementGraphics);
    view.SetModificator(own);
}

}
