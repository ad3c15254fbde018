/*
 * Hangs a card with name and seat over an actor and lets it follow him. CreateNameCard takes the
 * card from the memory pool and gives it to PlayerNameCardCtrl, which owns it from then on, while
 * callers hold a Ref. DestroyPlayerNameCard takes the ownership back and frees the card to the
 * pool. Its nodes are only hidden by Destroy and serve the next user, but the bind agent is given
 * up.
 */
#include "PlayerNameCard.h"

#include "PlayerNameCardCtrl.h"
#include "battle/ActorBindTransformPool.h"
#include "battle/ActorDisplayCmpt3D.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "engine/SpriteRenderer.h"
#include "resources/DResources.h"
#include "ui/DScriptBehaviour.h"
#include "ui/DSpriteHelper.h"
#include "ui/IProText.h"
#include "ui/UICommonCfg.h"

using engine::Ref;

Ref<PlayerNameCard> PlayerNameCard::CreateNameCard(Ref<GameActor> actor) {
    if (!actor) return nullptr;
    engine::Own<PlayerNameCard> card = GameMemPool::Instance().Alloc<PlayerNameCard>();
    // Taken before the move, which leaves card empty. The object itself stays where it is, so the
    // Ref still fits.
    Ref<PlayerNameCard> shown = card.get();
    PlayerNameCardCtrl::AddCards(actor, std::move(card));
    shown->ShowName(*actor);
    return shown;
}

void PlayerNameCard::DestroyPlayerNameCard(Ref<GameActor> actor, Ref<PlayerNameCard> card) {
    GameMemPool::Instance().Free(PlayerNameCardCtrl::RemoveCards(actor, card));
}

void PlayerNameCard::SetColor(engine::Color color) { m_text->SetShowColor(color); }
void PlayerNameCard::Show(bool show) {
    if (m_go->Active() != show) m_go->SetActive(show);
}

// ---- the pool

void PlayerNameCard::InitFromPool() {
    constexpr std::int32_t kSeen = 1, kEverywhere = 0;
    if (!m_go) Build();
    m_text->SetStencilData(kSeen, kEverywhere);
    // The last user may have coloured the card, so the default colour is put back.
    SetColor({});
    m_go->SetActive(true);
}

void PlayerNameCard::Destroy() {
    if (m_go) m_go->SetActive(false);
    if (m_bindAgent) ActorBindTransformPool::DestroyBindTranform(m_bindAgent);
    // Cleared so that Follow fetches a new agent and doesn't steer one that was already given
    // back.
    m_bindAgent = nullptr;
}

Ref<engine::Node> PlayerNameCard::PlayerNameCardRoot() {
    // One root serves all the cards and is made on first use. It sits at zero with a scale of 1,
    // so Follow can set a card's local position in scene coordinates.
    if (!m_playerNameCardRoot) {
        m_playerNameCardRoot = DResources::AllocNode("UI/PlayerNameCardRoot");
        m_playerNameCardRoot->SetPosition({});
        m_playerNameCardRoot->SetLocalScale({1, 1, 1});
    }
    return m_playerNameCardRoot;
}

void PlayerNameCard::Build() {
    m_go = DResources::AllocNode("UI/PlayerNameCard");
    m_text = DScriptBehaviour::GetProText(m_go->FindDeep("m_text"));
    m_spriteBg = m_go->Get<engine::SpriteRenderer>("m_text/SortBg/m_spriteSort");
    m_spriteNum = m_go->Get<engine::SpriteRenderer>("m_text/SortBg/m_spriteSortNum");
    m_go->SetParent(PlayerNameCardRoot());
    m_go->SetLocalScale({1, 1, 1});
    m_go->SetLocalPosition({});
}

// ---- what it shows

void PlayerNameCard::ShowName(const GameActor& actor) {
    m_text->SetShowText(actor.GetActorName());
    ShowSeat(actor.OwnUin());
    Follow(actor);
}

void PlayerNameCard::ShowSeat(std::uint32_t uin) {
    const auto battle = BattleContext::CurBattle();
    const auto player = battle ? battle->GetRoomPlayerInfoByUin(uin) : nullptr;
    if (!player) return;
    m_spriteBg->SetColor(UICommonCfg::GetPlayerSortColor(player->m_color));
    // Seat index 0 asks for the sprite of number 1.
    DSpriteHelper::SetSprite(m_spriteNum, UICommonCfg::GetPlayerSort(battle->GetPlayerSortIdx(uin) + 1));
}

void PlayerNameCard::Follow(const GameActor& actor) {
    const float height = actor.Display()->DisplayInfo().GetModelNameHeight();
    // Puts the card in place at once; the agent below gets the same height as its offset, so the
    // two agree. An actor at y 3 with a name height of 2 has his card at 5.
    m_go->SetLocalPosition({actor.VyxPosition().x, actor.VyxPosition().y + height, 0});
    if (!m_bindAgent) m_bindAgent = ActorBindTransformPool::CreateBindOffsetAgent();
    m_bindAgent->SetBindTransform(actor.ModelTrans(), m_go);
    m_bindAgent->SetOffset(0, height, 0);
}
