/*
 * Plays a list of pictures by a clock that counts in pictures, not seconds. Each update advances
 * it and shows a new picture only when the whole number changes. At the end it begins again or
 * completes, and then rests until `GotoAndPlay` clears the mark.
 */
#include "Packages/Visuals/SpriteSheet.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Random/Random.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void SpriteSheet::Created()
{
    m_Renderer.SetGameObject(Owner());
    SetExactFrame(StartFrame);
}

void SpriteSheet::SwitchedOn()
{
    UpdateInEditorCore::SwitchedOn();
    if (AutoStart)
        SetFrame();
}

void SpriteSheet::SwitchedOff()
{
    UpdateInEditorCore::SwitchedOff();
    // Rewinds on the way out too, so the object does not keep the picture it stopped at.
    if (AutoStart)
        SetFrame();
}

void SpriteSheet::SetExactFrame(int frame)
{
    // This also covers an empty list and a negative `StartFrame`.
    if (frame < 0 || frame >= Count())
        return;
    m_Renderer.SetSprite(Sprites[static_cast<std::size_t>(frame)]);
    m_LastIndex = frame;
}

void SpriteSheet::SetFrame()
{
    if (StartFrame < 0)
        GotoAndPlayRandom();
    else
        GotoAndPlay(StartFrame);
}

void SpriteSheet::GotoAndPlay(int frame)
{
    m_Completed = false;
    m_CurrentTime = static_cast<float>(frame);
    SetExactFrame(frame);
}

void SpriteSheet::GotoAndPlayRandom()
{
    GotoAndPlay(Engine::Random::Shared().Range(0, Count()));
}

void SpriteSheet::OnUpdate()
{
    if (m_Completed || !IsSpriteRendererReady())
        return;
    // At 30 pictures a second, a frame of 1/60 second adds 0.5, so each picture stays for two
    // frames.
    m_CurrentTime += GetDeltaTime() * static_cast<float>(Fps);
    if (m_CurrentTime >= static_cast<float>(Count()))
    {
        if (!Loop)
            return Complete();
        m_CurrentTime = 0.0f;
    }
    if (const int frame = static_cast<int>(m_CurrentTime); frame != m_LastIndex)
        SetExactFrame(frame);
}

void SpriteSheet::Complete()
{
    m_Completed = true;
    if (EndFrameSetActiveFalse)
        Owner().SetActive(false);
    if (EndFrameDisable)
        m_Renderer.SetSprite(nullptr);
    else
        SetExactFrame(Count() - 1);
}

}

ENGINE_TYPE(Orlamet::SpriteSheet);
