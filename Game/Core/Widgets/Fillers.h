#pragma once

#include "Engine/UI/Image.h"

namespace Vardun
{

/// Shows a share, 0 to 1, that somebody else writes.
class Filler : public Engine::Component
{
public:
    float fillAmount = 0.0f;

protected:
    virtual void UpdateFill() = 0;

    Engine::Ref<Engine::Image> FillerImage;

private:
    void EachFrame() override { UpdateFill(); }

    BOOST_DESCRIBE_CLASS(Filler, (Engine::Component), (fillAmount), (FillerImage), ())
};

/// A bar, stretched by its right anchor; beyond 1 too.
class AnchorFiller final : public Filler
{
    void UpdateFill() override;

    BOOST_DESCRIBE_CLASS(AnchorFiller, (Filler), (), (), ())
};

/// A ring, or a part of one.
class RadialFiller final : public Filler
{
public:
    glm::vec2 FillCutout{0.0f, 1.0f}; // how much of the picture shows at 0 and at 1

private:
    void UpdateFill() override;

    BOOST_DESCRIBE_CLASS(RadialFiller, (Filler), (FillCutout), (), ())
};

}
