// A player's name and seat over his actor.
#pragma once
#include "battle/GameActor.h"
#include "core/GameMemPool.h"

class ActorBindOffsetTransformAgent;
class IProText;
namespace engine {
class SpriteRenderer;
}

class PlayerNameCard : public IMemPoolObject {
public:
    template <class T> using Ref = engine::Ref<T>;

    // None for an actor that is gone.
    static Ref<PlayerNameCard> CreateNameCard(Ref<GameActor> actor);
    static void DestroyPlayerNameCard(Ref<GameActor> actor, Ref<PlayerNameCard> card);
    void SetColor(engine::Color color);
    void Show(bool show);  // whole or not at all: walls and the dark cut nothing off

    void InitFromPool() override;
    void Destroy() override;

private:
    static Ref<engine::Node> PlayerNameCardRoot();
    void Build();
    void ShowName(const GameActor& actor);
    void ShowSeat(std::uint32_t uin);
    void Follow(const GameActor& actor);

    static inline Ref<engine::Node> m_playerNameCardRoot;
    Ref<engine::Node> m_go;
    Ref<IProText> m_text;
    Ref<engine::SpriteRenderer> m_spriteBg, m_spriteNum;
    Ref<ActorBindOffsetTransformAgent> m_bindAgent;
};
