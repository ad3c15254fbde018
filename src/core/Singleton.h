// One instance for the whole program, made when it is first asked for.
#pragma once

template <class T> class Singleton {
public:
    static T& Instance() {
        if (!sInstance) sInstance = new T;
        return *sInstance;
    }
    static bool HasInstance() { return sInstance != nullptr; }

    Singleton(const Singleton&) = delete;
    Singleton& operator=(const Singleton&) = delete;

protected:
    Singleton() = default;
    ~Singleton() = default;

private:
    static inline T* sInstance = nullptr;
};
template <class T> using BSingleton = Singleton<T>;
