/*
 * Reads whole files, replaces them in one step and finds the program's folder. Failures come back
 * as an `Error` with the path and the system's reason. A write goes to a neighbour file first,
 * which reaches the disk before it takes over the real name.
 */
#include "base/files.h"

#include <array>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <fstream>
#include <optional>
#include <unistd.h>

namespace base {

namespace {

    // Reads `errno`, so it must run before another system call can change it.
    Error systemError(const std::string& what, const std::filesystem::path& path)
    {
        return { what + " " + path.string() + ": " + std::strerror(errno) };
    }

    bool writeAll(int file, std::string_view bytes)
    {
        while (!bytes.empty()) {
            // One call may write only a part, so the loop goes on with the rest.
            const ssize_t written = ::write(file, bytes.data(), bytes.size());
            if (written < 0 && errno == EINTR)
                continue;
            if (written <= 0)
                return false;
            bytes.remove_prefix(static_cast<std::size_t>(written));
        }
        return true;
    }

    /// Writes the folder itself to the disk: a file's new name must outlast a power cut, too.
    void syncFolder(const std::filesystem::path& folder)
    {
        // A bare file name has an empty parent path, which means the current folder.
        const int file = ::open(folder.empty() ? "." : folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
        if (file < 0)
            return;
        ::fsync(file);
        ::close(file);
    }

} // namespace

Result<std::string> readFile(const std::filesystem::path& path)
{
    std::error_code problem;
    // On Linux a folder can be opened like a file and fails only when read, so it is ruled out
    // first.
    if (std::filesystem::is_directory(path, problem))
        return Error { "cannot read " + path.string() + ": it is a folder" };
    std::ifstream file(path, std::ios::binary);
    if (!file)
        return systemError("cannot read", path);
    std::string bytes;
    // The size only saves reallocations; the loop below reads to the real end, even if the size is
    // unknown or wrong.
    if (const auto size = std::filesystem::file_size(path, problem); !problem)
        bytes.reserve(size);
    std::array<char, 1 << 16> block;
    // The last, short block makes `read` fail, yet its bytes still count.
    while (file.read(block.data(), block.size()) || file.gcount() > 0)
        bytes.append(block.data(), static_cast<std::size_t>(file.gcount()));
    if (file.bad())
        return systemError("cannot read", path);
    return bytes;
}

Result<Done> writeFile(const std::filesystem::path& path, std::string_view bytes)
{
    std::error_code problem;
    if (std::filesystem::exists(path, problem) && !std::filesystem::is_regular_file(path, problem))
        return Error { "cannot write " + path.string() + ": it is no file" }; // otherwise a file would replace a device
    // In the same folder, so that the rename stays within one file system, where it is atomic.
    const std::filesystem::path fresh = path.string() + ".new";
    const int file = ::open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0)
        return systemError("cannot write", fresh);
    std::optional<Error> failure;
    // The bytes must be on the disk before the rename, or a crash could leave the new name with
    // incomplete content.
    if (!writeAll(file, bytes) || ::fsync(file) != 0)
        failure = systemError("cannot write", fresh);
    // The file is closed even after a failure, and the first error is the one reported.
    if (::close(file) != 0 && !failure)
        failure = systemError("cannot write", fresh);
    if (!failure && ::rename(fresh.c_str(), path.c_str()) != 0)
        failure = systemError("cannot replace", path);
    if (failure) {
        ::unlink(fresh.c_str());
        return *failure;
    }
    syncFolder(path.parent_path());
    return Done {};
}

std::filesystem::path programFolder()
{
    std::error_code problem;
    const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe", problem);
    // Without a readable link in /proc, the current folder stands in.
    return problem ? std::filesystem::current_path() : program.parent_path();
}

} // namespace base
