#pragma once

#include "Engine/Drawing/Brush.h"

namespace Engine
{

/// What the window shows, kept from frame to frame: only what has changed is drawn anew. So a screen where little moves
/// costs little, also when no graphics card helps.
///
/// The window itself is only drawn into, and always whole. Nobody knows what it holds once a frame was shown, nor what
/// the driver has made of it.
class KeptPicture
{
public:
    /// Takes the list, and leaves an empty one.
    void Update(DrawList& frame, Brush& brush);
    /// Puts it into the window. False: that shows the same already.
    bool Show(Brush& brush);
    /// A driver may have emptied it: the next update draws all anew.
    void Lose();

    bool IsEmpty() const { return m_Drawn.Calls.empty(); }
    /// None before the first update.
    const Texture* Picture() const { return m_Picture.get(); }

private:
    void Resize(const glm::ivec2& size);
    void RaiseGround(Brush& brush);

    DrawList m_Drawn;
    std::vector<Box> m_Changed;
    std::shared_ptr<Texture> m_Picture;
    DrawList m_InWindow; // the picture, over all of it
    bool m_IsLost = true;
    bool m_IsShown = true;

    /// What lies below everything that moves: the first quads of the list. It is not drawn again either when something
    /// moves before it.
    std::shared_ptr<Texture> m_Ground;
    std::size_t m_Grounded = 0;
    std::size_t m_Resting = 0; // so many have been the same for the last frames
    int m_Frames = 0;
};

}
