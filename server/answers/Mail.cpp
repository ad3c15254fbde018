// The mail box of each player. The first login fills it. Mails are kept in English and read in the player's language.
#include <algorithm>
#include <ranges>

#include "protocol/Mail.h"
#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/Awards.h"
#include "server/Greeting.h"
#include "server/MailBox.h"
#include "server/Words.h"

namespace server {
namespace {

using namespace net;

// The one type of mail that this box holds. It stands in for type 0 in requests.
constexpr std::int16_t kSystem = 1;
// Put into Result.Ret when a mail does not exist, and by Take also when nothing is attached or the
// attachment is gone already.
constexpr std::int32_t kTextRefused = 20901436;
// The title is also the mark by which the loader knows this mail again in a saved box. If it
// changes, mails saved under the old title keep their old text.
constexpr const char *kNeighbour = "How to be a good neighbour",
                     *kNeighbourDoes = "Finish your tasks, touch the hat when you find somebody, and listen before you vote.";

// A mail's ID is its place in the list plus 1, so mails may only be added at the end. Removing or
// sorting them would make the IDs point to other mails.
struct MailBox {
    std::vector<CSMailData> mails;  // the oldest first

    void Put(const std::string& title, const std::string& content, const CSBootyAwardList& awards = {}) {
        constexpr std::uint32_t kMonth = 30 * 86400;
        const std::uint32_t now = World::Now();
        // The size is read before the mail is added, so the first one gets ID 1. Adding may move
        // the whole list in memory: a pointer from Find does not outlast the next Put.
        mails.push_back({.MailID = mails.size() + 1,
                         .SenderName = "Duskwick",
                         .SendTime = now,
                         .ExpireTime = now + kMonth,
                         .Title = title,
                         .Content = content,
                         .AttachData = awards});
    }
    // With 3 mails, IDs 1 to 3 are found, while 0 and 4 give null. The test for 1 comes first
    // because id - 1 would wrap around for 0.
    CSMailData* Find(std::uint64_t id) { return id >= 1 && id <= mails.size() ? &mails[id - 1] : nullptr; }
};

// Works on a copy, so the stored mail stays in English and follows the player when the language
// changes. The address of the news page fills {0} in the content.
CSMailData Written(const Player& player, const CSMailData& mail) {
    CSMailData written = mail;
    written.Title = Words{mail.Title}.In(player.language);
    written.Content = Words{mail.Content, {"http://127.0.0.1:" + std::to_string(player.world.webPort) + "/news"}}.In(player.language);
    return written;
}

const Lasting saved(
    "mails", [](Player& player) { return SaveList(player.Of<MailBox>().mails); },
    [](Player& player, const engine::Json& json) {
        std::vector<CSMailData>& mails = player.Of<MailBox>().mails;
        LoadList(json, mails);
        for (CSMailData& mail : mails)
            if (mail.Title == kNeighbour) mail.Content = kNeighbourDoes;  // older ones name another button, and have no translation
    });

// The first look fills it.
MailBox& BoxOf(Player& player) {
    // Only an empty box is filled, so a loaded one stays as it was. The request handlers below use
    // player.Of directly and never fill it; the greeting newMail does that through TellMails.
    MailBox& box = player.Of<MailBox>();
    if (box.mails.empty()) {
        box.Put(kNeighbour, kNeighbourDoes);
        box.Put("A code for you", "Friends of the village know the word LANTERN. Enter it in the settings, at \"Redeem code\".");
        // The {0} is stored as it is and filled in by Written at each reading, so the link has the
        // right port even if the server later runs on another one.
        box.Put("Welcome to the village",
                "We are glad that you are here. This is for your first lantern.\n<a href={0}><color=#ffd76a>Read the news</color></a>",
                Awards({{BOOTY_ITEM_TYPE_GOLD, 500}, {BOOTY_ITEM_TYPE_DIAMOND, 20}}));
    }
    return box;
}

// The number is that of all mails in the box, read ones included.
void TellMails(Player& player) { player.Send(CSMailQueryNewNumRes{.NewMailNum = static_cast<std::int32_t>(BoxOf(player).mails.size()), .MailType = kSystem}); }
Greeting newMail(TellMails);

// Type 0 asks for all; there are no gifts yet.
Answer list([](Player& player, const CSMailQueryListReq& request, CSMailQueryListRes& reply) {
    reply.MailType = request.MailType ? request.MailType : kSystem;
    // Another type gets an empty list, not an error.
    if (reply.MailType != kSystem) return;
    for (const CSMailData& mail : player.Of<MailBox>().mails) {
        // A mail from the very second of LatestTime is left out: with 100, one sent at 101 is
        // listed and one sent at 100 is not. When the list is full, the oldest matching mails are
        // the ones that got in.
        if (mail.SendTime <= request.LatestTime || static_cast<std::size_t>(reply.MailCount) == reply.MailListData.size()) continue;
        CSMailListData& header = reply.MailListData[static_cast<std::size_t>(reply.MailCount++)];
        // The copy has to come first, because the title set below replaces the English one.
        CopyEqualFields(CSMailData::kRecord, &mail, CSMailListData::kRecord, &header);
        header.Title = Words{mail.Title}.In(player.language);
        header.HaveAttach = mail.AttachData.AwardItemCnt > 0;
        // The list shows the first award only; the whole attachment comes with the details.
        header.AnnexData = mail.AttachData.AwardItem[0];
    }
});

Answer read([](Player& player, const CSMailQueryDetailReq& request, CSMailQueryDetailRes& reply) {
    CSMailData* mail = player.Of<MailBox>().Find(request.MailID);
    if (!mail) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    // Only the first reading counts, and 0 means unread. It is set before the copy is made, so the
    // reply shows it too.
    if (mail->ReadTime == 0) mail->ReadTime = World::Now();
    reply.MailData = Written(player, *mail);
});

// None can be taken twice.
void Take(Player& player, std::uint64_t id, ProtoResult& result, CSMailData& taken) {
    CSMailData* mail = player.Of<MailBox>().Find(id);
    if (!mail || mail->AttachFetched || mail->AttachData.AwardItemCnt == 0) {
        result.Ret = kTextRefused;
        return;
    }
    // Marked before Written makes its copy, so the mail in the reply already shows as taken.
    // Taking counts as reading and replaces an earlier ReadTime.
    mail->AttachFetched = 1;
    mail->ReadTime = World::Now();
    taken = Written(player, *mail);
    Give(player, mail->AttachData);
}

Answer take([](Player& player, const CSMailGetAttachReq& request, CSMailGetAttachRes& reply) { Take(player, request.MailID, reply.Result, reply.MailData); });
Answer takeAll([](Player& player, const CSMailGetAllAttachReq& request, CSMailGetAllAttachRes& reply) {
    reply.MailCount = 0;  // came with the request's
    // Each ID gets an entry with a result of its own, so one refusal does not stop the rest. An ID
    // that is named twice gives its awards once and is refused the second time.
    for (const std::uint64_t id : request.UsedAllMailID()) {
        MailGetAttachEntry& entry = reply.MailGetAllAttach[static_cast<std::size_t>(reply.MailCount++)];
        Take(player, id, entry.Result, entry.MailData);
    }
});

}  // namespace

void SendMail(Player& player, const std::string& title, const std::string& content, const CSBootyAwardList& awards) {
    // BoxOf fills an empty box first, so the welcome mails stay the oldest. The count goes out
    // after Put in order to include the new mail.
    BoxOf(player).Put(title, content, awards);
    TellMails(player);
}

}  // namespace server
