#pragma once

#include "Engine/Content/ContentStore.h"
#include "Engine/Types/JsonReader.h"

namespace Engine
{

/// Reads what designers have written. "text" means the field m_Text; a record may be given as a list of its fields'
/// values, or as the value of its only one; assets, pictures and templates are paths. What does not fit is reported and
/// left out.
class ContentReader : public JsonReader
{
public:
    ContentReader(ContentStore& store, std::string file) : m_Store(store), m_File(std::move(file)) {}

    void Fill(const JsonValue& json, void* object, const Type& type) { ReadMembers(json, object, type, true); }

    /// Links to an object or to its first component that fits. False when there is none.
    static bool LinkToPart(void* link, const ValueType& type, SceneObject& object);
    /// Whether "text" means the field m_Text.
    static bool IsCalled(const Field& field, std::string_view name);
    static const Field* FieldCalled(const Type& type, std::string_view name);

protected:
    const Field* FindField(const Type& type, std::string_view name) const override;
    void ReadMember(const JsonValue& json, void* value, const Field& field) override;
    void ReadRecord(const JsonValue& json, void* record, const Type& type) override;
    void ReadShortly(const JsonValue& json, void* record, const Type& type) override;
    void ReadSharedByPath(const JsonValue& json, void* pointer, const ValueType& type) override;
    void ReadAsset(const JsonValue& json, void* pointer, const ValueType& type) override;
    void ReadLink(const JsonValue& json, void* link, const ValueType& type) override;

    virtual void Report(std::string_view what) const;

    ContentStore& m_Store;
    std::string m_File;

private:
    void MakeInside(const JsonValue& json, void* pointer, const ValueType& type);
};

}
