#pragma once

#include "machine/extension.h"
#include "machine/web_view.h"

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>

namespace playtest {

/// Imitates what phones have and desktops lack: libraries of services, and web pages within the game.
class Device {
public:
    /// Called when the game calls a library or opens a page. `kind` is the name of the library, or "page".
    using Note = std::function<void(const std::string& kind, const std::string& what)>;

    /// The file holds the answers of each library, as in `{"vungle": {"isSupported": true}}`.
    Device(const std::filesystem::path& file, Note note);
    ~Device();
    Device(const Device&) = delete;

    /// Sends a status event from a library to the game.
    void tell(const std::string& library, const std::string& code, const std::string& level);
    /// Moves the open page to another address, as if the player had pressed one of its buttons.
    void browse(const std::string& address);

private:
    class Page;

    Note note_;
    std::map<std::string, std::shared_ptr<machine::ExtensionContext>> libraries_;
    Page* page_ = nullptr;
};

} // namespace playtest
