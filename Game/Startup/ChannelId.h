#pragma once

#include "Packages/Messages/MessageChannel.h"

namespace Vardun
{

class BattleContext;
class Cell;
class DynamicHeroSpell;
class IPlayerBrain;
class IUnit;
struct AppUpdate;
struct CombatEndedArgs;
struct EnableInputArgs;

/// Every channel on which the game's areas talk to each other, and what its messages carry.
struct ChannelId
{
    /// The running version is not the one that ran last.
    static inline const Orlamet::MessageChannel<AppUpdate> APP_VERSION_UPDATED{"APP_VERSION_UPDATED"};

    struct Combat
    {
        // The battle says whether the player has a choice.
        static inline const Orlamet::MessageChannel<> DISABLE_INPUT{"DISABLE_INPUT"};
        static inline const Orlamet::MessageChannel<const EnableInputArgs&> ENABLE_INPUT{"ENABLE_INPUT"};

        // What the player taps.
        static inline const Orlamet::MessageChannel<> CANCEL_ACTION{"CANCEL_ACTION"};
        static inline const Orlamet::MessageChannel<Cell&> CLICK_CELL{"CLICK_CELL"};
        static inline const Orlamet::MessageChannel<IUnit&> CLICK_UNIT{"CLICK_UNIT"};
        static inline const Orlamet::MessageChannel<const DynamicHeroSpell&> CLICK_SPELL{"CLICK_SPELL"};
        static inline const Orlamet::MessageChannel<> PASS_UNIT{"PASS_UNIT"};
        static inline const Orlamet::MessageChannel<> SKIP_UNIT{"SKIP_UNIT"};

        /// This side gets another brain.
        static inline const Orlamet::MessageChannel<std::shared_ptr<IPlayerBrain>, int> SWAP_BRAIN{"SWAP_BRAIN"};

        static inline const Orlamet::MessageChannel<BattleContext&> BATTLE_STARTED{"BATTLE_STARTED"};
        static inline const Orlamet::MessageChannel<const CombatEndedArgs&> BATTLE_FINISHED{"BATTLE_FINISHED"};
    };
};

}
