#include "Game/Battle/Screens/BattleGroundService.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Screens/BattleView.h"
#include "Game/Battle/Setup/ArenaObject.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Setup/CombatSetup.h"
#include "Game/Cards/Heroes/Hero.h"

ENGINE_TYPE(Vardun::BattleGroundService);

namespace Vardun
{

void BattleGroundService::PreLoadBattleGround(const BattleEnvironmentSetup& environment)
{
    if (const ArenaObject* arena = environment.Arena)
        Background->SetPicture(arena->BattleGround ? arena->BattleGround : arena->MapBackground);
}

void BattleGroundService::Unload()
{
    Background->SetPicture(nullptr);
}

void BattleGroundService::ShowBattleGround(const CombatSetup& setup)
{
    PreLoadBattleGround(*setup.EnvironmentSetup);
    if (auto* view = Battlefield->GetBelow<BattleView>(Engine::Search::All))
        view->ClearEffects();
    Battlefield->Get<Engine::FadeGroup>()->SetAlpha(0.0f);
    Battlefield->SetActive(true);
    for (std::size_t i = 0; i < std::min(HeroAvatars.size(), setup.PlayersSetup.size()); i++)
    {
        const IPlayerSetup& side = *setup.PlayersSetup[i];
        const Hero* hero = side.Player().PlayerHero().Hero();
        HeroAvatars[i]->Owner().SetActive(side.ShowHero && hero);
        HeroAvatars[i]->SetPicture(hero ? hero->Avatar : nullptr);
    }
}

void BattleGroundService::Reveal()
{
    Battlefield->Get<Engine::FadeGroup>()->SetAlpha(1.0f);
}

void BattleGroundService::Hide()
{
    Battlefield->SetActive(false);
    Unload();
}

}
