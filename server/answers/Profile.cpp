// What a player settles about himself, and what others think of him: name, signature, heads, likes and gifts.
#include <algorithm>
#include <deque>
#include <utility>

#include "engine/Md5.h"
#include "protocol/Bag.h"
#include "protocol/Heads.h"
#include "protocol/Likes.h"
#include "resources/Items.h"
#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/Belongings.h"
#include "server/Greeting.h"
#include "server/PublicCard.h"
#include "server/Villagers.h"
#include "server/WebAnswer.h"

namespace server {
namespace {

using namespace net;

constexpr std::int32_t kTextRefused = 20901436, kTextNoSuchCode = 20901437;

// ---- settings

WebAnswer feedback("/feedback", [](World&, const HttpQuestion&) { return HttpAnswer{R"({"ret":0})"}; });

Answer signature([](Player& player, const CSSetPersonalSignReq& request, CSSetPersonalSignRes&) {
    RoleOf(player).Sign = request.Sign;
    TellRole(player);
});
Answer name([](Player& player, const CSRoleRenameReq& request, CSRoleRenameRes& reply) {
    constexpr std::uint32_t kPrice = 100, kCard = 1001;
    constexpr std::int32_t kMostADay = 3;
    CSRoleBaseData& role = RoleOf(player);
    const bool isAllowed = !request.RoleName.empty() && role.DailyRoleRenameCount < kMostADay;
    const bool isFree = role.RoleRenameCount == 0;
    if (!isAllowed || !(isFree || TakeGoods(player, kCard, 1) || Pay(player, ResDef::CURRENCY_DIAMOND, kPrice))) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    ++role.RoleRenameCount;
    ++role.DailyRoleRenameCount;
    role.RoleName = player.role = request.RoleName;
    TellRole(player);
    TellParty(player);
});

struct GiftCodes {
    bool lantern = false;
};
const Lasting usedCodes(
    "giftCodes", [](Player& player) { return engine::Json(player.Of<GiftCodes>().lantern); },
    [](Player& player, const engine::Json& saved) { player.Of<GiftCodes>().lantern = saved.AsBool(); });

Answer giftCode([](Player& player, const CSGetChannelGiftReq& request, CSGetChannelGiftRes& reply) {
    constexpr std::uint32_t kGold = 500;
    if (request.Seq != "LANTERN" || std::exchange(player.Of<GiftCodes>().lantern, true)) {
        reply.Result.Ret = kTextNoSuchCode;
        return;
    }
    reply.BootyAwardList.AwardItemCnt = 1;
    reply.BootyAwardList.AwardItem[0] = {.AwardItemType = BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = kGold};
    RoleOf(player).Gold += kGold;
    TellRole(player);
});

// ---- heads, photos and decorations

constexpr std::uint32_t kFirstHead = 1001;  // everybody's

struct Heads {
    std::vector<CSPhotoEntry> photos;
    std::uint64_t lastPhoto = 0, worn = 0;
    std::vector<std::uint32_t> unlocked;
};

const Lasting unlockedHeads(
    "heads", [](Player& player) { return SaveList(player.Of<Heads>().unlocked); },
    [](Player& player, const engine::Json& saved) { LoadList(saved, player.Of<Heads>().unlocked); });

void TellHeads(Player& player) {
    const CSRoleBaseData& role = RoleOf(player);
    const Heads& heads = player.Of<Heads>();
    CSGetHeadInfoRes info{
        .CurrPhotoGID = heads.worn, .HeadCnt = 1, .HeadID = static_cast<std::uint32_t>(role.Head), .Sex = role.HeadSex};
    info.HeadList[0] = {.HeadID = kFirstHead, .Sex = role.Sex, .IsActive = 1};
    for (const std::uint32_t head : heads.unlocked) info.HeadList[info.HeadCnt++] = {.HeadID = head, .IsActive = 1};
    for (const CSPhotoEntry& photo : heads.photos) info.PhotoList[info.PhotoCnt++] = photo;
    ListDecorations(player, info.DecorationTypeCnt, info.DecorationTypeList);
    player.Send(info);
}

Answer headInfo([](Player& player, const CSGetHeadInfoReq&) { TellHeads(player); });

Answer head([](Player& player, const CSSetHeadReq& request, CSSetHeadRes& reply) {
    Heads& heads = player.Of<Heads>();
    CSRoleBaseData& role = RoleOf(player);
    const auto photo = std::ranges::find(heads.photos, request.GID, &CSPhotoEntry::GID);
    const bool isOwned = request.HeadID == kFirstHead || std::ranges::count(heads.unlocked, request.HeadID);
    if (request.HeadID == 0 ? photo == heads.photos.end() : !isOwned) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    const bool isPhoto = request.HeadID == 0;
    heads.worn = isPhoto ? request.GID : 0;
    role.Head = static_cast<std::int32_t>(request.HeadID);
    role.HeadSex = request.Sex;
    role.HeadURL = isPhoto ? photo->URL : "";
    role.PhotoUploadType = isPhoto ? photo->UploadType : 0;
    TellRole(player);
    TellHeads(player);
    TellParty(player);
});

Answer headUnlock([](Player& player, const CSUnlockHeadReq& request, CSUnlockHeadRes& reply) {
    // From 1002 on, in gold and diamonds.
    static constexpr struct {
        std::uint32_t gold, diamonds;
    } kPrices[] = {{0, 0}, {100, 0}, {300, 0}, {600, 0}, {0, 20}, {0, 40}, {0, 60}};
    constexpr std::uint64_t kFirst = 1002;
    CSRoleBaseData& role = RoleOf(player);
    std::vector<std::uint32_t>& unlocked = player.Of<Heads>().unlocked;
    const std::uint64_t number = request.HeadID - kFirst;
    if (number >= std::size(kPrices) || std::ranges::count(unlocked, request.HeadID) != 0 ||
        role.Gold < kPrices[number].gold || role.Diamond < kPrices[number].diamonds) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    role.Gold -= kPrices[number].gold;
    role.Diamond -= kPrices[number].diamonds;
    unlocked.push_back(static_cast<std::uint32_t>(request.HeadID));
    TellRole(player);
    TellHeads(player);
});

// The web half of an upload: its picture's name is its sum, as for all photos.
struct Photos {
    std::map<std::string, HttpAnswer> byName;
};
WebAnswer photoFile("/photos/upload", [](World& world, const HttpQuestion& question) {
    const std::size_t start = question.body.find("\r\n\r\n"), end = question.body.rfind("\r\n--");
    if (start == std::string::npos || end < start + 4) return HttpAnswer{R"({"ret":1})"};
    const std::string picture = question.body.substr(start + 4, end - start - 4);
    const bool isPng = picture.starts_with("\x89PNG");
    const std::string name = engine::Md5(picture) + (isPng ? ".png" : ".jpg");
    world.Of<Photos>().byName[name] = {picture, 200, isPng ? "image/png" : "image/jpeg"};
    return HttpAnswer{R"({"ret":0,"data":{"file":"/)" + name + R"("}})"};
});
WebAnswer photoPicture("/photos/image/", [](World& world, const HttpQuestion& question) {
    const auto& pictures = world.Of<Photos>().byName;
    const auto found = pictures.find(question.path.substr(question.path.rfind('/') + 1));
    return found == pictures.end() ? HttpAnswer{"", 404} : found->second;
});

Answer photo([](Player& player, const CSUploadPhotoReq& request, CSUploadPhotoRes& reply) {
    constexpr std::size_t kMost = 5;
    Heads& heads = player.Of<Heads>();
    if (heads.photos.size() == kMost) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    heads.photos.push_back(
        {.URL = request.URL, .GID = ++heads.lastPhoto, .IsVerified = 1, .UploadType = request.UploadType});
    TellHeads(player);
});

Answer photoDeletion([](Player& player, const CSDeletePhotoReq& request, CSDeletePhotoRes& reply) {
    Heads& heads = player.Of<Heads>();
    if (request.GID == heads.worn ||
        !std::erase_if(heads.photos, [&](const CSPhotoEntry& photo) { return photo.GID == request.GID; }))
        reply.Result.Ret = kTextRefused;
    TellHeads(player);
});

Answer decoration([](Player& player, const CSSetDecorationReq& request, CSSetDecorationRes& reply) {
    if (!OwnsDecoration(player, request.DecorationID)) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    WornDecoration(player, request.DecorationType) = static_cast<std::int32_t>(request.DecorationID);
    TellRole(player);
    TellDecorations(player);
    TellParty(player);
});

// ---- what others think of a player, villagers included

struct Esteem {
    std::uint32_t likes = 0, charm = 0, charmToday = 0, lastGift = 0;  // the time of the last gift
    std::deque<CSLikeRecordEntry> likedBy;
    std::deque<CSReceiveGiftRecordEntry> gifts;
    std::vector<CSRoleGiftEntry> giftCounts;
};
struct AllEsteem {
    std::map<std::uint32_t, Esteem> byUin;
};
Esteem& EsteemOf(World& world, std::uint32_t uin) { return world.Of<AllEsteem>().byUin[uin]; }

// The villagers' stands with the first account.
const Lasting savedEsteem(
    "esteem",
    [](Player& player) {
        engine::Json saved{engine::Json::Items()};
        const bool isFirst = player.world.Players().front().get() == &player;
        for (const auto& [uin, esteem] : player.world.Of<AllEsteem>().byUin) {
            if (uin != player.uin && !(isFirst && FindVillager(uin))) continue;
            engine::Json entry;
            entry.Set("uin", uin);
            entry.Set("likes", esteem.likes);
            entry.Set("charm", esteem.charm);
            entry.Set("charmToday", esteem.charmToday);
            entry.Set("lastGift", esteem.lastGift);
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
            esteem = {.likes = number("likes"), .charm = number("charm"), .charmToday = number("charmToday"), .lastGift = number("lastGift")};
            LoadList(entry["likedBy"], esteem.likedBy);
            LoadList(entry["gifts"], esteem.gifts);
            LoadList(entry["giftCounts"], esteem.giftCounts);
        }
    });

std::uint32_t CharmToday(const Esteem& esteem) {
    constexpr std::uint32_t kDay = 86400;
    return esteem.lastGift / kDay == World::Now() / kDay ? esteem.charmToday : 0;
}

constexpr std::size_t kRecords = 20;  // as many as an answer holds

CSNotifyLikeData Likes(World& world, std::uint32_t uin) {
    return {.TargetUin = uin, .LikeCnt = EsteemOf(world, uin).likes};
}
CSNotifyGiftData Charm(World& world, std::uint32_t uin) {
    const Esteem& esteem = EsteemOf(world, uin);
    return {.TargetUin = uin, .Charm = esteem.charm, .TodayCharm = CharmToday(esteem)};
}

Answer likes([](Player& player, const CSGetPlayerLikeData& request) {
    player.Send(Likes(player.world, request.TargetUin));
});
Answer charm([](Player& player, const CSGetPlayerGiftData& request) {
    player.Send(Charm(player.world, request.TargetUin));
});

Answer like([](Player& player, const CSGiveLikeReq& request, CSGiveLikeRes& reply) {
    if (CardOf(player.world, request.TargetUin).Uin == 0) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    Esteem& esteem = EsteemOf(player.world, request.TargetUin);
    ++esteem.likes;
    auto before =
        std::ranges::find(esteem.likedBy, player.uin, [](const auto& record) { return record.RoleBaseData.Uin; });
    CSLikeRecordEntry record{.RoleBaseData = PublicCard(player), .HisLikeCount = 1, .LikeTime = World::Now()};
    if (before != esteem.likedBy.end()) {
        record.HisLikeCount += before->HisLikeCount;
        esteem.likedBy.erase(before);
    }
    esteem.likedBy.push_front(record);
    if (esteem.likedBy.size() > kRecords) esteem.likedBy.pop_back();
    player.Send(Likes(player.world, request.TargetUin));
    if (Player* liked = player.world.Find(request.TargetUin); liked && liked != &player)
        liked->Send(Likes(player.world, liked->uin));
});
Answer likeRecord([](Player& player, const CSGetLikeRecordReq&, CSGetLikeRecordRes& reply) {
    for (const auto& record : EsteemOf(player.world, player.uin).likedBy) reply.RecordList[reply.RecordCnt++] = record;
});

Answer gift([](Player& player, const CSGiveGiftReq& request, CSGiveGiftRes& reply) {
    // By gift: what it is, its price in which money, and the charm it gives.
    struct Gift {
        std::uint32_t item, currency, price, charm;
    };
    static constexpr Gift kGifts[] = {{2001, 2, 10, 1},  {2002, 2, 30, 3},   {2003, 2, 100, 10}, {2004, 2, 300, 30},
                                      {2005, 3, 10, 60}, {2006, 3, 30, 200}, {2007, 3, 100, 800}};
    constexpr std::uint32_t kMost = 999;
    CSRoleBaseData& role = RoleOf(player);
    const bool isKnown = CardOf(player.world, request.TargetUin).Uin != 0 &&
        request.GiftID >= 1 && request.GiftID <= std::size(kGifts) && request.GiftCnt >= 1 && request.GiftCnt <= kMost;
    const Gift chosen = isKnown ? kGifts[request.GiftID - 1] : Gift{};
    std::uint32_t& money = chosen.currency == ResDef::CURRENCY_DIAMOND ? role.Diamond : role.Gold;
    if (!isKnown || money < chosen.price * request.GiftCnt) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    money -= chosen.price * request.GiftCnt;
    TellRole(player);

    Esteem& esteem = EsteemOf(player.world, request.TargetUin);
    const std::uint32_t added = chosen.charm * request.GiftCnt;
    esteem.charm += added;
    esteem.charmToday = CharmToday(esteem) + added;
    esteem.lastGift = World::Now();
    esteem.gifts.push_front({.RoleBaseData = PublicCard(player),
                             .ItemID = chosen.item,
                             .ItemCnt = request.GiftCnt,
                             .AddCharm = added,
                             .ReceiveTime = World::Now()});
    if (esteem.gifts.size() > kRecords) esteem.gifts.pop_back();
    auto known = std::ranges::find(esteem.giftCounts, request.GiftID, &CSRoleGiftEntry::GiftID);
    if (known == esteem.giftCounts.end())
        esteem.giftCounts.push_back({.GiftID = request.GiftID, .ItemID = chosen.item, .GiftCnt = request.GiftCnt});
    else
        known->GiftCnt += request.GiftCnt;

    player.Send(Charm(player.world, request.TargetUin));
    if (Player* receiver = player.world.Find(request.TargetUin); receiver && receiver != &player) {
        receiver->Send(Charm(player.world, receiver->uin));
        receiver->Send(CSNotifyGiftReceiver{
            .SenderUin = player.uin, .SenderName = role.RoleName, .ItemID = chosen.item, .ItemCnt = request.GiftCnt});
    }
});
Answer giftRecord([](Player& player, const CSGetReceiveGiftRecordReq& request, CSGetReceiveGiftRecordRes& reply) {
    reply.TargetUin = request.Uin ? request.Uin : player.uin;
    const Esteem& esteem = EsteemOf(player.world, reply.TargetUin);
    reply.TodayCharm = CharmToday(esteem);
    for (const auto& record : esteem.gifts) reply.RecordList[reply.RecordCnt++] = record;
    for (const auto& gift : esteem.giftCounts) reply.GiftList[reply.GiftCnt++] = gift;
});

// The profile of another player.
Answer detail([](Player& player, const CSRoleDetailReq& request, CSRoleDetailRes& reply) {
    const auto uin = static_cast<std::uint32_t>(request.RoleID);
    CSRoleBaseData& role = reply.RoleData.BaseData;
    if (Player* other = player.world.Find(uin)) {
        role = RoleOf(*other);
        const std::vector<CSPhotoEntry>& photos = other->Of<Heads>().photos;
        role.PhotoCnt = static_cast<std::uint32_t>(photos.size());
        std::ranges::copy(photos, role.PhotoList.begin());
    } else if (const CSRoleBaseShowData* villager = FindVillager(uin)) {
        CopyEqualFields(CSRoleBaseShowData::kRecord, villager, CSRoleBaseData::kRecord, &role);
        role.Level = static_cast<std::uint16_t>(villager->Level);
        role.Head = villager->Head;
        role.Sign = "Every lantern lights a friend.";
        role.Credit = 100;
        role.BestDivisionID = villager->DivisionID;
        role.BestStar = villager->Star;
    } else {
        reply.Result.Ret = kTextRefused;
    }
});

}  // namespace
}  // namespace server
