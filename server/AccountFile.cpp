/*
 * Keeps the server's accounts in one JSON file. The constructor restores the players from it into
 * the World, and Save writes all of them back whenever the resulting text has changed. What is
 * stored beyond name and password comes from the Lasting entries, each of which saves and loads
 * one thing per player under its own name. They must be registered before the file is opened, or
 * their values are not loaded. PackText and UnpackText turn a protocol record into text that fits
 * into JSON and back.
 */
#include "server/AccountFile.h"

#include <charconv>
#include <cstdio>
#include <stdexcept>

#include "engine/Files.h"
#include "engine/Log.h"
#include "protocol/Chat.h"
#include "protocol/PbReadBuf.h"
#include "protocol/PbWriteBuf.h"
#include "server/Words.h"

using engine::Json;

namespace server {

Lasting::Lasting(std::string name, SaveFunction save, LoadFunction load) : name(std::move(name)), save(save), load(load) { All().push_back(*this); }

std::vector<Lasting>& Lasting::All() {
    // Created at the first call, so entries that are static objects in other files can register in
    // whatever order those are initialised.
    static std::vector<Lasting> all;
    return all;
}

std::string PackText(const ProtoBase::Record& type, const void* record) {
    // One buffer of 1 MiB serves every call, so calls must not overlap. A record that fails to
    // pack gives an empty text.
    static ProtoBase::PbWriteBuf buffer(1 << 20);
    buffer.clearUsedData();
    if (ProtoBase::Pack(type, record, buffer)) return "";
    std::string text;
    for (std::uint8_t byte : buffer.usedData()) {
        // Two digits a byte, the high half first: 47 becomes "2f".
        text += "0123456789abcdef"[byte >> 4];
        text += "0123456789abcdef"[byte & 15];
    }
    return text;
}

void UnpackText(const ProtoBase::Record& type, void* record, std::string_view text) {
    std::vector<std::uint8_t> bytes(text.size() / 2);
    for (std::size_t i = 0; i < bytes.size(); ++i) std::from_chars(&text[i * 2], &text[i * 2] + 2, bytes[i], 16);
    ProtoBase::PbReadBuf buffer(bytes);
    // Bytes left over mean that the text was written with more fields than the type has now, so
    // they count as a failure like an unpacking error.
    if (ProtoBase::Unpack(type, record, buffer) || buffer.getLeftSize() != 0) throw std::runtime_error("the fields of a record have changed");
}

AccountFile::AccountFile(World& world, std::string path) : m_world(world), m_path(std::move(path)) {
    // No file means a first start with no accounts.
    if (!engine::FileExists(m_path)) return;
    std::string error;
    const std::optional<std::string> text = engine::ReadFile(m_path, &error);
    if (!text) throw std::runtime_error(m_path + ": " + error);  // it may be readable at the next start
    const std::optional<Json> saved = Json::Parse(*text, &error);
    if (!saved || !saved->Is(Json::Kind::Array)) {
        PutAside(error);
        return;
    }
    error.clear();
    for (const Json& account : saved->AsArray()) {
        Player& player = m_world.Restore(static_cast<std::uint32_t>(account.Integer("uin")), account.Text("account"), account.Text("password"));
        // Each thing is tried by itself: one that fails does not keep the others, or the next
        // accounts, from loading. Only the last failure is reported. A thing that the file does
        // not have is passed over, and the player keeps the initial value.
        for (const Lasting& thing : Lasting::All()) try {
                if (account.Has(thing.name)) thing.load(player, account[thing.name]);
            } catch (const std::exception& failure) {
                error = "\"" + thing.name + "\" of " + player.account + " is of another version: " + failure.what();
            }
    }
    // Remembered as already saved, so the first Save writes nothing if nothing has changed. After
    // any failure the old file is set aside whole, because the next Save would lack the values
    // that did not load.
    if (error.empty()) m_saved = *text;
    else PutAside(error);
}

// Somebody may still save something from it.
void AccountFile::PutAside(const std::string& error) {
    std::string aside = m_path + ".damaged";
    // Never overwrites an earlier one: the names tried are .damaged, .damaged2, .damaged3 and so
    // on.
    for (int number = 2; engine::FileExists(aside); ++number) aside = m_path + ".damaged" + std::to_string(number);
    // If the rename fails, the unreadable file still stands at the path, and Save then refuses to
    // write over it.
    m_isUsable = std::rename(m_path.c_str(), aside.c_str()) == 0;
    engine::LogError("The accounts in " + m_path + " cannot be read: " + error +
                     (m_isUsable ? ". The file is kept as " + aside : ". New ones will not be kept"));
}

void AccountFile::Save() {
    Json all{Json::Items()};
    for (const auto& player : m_world.Players()) {
        Json account;
        account.Set("uin", player->uin);
        account.Set("account", player->account);
        account.Set("password", player->password);
        for (const Lasting& thing : Lasting::All()) account.Set(thing.name, thing.save(*player));
        all.Add(std::move(account));
    }
    std::string text = all.Write();
    // Compares the whole text with what was last stored, so calls without a change do not touch
    // the disk.
    if (text == m_saved) return;
    if (!m_isUsable || !engine::SaveFile(m_path, text)) return Warn();
    m_saved = std::move(text);
    // After a success everybody may be warned again if a later save fails.
    m_warned.clear();
}

// In a match nobody would see it.
void AccountFile::Warn() {
    // insert comes last in the condition: it marks a player only when the message is really sent.
    // Whoever is in a match now stays unmarked and is told at a failed save after it.
    for (const auto& player : m_world.Players())
        if (!player->lobby.expired() && player->match.expired() && m_warned.insert(player->uin).second)
            player->Send(net::CSBroadcastNotifyRes{.Msg = Words{"The server cannot save: its disk may be full. Progress may be lost."}.In(player->language)});
}

}  // namespace server
