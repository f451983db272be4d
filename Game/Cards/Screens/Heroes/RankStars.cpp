/*
 * Paints a row of stars from a setup whose With methods return changed copies and leave the
 * original alone.
 */
#include "Game/Cards/Screens/Heroes/RankStars.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::RankStar);
ENGINE_TYPE(Vardun::RankStars);

namespace Vardun
{

RankStarsSetup RankStarsSetup::WithMaxRank(int rank) const
{
    RankStarsSetup changed = *this;
    changed.MaxRank = rank;
    return changed;
}

RankStarsSetup RankStarsSetup::WithPreviewRank(int rank) const
{
    RankStarsSetup changed = *this;
    changed.PreviewRank = rank;
    return changed;
}

void RankStar::SetFilled(bool isFilled)
{
    ShowIf(m_Filled, isFilled);
}

void RankStar::SetPreview(bool isPreview)
{
    ShowIf(m_PreviewFilled, isPreview);
}

void RankStars::Repaint(const RankStarsSetup& setup)
{
    int rank = 0;
    // Stars hidden by an earlier repaint have to be found too, or a higher MaxRank could not bring
    // them back.
    for (RankStar* star : Owner().GetAllBelow<RankStar>(Engine::Search::All))
    {
        rank++;
        star->Owner().SetActive(setup.MaxRank == 0 || rank <= setup.MaxRank);
        star->SetFilled(rank <= setup.CurrentRank);
        // With rank 3, preview 4 and most 7, stars 1 to 3 are filled, 4 is previewed, 5 to 7 are
        // empty and later ones are hidden.
        star->SetPreview(rank > setup.CurrentRank && rank <= setup.PreviewRank);
    }
}

}
