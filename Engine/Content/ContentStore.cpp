/*
 * Finds the content files, parses them on demand and turns them into assets and templates in
 * stages. The first request for a path makes the bare object and queues its filling; Finish, or
 * repeated calls of Step, then work off the queues for filling, for FieldsReady and for checks.
 * One shared store holds it all and is tied to the current content folder: when that root changes,
 * Files empties the store and scans again. Whoever needs filled objects has to run the queues
 * first.
 */
#include "Engine/Content/ContentStore.h"

#include <filesystem>

#include "Engine/Content/ContentReader.h"
#include "Engine/Content/TemplateLoader.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

constexpr std::string_view Ending = ".json";

const RestartStep g_Clear([] { ContentStore::The().Clear(); });

}

ContentStore& ContentStore::The()
{
    static auto* store = new ContentStore(); // assets are looked at until the very end
    return *store;
}

std::map<std::string, ContentStore::File, std::less<>>& ContentStore::Files()
{
    if (m_Root != ContentFolder().Root())
    {
        // Clear also empties m_Root, so the new root is set after it.
        Clear();
        m_Root = ContentFolder().Root();
        Scan(m_Root);
    }
    return m_Files;
}

void ContentStore::AddFolder(const std::string& path)
{
    // Without this, a first call of Files later on would clear away what is scanned here.
    Files();
    Scan(path);
}

void ContentStore::Scan(const std::string& root)
{
    const auto folder = std::make_shared<const Engine::Files>(root);
    // With an error code a missing folder gives the end iterator and no exception, so the scan
    // simply finds nothing.
    std::error_code error;
    for (auto entry = std::filesystem::recursive_directory_iterator(root, error);
         entry != std::filesystem::recursive_directory_iterator(); entry.increment(error))
    {
        const std::string& path = entry->path().native();
        if (path.ends_with(Ending) && entry->is_regular_file(error))
        {
            // With the root "/data/Content", begin is 14 and
            // "/data/Content/Settings/Maps/Meadow.json" becomes "Settings/Maps/Meadow".
            // try_emplace keeps an entry that is there already, so folders scanned earlier win.
            const std::size_t begin = root.size() + (root.ends_with('/') ? 0 : 1);
            const std::string name = path.substr(begin, path.size() - begin - Ending.size());
            m_Files.try_emplace(name, File{.Path = name, .Folder = folder});
        }
    }
}

ContentStore::File* ContentStore::FindFile(std::string_view path)
{
    auto& files = Files();
    const auto found = files.find(path);
    return found == files.end() ? nullptr : &found->second;
}

const JsonValue* ContentStore::Document(std::string_view path)
{
    File* file = FindFile(path);
    if (!file)
        return nullptr;
    // Filling an asset lets go of its document; asking again after that reads the file anew.
    if (!file->Document)
        file->Document = Read(*file);
    return file->Document.get();
}

std::shared_ptr<const JsonValue> ContentStore::Read(const File& file)
{
    // The folder is compared too, as a file of another folder may have the same path. A document
    // that failed to parse is not put into m_Lasting, so it is tried and reported again after a
    // restart.
    const bool lasts = file.Folder->Root() == m_LastingRoot;
    if (const auto known = m_Lasting.find(file.Path); lasts && known != m_Lasting.end())
        return known->second;

    const auto document = std::make_shared<JsonValue>();
    if (const std::optional<std::string> text = file.Folder->ReadText(file.Path + std::string(Ending)))
        try
        {
            *document = Json::Parse(*text, JsonComments::Allowed);
            if (lasts)
                m_Lasting[file.Path] = document;
        }
        catch (const JsonError& error)
        {
            Report(file.Path, {}, error.what());
        }
    else
        Report(file.Path, {}, "It cannot be read");
    return document;
}

const ContentStore::File* ContentStore::FindAsset(std::string_view path)
{
    File* file = FindFile(path);
    // Marked before the work starts, so a file that refers back to itself finds what has been
    // begun, and a failed one is not tried or reported twice. FindTemplate shares the mark: a path
    // begun as an asset gives no template.
    if (file && !std::exchange(file->IsBegun, true))
        Begin(*file);
    return file && file->Asset ? file : nullptr;
}

void ContentStore::Begin(File& file)
{
    const JsonValue* document = Document(file.Path);
    // A failed read has been reported by then, so nothing is added here.
    if (document->IsNone())
        return;
    const std::string& name = (*document)["type"].Text();
    const Type* type = Types::Named(name, TypeOf<Asset>());
    if (!type || !type->CanBeMade())
        return Report(file.Path, {}, "There is no asset type \"" + name + "\"");

    void* whole = type->Make();
    file.Asset.reset(static_cast<Asset*>(type->Upcast(whole, TypeOf<Asset>())));
    file.Class = type;
    file.Asset->m_AssetPath = file.Path;
    // Without a slash, rfind gives npos, and adding 1 wraps to 0: the whole path is the name.
    file.Asset->m_AssetName = file.Path.substr(file.Path.rfind('/') + 1);
    // The reference to the file holds because map entries do not move, and Clear drops the queue
    // along with the files.
    FillLater([this, &file, whole] {
        const std::shared_ptr<const JsonValue> fields = std::move(file.Document);
        ContentReader(*this, file.Path).Fill(*fields, whole, *file.Class);
        Ready(*file.Asset, file.Path);
    });
}

SceneObject* ContentStore::FindTemplate(std::string_view path)
{
    File* file = FindFile(path);
    if (file && !std::exchange(file->IsBegun, true))
        file->Template = TemplateLoader::Begin(*this, file->Path);
    return file ? file->Template : nullptr;
}

Asset* ContentStore::Keep(std::unique_ptr<Asset> asset)
{
    Files(); // a first or a new folder empties the store
    return m_Made.emplace_back(std::move(asset)).get();
}

void ContentStore::Ready(Asset& asset, std::string_view path)
{
    // The path is copied, as the view may be gone when the step runs. An exception becomes a
    // report, so one asset cannot stop the queue.
    const auto step = [this, &asset, path = std::string(path)](void (Asset::*hook)()) {
        return [this, &asset, path, hook] {
            try
            {
                (asset.*hook)();
            }
            catch (const std::exception& error)
            {
                Report(path, {}, error.what());
            }
        };
    };
    m_Ready.push_back(step(&Asset::FieldsReady));
    CheckLater(step(&Asset::CheckFields));
}

void ContentStore::Finish()
{
    while (Step())
        continue;
}

bool ContentStore::Step()
{
    // Chosen anew at each step: a fill that a FieldsReady hook queues runs before the remaining
    // hooks.
    auto& queue = !m_Fill.empty() ? m_Fill : !m_Ready.empty() ? m_Ready : m_Check;
    if (queue.empty())
        return false;
    // Taken out of the queue before it runs, because the step may add to that queue or clear it.
    const std::function<void()> step = std::move(queue.front());
    queue.pop_front();
    step();
    return true;
}

void ContentStore::Report(std::string_view file, std::string_view object, std::string_view what)
{
    std::string line(file);
    line.append(".json").append(object.empty() ? "" : ", ").append(object).append(": ").append(what);
    Logger::For("Content").Error(line);
    m_Faults.push_back(std::move(line));
}

void ContentStore::Clear()
{
    // Templates are plain pointers and have to be destroyed by hand. The queued steps refer to
    // files and assets that go here, so they are dropped too. m_Lasting stays, and the empty root
    // makes the next call of Files scan again.
    for (auto& [path, file] : m_Files)
        Destroy(file.Template);
    m_Files.clear();
    m_Made.clear();
    m_Fill.clear();
    m_Ready.clear();
    m_Check.clear();
    m_Faults.clear();
    m_Root.clear();
}

}

ENGINE_TYPE(Engine::Asset);
