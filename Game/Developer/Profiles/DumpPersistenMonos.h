#pragma once

#include <string>
#include <vector>

#include "Engine/Objects/Component.h"

namespace Vardun
{

/// Writes some saved values as they are, one a line, to a file in the data folder.
class DumpPersistenMonos final : public Engine::Component
{
public:
    static constexpr std::string_view FileName = "playerPrefsDump.json";

    /// Throws std::runtime_error when the file cannot be written.
    void DumpPlayerPrefs() const;

private:
    std::vector<std::string> m_Keys;

    BOOST_DESCRIBE_CLASS(DumpPersistenMonos, (Engine::Component), (DumpPlayerPrefs), (), (m_Keys))
};

}
