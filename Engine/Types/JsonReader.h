#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Types/Json.h"

namespace Engine
{

/// Fills values from JSON, whatever their type. This is the strict way in which saved records are read; content derives
/// from it and is kinder to those who write by hand.
class JsonReader
{
public:
    virtual ~JsonReader() = default;

    void Read(const JsonValue& json, void* value, const ValueType& type);

protected:
    /// A step on the way to the value that is being read, to tell where something does not fit.
    class Step
    {
    public:
        Step(JsonReader& reader, std::string_view name) : m_Reader(reader) { reader.m_Way.push_back({name, 0}); }
        Step(JsonReader& reader, std::size_t index) : m_Reader(reader) { reader.m_Way.push_back({{}, index}); }
        Step(const Step&) = delete;
        ~Step() { m_Reader.m_Way.pop_back(); }

    private:
        JsonReader& m_Reader;
    };

    /// Fills the members of an object from its very beginning. "type" is passed over where it names the class.
    void ReadMembers(const JsonValue& json, void* object, const Type& type, bool isNamed = false);
    /// The class that an object names as its "type", else the declared one.
    const Type& NamedType(const JsonValue& json, const Type& declared) const;

    /// None: the member is passed over.
    virtual const Field* FindField(const Type& type, std::string_view name) const;
    virtual void ReadMember(const JsonValue& json, void* value, const Field& field) { Read(json, value, *field.Value); }
    virtual void ReadRecord(const JsonValue& json, void* record, const Type& type);
    /// A record that is given neither by its members nor as a text.
    virtual void ReadShortly(const JsonValue& json, void* record, const Type& type);
    /// A shared object that is not given by its members.
    virtual void ReadSharedByPath(const JsonValue& json, void* pointer, const ValueType& type);
    /// Records hold neither assets nor scene objects: what was written of them tells only which they were.
    virtual void ReadAsset(const JsonValue& json, void* pointer, const ValueType& type) {}
    virtual void ReadLink(const JsonValue& json, void* link, const ValueType& type) {}

    /// "m_Waves[2].m_Units"
    std::string Way() const;
    [[noreturn]] void Fail(std::string_view what) const;

private:
    struct Place
    {
        std::string_view Name;
        std::size_t Index;
    };

    void ReadShared(const JsonValue& json, void* pointer, const ValueType& type);
    void ReadList(const JsonValue& json, void* list, const ValueType& type);
    void ReadMap(const JsonValue& json, void* map, const ValueType& type);

    std::vector<Place> m_Way;
};

}
