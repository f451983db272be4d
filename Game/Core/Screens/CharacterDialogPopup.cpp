/*
 * Runs a dialogue as a coroutine that outlives single calls to OnShow. OnSetupBeforeShow stops an
 * earlier talk and stores the new data, the first OnShow starts PlayDialog, and OnCleanUp cancels
 * it. PlayDialog prepares both speakers, then awaits ShowOneLine for one line after another. The
 * button only sets a flag, which ShowOneLine polls each frame.
 */
#include "Game/Core/Screens/CharacterDialogPopup.h"

#include "Engine/Tasks/Waits.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

ENGINE_TYPE(CharacterDialogLine);
ENGINE_TYPE(CharacterDialogData);
ENGINE_TYPE(CharacterDialogDefinition);
ENGINE_TYPE(SpeakerField);
ENGINE_TYPE(CharacterDialogPopup);

void CharacterDialogPopup::Initialize(IVardunGameContext&)
{
    m_ContinueButton->OnClick.Add(this, &CharacterDialogPopup::ButtonClicked);
}

void CharacterDialogPopup::DeInitialize()
{
    m_ContinueButton->OnClick.Remove(this, &CharacterDialogPopup::ButtonClicked);
}

Engine::Task<> CharacterDialogPopup::OnSetupBeforeShow(CharacterDialogData data)
{
    // The old talk is cancelled before its data is replaced, so its loop does not go on into the
    // new lines.
    OnCleanUp();
    m_DialogData = std::move(data);
    return {};
}

/// It is also shown when it is uncovered, and when the game comes back to the front: the talk goes on where it was.
void CharacterDialogPopup::OnShow(bool)
{
    // `m_Playing` is filled before the talk starts and stays so after its last line, so showing
    // the popup again does not restart it.
    if (!m_Playing)
        PlayDialog(m_Playing.emplace().Token()).Forget();
}

void CharacterDialogPopup::OnCleanUp()
{
    // Emptied before Cancel is called, so a second clean-up finds nothing to cancel.
    if (auto playing = std::exchange(m_Playing, std::nullopt))
        playing->Cancel();
}

Engine::Task<> CharacterDialogPopup::PlayDialog(Engine::CancelToken closed)
{
    try
    {
        Setup();
        for (std::size_t i = 0; i < m_DialogData.DialogLines.size() && !closed.IsCancelled(); i++)
            co_await ShowOneLine(m_DialogData.DialogLines[i], closed);
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<CharacterDialogPopup>().Error("A dialogue broke off: ", error.what());
    }
    // A cancelled talk must not close the screen, which may already be set up for another one. A
    // dialogue without lines gets here right after Setup and closes.
    if (!closed.IsCancelled())
        CloseScreen();
}

void CharacterDialogPopup::Setup()
{
    ShowSpeaker(m_DialogData.PlayerIcon, *m_PlayerIcon, m_PlayerField.Get());
    ShowSpeaker(m_DialogData.OpponentIcon, *m_OpponentIcon, m_OpponentField.Get());
    m_PlayerIconContainer->SetActive(m_DialogData.PlayerIcon != nullptr);
    m_OpponentIconContainer->SetActive(m_DialogData.OpponentIcon != nullptr);
    m_PlayerNameText->SetText(m_DialogData.PlayerNameLoc.GetTranslation());
    m_OpponentNameText->SetText(m_DialogData.OpponentNameLoc.GetTranslation());
    AllowTap(false);
}

void CharacterDialogPopup::ShowSpeaker(const Engine::Sprite* bust, Engine::Image& icon, Engine::Image* field) const
{
    icon.SetPicture(bust);
    // The icon is switched apart from its container, because ShowOneLine turns on the speaking
    // side's container whether or not it has a bust.
    icon.Owner().SetActive(bust != nullptr);
    if (!field || m_Fields.empty())
        return;
    // A bust that is not listed gets the first field; the check above makes sure that there is a
    // first one.
    const auto own = std::ranges::find(m_Fields, bust, &SpeakerField::Speaker);
    field->SetPicture((own == m_Fields.end() ? m_Fields.front() : *own).Field);
}

// The line is taken by value: the coroutine keeps its own copy while it waits, even if
// `m_DialogData` is replaced meanwhile.
Engine::Task<> CharacterDialogPopup::ShowOneLine(CharacterDialogLine line, Engine::CancelToken closed)
{
    // Forgets the tap that ended the line before; otherwise this one would be dismissed as soon as
    // its delay is over.
    m_ButtonClicked = false;
    AllowTap(false);
    m_PlayerIconContainer->SetActive(line.IsPlayer);
    m_OpponentIconContainer->SetActive(!line.IsPlayer);
    (line.IsPlayer ? m_PlayerText : m_EnemyText)->SetText(line.DialogLineLoc.GetTranslation());

    // Fractions are dropped: 1.9 waits 1 second, and 0.5 does not hold the line back at all.
    co_await Engine::WaitGame(std::trunc(m_LineDelay), closed);
    if (closed.IsCancelled())
        co_return;
    AllowTap(true);
    while (!m_ButtonClicked && !closed.IsCancelled())
        co_await Engine::NextFrame();
}

void CharacterDialogPopup::AllowTap(bool isAllowed)
{
    m_TapToContinueText->SetActive(isAllowed);
    m_ContinueButton->Owner().SetActive(isAllowed);
    m_InputBlocker->SetActive(!isAllowed);
}

}
