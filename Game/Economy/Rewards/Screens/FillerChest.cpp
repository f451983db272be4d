/*
 * Puts a KillChest on the screen: FillerChest builds it from its own settings and passes the
 * clicks on, and ChestFillBar draws how it stands. Drawing is asked for each frame but happens
 * only when the kills, the lock or the seconds left have changed. Initialize makes the rule, so it
 * must come before OnStart and Click.
 */
#include "Game/Economy/Rewards/Screens/FillerChest.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Widgets/ITooltipService.h"
#include "Game/Core/Widgets/WaitText.h"
#include "Game/Economy/Rewards/Chests/KillChest.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/RewardTerms.h"
#include "Packages/Components/FillBar.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(ChestFillBar);
ENGINE_TYPE(FillerChest);

void ChestFillBar::Show(const KillChest& chest)
{
    const Shown now{chest.Kills(), chest.IsLocked(), SecondsOf(chest.LockTimeLeft())};
    const std::optional<Shown> before = std::exchange(m_Shown, now);
    // An empty optional equals no value, so the first call always draws.
    if (before == now)
        return;
    for (const auto& part : m_WhenLocked)
        part->SetActive(chest.IsLocked());
    for (const auto& part : m_WhenFull)
        part->SetActive(chest.IsFull());
    m_Rattle->SetOn(chest.IsFull());
    m_Picture->Rect().SetLocalTurn(0.0f);
    m_Picture->SetPicture(chest.Settings().Chest->Chest->Graphic);
    m_Picture->SetTint(chest.IsLocked() ? Engine::Colour(0.5f, 0.5f, 0.5f, 1.0f) : Engine::Colour());
    m_Countdown->SetText(WaitText(chest.LockTimeLeft()));

    // The first display counts as no gain. A rise from 3 to 5 gives 2 and passes true below; a
    // fall from 10 to 0 gives -10 and passes false.
    const int gain = before ? now.Kills - before->Kills : 0;
    m_Bar->Owner().SetActive(!chest.IsLocked() && !chest.IsFull());
    m_Bar->SetFill(now.Kills, chest.Settings().KillsNeeded, gain > 0, gain);
}

// Both are defined here because the header only declares KillChest, and unique_ptr needs the whole
// type to destroy it.
FillerChest::FillerChest() = default;
FillerChest::~FillerChest() = default;

void FillerChest::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_Tooltips);
    m_Rule = std::make_unique<KillChest>(
        KillChestSettings{PersistentDataKey, Owner().Name, Chest, KillsNeeded, LockTime}, context);
}

void FillerChest::DeInitialize()
{
    // The rule is stopped but kept, so Rule() still has an object to return.
    if (m_Rule)
        m_Rule->Stop();
}

void FillerChest::OnStart()
{
    m_Rule->Start();
    Owner().SetActive(true);
    m_FillBar->Show(*m_Rule);
}

void FillerChest::EachFrame()
{
    if (m_Rule)
        m_FillBar->Show(*m_Rule);
}

void FillerChest::Click()
{
    if (m_Rule->TryToOpen())
        return;
    const std::string name = Chest->Chest->Type->Name();
    // A lock is named before missing kills. With 10 needed and 7 counted, the text asks for 3.
    const std::string why =
        m_Rule->IsLocked() ? Engine::Format(LocalizedTerms::Rewards::Locked_for, name, WaitText(m_Rule->LockTimeLeft()))
                           : Engine::Format(LocalizedTerms::Rewards::Kills_needed, name, KillsNeeded - m_Rule->Kills());
    m_Tooltips->Show(why, Owner().GetPlace());
}

}
