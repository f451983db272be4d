#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Bar;
class Label;
}

namespace Vardun
{

class CardsPlayerHero;
class IPlayerHero;

/// A hero's level, and his experience on the way to the next one.
class HeroLevelDetails final : public Engine::Component
{
public:
    void SetHero(const IPlayerHero& hero);
    /// Fills the bar by a gain, from its beginning if the gain has brought a level. `isGranted` says whether the hero's
    /// experience holds the gain already.
    void AnimateExperianceGain(const CardsPlayerHero& hero, std::int64_t gain, float animationTime, bool isGranted);

private:
    Engine::Ref<Engine::Label> HeroLevelText;
    Engine::Ref<Engine::Label> HeroExperinece;
    Engine::Ref<Engine::Label> ExperineceGain;
    Engine::Ref<Engine::Bar> ExperianceFill;
    Engine::Tween m_Filling;

    BOOST_DESCRIBE_CLASS(HeroLevelDetails, (Engine::Component), (), (),
                         (HeroLevelText, HeroExperinece, ExperineceGain, ExperianceFill))
};

}
