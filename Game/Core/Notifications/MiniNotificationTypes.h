/*
 * Describes the kinds of badge as assets, and gathers the game's own kinds in one asset so that
 * code can reach them by field. MiniNotificationService counts by asset name, so two kinds with
 * the same name would share one count.
 */
#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Colour.h"

namespace Vardun
{

/// A kind of badge; the name of the asset is what it is known by.
class MiniNotificationType : public Engine::Asset
{
public:
    // Plays no part in the counting, which goes by name.
    int Id = 0;
    Engine::Colour Color;

private:
    BOOST_DESCRIBE_CLASS(MiniNotificationType, (Engine::Asset), (Id, Color), (), ())
};

/// The badges that tell of what happens in the game.
class MiniNotificationTypes : public Engine::Asset
{
public:
    // Each of these is null until it is filled in. The service takes its kinds by reference, so a
    // pointer must be known to be set before it is dereferenced for a call.
    const MiniNotificationType* CardMiniNotification = nullptr;
    const MiniNotificationType* SpellCardMiniNotification = nullptr;
    const MiniNotificationType* UnitCardMiniNotification = nullptr;
    const MiniNotificationType* HeroCardMiniNotification = nullptr;
    const MiniNotificationType* LeaderboardNotification = nullptr;
    const MiniNotificationType* ShopMiniNotification = nullptr;
    const MiniNotificationType* DailyRewardMiniNotification = nullptr;
    const MiniNotificationType* QuestMiniNotification = nullptr;
    const MiniNotificationType* DailyQuestMiniNotification = nullptr;
    const MiniNotificationType* WeeklyQuestMiniNotification = nullptr;
    const MiniNotificationType* MonthlyQuestMiniNotification = nullptr;

private:
    // Boost.Describe knows only the members listed here, so a new field has to be added to this
    // list as well.
    BOOST_DESCRIBE_CLASS(MiniNotificationTypes, (Engine::Asset),
                         (CardMiniNotification, SpellCardMiniNotification, UnitCardMiniNotification,
                          HeroCardMiniNotification, LeaderboardNotification, ShopMiniNotification,
                          DailyRewardMiniNotification, QuestMiniNotification, DailyQuestMiniNotification,
                          WeeklyQuestMiniNotification, MonthlyQuestMiniNotification),
                         (), ())
};

}
