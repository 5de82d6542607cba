#pragma once

#include "machine/extension.h"
#include "machine/web_view.h"

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>

namespace playtest {

/// What phones have and desktops lack: libraries of services, and pages of the web within the game. Lines play their part.
class Device {
public:
    /// Hears what the game asks of it.
    using Note = std::function<void(const std::string& kind, const std::string& what)>;

    /// The file holds what each library answers to its calls, as in `{"vungle": {"isSupported": true}}`.
    Device(const std::filesystem::path& file, Note note);
    ~Device();
    Device(const Device&) = delete;

    /// A library tells what happens.
    void tell(const std::string& library, const std::string& code, const std::string& level);
    /// The open page leads on to another one, as when the player presses its buttons.
    void browse(const std::string& address);

private:
    class Page;

    Note note_;
    std::map<std::string, std::shared_ptr<machine::ExtensionContext>> libraries_;
    Page* page_ = nullptr;
};

} // namespace playtest
