#pragma once

#include "app/program.h"
#include "device.h"
#include "hand.h"
#include "recording.h"

#include <nlohmann/json.hpp>
#include <string>
#include <vector>

namespace playtest {

using Json = nlohmann::ordered_json;

struct Settings {
    app::ProgramSettings program;
    std::int64_t date = 0; // milliseconds since 1970
    std::filesystem::path sound = {}; // the WAV file that records the sound; empty for none
    std::filesystem::path device = {}; // the file that describes a phone; empty for a desktop
};

/// The game with simulated time, so that every run plays the same frames.
class Session {
public:
    /// Throws if the game can't start.
    explicit Session(const Settings& settings);
    ~Session();

    app::Program& program() { return *program_; }
    display::Stage& stage() { return program_->stage(); }
    bool hasPictures() const { return hasPictures_; }
    /// The simulated phone. Throws if the game runs as on a desktop.
    Device& device();

    Hand& hand() { return hand_; }

    static constexpr double FRAME = 0.02; ///< seconds
    /// Plays one frame. Most frames are not drawn.
    void playFrame();
    void play(double seconds);
    int frames() const { return frames_; }

    /// Adds an entry to the log.
    void note(const std::string& kind, const std::string& what);
    /// Returns the log and empties it. Its entries are in the order in which they happened: screens, sounds, saves,
    /// requests, analytics events, opened addresses, log lines, and what the game asks of the simulated phone.
    Json takeLog() { return std::exchange(log_, Json::array()); }

    /// Errors that the game caught and survived since the last call.
    std::vector<std::string> takeErrors() { return std::exchange(errors_, {}); }

private:
    void listenToGame();
    void repeatKey();

    std::optional<Device> device_;
    Hand hand_;
    std::unique_ptr<app::Program> program_;
    bool hasPictures_;
    std::optional<Recording> recording_;
    int frames_ = 0;
    Json log_ = Json::array();
    std::vector<std::string> errors_;
    std::uint32_t newestKey_ = 0; // 0 once it has been released
    int framesHeld_ = 0;
    int waited_ = 0; // milliseconds spent waiting for web requests
    base::Connection keyDown_;
    base::Connection keyUp_;
    base::Connection requests_;
    std::string screen_;
    std::vector<base::Connection> connections_; // made once the game has loaded
};

} // namespace playtest
