// Small operations that the game's code calls everywhere.
#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/Life.h"
#include "net/CSMsgDelegate.h"

namespace engine {
class Node;
}

class VyxUtil {
public:
    static constexpr std::string_view ZeroString = "0";

    // The first line of every handler of a server's message. True: the handler must stop, and the player has been told.
    //
    //     if (VyxUtil::CheckHaveError(result, msg)) return;
    template <class T> static bool CheckHaveError(CSMsgResult result, const std::shared_ptr<const T>& msg) {
        if (msg && result == CSMsgResult::NoError) return false;
        TellError(result, msg != nullptr, engine::FullClassName<T>());
        return true;
    }

    // Instances of templates go back to where they came from.
    static void SafeDestroy(engine::Ref<engine::Ending> obj);
    static void SafeDestroy(engine::Ref<engine::Node> go, bool bDetach);

    // `childLayer` for all below it; 0: the same layer.
    static void SetLayer(engine::Ref<engine::Node> go, std::int32_t layer, std::int32_t childLayer = 0);
    static void CollectGC();

    // A text that is one colour tag, without it.
    static std::string StripColorGrammar(std::string_view text);

private:
    static void TellError(CSMsgResult result, bool hasMessage, std::string_view type);
};
