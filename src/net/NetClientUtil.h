// On some phones the maker's layer must translate a server's address for networks without IPv4.
#pragma once
#include <cstdint>
#include <memory>
#include <string>

class INetClientNativeCallback {
public:
    virtual ~INetClientNativeCallback() = default;
    virtual std::string GetIpV6Host(const std::string& host, std::int32_t port) = 0;
};

class NetClientUtil {
public:
    static void SetNativeCallBack(std::shared_ptr<INetClientNativeCallback> callback) { m_callback = std::move(callback); }
    static std::shared_ptr<INetClientNativeCallback> GetNativeCallBack() { return m_callback; }

    // The host to connect to: as given, unless the phone needs another and its layer knows one.
    static std::string HostFor(const std::string& host, std::int32_t port);

private:
    static inline std::shared_ptr<INetClientNativeCallback> m_callback;
};
