// What a player settles about himself, and what others think of him: name, signature, heads, likes and gifts.
#include <algorithm>
#include <deque>
#include <utility>

#include "engine/Files.h"
#include "engine/Md5.h"
#include "engine/Paths.h"
#include "engine/Text.h"
#include "progression/HeadConfigMgr.h"
#include "protocol/Bag.h"
#include "protocol/Chat.h"
#include "protocol/Heads.h"
#include "protocol/Likes.h"
#include "resources/ItemConfigMgr.h"
#include "resources/Items.h"
#include "resources/ParamConfigMgr.h"
#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/Belongings.h"
#include "server/Career.h"
#include "server/Esteem.h"
#include "server/Hourly.h"
#include "server/MailBox.h"
#include "server/Names.h"
#include "server/PublicCard.h"
#include "server/Tally.h"
#include "server/Villagers.h"
#include "server/WebAnswer.h"
#include "server/Words.h"
#include "social/FriendCfgMgr.h"

namespace server {
namespace {

using namespace net;

// ---- settings

WebAnswer feedback("/feedback", [](World&, const HttpQuestion&) { return HttpAnswer{R"({"ret":0})"}; });

// The text is stored only once its length has passed; a refusal has already filled the reply and
// leaves the old signature in place.
Answer signature([](Player& player, const CSSetPersonalSignReq& request, CSSetPersonalSignRes& reply) {
    if (RefuseLength(request.Sign, FuncIdDef::MaxSignCharNum, reply.Result)) return;
    RoleOf(player).Sign = request.Sign;
    TellRole(player);
});
// The checks come first and the payment last, so that a refused name costs nothing. The first
// change is free, and later ones take a card or, without one, 100 diamonds. The free change counts
// toward the three of the day, too.
Answer name([](Player& player, const CSRoleRenameReq& request, CSRoleRenameRes& reply) {
    constexpr std::uint32_t kPrice = 100, kCard = 1001;
    constexpr std::int32_t kMostADay = 3;
    CSRoleBaseData& role = RoleOf(player);
    if (RefuseName(player, request.RoleName, reply.Result)) return;
    if (role.DailyRoleRenameCount >= kMostADay) return Refuse(reply.Result, Refusal::TooManyNames, kMostADay);
    const bool isFree = role.RoleRenameCount == 0;
    // The order matters: diamonds are asked for only if no card could be taken. With a card in the
    // bag nobody pays, and with neither the name stays as it was.
    if (!isFree && !TakeGoods(player, kCard, 1) && !Pay(player, ResDef::CURRENCY_DIAMOND, kPrice)) return Refuse(reply.Result, Refusal::TooExpensive);
    ++role.RoleRenameCount;
    ++role.DailyRoleRenameCount;
    // The name stands in two places, in the role's data and with the player himself. Both change
    // together, or the two would disagree.
    role.RoleName = player.role = request.RoleName;
    TellRole(player);
    TellParty(player);
});

// Who stays over midnight has them again, too. A login sees to it by itself.
struct RenameDay {
    // The day on which the hourly check last ran for this player; 0 means that it has not run yet.
    std::uint32_t last = 0;
};
// The day is exchanged before anything is decided, so each run leaves today's behind. The first
// run, with 0 before, only notes the day.
Hourly renames([](Player& player) {
    const std::uint32_t today = World::Today(), before = std::exchange(player.Of<RenameDay>().last, today);
    // The count is set back inside the condition, as its last part: it is reached only when the
    // day has changed. Put first, it would give three new names every hour. A count that was 0
    // already needs no message.
    if (before == 0 || before == today || std::exchange(RoleOf(player).DailyRoleRenameCount, 0) == 0) return;
    TellRole(player);
});

// Which codes the player has used up. A new code needs a flag of its own here and a place in what
// usedCodes saves.
struct GiftCodes {
    bool lantern = false;
};
// The save is a bare true or false and not an object, so a second flag would change the form of
// what is stored.
const Lasting usedCodes(
    "giftCodes", [](Player& player) { return engine::Json(player.Of<GiftCodes>().lantern); },
    [](Player& player, const engine::Json& saved) { player.Of<GiftCodes>().lantern = saved.AsBool(); });

// A code works once for an account. The gold is given in any case, the outfit only to those who do
// not own it yet, so the answer lists one award or two.
Answer giftCode([](Player& player, const CSGetChannelGiftReq& request, CSGetChannelGiftRes& reply) {
    constexpr std::uint32_t kGold = 500, kHarvest = 3103, kThreeDays = 3 * 86400;
    constexpr std::int32_t kHarvestOutfit = 103;
    std::string code = request.Seq;  // small letters do too
    // Only a to z are changed, whatever the locale: "Lantern" becomes "LANTERN", while digits and
    // other signs stay as they are.
    std::ranges::transform(code, code.begin(), [](char letter) { return letter >= 'a' && letter <= 'z' ? static_cast<char>(letter - 'a' + 'A') : letter; });
    // The flag is set by the same condition that reads it, and only after the code has matched. A
    // wrong code therefore does not use up the right one, and a second try gets the same refusal
    // as an unknown code.
    if (code != "LANTERN" || std::exchange(player.Of<GiftCodes>().lantern, true)) return Refuse(reply.Result, Refusal::UnknownCode);
    reply.BootyAwardList.AwardItemCnt = 1;
    reply.BootyAwardList.AwardItem[0] = {.AwardItemType = BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = kGold};
    RoleOf(player).Gold += kGold;
    TellRole(player);
    // By now the gold is booked, told and in the answer, so leaving here still makes a complete
    // reply.
    if (OwnsFashion(player, kHarvestOutfit)) return;
    // The outfit ends 259200 seconds from now. It goes by two numbers: 103 is given as fashion,
    // while the answer shows item 3103.
    GiveFashion(player, kHarvestOutfit, World::Now() + kThreeDays);
    SendMail(player, "An outfit to borrow", R"(The village lends you the outfit "Harvest" for three days. It is in your bag.)");
    // The count is still 1 here, so this fills slot 1 and leaves the count at 2.
    reply.BootyAwardList.AwardItem[static_cast<std::size_t>(reply.BootyAwardList.AwardItemCnt++)] = {
        .AwardItemType = BOOTY_ITEM_TYPE_ITEM, .AwardItemID = kHarvest, .AwardItemCnt = 1};
});

// ---- heads, photos and decorations

constexpr std::uint32_t kFirstHead = 1001;  // everybody's

// Worn is the GID of the photo that is shown, or 0 while a head is worn instead. The last photo's
// number only grows, so a deleted photo's GID is not given to a new one. The first head is owned
// without standing among the unlocked ones.
struct Heads {
    std::vector<CSPhotoEntry> photos;
    std::uint64_t lastPhoto = 0, worn = 0;
    std::vector<std::uint32_t> unlocked;
};

// Heads are saved apart from the photos, though both live in the same struct; each loader touches
// only its own fields.
const Lasting unlockedHeads(
    "heads", [](Player& player) { return SaveList(player.Of<Heads>().unlocked); },
    [](Player& player, const engine::Json& saved) { LoadList(saved, player.Of<Heads>().unlocked); });
const Lasting ownPhotos(
    "photos",
    [](Player& player) {
        const Heads& heads = player.Of<Heads>();
        engine::Json saved;
        // The last number must be saved with the list. Starting from 0 again, the next upload
        // would get GID 1 and could clash with a kept photo.
        saved.Set("last", heads.lastPhoto);
        saved.Set("worn", heads.worn);
        saved.Set("list", SaveList(heads.photos));
        return saved;
    },
    [](Player& player, const engine::Json& saved) {
        Heads& heads = player.Of<Heads>();
        heads.lastPhoto = static_cast<std::uint64_t>(saved.Integer("last"));
        heads.worn = static_cast<std::uint64_t>(saved.Integer("worn"));
        LoadList(saved["list"], heads.photos);
    });

// Sends the whole collection anew, so callers use it after each change and need not work out what
// is different. Slot 0 is the head that everybody has, hence the count starts at 1 and unlocked
// heads follow from slot 1.
void TellHeads(Player& player) {
    const CSRoleBaseData& role = RoleOf(player);
    const Heads& heads = player.Of<Heads>();
    CSGetHeadInfoRes info{.CurrPhotoGID = heads.worn, .HeadCnt = 1, .HeadID = static_cast<std::uint32_t>(role.Head), .Sex = role.HeadSex};
    info.HeadList[0] = {.HeadID = kFirstHead, .Sex = role.Sex, .IsActive = 1};
    for (const std::uint32_t head : heads.unlocked) info.HeadList[info.HeadCnt++] = {.HeadID = head, .IsActive = 1};
    for (const CSPhotoEntry& photo : heads.photos) info.PhotoList[info.PhotoCnt++] = photo;
    ListDecorations(player, info.DecorationTypeCnt, info.DecorationTypeList);
    player.Send(info);
}

Answer headInfo([](Player& player, const CSGetHeadInfoReq&) { TellHeads(player); });

// A request with HeadID 0 means a photo, chosen by its GID; with another HeadID the GID plays no
// part. The role's head fields and the worn photo are set together, because TellRole and TellHeads
// each send a part of them.
Answer head([](Player& player, const CSSetHeadReq& request, CSSetHeadRes& reply) {
    Heads& heads = player.Of<Heads>();
    CSRoleBaseData& role = RoleOf(player);
    const auto photo = std::ranges::find(heads.photos, request.GID, &CSPhotoEntry::GID);
    const bool isOwned = request.HeadID == kFirstHead || std::ranges::count(heads.unlocked, request.HeadID);
    // Which of the two tests counts depends on the kind of request. HeadID 0 with GID 3 needs
    // photo 3 in the list, while HeadID 1001 passes for everybody.
    if (request.HeadID == 0 ? photo == heads.photos.end() : !isOwned) return Refuse(reply.Result, Refusal::NotOwned);
    const bool isPhoto = request.HeadID == 0;
    heads.worn = isPhoto ? request.GID : 0;
    role.Head = static_cast<std::int32_t>(request.HeadID);
    // The first head follows the sex of the role, and the others carry 0.
    role.HeadSex = request.HeadID == kFirstHead ? role.Sex : std::uint8_t{0};
    // The photo is looked into only when HeadID is 0; the check above has made sure that it was
    // found then. For a head the iterator may stand at the end of the list.
    role.HeadURL = isPhoto ? photo->URL : "";
    role.PhotoUploadType = isPhoto ? photo->UploadType : 0;
    TellRole(player);
    TellHeads(player);
    TellParty(player);
});

// Buys a head but does not put it on; that takes a request of its own. One that is owned already
// is refused before anything is paid.
Answer headUnlock([](Player& player, const CSUnlockHeadReq& request, CSUnlockHeadRes& reply) {
    std::vector<std::uint32_t>& unlocked = player.Of<Heads>().unlocked;
    if (request.HeadID == kFirstHead || std::ranges::count(unlocked, request.HeadID)) return Refuse(reply.Result, Refusal::Owned);
    const auto head = HeadConfigMgr::Instance().GetHeadCfg(ResBinUtil::Make64Key(static_cast<std::uint32_t>(request.HeadID), 0));
    // The lookup cuts the number to 32 bits, so 4294968298 would find head 1002. Such numbers are
    // refused here, before payment. PayToUnlock runs only when the head exists, since its
    // condition is read from there.
    const Refusal why = !head || request.HeadID > UINT32_MAX
                            ? Refusal::NotForSale
                            : PayToUnlock(player, head->ActiveType, head->ActiveCondition.ArrConditionParam[0], head->ActiveCondition.ArrConditionParam[1]);
    if (why != Refusal::None) return Refuse(reply.Result, why);
    unlocked.push_back(static_cast<std::uint32_t>(request.HeadID));
    TellHeads(player);
});

// The web half of an upload: its picture's name is its sum, as for all photos.
std::string PhotoFile(const std::string& name) { return engine::Paths::Data() + "/practice-photos/" + name; }
// The picture lies between the first blank line of the body, which ends the part's headers, and
// the last line break followed by two dashes, which begins the closing boundary. This expects a
// single part in the body.
WebAnswer photoFile("/photos/upload", [](World&, const HttpQuestion& question) {
    const std::size_t start = question.body.find("\r\n\r\n"), end = question.body.rfind("\r\n--");
    // Both marks must be there and must not overlap. The closing mark can start within the four
    // characters of the blank line, and then the length below would fall under zero and wrap
    // around.
    if (start == std::string::npos || end == std::string::npos || end < start + 4) return HttpAnswer{R"({"ret":1})"};
    // With the blank line at 100 and the closing mark at 1104, the picture starts at 104 and is
    // 1000 bytes long.
    const std::string picture = question.body.substr(start + 4, end - start - 4);
    // The same picture gets the same name again and so takes no second file. The ending comes from
    // the first four bytes; whatever does not begin like a PNG is named as a JPEG.
    const std::string name = engine::Md5(picture) + (picture.starts_with("\x89PNG") ? ".png" : ".jpg");
    const bool isKept = engine::WriteFile(PhotoFile(name), picture);
    return HttpAnswer{isKept ? R"({"ret":0,"data":{"file":"/)" + name + R"("}})" : R"({"ret":1})"};
});
// Serves what the upload has stored. The type is told from the name's ending, which the upload
// chose by content. A picture that cannot be read gives an empty 404.
WebAnswer photoPicture("/photos/image/", [](World&, const HttpQuestion& question) {
    const std::string name = engine::FileName(question.path);
    const auto picture = engine::ReadFile(PhotoFile(name));
    return picture ? HttpAnswer{*picture, 200, name.ends_with(".png") ? "image/png" : "image/jpeg"} : HttpAnswer{"", 404};
});

Answer photo([](Player& player, const CSUploadPhotoReq& request, CSUploadPhotoRes& reply) {
    constexpr std::size_t kMost = 5;
    Heads& heads = player.Of<Heads>();
    if (heads.photos.size() >= kMost) return Refuse(reply.Result, Refusal::AtMost, kMost);
    // The number is raised before it is used, so the first photo gets GID 1, and 0 stays free to
    // mean that no photo is worn.
    heads.photos.push_back({.URL = request.URL, .GID = ++heads.lastPhoto, .IsVerified = 1, .UploadType = request.UploadType});
    TellHeads(player);
});

// The worn photo cannot go, as the role still shows its URL. The list is sent after a refusal,
// too, so that the player's view agrees with what is kept.
Answer photoDeletion([](Player& player, const CSDeletePhotoReq& request, CSDeletePhotoRes& reply) {
    Heads& heads = player.Of<Heads>();
    // Erasing happens within the condition and is not reached for the worn photo. Nothing erased
    // means an unknown GID, which is refused in the same way.
    if (request.GID == heads.worn || !std::erase_if(heads.photos, [&](const CSPhotoEntry& photo) { return photo.GID == request.GID; }))
        Refuse(reply.Result, Refusal::NotNow);
    TellHeads(player);
});

Answer decoration([](Player& player, const CSSetDecorationReq& request, CSSetDecorationRes& reply) {
    const auto decoration = HeadConfigMgr::Instance().GetDecorationConfigById(static_cast<std::int32_t>(request.DecorationID));
    if (!decoration || !HasDecoration(player, request.DecorationID)) return Refuse(reply.Result, Refusal::NotOwned);
    // The place for the decoration is picked by the type in the request. Without this check one
    // could be worn in the place of another type.
    if (decoration->DecorationType != static_cast<std::int32_t>(request.DecorationType)) return Refuse(reply.Result, Refusal::NotNow);
    WornDecoration(player, request.DecorationType) = static_cast<std::int32_t>(request.DecorationID);
    LookAtDecoration(player, request.DecorationID);
    TellRole(player);
    TellDecorations(player);
    TellParty(player);
});

// ---- what others think of a player, villagers included

struct Esteem {
    // The two sums cover all time, while likedBy and gifts keep only the latest, newest first. So
    // the sums cannot be worked out again from the records. A liker has one record in likedBy,
    // every sending has one in gifts, and giftCounts has one for each kind of gift.
    std::uint32_t likes = 0, charm = 0;
    Tally charmByDay;
    std::deque<CSLikeRecordEntry> likedBy;
    std::deque<CSReceiveGiftRecordEntry> gifts;
    std::vector<CSRoleGiftEntry> giftCounts;
};
// Kept with the world and not with a player, because villagers are liked and get gifts, too,
// without being players.
struct AllEsteem {
    std::map<std::uint32_t, Esteem> byUin;
};
// Asking for somebody unknown creates an empty entry for him. References stay valid while others
// are added, as a map does not move its elements.
Esteem& EsteemOf(World& world, std::uint32_t uin) { return world.Of<AllEsteem>().byUin[uin]; }

// The villagers' stands with the first account.
const Lasting savedEsteem(
    "esteem",
    [](Player& player) {
        engine::Json saved{engine::Json::Items()};
        const bool isFirst = player.world.Players().front().get() == &player;
        for (const auto& [uin, esteem] : player.world.Of<AllEsteem>().byUin) {
            // An account saves its own entry only, and the first one the villagers' as well.
            // Saving other players' entries here would let an old copy overwrite theirs on
            // loading.
            if (uin != player.uin && !(isFirst && FindVillager(uin))) continue;
            engine::Json entry;
            entry.Set("uin", uin);
            entry.Set("likes", esteem.likes);
            entry.Set("charm", esteem.charm);
            entry.Set("charmByDay", esteem.charmByDay.Save());
            entry.Set("likedBy", SaveList(esteem.likedBy));
            entry.Set("gifts", SaveList(esteem.gifts));
            entry.Set("giftCounts", SaveList(esteem.giftCounts));
            saved.Add(std::move(entry));
        }
        return saved;
    },
    [](Player& player, const engine::Json& saved) {
        for (const engine::Json& entry : saved.AsArray()) {
            const auto number = [&](const char* name) { return static_cast<std::uint32_t>(entry.Integer(name)); };
            Esteem& esteem = EsteemOf(player.world, number("uin"));
            // This assignment also empties the records and the tally, so they must be loaded after
            // it.
            esteem = {.likes = number("likes"), .charm = number("charm")};
            esteem.charmByDay.Load(entry["charmByDay"]);
            LoadList(entry["likedBy"], esteem.likedBy);
            LoadList(entry["gifts"], esteem.gifts);
            LoadList(entry["giftCounts"], esteem.giftCounts);
        }
    });

// The charm that a villager has from others is listed as this gift in the gift records.
constexpr std::uint32_t kDaisy = 1;

// Of a villager, beside what players give him.
std::uint32_t CharmOfOthers(World& world, std::uint32_t uin, std::int32_t period) {
    // What others give a villager is worked out from the day and not stored, so it needs no
    // saving. Players get 0 here. A single day is asked for directly; otherwise the days are added
    // up, seven of them with today, or for all time as many as the world has existed.
    if (!FindVillager(uin)) return 0;
    constexpr std::uint32_t kBeforeAnybodyCame = 20, kDay = 86400;
    const std::uint32_t today = World::Today();
    if (period == RANK_SUBTYPE_TODAY || period == RANK_SUBTYPE_YESTERDAY) return VillagerCharm(uin, period == RANK_SUBTYPE_TODAY ? today : today - 1);
    std::uint32_t days = 7, charm = 0;
    if (period == RANK_SUBTYPE_TOP) {
        // A lower number within the hundred gives a higher start: of ten villagers, the one whose
        // uin ends in 03 begins with 20 * (10 - 3 + 1) = 160. The last two digits may not exceed
        // the number of villagers by more than one, or this would wrap around.
        charm = kBeforeAnybodyCame * static_cast<std::uint32_t>(Villagers().size() - uin % 100 + 1);
        std::uint32_t first = World::Now();
        for (const auto& player : world.Players())
            if (const std::uint32_t created = RoleOf(*player).CreateTime) first = std::min(first, created);
        // The day of the first account counts, too: created two and a half days ago, it gives
        // three days. Without players the first moment is now, which gives one.
        days = (World::Now() - first) / kDay + 1;
    }
    for (std::uint32_t ago = 0; ago < days; ++ago) charm += VillagerCharm(uin, today - ago);
    return charm;
}

constexpr std::size_t kRecords = 20;  // as many as an answer holds

CSNotifyLikeData Likes(World& world, std::uint32_t uin) { return {.TargetUin = uin, .LikeCnt = EsteemOf(world, uin).likes}; }
CSNotifyGiftData Charm(World& world, std::uint32_t uin) {
    return {.TargetUin = uin, .Charm = CharmIn(world, uin, RANK_SUBTYPE_TOP), .TodayCharm = CharmIn(world, uin, RANK_SUBTYPE_TODAY)};
}

// Any uin may be asked for; one without likes yet gets 0.
Answer likes([](Player& player, const CSGetPlayerLikeData& request) { player.Send(Likes(player.world, request.TargetUin)); });
Answer charm([](Player& player, const CSGetPlayerGiftData& request) { player.Send(Charm(player.world, request.TargetUin)); });

// The target is checked before Like, which would otherwise begin an entry for somebody who does
// not exist. The giver gets the new count from here, the liked one from Like.
Answer like([](Player& player, const CSGiveLikeReq& request, CSGiveLikeRes& reply) {
    if (CardOf(player.world, request.TargetUin).Uin == 0) return Refuse(reply.Result, Refusal::NoSuchPlayer);
    Like(player.world, PublicCard(player), request.TargetUin);
    player.Send(Likes(player.world, request.TargetUin));
});
// With the name and the face that he has today.
template <class Record> Record AsOfNow(World& world, Record record) {
    // Somebody who can no longer be found keeps the card that was stored with the record.
    if (const CSRoleBaseShowData card = CardOf(world, record.RoleBaseData.Uin); card.Uin) record.RoleBaseData = card;
    return record;
}
Answer likeRecord([](Player& player, const CSGetLikeRecordReq&, CSGetLikeRecordRes& reply) {
    for (const auto& record : EsteemOf(player.world, player.uin).likedBy) reply.RecordList[reply.RecordCnt++] = AsOfNow(player.world, record);
});

// Those that the player has are given first.
Answer gift([](Player& player, const CSGiveGiftReq& request, CSGiveGiftRes& reply) {
    // Everything is checked before anything is taken, and the goods go only after the payment has
    // worked. The giver hears the new charm from here, the receiver from SendGift.
    constexpr std::uint32_t kMost = 999;
    const auto gift = FriendCfgMgr::Instance().GetGiftConfig(request.GiftID);
    if (CardOf(player.world, request.TargetUin).Uin == 0) return Refuse(reply.Result, Refusal::NoSuchPlayer);
    if (!gift) return Refuse(reply.Result, Refusal::NotForSale);
    if (request.GiftCnt < 1 || request.GiftCnt > kMost) return Refuse(reply.Result, Refusal::AtMost, kMost);
    // Of five gifts with two in the bag, two are taken from there and three are paid for. With
    // enough in the bag the price is 0.
    const std::uint32_t owned = std::min(CountGoods(player, gift->ItemID), request.GiftCnt);
    // The price is worked out in 64 bits, since up to 999 times the cost of one may not fit into
    // 32.
    if (!Pay(player, static_cast<std::int32_t>(gift->CurrencyType), std::int64_t{gift->CurrencyCount} * (request.GiftCnt - owned)))
        return Refuse(reply.Result, Refusal::TooExpensive);
    TakeGoods(player, gift->ItemID, owned);
    SendGift(player.world, PublicCard(player), request.TargetUin, request.GiftID, request.GiftCnt);
    player.Send(Charm(player.world, request.TargetUin));
});
Answer giftRecord([](Player& player, const CSGetReceiveGiftRecordReq& request, CSGetReceiveGiftRecordRes& reply) {
    // A uin of 0 asks for the player's own records.
    reply.TargetUin = request.Uin ? request.Uin : player.uin;
    const Esteem& esteem = EsteemOf(player.world, reply.TargetUin);
    reply.TodayCharm = CharmIn(player.world, reply.TargetUin, RANK_SUBTYPE_TODAY);
    for (const auto& record : esteem.gifts) reply.RecordList[reply.RecordCnt++] = AsOfNow(player.world, record);
    std::uint32_t earlier = CharmOfOthers(player.world, reply.TargetUin, RANK_SUBTYPE_TOP);  // from daisies
    for (const auto& gift : esteem.giftCounts) {
        reply.GiftList[reply.GiftCnt] = gift;
        // The exchange adds the villager's other charm to his daisies and sets it to 0, so that
        // the line after the loop does not list it again. With 160 from others and 3 given by
        // players, the entry shows 163; without any given, an entry of 160 is added at the end.
        if (gift.GiftID == kDaisy) reply.GiftList[reply.GiftCnt].GiftCnt += std::exchange(earlier, 0);
        ++reply.GiftCnt;
    }
    if (earlier) reply.GiftList[reply.GiftCnt++] = {.GiftID = kDaisy, .ItemID = FriendCfgMgr::Instance().GetGiftConfig(kDaisy)->ItemID, .GiftCnt = earlier};
});

// The profile of another player.
Answer detail([](Player& player, const CSRoleDetailReq& request, CSRoleDetailRes& reply) {
    // Players are looked for first, then villagers, whose profile is made up on the spot. Anyone
    // else is refused.
    const auto uin = static_cast<std::uint32_t>(request.RoleID);
    CSRoleBaseData& role = reply.RoleData.BaseData;
    if (Player* other = player.world.Find(uin)) {
        role = RoleOf(*other);
        const std::vector<CSPhotoEntry>& photos = other->Of<Heads>().photos;
        // The photos are kept in Heads, so they are put into the copy of the role here.
        role.PhotoCnt = static_cast<std::uint32_t>(photos.size());
        std::ranges::copy(photos, role.PhotoList.begin());
    } else if (const CSRoleBaseShowData* villager = FindVillager(uin)) {
        CopyEqualFields(CSRoleBaseShowData::kRecord, villager, CSRoleBaseData::kRecord, &role);
        role.Level = static_cast<std::uint16_t>(villager->Level);
        role.Head = villager->Head;
        static constexpr const char* kMottos[] = {"Every lantern lights a friend.", "Bread first, then questions.", "I sleep with one eye open.",
                                                  "My hen saw everything.",         "Good neighbours knock first.", "I never ring without a reason."};
        // The motto depends on the uin alone, so a villager keeps his: 1003 leaves 1 when divided
        // by six and gets the second.
        role.Sign = Words{kMottos[uin % std::size(kMottos)]}.In(player.language);
        role.Credit = 100;
        // This appends to the lists of matches and medals, so it needs a role in which they are
        // still empty.
        GivePast(*villager, role);
    } else {
        Refuse(reply.Result, Refusal::NoSuchPlayer);
    }
});

}  // namespace

// The sum grows with each like, but a liker has one record only, which moves to the front with his
// own count raised.
void Like(World& world, const CSRoleBaseShowData& from, std::uint32_t to) {
    Esteem& esteem = EsteemOf(world, to);
    ++esteem.likes;
    CSLikeRecordEntry record{.RoleBaseData = from, .HisLikeCount = 1, .LikeTime = World::Now()};
    const auto before = std::ranges::find(esteem.likedBy, from.Uin, [](const auto& earlier) { return earlier.RoleBaseData.Uin; });
    if (before != esteem.likedBy.end()) {
        // The earlier count must be read before its record is erased. After two likes from the
        // same player, the third leaves one record with a count of 3.
        record.HisLikeCount += before->HisLikeCount;
        esteem.likedBy.erase(before);
    }
    esteem.likedBy.push_front(record);
    // Whoever drops out of the latest twenty starts again at 1 with his next like; the sum is not
    // touched.
    if (esteem.likedBy.size() > kRecords) esteem.likedBy.pop_back();
    // Who likes himself is not told here, as he has his answer from the request.
    if (const Player* liked = world.Find(to); liked && to != from.Uin) liked->Send(Likes(world, to));
}

// Adds what is worked out for villagers to what was really given. For all time the stored sum is
// used, for other periods the tally by day.
std::uint32_t CharmIn(World& world, std::uint32_t uin, std::int32_t period) {
    const Esteem& esteem = EsteemOf(world, uin);
    return CharmOfOthers(world, uin, period) + (period == RANK_SUBTYPE_TOP ? esteem.charm : static_cast<std::uint32_t>(esteem.charmByDay.In(period)));
}

// Everybody hears of a great one; the two see flowers, also in a match. Their heads stand before their names.
static void Announce(World& world, const CSRoleBaseShowData& from, const CSRoleBaseShowData& to, const ResDef::SendGiftConfig& gift, std::uint32_t count) {
    constexpr std::uint8_t kSpecial = 1;
    constexpr std::int32_t kFlowers = 59, kForBoth = 2;
    const auto* effects = FriendCfgMgr::Instance().GetGiftCountConfigs(gift.GiftID);
    const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(gift.ItemID));
    if (!effects || !goods) return;
    // The news goes out only if the number given lies in a range that is marked for it, both ends
    // included. Most gifts may pass without, and the world hears nothing.
    if (std::ranges::none_of(*effects,
                             [=](const auto& effect) { return effect->IsShowWorldTip && count >= effect->ItemNumMin && count <= effect->ItemNumMax; }))
        return;
    const auto name = [](const CSRoleBaseShowData& card) { return engine::ReplaceAll(card.RoleName, "|", "/"); };  // it parts the text
    // The third parameter stays empty here, because the gift's name is filled in for each reader
    // in his language.
    CSBroadcastNotifyRes news{.Type = kSpecial,
                              .FormatMsg = {.ParamCnt = 4, .Params = {name(from), name(to), "", std::to_string(count)}},
                              .SpecParamCnt = 4,
                              .SpecParam = {kFlowers, kForBoth, static_cast<std::int32_t>(from.Uin), static_cast<std::int32_t>(to.Uin)},
                              .RoleDataCnt = 2,
                              .RoleDataList = {from, to}};
    // One message is reused for all players; the two texts that depend on the language must be set
    // anew before each sending.
    for (const auto& player : world.Players()) {
        news.Msg = Words{"{0} has a great gift for |{1}: {2} × {3}!"}.In(player->language);
        news.FormatMsg.Params[2] = Words{goods->Name}.In(player->language);
        player->Send(news);
    }
}

// The gift must exist, as its settings are used unchecked; callers see to that. Payment is not
// dealt with here either, which lets a villager give something as well.
void SendGift(World& world, const CSRoleBaseShowData& from, std::uint32_t to, std::uint32_t gift, std::uint32_t count) {
    const auto config = FriendCfgMgr::Instance().GetGiftConfig(gift);
    Esteem& esteem = EsteemOf(world, to);
    const std::uint32_t added = config->AddCharm * count;
    esteem.charm += added;
    esteem.charmByDay.Add(static_cast<std::int32_t>(added));
    esteem.gifts.push_front({.RoleBaseData = from, .ItemID = config->ItemID, .ItemCnt = count, .AddCharm = added, .ReceiveTime = World::Now()});
    if (esteem.gifts.size() > kRecords) esteem.gifts.pop_back();
    const auto known = std::ranges::find(esteem.giftCounts, gift, &CSRoleGiftEntry::GiftID);
    // Gifts of one kind are counted together for good, even when their records have dropped out of
    // the latest twenty.
    if (known == esteem.giftCounts.end()) esteem.giftCounts.push_back({.GiftID = gift, .ItemID = config->ItemID, .GiftCnt = count});
    else known->GiftCnt += count;
    Announce(world, from, CardOf(world, to), *config, count);
    const Player* receiver = world.Find(to);
    // Villagers have nobody to tell, and who gives himself something hears of it from the request.
    // The sums are already raised, so the charm sent below includes this gift.
    if (!receiver || to == from.Uin) return;
    receiver->Send(Charm(world, to));
    receiver->Send(CSNotifyGiftReceiver{.SenderUin = from.Uin, .SenderName = from.RoleName, .ItemID = config->ItemID, .ItemCnt = count});
}

}  // namespace server
