/*
 * Asks the registered callback only on iOS with the ipv6 flag set; an empty answer keeps the given
 * host.
 */
#include "net/NetClientUtil.h"

#include "engine/Phone.h"

std::string NetClientUtil::HostFor(const std::string& host, std::int32_t port) {
    const engine::Phone& phone = engine::Phone::Instance();
    if (phone.platform != engine::Platform::Ios || !phone.ipv6 || !m_callback) return host;
    std::string other = m_callback->GetIpV6Host(host, port);
    return other.empty() ? host : other;
}
