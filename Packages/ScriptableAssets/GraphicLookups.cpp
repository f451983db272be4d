/*
 * Finds the colour or picture of an id by searching the list from the front, with Default for an
 * id that is not listed.
 */
#include "Packages/ScriptableAssets/GraphicLookups.h"

#include "Engine/Types/Describe.h"

namespace Orlamet
{

const Engine::Colour& IdBasedColor::GetColor(int id) const
{
    const auto found = std::ranges::find(IdColor, id, &ColorForId::Id);
    // The reference points into the asset, so it must not outlive it.
    return found == IdColor.end() ? Default : found->Color;
}

const Engine::Sprite* IdBasedGraphic::GetGraphic(int id) const
{
    const auto found = std::ranges::find(IdGraphics, id, &GraphicForId::Id);
    return found == IdGraphics.end() ? Default : found->Graphic;
}

}

ENGINE_TYPE(Orlamet::IdBasedColor);
ENGINE_TYPE(Orlamet::IdBasedGraphic);
ENGINE_TYPE(Orlamet::BoolBasedGraphic);
ENGINE_TYPE(Orlamet::ProgressStateBasedGraphic);
ENGINE_TYPE(Orlamet::ProgressStateBasedColor);
