// The passwords lie in the kernel's key ring of the user, never on the disk: they last until the machine is switched off.
// Where there is none they last as long as the program.
#include <linux/keyctl.h>
#include <sys/syscall.h>
#include <unistd.h>

#include "Json.h"
#include "Paths.h"
#include "Preferences.h"

namespace engine {
namespace {

constexpr const char* kType = "user";

// One key for each home folder, as each is another phone.
std::string KeyName() { return "duskwick " + Paths::Persistent(); }

long FindKey() { return syscall(SYS_keyctl, KEYCTL_SEARCH, KEY_SPEC_USER_KEYRING, kType, KeyName().c_str(), 0); }

Json& Secrets() {
    static std::string owner;
    static Json secrets;
    if (owner == KeyName()) return secrets;
    owner = KeyName();
    secrets = Json(Json::Members());
    std::string text(1 << 15, '\0');
    const long key = FindKey(), length = key < 0 ? -1 : syscall(SYS_keyctl, KEYCTL_READ, key, text.data(), text.size());
    if (length <= 0 || static_cast<std::size_t>(length) > text.size()) return secrets;
    text.resize(static_cast<std::size_t>(length));
    if (std::optional<Json> stored = Json::Parse(text); stored && stored->Is(Json::Kind::Object)) secrets = *std::move(stored);
    return secrets;
}

}  // namespace

std::string ProtectedStore::Text(const std::string& key) { return Secrets().Text(key); }

void ProtectedStore::SetText(const std::string& key, std::string value) {
    if (Text(key) == value) return;
    Secrets().Set(key, std::move(value));
    const std::string text = Secrets().Write();
    const long stored = syscall(SYS_add_key, kType, KeyName().c_str(), text.data(), text.size(), KEY_SPEC_USER_KEYRING);
    constexpr long kOwnerOnly = 0x3f3f0000;  // whatever session the next start belongs to
    if (stored >= 0) syscall(SYS_keyctl, KEYCTL_SETPERM, stored, kOwnerOnly);
}

void ProtectedStore::Clear() {
    Secrets() = Json(Json::Members());
    if (const long key = FindKey(); key >= 0) syscall(SYS_keyctl, KEYCTL_UNLINK, key, KEY_SPEC_USER_KEYRING);
}

}  // namespace engine
