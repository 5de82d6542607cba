/*
 * Plays the part of a phone: the constructor reads fixed answers from a JSON file and installs
 * factories, from which the game gets a `Library` or a `Page`. Calls and page loads are reported
 * through `note_`, while `tell` and `browse` send events the other way.
 */
#include "device.h"

#include "base/files.h"
#include "machine/device.h"

#include <stdexcept>

namespace playtest {

namespace {

    class Library : public machine::ExtensionContext {
    public:
        Library(Value answers, std::function<void(const std::string&)> note)
            : answers_(std::move(answers))
            , note_(std::move(note))
        {
        }

        Value call(const std::string& name, const Value& arguments) override
        {
            // Noted before the look-up, so that a call without an answer is still reported when
            // `at` throws. Invalid UTF-8 is replaced, because `dump` would otherwise throw.
            note_(name + arguments.dump(-1, ' ', true, Value::error_handler_t::replace));
            return answers_.at(name);
        }

    private:
        Value answers_;
        std::function<void(const std::string&)> note_;
    };

} // namespace

class Device::Page : public machine::WebView {
public:
    explicit Page(Device& device)
        : device_(device)
    {
        device.page_ = this;
    }
    ~Page() override { device_.page_ = nullptr; }

    void loadURL(const std::string& address) override
    {
        device_.note_("page", address);
        go(address);
    }
    std::string location() const override { return location_; }
    bool canGoBack() const override { return false; }
    bool canGoForward() const override { return false; }
    void goBack() override { }
    void goForward() override { }
    void setViewPort(const base::Rectangle&) override { }

    void go(const std::string& address)
    {
        // Stored before the event, so that a listener already reads the new address from
        // `location`.
        location_ = address;
        changed(Event::locationChange);
    }

private:
    Device& device_;
    std::string location_;
};

Device::Device(const std::filesystem::path& file, Note note)
    : note_(std::move(note))
{
    // Reading and parsing can throw, so they come before the factories are installed. A
    // constructor that fails runs no destructor to remove them.
    const auto text = base::readFile(file);
    if (!text)
        throw std::runtime_error(text.error());
    const auto libraries = machine::ExtensionContext::Value::parse(*text);
    for (const auto& [name, answers] : libraries.items())
        libraries_[name] = std::make_shared<Library>(answers, [this, name = name](const std::string& call) { note_(name, call); });
    // Repeated requests for a name get the same object, so `tell` reaches the one that the game
    // holds. A name that is not in the file yields null.
    machine::setExtensionFactory([this](const std::string& name) {
        const auto library = libraries_.find(name);
        return library == libraries_.end() ? nullptr : library->second;
    });
    machine::setWebViewFactory([this] { return std::make_unique<Page>(*this); });
    machine::DeviceUtils::setSystem("android linux");
}

Device::~Device()
{
    // The factories hold a pointer to this device and must not outlive it.
    machine::setExtensionFactory({});
    machine::setWebViewFactory({});
    machine::DeviceUtils::setSystem({});
}

void Device::tell(const std::string& library, const std::string& code, const std::string& level)
{
    libraries_.at(library)->status(code, level);
}

void Device::browse(const std::string& address)
{
    if (!page_)
        throw std::runtime_error("no page is open");
    // Goes around `loadURL`, so that a move by the player is not noted as a page that the game
    // opened.
    page_->go(address);
}

} // namespace playtest
