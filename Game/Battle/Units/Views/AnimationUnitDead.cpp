/*
 * Dissolves a picture through `_Progress` of a "Dissolve" material. TryToInit makes that material
 * and hands it to the renderer wrapper, and Refresh copies the fields into it. AnimateProgress
 * merely stores a run, which Update2 carries out frame by frame.
 */
#include "Game/Battle/Units/Views/AnimationUnitDead.h"

#include <algorithm>

#include "Engine/Drawing/Material.h"
#include "Engine/Types/Describe.h"
#include "Packages/DynamicMaterials/ShaderPictures.h"

ENGINE_TYPE(Vardun::AnimationUnitDead);

namespace Vardun
{

static const Engine::PropertyId ProgressId("_Progress");

Engine::Material& AnimationUnitDead::TryToInit()
{
    if (!m_Material)
    {
        m_Material = std::make_shared<Engine::Material>("Dissolve");
        m_RendererWrapper.SetGameObject(Owner());
    }
    // Repeated on each call because SwitchedOff puts the default material back while m_Material
    // lives on.
    m_RendererWrapper.SetMaterial(m_Material);
    return *m_Material;
}

void AnimationUnitDead::SwitchedOn()
{
    TryToInit();
    Refresh();
}

void AnimationUnitDead::SwitchedOff()
{
    m_RendererWrapper.SetMaterialDefault();
}

void AnimationUnitDead::Refresh()
{
    Engine::Material& material = TryToInit();
    material.Set(ProgressId, Progress);
    material.Set("_Edge", Edge);
    material.Set("_EdgeAround", EdgeColorAround);
    material.Set("_EdgeAroundPower", EdgeColorPower);
    material.Set("_EdgeAroundHDR", EdgeHDR);
    material.Set("_EdgeDistortion", EdgeDistortion);
    if (const auto pattern = Orlamet::ShaderPicture(DissolveTexture))
        material.Set("_DissolveTex", pattern);
    if (const auto ramp = Orlamet::ShaderPicture(DissolveGradientTexture))
        material.Set("_EdgeAroundRamp", ramp);
    material.Set("MyDstMode", AddBlendMode ? 1 : 10);
}

void AnimationUnitDead::SetAddBlendMode(bool add)
{
    AddBlendMode = add;
    Refresh();
}

void AnimationUnitDead::SetProgress(float progress)
{
    // Goes to the material alone; the field `Progress` keeps its value, and the next Refresh
    // writes that one again.
    TryToInit().Set(ProgressId, progress);
}

void AnimationUnitDead::AnimateProgress(float from, float to, float time, float delay)
{
    m_From = from;
    m_To = to;
    m_TimeTotal = time;
    m_Time = 0.0f;
    m_Delay = delay;
    m_ProgressAnimateCompleted = false;
}

void AnimationUnitDead::Update2()
{
    // Relies on SwitchedOn having made the material.
    if (AnimationMode)
        return m_Material->Set(ProgressId, Progress);
    if (m_ProgressAnimateCompleted)
        return;
    // The frame that ends the delay counts in full: with a delay of 0.1 and frames of 0.06, the
    // second frame starts the run at 0.06.
    m_Delay -= GetDeltaTime();
    if (m_Delay > 0.0f)
        return;
    m_Time += GetDeltaTime();
    // From 1 to 0 within 1 second, 0.25 seconds give 0.75. Past the end the share stays 1, which
    // also spares a total time of 0 the division.
    SetProgress(m_From + (m_To - m_From) * (m_Time < m_TimeTotal ? m_Time / m_TimeTotal : 1.0f));
    m_ProgressAnimateCompleted = m_Time > m_TimeTotal;
}

}
