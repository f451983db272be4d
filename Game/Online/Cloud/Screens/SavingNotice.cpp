#include "Game/Online/Cloud/Screens/SavingNotice.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Saving/ISavePoint.h"
#include "Game/Core/Saving/SavingTerms.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(SavingNotice);

void SavingNotice::Initialize(IVardunGameContext& context)
{
    auto* cloud = context.ServiceLocator().Get<IFirebaseDBService>();
    context.ServiceLocator().Get(m_SavePoint);
    Orlamet::Guard::ThrowIfNull(cloud);
    Orlamet::Guard::ThrowIfNull(m_SavePoint);
    m_SavePoint->OnFailingChanged.Add(this, &SavingNotice::Refresh);
    cloud->OnNewerProfileFound.Add(this, &SavingNotice::NewerProfileFound);
}

void SavingNotice::Refresh()
{
    const bool isFailing = m_SavePoint->IsFailing();
    m_Text->SetText(isFailing ? LocalizedTerms::Saving::Failing : LocalizedTerms::Saving::Newer_elsewhere);
    m_Plate->SetActive(isFailing || m_IsTellingOfNewerProfile);
}

void SavingNotice::NewerProfileFound()
{
    Engine::RunOn(*this, TellOfNewerProfile());
}

Engine::Task<> SavingNotice::TellOfNewerProfile()
{
    m_IsTellingOfNewerProfile = true;
    Refresh();
    co_await Engine::WaitReal(m_Seconds);
    m_IsTellingOfNewerProfile = false;
    Refresh();
}

}
