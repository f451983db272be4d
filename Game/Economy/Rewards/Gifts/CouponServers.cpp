/*
 * Turns a coupon code into a chest id, either by a web request with an encrypted response or by a
 * search in the local settings. Both servers report through the same callback, and an empty value
 * stands for a code that is good for nothing.
 */
#include "Game/Economy/Rewards/Gifts/CouponServers.h"

#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Packages/Persistence/Crypto.h"

namespace Vardun
{

/// What the server says of a good code.
struct CouponAnswer
{
    // Stays empty when the answer names no chest, which ChestIn passes on as a refused code.
    std::optional<int> ChestId;

    BOOST_DESCRIBE_CLASS(CouponAnswer, (), (ChestId), (), ())
};

ENGINE_TYPE(CouponAnswer);
ENGINE_TYPE(LocalCoupon);
ENGINE_TYPE(UserGiftsSettings);

// Letter case counts here, so callers bring the code into its final form first. Claimed codes are
// saved as these digests: another hash would no longer match them.
std::string CouponDigest(const std::string& code)
{
    return Engine::ToHex(Engine::Sha256(Engine::BytesOf(code)));
}

void WebCouponServer::Ask(const std::string& code, Answer answer)
{
    m_HttpTool.QueuePostRequest(
        {m_Settings.Url, {{"k", code}}, [this, answer](const std::string& response) { answer(ChestIn(response)); }});
}

std::optional<int> WebCouponServer::ChestIn(const std::string& response) const
{
    try
    {
        const std::string text = Orlamet::Crypto::Decrypt(response, m_Settings.ResponseKey);
        return Engine::Json::Read<CouponAnswer>(text).value_or(CouponAnswer()).ChestId;
    }
    catch (const std::exception&)
    {
        // A response that cannot be decrypted or read counts as a bad code instead of throwing
        // into the HTTP callback.
        return {};
    }
}

void LocalCouponServer::Ask(const std::string& code, Answer answer)
{
    if (!IsSilent)
        m_Questions.Run(AnswerLater(CouponDigest(code), std::move(answer)));
}

// Takes its arguments by value, because the coroutine goes on after Ask has returned.
Engine::Task<> LocalCouponServer::AnswerLater(std::string digest, Answer answer) const
{
    co_await Engine::WaitReal(Delay);
    const auto coupon = std::ranges::find(m_Settings.LocalCoupons, digest, &LocalCoupon::Digest);
    // A coupon without a chest is answered like an unknown one.
    if (coupon == m_Settings.LocalCoupons.end() || !coupon->Chest)
        answer({});
    else
        answer(coupon->Chest->Id());
}

}
