// Head, frame and bubble that a player shows. 0: none chosen.
#pragma once
#include <cstdint>
#include <string>

struct PlayerHeadInfo {
    std::uint64_t HeadID = 0;  // head and its sex, the key of the head table
    bool IsCustom = false;     // an uploaded photo
    std::string IconUrl;       // where that photo lies
    std::int32_t UploadType = 0;
};

struct PlayerDecorationData {
    PlayerHeadInfo PlayerHead;
    std::int32_t HeadFrame = 0, ChatBubble = 0, Mic = 0;
};
