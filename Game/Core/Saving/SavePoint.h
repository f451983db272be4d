#pragma once

#include <functional>

#include "Game/Core/Saving/ISavePoint.h"

namespace Orlamet
{
class IPersistenceManager;
}

namespace Vardun
{

/// Looks at the end of every frame whether anything was saved in it. If so, all other records are saved as well, so
/// that a price is never parted from what it bought, and the preferences are flushed. There is one at a time.
class SavePoint final : public ISavePoint
{
public:
    /// Nothing is written while `maySave` says no.
    SavePoint(Orlamet::IPersistenceManager& records, std::function<bool()> maySave);
    ~SavePoint() override;

    void SaveSoon() override { m_IsAsked = true; }
    bool SaveNow() override;
    bool IsFailing() const override { return m_IsFailing; }

    /// The frame loop calls it.
    void EndFrame();

private:
    Orlamet::IPersistenceManager& m_Records;
    std::function<bool()> m_MaySave;
    bool m_IsAsked = false;
    bool m_IsFailing = false;
    double m_NextTry = 0.0; // while failing, in real time
};

}
