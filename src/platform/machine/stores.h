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

/// Everything that the program saves on the device. The newest `Stores` is the current one; while there is none, `current`
/// returns one that keeps everything in memory. Files are written on a separate thread, in the order of the calls.
class Stores {
public:
    /// Makes the folder when it is missing. An empty path keeps everything in memory.
    explicit Stores(std::filesystem::path folder);
    /// Calls `flush`.
    ~Stores();

    static Stores& current();

    /// The folder for the player's data of a program with this name: $XDG_DATA_HOME/NAME, by default ~/.local/share/NAME.
    static std::filesystem::path homeFolder(const std::string& name);

    /// Whether another running program keeps its data in the same folder.
    bool isTaken() const { return isTaken_; }

    /// Writes a trial file, to find out whether the folder can hold a save. A failure is reported by `writingFailed`.
    void check();
    /// Emitted when a file could not be written. It is not emitted again until a file has been written successfully.
    base::Signal<> writingFailed;
    /// Whether the last attempt to write a file has failed.
    bool hasFailed() const { return hasFailed_; }

    /// The names of all stores and objects that were found damaged since the last call. Their files are kept.
    std::set<std::string> takeDamaged() { return std::exchange(damaged_, {}); }

    /// The store of this name. All calls with the same name return the same store.
    NamedStore& open(const std::string& name);

    /// The bytes of one object of the save; none when there is no such object.
    std::optional<std::string> readObject(const std::string& key);
    void writeObject(const std::string& key, std::string bytes, std::function<void()> failed = {});
    void removeObject(const std::string& key);
    /// Keeps a damaged object under another name, so that a new one can take its place.
    void setObjectAside(const std::string& key);

    /// Call this once per displayed frame. It reports files that could not be written.
    void poll();
    /// Writes the changes of all named stores, and waits until every file is written.
    void flush();

private:
    friend class NamedStore;

    std::filesystem::path objectPath(const std::string& key) const;
    void write(const std::filesystem::path& path, std::string bytes, std::function<void()> failed);
    /// Renames a damaged file to "NAME damaged", with a number if that name is taken. Returns whether that succeeded.
    bool setAside(const std::filesystem::path& path);
    void tell(const base::Result<base::Done>& outcome);

    std::filesystem::path folder_;
    int lock_ = -1; // the open folder, which is locked against other programs
    bool isTaken_ = false;
    bool hasFailed_ = false;
    std::map<std::string, std::unique_ptr<NamedStore>> stores_;
    std::map<std::string, std::string> objects_; // used only without a folder
    std::set<std::string> damaged_;
    std::set<std::filesystem::path> unmoved_; // damaged files that could not be renamed; they are never overwritten
    std::unique_ptr<FileWriter> writer_; // null without a folder
    base::Current<Stores> current_ { *this };
};

} // namespace machine
