#pragma once

#include "Engine/Drawing/Brush.h"

namespace Engine
{

/// What the window shows, kept from frame to frame: only what has changed is drawn anew. So a screen where little moves
/// costs little, also when no graphics card helps.
class KeptPicture
{
public:
    /// Takes the list, and leaves an empty one. False: the window shows the same already.
    bool Show(DrawList& frame, Brush& brush);
    /// The window does not have it any more.
    void Lose() { m_IsLost = true; }
    bool IsEmpty() const { return m_Shown.Calls.empty(); }

private:
    void RaiseGround(std::size_t same, Brush& brush);

    DrawList m_Shown;
    std::vector<Box> m_Changed;
    std::shared_ptr<Texture> m_Picture;
    bool m_IsLost = true;

    /// What lies below everything that moves: the first quads of the list. It is not drawn again either when something
    /// moves before it.
    std::shared_ptr<Texture> m_Ground;
    std::size_t m_Grounded = 0;
    std::size_t m_Resting = 0; // so many have been the same for the last frames
    int m_Frames = 0;
};

}
