/*
 * Takes the text on the device's clipboard and hands it to the curve loader, together with
 * LoadCostsNormalCurve as the curve to fill.
 */
#include "Game/Map/Settings/MapMovementPointsSettings.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Numbers/Curves.h"

void Vardun::MapMovementPointsSettings::LoadCostsNormal()
{
    Orlamet::LoadCurve(LoadCostsNormalCurve, Engine::Platform::Current().Device->CopiedText(), true, true);
}

ENGINE_TYPE(Vardun::MapMovementPointsSettings);
