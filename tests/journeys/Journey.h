// A player with the whole client and the real package against a practice server. He presses, types and waits, and judges
// by what stands on the screen only.
//
//     Open();
//     Type("MainLoginUI/SwitchActFrame/m_inputUser", "ann");
//     Press("MainLoginUI/SwitchActFrame/m_btnLogin");
//     See("GameMainUI");
#pragma once
#include <functional>
#include <memory>

#include "Support.h"
#include "server/PracticeServer.h"

namespace test {

class Journey : public testing::Test {
public:
    std::unique_ptr<server::PracticeServer> server = std::make_unique<server::PracticeServer>();

    // Starts the client as its program does, up to the login window.
    void Open();
    // In two steps, for whoever wants to change something in between.
    void Prepare();
    void Start();
    void Wait(double seconds);
    // Another run of the program on the same phone, before this one, with a server of its own.
    void Earlier(const std::function<void()>& run);

    // Waits for it; the test fails when it does not come. By its path, as `Shown` takes it, or by the words that stand
    // somewhere on the screen.
    void See(std::string_view path, double seconds = 20);
    void Read(std::string_view words, double seconds = 20);
    void Miss(std::string_view path, double seconds = 20);  // waits until it is gone
    static bool IsRead(std::string_view words);

    // Wait for the node first.
    void Press(std::string_view path);
    void PressWords(std::string_view words);
    void Type(std::string_view path, const std::string& text);

private:
    template <class F> bool Until(F done, double seconds);
};

}  // namespace test
