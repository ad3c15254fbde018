// The pages of a player's profile.
#pragma once

enum class PlayerMainDivideTab { MainPage, AlbumPage, GiftPage, HonorPage, MessageBoardPage };
