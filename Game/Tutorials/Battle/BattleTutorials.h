#pragma once

#include "Game/Tutorials/Runner/TutorialCommand.h"

namespace Vardun
{

/// A lesson in a running battle. One that its battle has cut short is offered again in the next.
class BattleTutorialCommand : public TutorialCommand
{
protected:
    BattleTutorialCommand(std::string_view tutorialId, TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

/// Who is who, and that a move and a blow take two taps each.
class FirstBattleTutorialCommand final : public BattleTutorialCommand
{
public:
    FirstBattleTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

/// So does a shot.
class RangedBattleTutorialCommand final : public BattleTutorialCommand
{
public:
    RangedBattleTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

/// The book, a spell, its target.
class SpellBattleTutorialCommand final : public BattleTutorialCommand
{
public:
    SpellBattleTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

/// A battle that the player only watches.
class EntryBattleTutorialCommand final : public TutorialCommand
{
public:
    EntryBattleTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

}
