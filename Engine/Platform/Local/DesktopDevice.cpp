/*
 * Answers for a desktop what the game asks of its device, through SDL, the game's window and the
 * data folder. The constructor fills in the fixed facts; the rest is looked up at each call, apart
 * from the installation id and the permissions, which are remembered. Web addresses and mail
 * drafts both end in Open, which logs a failure and returns false.
 */
#include "Engine/Platform/Local/DesktopDevice.h"

#include <SDL.h>
#include <unistd.h>

#include "Engine/BuildFacts.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Network/Web.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Files.h"

namespace Engine
{

namespace
{

constexpr const char* InstallationFile = "Installation.txt";
constexpr float UsualDotsPerInch = 96.0f;

int Display()
{
    return Window::IsOpen() ? std::max(0, SDL_GetWindowDisplayIndex(Window::Handle())) : 0;
}

/// SDL hands the address to the system's opener as one argument, past every shell.
bool Open(const std::string& address)
{
    if (SDL_OpenURL(address.c_str()) == 0)
        return true;
    Logger::For("Device").Warn("Cannot open ", address, ": ", SDL_GetError());
    return false;
}

}

// HardwareId joins the first line of machine-id, the user's number and the data folder, as in
// "ab12:1000:/data". It stays empty when that file is missing or empty.
DesktopDevice::DesktopDevice()
{
    Version = BuildFacts::Version;
    ApplicationId = "vardun";
    PlatformName = SDL_GetPlatform();
    // Each data folder is a device of its own.
    if (const std::optional<std::string> machine = Files("/etc").ReadText("machine-id"); machine && !machine->empty())
        HardwareId =
            machine->substr(0, machine->find('\n')) + ":" + std::to_string(getuid()) + ":" + DataFolder().Root();
#ifndef NDEBUG
    IsDeveloperBuild = true;
#endif
}

void DesktopDevice::Quit()
{
    Frames::Quit();
}

Device::Area DesktopDevice::SafeArea() const
{
    return {{0, 0}, Window::Size()};
}

float DesktopDevice::DotsPerInch() const
{
    float dots = 0.0f;
    return SDL_GetDisplayDPI(Display(), &dots, nullptr, nullptr) == 0 && dots > 0.0f ? dots : UsualDotsPerInch;
}

ScreenOrientation DesktopDevice::Orientation() const
{
    const glm::ivec2 size = Window::Size();
    // A square window counts as landscape.
    return size.y > size.x ? ScreenOrientation::Portrait : ScreenOrientation::Landscape;
}

std::vector<glm::ivec2> DesktopDevice::Resolutions() const
{
    std::vector<glm::ivec2> sizes;
    SDL_DisplayMode mode;
    // SDL fails at the first index past the last mode, which ends the loop. A size offered at 144
    // and at 60 hertz is listed once.
    for (int index = 0; SDL_GetDisplayMode(Display(), index, &mode) == 0; ++index)
    {
        // SDL sorts them by size; those that differ in their rate alone follow each other.
        if (sizes.empty() || sizes.back() != glm::ivec2(mode.w, mode.h))
            sizes.emplace_back(mode.w, mode.h);
    }
    return sizes;
}

void DesktopDevice::KeepAwake(bool on)
{
    on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

std::string DesktopDevice::InstallationId()
{
    // Looks in memory, then in the file, and only then makes a new id. The new one is written at
    // once, so that the next run finds the same.
    if (m_InstallationId.empty())
        m_InstallationId = DataFolder().ReadText(InstallationFile).value_or("");
    if (m_InstallationId.empty())
    {
        m_InstallationId = Random::NewUuid();
        DataFolder().Write(InstallationFile, m_InstallationId);
    }
    return m_InstallationId;
}

void DesktopDevice::CopyText(const std::string& text)
{
    SDL_SetClipboardText(text.c_str());
}

std::string DesktopDevice::CopiedText() const
{
    char* copied = SDL_GetClipboardText();
    const std::string text = copied ? copied : "";
    // SDL leaves the text to the caller to free, so it is copied into a string first.
    SDL_free(copied);
    return text;
}

bool DesktopDevice::OpenAddress(const std::string& address)
{
    // Only the characters 33 to 126 pass: spaces, control characters and letters beyond ASCII must
    // come percent-encoded.
    const bool isPlain = std::ranges::all_of(address, [](char letter) { return letter > ' ' && letter < 127; });
    if (!address.starts_with("https://") || !isPlain)
    {
        Logger::For("Device").Error("Refused to open what is no https address: ", address);
        return false;
    }
    return Open(address);
}

bool DesktopDevice::WriteMail(const std::string& to, const std::string& subject, const std::string& text)
{
    // Each part is escaped before they are joined, since an & in the subject would otherwise begin
    // a new field. This calls Open directly because OpenAddress takes https alone.
    return Open("mailto:" + Web::Escape(to) + "?subject=" + Web::Escape(subject) + "&body=" + Web::Escape(text));
}

PermissionState DesktopDevice::Permission(std::string_view name) const
{
    const auto known = m_Permissions.find(name);
    return known == m_Permissions.end() ? PermissionState::NotRequested : known->second;
}

Task<PermissionState> DesktopDevice::RequestPermission(std::string name)
{
    co_return m_Permissions[name] = Answer;
}

}
