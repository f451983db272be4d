#pragma once

namespace Engine
{

/// How frames follow the display. Only the display can pace them evenly: each waits for its refresh.
struct Rhythm
{
    /// Frames a second: what the display shows (0 when nobody knows), and what the game asks for (-1 for all of them).
    /// The display shows no fewer than that.
    Rhythm(int shown, int wished);

    int Refreshes = 1; // from one frame to the next
    /// Seconds before which no frame follows another, or drivers that wait for no display would run free. Ends before
    /// the refresh.
    double LeastLength = 0.0;
    /// The same for a frame that shows nothing new, and so does not wait for the display.
    double RestingLength = 0.0;
};

}
