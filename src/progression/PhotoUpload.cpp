/*
 * Uploads a picture in two steps: the file goes to the web server as a form, and the name it
 * answers with goes to the game server. Send starts the request and keeps the caller's handler in
 * m_stored; OnAnswer checks the answer stage by stage and runs the handler only when a file name
 * has come back. The object is shared and has one place for a handler, so a new Send replaces the
 * one still waiting.
 */
#include "PhotoUpload.h"

#include "HeadNetMgr.h"
#include "core/DFileUtil.h"
#include "core/DLogger.h"
#include "engine/Json.h"
#include "events/ICommUI.h"
#include "net/DHttpRequest.h"
#include "platform/PlatformConfigMgr.h"
#include "resources/ImageLoaderMgr.h"
#include "ui/UISys.h"

namespace {

constexpr std::int32_t kTextFailed = 20080002, kTextNoAnswer = 20080003;

// A template because the reason is either the result of the request or the number in the web
// server's answer.
template <class Reason> void ShowFailure(Reason reason) { UISys::Mgr().ShowTipMsg(kTextFailed, reason); }

}  // namespace

void PhotoUpload::Send(const std::string& path, engine::Handler<> stored) {
    constexpr std::uint32_t kWaitId = 1000008;
    if (path.empty()) return DLogger::Error("pick image failed: path empty");
    // Kept before the request goes out, so that it is in place when the answer comes.
    m_stored = std::move(stored);
    const engine::HttpForm form = DFileUtil::FillFormFileData(path, ImageLoaderMgr::GetFileNameByPath(path), ImageLoaderMgr::GetImageMineByPath(path));
    GameEvent::Get<ICommUI>()->ShowWaitUI(kWaitId);
    DHttpRequest::Request(PlatformConfigMgr::Instance().CosUploadImageUrlPath(), form, {this, &PhotoUpload::OnAnswer}, 0, true);
}

void PhotoUpload::OnAnswer(CSMsgResult result, std::string response) {
    constexpr std::uint16_t kCloud = 1;
    if (result != CSMsgResult::NoError) return ShowFailure(result);
    const auto answer = engine::Json::Parse(response);
    // No value means that the text is not JSON. An empty response gets the tip but no log line,
    // having nothing to log.
    if (!answer) {
        if (!response.empty()) DLogger::Error("upload_img response: {0}", response);
        return UISys::Mgr().ShowTipMsg(kTextNoAnswer);
    }
    // A positive "ret" is a refusal by the web server, and the number is shown to the player.
    if (const std::int64_t error = answer->Integer("ret"); error > 0) return ShowFailure(error);
    // {"ret":0,"data":{"file":"a.png"}} gives "a.png", which is passed on below.
    const std::string file = (*answer)["data"].Text("file");
    if (file.empty()) {
        DLogger::Error("upload_img response: {0}", response);
        return UISys::Mgr().ShowTipMsg(kTextNoAnswer);
    }
    HeadNetMgr::Instance().SendUploadPhotoReq(file, kCloud);
    // The member is emptied before the handler runs: it runs once, and a Send made from inside it
    // can store a new handler without losing it.
    std::exchange(m_stored, {})();
}
