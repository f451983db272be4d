/*
 * Shows mana as a number and a fill, and swaps the open and the closed book together with the
 * button's usability.
 */
#include "Game/Battle/Screens/Heroes/SpellBookButton.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/DynamicMaterials/DynamicMaterial.h"

ENGINE_TYPE(Vardun::SpellBookButton);

namespace Vardun
{

void SpellBookButton::Refresh(int mana, int maxMana, bool animate)
{
    m_CurrentMana = mana;
    ManaText->SetText(std::to_string(mana));
    // The flash goes with the fill, so without a fill neither runs, whatever animate says.
    if (!MannaFill)
        return;
    const float share = maxMana > 0 ? static_cast<float>(mana) / static_cast<float>(maxMana) : 0.0f;
    // An older motion would go on writing the fill over the new amount.
    Engine::Tween::KillAll(*MannaFill);
    if (!animate)
        return MannaFill->SetFillAmount(share);
    Engine::FillTo(*MannaFill, share, 0.5f);
    // Gives a fixed 1 instead of reading the present brightness, so each flash starts at full and
    // falls to 0 in 0.3 seconds.
    const auto flash = [](const Orlamet::DynamicMaterial&) { return 1.0f; };
    const auto light = [](Orlamet::DynamicMaterial& drop, float value) { drop.SetBrightnessAddictive(value, true); };
    Engine::TweenTo(*ManaDM, flash, light, 0.0f, 0.3f);
}

bool SpellBookButton::Interactable() const
{
    return Button->IsUsable();
}

void SpellBookButton::SetInteractable(bool isInteractable)
{
    Button->SetUsable(isInteractable);
    Opened->SetActive(isInteractable);
    Closed->SetActive(!isInteractable);
}

}
