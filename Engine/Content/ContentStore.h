#pragma once

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/JsonValue.h"
#include "Engine/Types/Type.h"

namespace Engine
{

class SceneObject;

/// The inside of `Content`, for what reads the files. Things exist before their fields are read, so that files may
/// refer to each other in circles: `Find` only begins them, and `Finish` fills and checks everything that was begun.
class ContentStore
{
public:
    struct File
    {
        std::string Path;
        std::shared_ptr<const Engine::Files> Folder;
        bool IsBegun = false;
        std::shared_ptr<const JsonValue> Document;
        std::unique_ptr<Engine::Asset> Asset;
        const Type* Class = nullptr;     // of the asset
        SceneObject* Template = nullptr; // of a template or scene
    };

    static ContentStore& The();

    /// All files by path, found once.
    std::map<std::string, File, std::less<>>& Files();
    File* FindFile(std::string_view path);
    /// Another folder beside the content's own, until `Clear`.
    void AddFolder(const std::string& path);

    /// None when there is no such asset; the reason is told when there is a file.
    const File* FindAsset(std::string_view path);
    SceneObject* FindTemplate(std::string_view path);
    /// The text of a file as JSON, kept from the first look on.
    const JsonValue* Document(std::string_view path);
    /// For a program that starts the game hundreds of times: the files of this folder do not change, and what they say
    /// outlasts a restart.
    void ReadOnlyOnce(std::string root) { m_LastingRoot = std::move(root); }

    /// An asset without a file of its own.
    Asset* Keep(std::unique_ptr<Asset> asset);

    /// `FieldsReady` and `CheckFields` run when everything that is under way has been filled.
    void FillLater(std::function<void()> fill) { m_Fill.push_back(std::move(fill)); }
    void Ready(Asset& asset, std::string_view path);
    void CheckLater(std::function<void()> check) { m_Check.push_back(std::move(check)); }
    void Finish();
    /// One small piece of that. False when nothing was left.
    bool Step();

    /// Follows links that are only loaded when they are wanted, too.
    bool IsChecking = false;

    /// Something does not fit: logged, and remembered for `CheckAll`.
    void Report(std::string_view file, std::string_view object, std::string_view what);
    const std::vector<std::string>& Faults() const { return m_Faults; }

    void Clear();

private:
    std::shared_ptr<const JsonValue> Read(const File& file);
    void Begin(File& file);
    void Scan(const std::string& root);

    std::string m_Root;
    std::map<std::string, File, std::less<>> m_Files;
    std::vector<std::unique_ptr<Asset>> m_Made;
    std::deque<std::function<void()>> m_Fill;
    std::deque<std::function<void()>> m_Ready;
    std::deque<std::function<void()>> m_Check;
    std::vector<std::string> m_Faults;

    std::string m_LastingRoot;
    std::map<std::string, std::shared_ptr<const JsonValue>> m_Lasting;
};

}
