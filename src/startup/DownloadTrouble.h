// Why something could not be fetched or stored, in words for the player.
#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "engine/Http.h"
#include "engine/Routine.h"

class DownloadTrouble {
public:
    // Waits for the answer, but not for a server that sends nothing more. Told of each piece that arrives, in bytes.
    static engine::Until Answer(const engine::HttpHandle& request, std::function<void(std::size_t arrived)> onArrived = {});
    // Empty when all of it arrived.
    static std::string OfNetwork(const engine::HttpRequest& request);
    static bool IsRoomFor(std::size_t size);
    // So many bytes were to be written there.
    static std::string OfDisk(const std::string& path, std::size_t size);
};
