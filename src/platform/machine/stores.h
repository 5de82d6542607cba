#pragma once

#include "base/current.h"
#include "base/result.h"
#include "base/signal.h"
#include "machine/file_writer.h"
#include "machine/named_store.h"

#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>

namespace machine {

/// Everything that the program keeps on the device. The latest one made is current; while there is none, stores live
/// in memory. Files are written away from the thread of the game, in the order in which they were handed over.
class Stores {
public:
    /// Makes the folder when it is missing. An empty path keeps everything in memory.
    explicit Stores(std::filesystem::path folder);
    /// Writes everything to the device before it ends.
    ~Stores();

    static Stores& current();

    /// The folder of the player in which a program of this name is at home: $XDG_DATA_HOME/NAME.
    static std::filesystem::path homeFolder(const std::string& name);

    /// Whether another running program keeps its data in the same folder.
    bool isTaken() const { return isTaken_; }

    /// Tries whether anything can be kept there.
    void check();
    /// Told when something could not be written; not again before a writing has succeeded.
    base::Signal<> writingFailed;
    /// Whether the last writing has failed.
    bool hasFailed() const { return hasFailed_; }

    /// The keys or names of all that could not be read since the last call. The files are kept under other names.
    std::set<std::string> takeDamaged() { return std::exchange(damaged_, {}); }

    /// The store of this name, the same one for everybody.
    NamedStore& open(const std::string& name);

    /// The bytes of one object of the save; none when there is no such object.
    std::optional<std::string> readObject(const std::string& key);
    void writeObject(const std::string& key, std::string bytes, std::function<void()> failed = {});
    void removeObject(const std::string& key);
    /// Keeps a damaged object under another name, so that a new one can take its place.
    void setObjectAside(const std::string& key);

    /// Call this once a displayed frame. It tells what could not be written.
    void poll();
    /// Waits until everything has reached the device.
    void flush();

private:
    friend class NamedStore;

    std::filesystem::path objectPath(const std::string& key) const;
    void write(const std::filesystem::path& path, std::string bytes, std::function<void()> failed);
    /// Renames a file that cannot be used to "NAME damaged", with a number when that is taken.
    bool setAside(const std::filesystem::path& path);
    void tell(const base::Result<base::Done>& outcome);

    std::filesystem::path folder_;
    int lock_ = -1; // the folder, open
    bool isTaken_ = false;
    bool hasFailed_ = false;
    std::map<std::string, std::unique_ptr<NamedStore>> stores_;
    std::map<std::string, std::string> objects_; // when there is no folder
    std::set<std::string> damaged_;
    std::set<std::filesystem::path> unmoved_; // damaged files that could not be renamed: never written over
    std::unique_ptr<FileWriter> writer_; // none without a folder
    base::Current<Stores> current_ { *this };
};

} // namespace machine
