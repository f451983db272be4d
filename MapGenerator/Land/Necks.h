#pragma once

namespace Generator
{

struct Survey;

/// Cuts the one way from its parent into each region, as near to its doorway as the walls allow.
void CutNecks(Survey& survey);

}
