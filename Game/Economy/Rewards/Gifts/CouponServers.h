#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Game/Economy/Rewards/Gifts/UserGiftsSettings.h"
#include "Packages/Web/HttpTool.h"

namespace Vardun
{

/// Knows what codes are good for.
class ICouponServer
{
public:
    /// With the id of a chest, or none for a code that is good for nothing.
    using Answer = std::function<void(std::optional<int>)>;

    virtual ~ICouponServer() = default;
    /// The answer comes in a later frame, or never; not after the server has gone.
    virtual void Ask(const std::string& code, Answer answer) = 0;
};

/// What codes are known by where they are stored.
std::string CouponDigest(const std::string& code);

class WebCouponServer final : public ICouponServer
{
public:
    explicit WebCouponServer(const UserGiftsSettings& settings) : m_Settings(settings) {}

    void Ask(const std::string& code, Answer answer) override;

private:
    std::optional<int> ChestIn(const std::string& response) const;

    const UserGiftsSettings& m_Settings;
    Orlamet::HttpTool m_HttpTool;
};

/// Answers from the coupons of the settings, after a moment.
class LocalCouponServer final : public ICouponServer
{
public:
    explicit LocalCouponServer(const UserGiftsSettings& settings) : m_Settings(settings) {}

    float Delay = 0.4f; // seconds
    bool IsSilent = false;

    void Ask(const std::string& code, Answer answer) override;

private:
    Engine::Task<> AnswerLater(std::string digest, Answer answer) const;

    const UserGiftsSettings& m_Settings;
    Engine::TaskScope m_Questions;
};

}
