#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "Game/Core/Widgets/RecyclablePrefabPanel.h"

namespace Engine
{
class Image;
class Label;
class Sprite;
}

namespace Vardun
{

class IPlayerHero;

enum class AbilityLevelState
{
    Locked = 0,
    Available = 1,
    Purchased = 2
};

/// One level of a hero's ability: what it adds, and whether he has it.
class AbilityLevelRow final : public Engine::Component, public IButtonPrefab
{
public:
    int Index = 0;

    int Level() const { return m_LevelNumber; }
    AbilityLevelState State() const { return m_State; }
    Engine::Button& Button() const override { return *m_Button; }

    void SetSelected(bool selected);
    void SetData(const IPlayerHero& hero, int unlockRank, int level, std::string description);
    /// A locked row names the rank that it needs, while the hero lacks it.
    void SetState(AbilityLevelState state);
    /// Fades the mark in.
    void AnimateLevelUp();

private:
    Engine::Ref<Engine::Label> m_Level;
    Engine::Ref<Engine::Label> m_Description;
    Engine::Ref<Engine::SceneObject> m_Selector;
    Engine::Ref<Engine::SceneObject> m_Lock;
    Engine::Ref<Engine::Graphic> m_Obtained;
    Engine::Ref<Engine::Button> m_Button;
    Engine::Ref<Engine::SceneObject> m_UnlockRankBadge;
    Engine::Ref<Engine::Label> m_UnlockRankBadgeText;
    Engine::Ref<Engine::Image> m_StateImage;
    std::vector<const Engine::Sprite*> m_StateGraphics; // by state; an empty one shows nothing

    int m_LevelNumber = 0;
    AbilityLevelState m_State = AbilityLevelState::Locked;
    bool m_LacksRank = false;

    BOOST_DESCRIBE_CLASS(AbilityLevelRow, (Engine::Component), (), (),
                         (m_Level, m_Description, m_Selector, m_Lock, m_Obtained, m_Button, m_UnlockRankBadge,
                          m_UnlockRankBadgeText, m_StateImage, m_StateGraphics))
};

}
