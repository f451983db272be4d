#pragma once

namespace Generator
{

struct Survey;

/// Gives every tile its kind: ground in the regions, with groves where they are wide; walls between them; wilds on all
/// else that the heights left open; posts and bridges in the necks.
void CoverLand(Survey& survey);

}
