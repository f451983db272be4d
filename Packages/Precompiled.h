#pragma once

// What most packages, and the game above them, use. A change to any of it builds them all anew.

#include "Engine/Precompiled.h"

#include <deque>
#include <numeric>
#include <ranges>

#include "Engine/Animation/Tween.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Content/Asset.h"
#include "Engine/Events/Event.h"
#include "Engine/Numbers/OrderedMap.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Random/Random.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Format.h"
#include "Engine/Time/DateTime.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Guard.h"
#include "Packages/Services/ILocator.h"
#include "Packages/Services/IService.h"
