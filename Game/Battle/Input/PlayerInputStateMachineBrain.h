#pragma once

#include "Game/Battle/IVardunPlayer.h"

namespace Vardun
{

class Cell;
class IState;

/// The human player: what was tapped decides. It listens only while one of the side's units plays.
class PlayerInputStateMachineBrain final : public IPlayerBrain
{
public:
    int PlayerNumber = 0;

    PlayerInputStateMachineBrain();
    ~PlayerInputStateMachineBrain() override;

    bool CanBeStopped() const override;
    void SetPlayer(int playerNumber) override { PlayerNumber = playerNumber; }
    void InitializeBattle(BattleContext& context) override;
    void DeInitializeBattle(BattleContext& context) override { m_Input.reset(); }
    Engine::Task<> PlayAsync(BattleContext& context, Engine::CancelToken token) override;
    void OnUpdate() override;

    /// A way, a blow or a spell is chosen, and waits for the tap that orders it.
    bool IsAiming() const;
    const IState* CurrentState() const;

private:
    struct Input;

    /// The brain hears the player's taps as long as this lives.
    class Ear
    {
    public:
        explicit Ear(PlayerInputStateMachineBrain& brain);
        Ear(const Ear&) = delete;
        ~Ear();

    private:
        PlayerInputStateMachineBrain* m_Brain;
    };

    /// None while the player's taps count for nothing.
    Input* Listening() const;
    void OnCellClicked(Cell& cell);
    void OnUnitClicked(IUnit& unit);
    void OnSpellClicked(const DynamicHeroSpell& spell);
    void OnPass();
    void OnSkip();
    void OnCancel();

    std::shared_ptr<Input> m_Input; // of this battle
};

}
