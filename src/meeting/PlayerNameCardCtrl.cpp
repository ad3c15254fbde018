#include "PlayerNameCardCtrl.h"

#include <algorithm>

engine::Own<PlayerNameCard> PlayerNameCardCtrl::RemoveCards(engine::Ref<GameActor> actor, engine::Ref<PlayerNameCard> card) {
    // The actor may be about to end: it is still told from others.
    const auto known = std::ranges::find_if(m_cards, [&](const Entry& entry) { return entry.actor.IsSame(actor) && entry.card.get() == card.Get(); });
    if (known == m_cards.end()) return nullptr;
    engine::Own<PlayerNameCard> removed = std::move(known->card);
    m_cards.erase(known);
    return removed;
}
