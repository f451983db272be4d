#pragma once

// What a third or more of the game's sources use. A change to any of it builds the whole game anew.

#include "Packages/Precompiled.h"

#include "Engine/Tasks/TaskScope.h"
#include "Game/Battle/Spells/HeroSpell.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Spells/SpellCard.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/RewardAmount.h"
#include "Packages/Panels/ItemPanel.h"
#include "Packages/Persistence/IPersistentService.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Screens/Screen.h"
#include "Packages/Screens/ScreenView.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Require.h"
#include "Packages/Settings/SettingsCollection.h"
#include "Packages/Utilities/Collections/RandomPicks.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"
#include "Packages/Utilities/Text/TextReference.h"
