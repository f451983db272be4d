#include "Game/Progress/Challenges/ChallengesSettingsCollection.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::ChallengesSettingsCollection);
