#pragma once

namespace Generator
{

struct Survey;

/// Widens each region from its stretch of the story path, or from its place beside it, to its area. Each ends as one
/// piece without threads or pinholes, walled off from all others.
void ShapeRegions(Survey& survey);

}
