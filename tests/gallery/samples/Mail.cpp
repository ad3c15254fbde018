/*
 * Displays the mailbox, single letters and the page a letter links to. Fill answers the list query
 * in place of the server, with mails that differ in age and in whether they are read, have gifts
 * or had them taken. The letters are built by Letter and Present and given to the content window
 * directly, so they don't depend on the mailbox.
 */
#include "protocol/Mail.h"
#include "core/TimeUtil.h"
#include "gallery/Sample.h"
#include "social/MailContentUI.h"
#include "social/MailDataMgr.h"
#include "social/MailLinkUI.h"
#include "social/MailUI.h"

namespace {

void Fill() {
    auto list = std::make_shared<net::CSMailQueryListRes>();
    list->MailType = 1;
    // Ages are counted back from the server's present time, so the mails look equally old on each
    // run: 1500 seconds is 25 minutes ago.
    const auto now = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds());
    const auto add = [&](const char* title, const char* sender, std::uint32_t age, bool isRead, bool hasAttach, bool isTaken) {
        // The old count is the index and the id is one higher, so the first mail has id 1.
        const auto number = static_cast<std::size_t>(list->MailCount++);
        list->MailListData[number] = {.MailID = number + 1,
                                      .SenderName = sender,
                                      .SendTime = now - age,
                                      .ReadTime = isRead,
                                      .Title = title,
                                      .HaveAttach = hasAttach,
                                      .AttachFetched = isTaken};
    };
    add("Your season reward", "Duskwick", 1500, false, true, false);
    add("New: six paper lanterns", "Duskwick", 11520, false, false, false);
    add("Thank you for your report", "Duskwick", 86400, true, true, false);
    add("Welcome to the village", "Duskwick", 2 * 86400, true, true, true);
    add("A title as long as titles may be, sixty-four bytes and no more..", "Wilhelmina", 3 * 86400, true, false, false);
    add("How to be a good neighbour", "Duskwick", 4 * 86400, true, false, false);
    // Drops the mails of an earlier state first; the same call alone makes the empty mailbox.
    MailDataMgr::Instance().OnRoleLogout();
    MailDataMgr::Instance().OnQueryMailList(CSMsgResult::NoError, list);
}

std::shared_ptr<net::CSMailData> Letter() {
    auto mail = std::make_shared<net::CSMailData>();
    mail->Title = "Your season reward";
    // A fixed time, unlike in the list, so the date in the letter does not change between runs.
    mail->SendTime = 1729282500;
    mail->Content =
        "You climbed to silver this season. Well done!\nThese gifts are for you. Would you like to know what is new? "
        "<a href=https://example.org/news><color=#F2B84B>Read the news</color></a>";
    return mail;
}
// Letter makes a new object on each call, so gifts can be added here without touching other
// letters.
std::shared_ptr<net::CSMailData> Present() {
    auto mail = Letter();
    // This count is the number of gifts, while the field of the same name in each gift is its
    // amount. It is set first because the assignment replaces all of AttachData.
    mail->AttachData = {.AwardItemCnt = 3};
    mail->AttachData.AwardItem[0] = {.AwardItemType = net::BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = 500};
    mail->AttachData.AwardItem[1] = {.AwardItemType = net::BOOTY_ITEM_TYPE_ITEM, .AwardItemID = 1001, .AwardItemCnt = 1};
    mail->AttachData.AwardItem[2] = {.AwardItemType = net::BOOTY_ITEM_TYPE_DIAMOND, .AwardItemCnt = 20};
    return mail;
}

const gallery::Sample<MailUI> box({{"", [](MailUI&) {}, Fill}, {"empty", [](MailUI&) {}, [] { MailDataMgr::Instance().OnRoleLogout(); }}});

const gallery::Sample<MailContentUI> content({
    {"", [](MailContentUI& window) { window.RefreshData(Present()); }},
    {"letter", [](MailContentUI& window) { window.RefreshData(Letter()); }},
    {"long",
     [](MailContentUI& window) {
         auto mail = Present();
         mail->AttachFetched = 1;
         // Text that is hard to lay out: 300 wide letters with no place to break, a byte that is
         // not valid UTF-8, and a link with a very long target and label.
         mail->Content = std::string(300, 'W') + " \xFF <a href=" + std::string(700, 'x') + ">" + std::string(500, 'y') + "</a>";
         window.RefreshData(mail);
     }},
});

const gallery::Sample<MailLinkUI> page({{"", [](MailLinkUI& window) { window.Init("The latest news", "https://example.org/news"); }}});

}  // namespace
