#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Image;
class Label;
class SceneObject;
}

namespace Orlamet
{
class ProgressBar;
}

namespace Vardun
{

class HeroInfoPanel;
class IPlayerHero;
class IPlayerSetup;

/// A side's hero above the battlefield, with the mana that is left.
class HeroAvatarHeader final : public Engine::Component
{
public:
    Engine::Ref<HeroInfoPanel> HeroInfo;

    void SetHero(const IPlayerSetup& side);
    /// Unfolds the details, unless the side has no real hero.
    void ShowDetail();
    void HideDetail(float animationTime);
    void EachFrame() override;

    Engine::SceneObject* SpellOrigin() const { return m_SpellOrigin.Get(); }

private:
    void ShowMana();
    void FoldTo(float height, float seconds);

    Engine::Ref<Engine::Label> NameText;
    Engine::Ref<Engine::Label> LevelText;
    Engine::Ref<Orlamet::ProgressBar> Mana;
    Engine::Ref<Engine::Label> ManaText;
    Engine::Ref<Engine::Image> Field; // of the faction
    Engine::Ref<Engine::Image> Icon;
    Engine::Ref<Engine::SceneObject> m_SpellOrigin;

    const IPlayerHero* m_Hero = nullptr; // of the running battle
    int m_ShownMana = 0;

    BOOST_DESCRIBE_CLASS(HeroAvatarHeader, (Engine::Component), (HeroInfo, ShowDetail, HideDetail), (),
                         (NameText, LevelText, Mana, ManaText, Field, Icon, m_SpellOrigin))
};

}
