#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Icon;
class Image;
}

namespace Vardun
{

class Fraction;

/// A cloth or a badge in the colours of a faction, with its crest.
class FractionBanner final : public Engine::Component
{
public:
    void SetFraction(const Fraction& fraction);

private:
    std::string m_Art = "banner"; // the picture that each faction has its own of
    Engine::Ref<Engine::Image> m_Face;
    Engine::Ref<Engine::Icon> m_Crest;

    BOOST_DESCRIBE_CLASS(FractionBanner, (Engine::Component), (), (), (m_Art, m_Face, m_Crest))
};

}
