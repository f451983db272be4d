#pragma once

#include <functional>
#include <memory>

#include "Engine/Drawing/Texture.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{

/// Makes the pixels of pictures on the other cores. Whoever needs some orders them and goes on; the painter collects
/// them before it draws. So nothing is made as long as nothing is drawn.
class Studio
{
public:
    /// `make` runs on another thread, `take` on this one. Neither does once the customer is gone.
    static void Order(std::weak_ptr<const void> customer, std::function<Pixels()> make,
                      std::function<void(Pixels)> take);
    /// Begins what was ordered, and hands over what is done by the `Deadline`. False when something is late.
    static bool Collect();
    /// However long it takes.
    static void CollectAll();
    /// The same without holding up the game.
    static Task<> Finish();
    /// Something was begun and has not been handed over.
    static bool IsBusy();
};

}
