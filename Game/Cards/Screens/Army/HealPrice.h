#pragma once

namespace Engine
{
class Label;
}

namespace Vardun
{

/// Writes the gold that healing costs, in red while the player cannot pay it.
void ShowHealPrice(Engine::Label& label, int cost);

}
