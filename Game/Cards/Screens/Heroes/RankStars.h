#pragma once

#include "Engine/Objects/Component.h"

namespace Vardun
{

/// What a row of stars shows: `RankStarsSetup(3).WithMaxRank(7).WithPreviewRank(4)`.
struct RankStarsSetup
{
    explicit RankStarsSetup(int currentRank) : CurrentRank(currentRank) {}

    RankStarsSetup WithMaxRank(int rank) const;
    RankStarsSetup WithPreviewRank(int rank) const;

    int CurrentRank;
    int PreviewRank = 0;
    int MaxRank = 0; // 0: every star there is
};

/// One rank: won, about to be won, or neither.
class RankStar final : public Engine::Component
{
public:
    void SetFilled(bool isFilled);
    void SetPreview(bool isPreview);

private:
    Engine::Ref<Engine::SceneObject> m_Filled;
    Engine::Ref<Engine::SceneObject> m_PreviewFilled;

    BOOST_DESCRIBE_CLASS(RankStar, (Engine::Component), (), (), (m_Filled, m_PreviewFilled))
};

/// The rank of a hero, by the stars below it: the first one is rank 1.
class RankStars final : public Engine::Component
{
public:
    void Repaint(const RankStarsSetup& setup);

private:
    BOOST_DESCRIBE_CLASS(RankStars, (Engine::Component), (), (), ())
};

}
