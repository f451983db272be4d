#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Icon;
class Image;
class Label;
}

namespace Vardun
{

class Hero;
class IPlayerHero;
class RarityBasedComponents;

/// Who a hero is and how far he has come, in a ring or on a card. Every part may be left out.
class HeroHeader : public Engine::Component
{
public:
    Engine::Ref<Engine::Image> Icon; // the bust

    virtual void SetHero(const IPlayerHero& hero);
    /// One whom nobody owns, such as a reward: at level 1. Mana and rank stay as they are.
    void SetHero(const Hero& hero);

private:
    void ShowPerson(const Hero& hero);

    bool m_IsCard = false;            // which cut of bust and field it takes
    Engine::Ref<Engine::Image> Field; // of the faction
    Engine::Ref<Engine::Label> NameText;
    Engine::Ref<Engine::Label> LevelText;
    Engine::Ref<Engine::Label> ManaText;
    Engine::Ref<Engine::Label> RankText;
    Engine::Ref<RarityBasedComponents> RarityComponents;

    BOOST_DESCRIBE_CLASS(HeroHeader, (Engine::Component), (Icon), (),
                         (m_IsCard, Field, NameText, LevelText, ManaText, RankText, RarityComponents))
};

/// With his faction and what his card says of him.
class FractionHeroHeader final : public HeroHeader
{
public:
    using HeroHeader::SetHero;
    void SetHero(const IPlayerHero& hero) override;

private:
    Engine::Ref<Engine::Icon> FractionIcon;
    Engine::Ref<Engine::Label> FractionName;
    Engine::Ref<Engine::Label> Description;

    BOOST_DESCRIBE_CLASS(FractionHeroHeader, (HeroHeader), (), (), (FractionIcon, FractionName, Description))
};

/// The mana with which a hero begins a battle.
class HeroMana final : public Engine::Component
{
public:
    static std::string TextOf(const IPlayerHero& hero);

    void SetMana(const IPlayerHero& hero);

private:
    Engine::Ref<Engine::Label> ManaCount;

    BOOST_DESCRIBE_CLASS(HeroMana, (Engine::Component), (), (), (ManaCount))
};

}
