#include "machine/stores.h"

#include "base/files.h"
#include "base/log.h"
#include "base/text.h"

#include <cstdlib>
#include <nlohmann/json.hpp>
#include <sys/stat.h>
#include <unistd.h>

namespace machine {

namespace {

    nlohmann::json toJson(const StoredValue& value)
    {
        return std::visit([](const auto& content) { return nlohmann::json(content); }, value);
    }

    StoredValue fromJson(const nlohmann::json& value)
    {
        if (value.is_boolean())
            return value.get<bool>();
        if (value.is_number())
            return value.get<double>();
        if (value.is_string())
            return value.get<std::string>();
        return nullptr;
    }

    /// Renames a file that cannot be used to "NAME damaged", with a number when that is taken.
    base::Result<base::Done> setAside(const std::filesystem::path& path)
    {
        std::filesystem::path aside;
        for (int i = 1; i == 1 || std::filesystem::exists(aside); ++i)
            aside = path.parent_path()
                / (path.stem().string() + "%20damaged" + (i == 1 ? "" : "%20" + std::to_string(i)) + path.extension().string());
        std::error_code problem;
        std::filesystem::rename(path, aside, problem);
        if (problem)
            return base::Error { path.string() + " is damaged and cannot be set aside: " + problem.message() };
        base::log("[WARNING] " + path.string() + " is damaged; kept as " + aside.filename().string());
        return base::Done {};
    }

} // namespace

NamedStore::NamedStore(std::filesystem::path path)
    : path_(std::move(path))
{
    std::error_code problem;
    if (path_.empty() || !std::filesystem::exists(path_, problem))
        return;
    const auto text = base::readFile(path_);
    const auto content = text ? nlohmann::json::parse(*text, nullptr, false) : nlohmann::json();
    if (content.is_object()) {
        for (const auto& [name, value] : content.items())
            properties_[name] = fromJson(value);
        return;
    }
    if (const auto done = setAside(path_); !done) {
        base::log("[WARNING] " + done.error());
        path_.clear(); // rather forget the new values than write over the old ones
    }
}

void NamedStore::set(const std::string& name, StoredValue value)
{
    properties_[name] = std::move(value);
    hasChanged_ = true;
}

void NamedStore::remove(const std::string& name)
{
    hasChanged_ |= properties_.erase(name) != 0;
}

void NamedStore::clear()
{
    hasChanged_ |= !properties_.empty();
    properties_.clear();
}

base::Result<base::Done> NamedStore::flush()
{
    if (!hasChanged_ || path_.empty())
        return base::Done {};
    nlohmann::json content = nlohmann::json::object();
    for (const auto& [name, value] : properties_)
        content[name] = toJson(value);
    auto written = base::writeFile(path_, content.dump(2, ' ', false, nlohmann::json::error_handler_t::replace) + "\n");
    if (written)
        hasChanged_ = false;
    else
        base::log("[WARNING] " + written.error());
    return written;
}

Stores::Stores(std::filesystem::path folder)
    : folder_(std::move(folder))
{
    if (folder_.empty())
        return;
    std::error_code problem;
    std::filesystem::create_directories(folder_, problem);
    ::chmod(folder_.c_str(), 0700); // it holds what the player typed
}

Stores::~Stores()
{
    flush();
}

Stores& Stores::current()
{
    if (Stores* latest = base::Current<Stores>::find())
        return *latest;
    static Stores inMemory { {} };
    return inMemory;
}

std::filesystem::path Stores::homeFolder(const std::string& name)
{
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && data[0] == '/')
        return std::filesystem::path(data) / name;
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home ? home : "/") / ".local/share" / name;
}

base::Result<base::Done> Stores::check() const
{
    if (folder_.empty())
        return base::Done {};
    const std::filesystem::path trial = folder_ / "trial";
    auto written = base::writeFile(trial, "Can this folder hold a save?\n");
    ::unlink(trial.c_str());
    return written;
}

NamedStore& Stores::open(const std::string& name)
{
    std::unique_ptr<NamedStore>& store = stores_[name];
    if (!store)
        store = std::make_unique<NamedStore>(folder_.empty() ? folder_ : folder_ / (base::urlEncode(name) + ".json"));
    return *store;
}

std::optional<std::string> Stores::readObject(const std::string& key) const
{
    if (folder_.empty()) {
        const auto found = objects_.find(key);
        return found == objects_.end() ? std::nullopt : std::optional(found->second);
    }
    std::error_code problem;
    if (!std::filesystem::exists(objectPath(key), problem))
        return std::nullopt;
    const auto bytes = base::readFile(objectPath(key));
    if (!bytes)
        base::log("[WARNING] " + bytes.error());
    return bytes ? *bytes : std::string(); // there is an object, though nobody can read it
}

base::Result<base::Done> Stores::writeObject(const std::string& key, std::string_view bytes)
{
    if (!folder_.empty())
        return base::writeFile(objectPath(key), bytes);
    objects_[key] = bytes;
    return base::Done {};
}

base::Result<base::Done> Stores::removeObject(const std::string& key)
{
    objects_.erase(key);
    if (folder_.empty() || ::unlink(objectPath(key).c_str()) == 0 || errno == ENOENT)
        return base::Done {};
    return base::Error { "cannot delete " + objectPath(key).string() + ": " + std::strerror(errno) };
}

base::Result<base::Done> Stores::setObjectAside(const std::string& key)
{
    if (!folder_.empty())
        return setAside(objectPath(key));
    auto object = objects_.extract(key);
    object.key() += " damaged";
    objects_.insert(std::move(object));
    return base::Done {};
}

void Stores::flush()
{
    for (const auto& [name, store] : stores_)
        (void)store->flush();
}

std::filesystem::path Stores::objectPath(const std::string& key) const
{
    return folder_ / (base::urlEncode(key) + ".amf3");
}

} // namespace machine
