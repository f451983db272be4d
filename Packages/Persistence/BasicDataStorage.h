#pragma once

#include <functional>

#include "Packages/Persistence/PersistentObjectBase.h"

namespace Orlamet
{

/// Holds one saved state for a service that does not care where it lives.
template <class T>
class IDataStorage
{
public:
    virtual ~IDataStorage() = default;

    /// The state, loaded at its first use. None when it cannot be had yet.
    virtual std::optional<T> TryLoadData() = 0;
    virtual Engine::Task<std::optional<T>> TryLoadDataAsync() = 0;
    virtual void SaveData(T data) = 0;
};

/// A saved object that is only a state under a key. Registered before anything else.
template <class T>
class BasicDataStorage : public IDataStorage<T>, public PersistentObjectBase<T>
{
public:
    explicit BasicDataStorage(std::string key) : m_Key(std::move(key)) {}

    std::string Key() const override { return m_Key; }

    std::optional<T> TryLoadData() override
    {
        if (!m_Data)
            this->Load();
        return m_Data;
    }
    Engine::Task<std::optional<T>> TryLoadDataAsync() override
    {
        if (!m_Data)
            co_await this->Manager().LoadAsync(*this);
        co_return m_Data;
    }
    void SaveData(T data) override
    {
        m_Data = std::move(data);
        this->Save();
    }

    void OnLoadSuccessful(T loadedData) override { m_Data = std::move(loadedData); }
    void OnLoadUnSuccessful() override { m_Data = CreateDefaultState(); }
    std::optional<T> OnSave() override { return m_Data; }

protected:
    virtual T CreateDefaultState() { return T(); }

private:
    std::string m_Key;
    std::optional<T> m_Data;
};

/// One whose record once lived under another key in an older form.
template <class T, class TOld>
class MigrationDataStorage : public BasicDataStorage<T>, public IMigrationPersistentDataObject<T, TOld>
{
public:
    MigrationDataStorage(std::string key, std::string oldKey, std::function<T(TOld)> converter)
        : BasicDataStorage<T>(std::move(key)), m_MigrationKey(std::move(oldKey)), m_Converter(std::move(converter))
    {
    }

    std::string MigrationKey() const override { return m_MigrationKey; }
    void OnMigratedLoaded(TOld old) override { this->OnLoadSuccessful(m_Converter(std::move(old))); }

private:
    std::string m_MigrationKey;
    std::function<T(TOld)> m_Converter;
};

}
