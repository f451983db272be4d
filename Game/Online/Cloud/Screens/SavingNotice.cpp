/*
 * Ties a plate's visibility to the save point: Initialize subscribes Refresh to changes, and
 * Refresh asks for the current state each time.
 */
#include "Game/Online/Cloud/Screens/SavingNotice.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Saving/ISavePoint.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(SavingNotice);

void SavingNotice::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_SavePoint);
    m_SavePoint->OnFailingChanged.Add(this, &SavingNotice::Refresh);
}

void SavingNotice::Refresh()
{
    m_Plate->SetActive(m_SavePoint->IsFailing());
}

}
