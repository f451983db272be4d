#include "MapGenerator/Pipeline/Reports.h"

#include "Engine/Text/Format.h"
#include "Packages/Logging/ClassName.h"

namespace Generator
{

namespace
{

/// One that is written inside another has only its class to go by.
std::string NameOf(const Engine::Asset& asset)
{
    if (!asset.Path().empty())
        return asset.Path();
    return asset.Name().empty() ? Orlamet::ClassName(typeid(asset)) : asset.Name();
}

}

const Engine::Logger& Log()
{
    static const Engine::Logger& log = Engine::Logger::For("MapGenerator");
    return log;
}

SetupError::SetupError(const Engine::Asset& asset, std::string_view reason)
    : std::runtime_error(Engine::Format("{0}: {1}", NameOf(asset), reason))
{
}

std::string Stopwatch::Text() const
{
    const auto passed = std::chrono::steady_clock::now() - m_Start;
    return Engine::Format("{0:n0}ms", std::chrono::duration_cast<std::chrono::milliseconds>(passed).count());
}

void Stopwatch::Report(std::string_view what) const
{
    Log().Info(what, ": ", Text());
}

}
