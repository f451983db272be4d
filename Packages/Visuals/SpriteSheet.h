#pragma once

#include "Engine/Art/Sprite.h"
#include "Packages/DynamicMaterials/RendererWrapper.h"
#include "Packages/Utilities/Updates/UpdateInEditorCore.h"

namespace Orlamet
{

/// Shows pictures one after the other on its object.
class SpriteSheet : public UpdateInEditorCore
{
public:
    std::vector<const Engine::Sprite*> Sprites;
    int Fps = 30;
    bool Loop = true;
    bool EndFrameDisable = false;        // no picture after the last
    bool EndFrameSetActiveFalse = false; // the object is deactivated after the last
    int StartFrame = 0;                  // negative: by chance
    bool AutoStart = true;               // anew whenever it is switched on

    /// Shows a picture and leaves the time alone. A number without one does nothing.
    void SetExactFrame(int frame);
    /// Plays from its start.
    void SetFrame();
    void GotoAndPlay(int frame);
    void GotoAndPlayRandom();
    bool IsSpriteRendererReady() const { return !m_Renderer.IsEmpty() && !Sprites.empty(); }

    void Created() override;
    void SwitchedOn() override;
    void SwitchedOff() override;
    void OnUpdate() override;

private:
    int Count() const { return static_cast<int>(Sprites.size()); }
    void Complete();

    RendererWrapper m_Renderer;
    float m_CurrentTime = 0.0f; // in pictures
    int m_LastIndex = -1;
    bool m_Completed = false;

    BOOST_DESCRIBE_CLASS(SpriteSheet, (UpdateInEditorCore),
                         (Sprites, Fps, Loop, EndFrameDisable, EndFrameSetActiveFalse, StartFrame, AutoStart,
                          SetExactFrame, SetFrame, GotoAndPlay, GotoAndPlayRandom),
                         (), ())
};

}
