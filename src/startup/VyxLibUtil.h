// The phone's layer for the start-up and the downloads.
#pragma once
#include <memory>

#include "platform/IVyxLibNative.h"

class VyxLibUtil {
public:
    static void SetVyxLib(std::shared_ptr<IVyxLibNative> lib) { m_lib = std::move(lib); }
    static const std::shared_ptr<IVyxLibNative>& GetVyxLib() { return m_lib; }  // none before it is set
private:
    static inline std::shared_ptr<IVyxLibNative> m_lib;
};
