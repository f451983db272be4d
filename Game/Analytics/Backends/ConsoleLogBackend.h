#pragma once

#include <optional>

#include "Engine/Storage/LinesFile.h"
#include "Game/Analytics/Backends/IVardunAnalyticsBackend.h"

namespace Vardun
{

/// Makes a line of every call: for the log, when this class's level is "debug", and for a file of its own, if asked.
class ConsoleLogBackend final : public IVardunAnalyticsBackend
{
public:
    ConsoleLogBackend(std::string userId, bool useFile);

    void Init(Orlamet::IGameContext&) override { Track("init", {{"UID", m_UserId}}); }
    void DeInit() override { Track("deinit", {}); }
    void Clear() override { Track("clear", {}); }
    void Track(const std::string& eventName, const Orlamet::AnalyticsParams& properties) override;
    void SetUserId(const std::string& id) override { m_UserId = id; }

private:
    void AppendToFile(const std::string& message);

    std::string m_UserId;
    std::optional<Engine::LinesFile> m_LogFile;
};

}
