#include "Game/Tutorials/TutorialSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::TutorialDefinition);
ENGINE_TYPE(Vardun::TutorialSettings);
