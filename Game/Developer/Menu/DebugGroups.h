#pragma once

namespace Vardun
{

class DebugService;

/// Enters the buttons that lead to all other groups.
void RegisterMainGroup(DebugService& menu);

}
