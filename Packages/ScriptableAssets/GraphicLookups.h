/*
 * Assets that map an id, a bool or a progress state to a colour or picture. The values are private
 * and filled through the class descriptions; callers only read them. The id lookups search a list,
 * while the others choose between fixed members.
 */
#pragma once

#include "Packages/ScriptableAssets/ScriptableRepository.h"

namespace Orlamet
{

// Colours and pictures by a small key, as designers set them. Every key has an answer.

/// The first entry of an id counts.
class IdBasedColor final : public Engine::Asset
{
public:
    // The first name of each pair is the member as described below, so renaming a member means
    // changing its pair, too.
    static constexpr Engine::StoredName StoredNames[] = {{"Default", "_Default"}, {"IdColor", "_IdColor"}};

    const Engine::Colour& GetColor(int id) const;

private:
    Engine::Colour Default;
    std::vector<ColorForId> IdColor;

    BOOST_DESCRIBE_CLASS(IdBasedColor, (Engine::Asset), (), (), (Default, IdColor))
};

class IdBasedGraphic final : public Engine::Asset
{
public:
    static constexpr Engine::StoredName StoredNames[] = {{"Default", "_Default"}, {"IdGraphics", "_IdGraphics"}};

    const Engine::Sprite* GetGraphic(int id) const;

private:
    // Stays null unless set, so GetGraphic can return null for an unlisted id.
    const Engine::Sprite* Default = nullptr;
    std::vector<GraphicForId> IdGraphics;

    BOOST_DESCRIBE_CLASS(IdBasedGraphic, (Engine::Asset), (), (), (Default, IdGraphics))
};

class BoolBasedGraphic final : public Engine::Asset
{
public:
    // The spelling of the first names has to match the members exactly.
    static constexpr Engine::StoredName StoredNames[] = {{"TrueGaphic", "_TrueGaphic"},
                                                         {"FalseGaphic", "_FalseGaphic"}};

    const Engine::Sprite* GetGraphic(bool state) const { return state ? TrueGaphic : FalseGaphic; }

private:
    const Engine::Sprite* TrueGaphic = nullptr;
    const Engine::Sprite* FalseGaphic = nullptr;

    BOOST_DESCRIBE_CLASS(BoolBasedGraphic, (Engine::Asset), (), (), (TrueGaphic, FalseGaphic))
};

/// How far the player has come with something.
enum class ItemProgressState
{
    Locked = 0,
    Unlocked = 1,
    Completed = 2
};
BOOST_DESCRIBE_ENUM(ItemProgressState, Locked, Unlocked, Completed)

template <class T>
class ProgressStateBased : public Engine::Asset
{
public:
    static constexpr Engine::StoredName StoredNames[] = {
        {"Unlocked", "_Unlocked"}, {"Locked", "_Locked"}, {"Completed", "_Completed"}};

    const T& GetGraphic(ItemProgressState progressState) const
    {
        // Unlocked is also the answer for a value outside the enum, such as 3.
        return progressState == ItemProgressState::Locked      ? Locked
               : progressState == ItemProgressState::Completed ? Completed
                                                               : Unlocked;
    }

private:
    // The braces make an unset picture null instead of leaving the pointer undefined.
    T Unlocked{};
    T Locked{};
    T Completed{};

    BOOST_DESCRIBE_CLASS(ProgressStateBased, (Engine::Asset), (), (), (Unlocked, Locked, Completed))
};

// Adds no members: the three values and their stored names come from the base, which the
// description therefore has to name.
class ProgressStateBasedGraphic final : public ProgressStateBased<const Engine::Sprite*>
{
    BOOST_DESCRIBE_CLASS(ProgressStateBasedGraphic, (ProgressStateBased<const Engine::Sprite*>), (), (), ())
};

class ProgressStateBasedColor final : public ProgressStateBased<Engine::Colour>
{
    BOOST_DESCRIBE_CLASS(ProgressStateBasedColor, (ProgressStateBased<Engine::Colour>), (), (), ())
};

}
