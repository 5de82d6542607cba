#pragma once

#include <filesystem>
#include <fstream>

namespace playtest {

/// What a player would hear, as a WAV file.
class Recording {
public:
    /// Throws when the file cannot be written.
    explicit Recording(const std::filesystem::path& path);
    ~Recording();

private:
    void writeHeader(std::uint32_t numBytes);

    std::ofstream file_;
};

} // namespace playtest
