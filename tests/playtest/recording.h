#pragma once

#include <filesystem>
#include <fstream>

namespace playtest {

/// Writes what a player would hear to a WAV file.
class Recording {
public:
    /// Throws if the file can't be written.
    explicit Recording(const std::filesystem::path& path);
    ~Recording();

private:
    void writeHeader(std::uint32_t numBytes);

    std::ofstream file_;
};

} // namespace playtest
