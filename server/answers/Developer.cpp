// The commands of the developers' panel.
#include "protocol/Account.h"
#include "server/Answer.h"
#include "server/Words.h"

namespace server {
namespace {

const Answer command([](Player& player, const net::CSGMReq&, net::CSGMRes& reply) {
    if (!player.world.developer) reply.msg = Words{"Commands for developers are off. Start the game with --developer."}.In(player.language);
    else reply.msg = Words{"The server does not know this command"}.In(player.language);
});

}  // namespace
}  // namespace server
