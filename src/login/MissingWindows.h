// Buttons whose windows the game does not have yet say so. Each falls silent when its window is there; when all are,
// this file and its one call can go.
#pragma once

void SayWhatIsMissing();
