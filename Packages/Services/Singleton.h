#pragma once

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"

namespace Orlamet
{

/// One T for the whole process, made when it is first asked for. Services of a game live in its container instead.
///     class Downloads : public Singleton<Downloads> { … };
template <class T>
class Singleton
{
public:
    static T& Instance()
    {
        static T singleton;
        return singleton;
    }

protected:
    Singleton() = default;
};

/// The same for a component: the first one in the scenes, or a new one. It outlives changes of scenes.
template <class T>
class SingletonMono : public Engine::Component
{
public:
    /// None once any T was destroyed or the application quits, until the game starts anew.
    static T* Instance()
    {
        static const Engine::RestartStep restart([] { m_ShuttingDown = false; });
        if (m_ShuttingDown)
        {
            Engine::Logger::Plain().Warn("[Singleton] Instance '", Engine::TypeOf<T>().FullName(),
                                         "' already destroyed. Returning null.");
            return nullptr;
        }
        if (!m_Singleton)
        {
            m_Singleton = Engine::Scenes::First<T>();
            if (!m_Singleton)
                m_Singleton = &Engine::MakeObject(Engine::TypeOf<T>().FullName() + " (Singleton)").template Add<T>();
            Engine::Scenes::SurviveScenes(m_Singleton->Owner());
        }
        return m_Singleton.Get();
    }
    static bool IsInstanceValid() { return static_cast<bool>(m_Singleton); }

    void ApplicationQuit() override { m_ShuttingDown = true; }
    void Destroyed() override { m_ShuttingDown = true; }

private:
    static inline bool m_ShuttingDown = false;
    static inline Engine::Ref<T> m_Singleton;
};

}
