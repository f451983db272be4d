#include "Game/Progress/Opponents/BrainSetups.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Brains/VardunSimpleAiPlayerBrain.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

ENGINE_TYPE(OldAiSetup);
ENGINE_TYPE(TutorialAiSetup);

std::shared_ptr<IPlayerBrain> OldAiSetup::GetAIBrain(IVardunGameContext& context) const
{
    return std::make_shared<VardunSimpleAiPlayerBrain>(context.ServiceLocator().Get<IPowerCalculatorService>(), 1);
}

std::shared_ptr<IPlayerBrain> TutorialAiSetup::GetAIBrain(IVardunGameContext& context) const
{
    return std::make_shared<VardunSimpleAiPlayerBrain>(context.ServiceLocator().Get<IPowerCalculatorService>(), 1);
}

}
