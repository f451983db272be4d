#include "Game/Home/BattleScreen.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Text/Translations.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Home/Settings/LeaveQuestion.h"
#include "Game/Home/Settings/SettingsPopup.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(BattleScreen);

void BattleScreen::Initialize(IVardunGameContext& context)
{
    context.ServiceLocator().Get(m_player);
    context.ServiceLocator().Get(m_PlayerSettings);
    context.ServiceLocator().Get(m_BattleService);
    Orlamet::Guard::ThrowIfNull(m_player);
    Orlamet::Guard::ThrowIfNull(m_PlayerSettings);
    Orlamet::Guard::ThrowIfNull(m_BattleService);
    m_player->OnUsernameChanged.Add(this, &BattleScreen::RefreshPlayer);
    m_player->OnScoreChange.Add(this, &BattleScreen::RefreshPlayer);
}

Engine::Task<> BattleScreen::OnSetupBeforeShow()
{
    RefreshPlayer();
    return {};
}

void BattleScreen::OnShow(bool)
{
    Engine::Sounds::PlayMusic("Default");
    NavigationPanel->Show(true);
}

void BattleScreen::OnUpdate(float, bool isTopScreen)
{
    if (isTopScreen && Engine::Input::BackWentDown())
        AskToLeave(*m_ScreenHolder, *m_PlayerSettings);
}

void BattleScreen::RefreshPlayer()
{
    PlayerNameText->SetText(m_player->Username());
    PlayerLevelText->SetText(std::to_string(m_player->Level()));
    PlayerScoreText->SetText(std::to_string(m_player->Score()));
}

void BattleScreen::Fight()
{
    m_BattleService->ArenaCombat().Forget();
}

void BattleScreen::SettingsClick()
{
    m_ScreenHolder->Show(SettingsPopup::ID);
}

void BattleScreen::TellNotYet(const std::string& place)
{
    const auto text = [](const std::string& term) {
        const std::string* translation = Engine::Translations::Text("NotYet/" + term);
        return translation ? *translation : std::string();
    };
    m_ScreenHolder->Show(GenericVardunPopup::ID, {.Type = Orlamet::GenericPopupType::Ok,
                                                  .Caption = text("Caption"),
                                                  .Description = text(place),
                                                  .Icon = Engine::Sprite::Load("Icons/sands-of-time")});
}

}
