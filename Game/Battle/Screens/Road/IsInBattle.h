#pragma once

namespace Orlamet
{
class IScreenHolder;
}

namespace Vardun
{

/// The battle and the popups before and after it are a place of their own, also with a question over them: what comes
/// by itself leaves the player alone there. From the shop above one he may go on buying.
bool IsInBattle(const Orlamet::IScreenHolder& screens);

}
