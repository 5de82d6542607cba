#include "machine/stores.h"

#include "base/files.h"
#include "base/log.h"
#include "base/text.h"

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <pwd.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace machine {

Stores::Stores(std::filesystem::path folder)
    : folder_(std::move(folder))
{
    if (folder_.empty())
        return;
    std::error_code problem;
    std::filesystem::create_directories(folder_, problem);
    ::chmod(folder_.c_str(), 0700); // the player's own texts are in it
    lock_ = ::open(folder_.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    isTaken_ = lock_ >= 0 && ::flock(lock_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    writer_ = std::make_unique<FileWriter>();
}

Stores::~Stores()
{
    flush();
    if (lock_ >= 0)
        ::close(lock_);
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
    if (!home || home[0] != '/') {
        const passwd* const user = ::getpwuid(::getuid());
        home = user ? user->pw_dir : "/";
    }
    return std::filesystem::path(home) / ".local/share" / name;
}

void Stores::check()
{
    if (folder_.empty())
        return;
    const std::filesystem::path trial = folder_ / "trial";
    tell(base::writeFile(trial, "Can this folder hold a save?\n"));
    ::unlink(trial.c_str());
}

NamedStore& Stores::open(const std::string& name)
{
    std::unique_ptr<NamedStore>& store = stores_[name];
    if (!store)
        store = std::make_unique<NamedStore>(*this, folder_.empty() ? folder_ : folder_ / (base::urlEncode(name) + ".json"));
    return *store;
}

std::optional<std::string> Stores::readObject(const std::string& key)
{
    if (folder_.empty()) {
        const auto found = objects_.find(key);
        return found == objects_.end() ? std::nullopt : std::optional(found->second);
    }
    writer_->finish();
    std::error_code problem;
    if (!std::filesystem::exists(objectPath(key), problem))
        return std::nullopt;
    const auto bytes = base::readFile(objectPath(key));
    if (!bytes)
        base::log("[WARNING] " + bytes.error());
    return bytes ? *bytes : std::string(); // there is an object, though it cannot be read
}

void Stores::writeObject(const std::string& key, std::string bytes, std::function<void()> failed)
{
    if (folder_.empty())
        objects_[key] = std::move(bytes);
    else
        write(objectPath(key), std::move(bytes), std::move(failed));
}

void Stores::removeObject(const std::string& key)
{
    objects_.erase(key);
    if (folder_.empty())
        return;
    writer_->finish();
    if (::unlink(objectPath(key).c_str()) != 0 && errno != ENOENT)
        base::log("[WARNING] cannot delete " + objectPath(key).string() + ": " + std::strerror(errno));
}

void Stores::setObjectAside(const std::string& key)
{
    if (!folder_.empty()) {
        writer_->finish();
        setAside(objectPath(key));
        return;
    }
    auto object = objects_.extract(key);
    object.key() += " damaged";
    objects_.insert(std::move(object));
}

void Stores::poll()
{
    if (writer_)
        writer_->poll();
}

void Stores::flush()
{
    for (const auto& [name, store] : stores_)
        store->flush();
    if (writer_)
        writer_->finish();
}

std::filesystem::path Stores::objectPath(const std::string& key) const
{
    return folder_ / (base::urlEncode(key) + ".amf3");
}

void Stores::write(const std::filesystem::path& path, std::string bytes, std::function<void()> failed)
{
    const auto tellOutcome = [this, failed = std::move(failed)](const base::Result<base::Done>& outcome) {
        if (!outcome && failed)
            failed();
        tell(outcome);
    };
    if (unmoved_.contains(path) && !setAside(path))
        tellOutcome(base::Error { path.string() + " is damaged and would be lost" });
    else
        writer_->write(path, std::move(bytes), tellOutcome);
}

bool Stores::setAside(const std::filesystem::path& path)
{
    std::filesystem::path aside;
    for (int i = 1; i == 1 || std::filesystem::exists(aside); ++i)
        aside = path.parent_path()
            / (path.stem().string() + "%20damaged" + (i == 1 ? "" : "%20" + std::to_string(i)) + path.extension().string());
    damaged_.insert(base::urlDecode(path.stem().string()));
    std::error_code problem;
    std::filesystem::rename(path, aside, problem);
    if (problem) {
        unmoved_.insert(path);
        base::log("[WARNING] " + path.string() + " is damaged and cannot be set aside: " + problem.message());
    } else {
        unmoved_.erase(path);
        base::log("[WARNING] " + path.string() + " is damaged; kept as " + aside.filename().string());
    }
    return !problem;
}

void Stores::tell(const base::Result<base::Done>& outcome)
{
    if (!outcome)
        base::log("[WARNING] " + outcome.error());
    if (!std::exchange(hasFailed_, !outcome) && !outcome)
        writingFailed();
}

} // namespace machine
