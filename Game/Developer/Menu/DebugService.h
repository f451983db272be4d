#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Numbers/OrderedMap.h"
#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Developer/Offers/PurchasesInfoGenerator.h"
#include "Packages/Debug/IDebugService.h"

namespace Vardun
{

class DebugScreen;

/// A button of the debug menu.
struct KeyAction
{
    std::string ActionName;
    std::function<void()> Callback;
};

/// The debug menu: groups of buttons, of which one is shown at a time. Two fingers in the upper corners open it, too.
class DebugService final : public Orlamet::IDebugService, public Orlamet::IUpdateable, public Orlamet::IStarteable
{
public:
    using Groups = Engine::OrderedMap<std::string, std::vector<KeyAction>>;
    using IDebugService::RegisterGenericKey;

    static constexpr std::string_view MainGroup = "Main";

    void OnStart() override;
    void OnUpdate() override;

    bool IsEnabled() const override { return true; }
    void ShowScreen() override;
    void CloseScreen() override;
    void RegisterGenericKey(std::string_view group, std::string_view name, std::function<void()> callback) override;

    /// From a group back to the main one, from there out of the menu, and in again.
    void ToggleDebug();
    const Groups& GetGroups() const { return m_Groups; }
    bool IsMainGroupTop() const { return m_Groups.contains(std::string(MainGroup)); }
    void ShowMainGroup();
    void RemoveGroup(std::string_view group) { m_Groups.erase(std::string(group)); }
    /// Leaves only this group, and shows it.
    void CleanGroups(std::string_view currentGroup);
    /// When the action fails, the menu closes and the error goes on.
    void Dispatch(KeyAction action);
    void LogOnScreen(const std::string& text);
    /// Closes the menu, and has pictures taken of the special offers.
    void GenerateOffersInfo();
    bool IsGeneratingOffersInfo() const { return m_PurchasesInfoGenerator.IsRunning(); }

private:
    Groups m_Groups;
    Engine::Ref<DebugScreen> m_DebugScreen;
    PurchasesInfoGenerator m_PurchasesInfoGenerator;
};

}
