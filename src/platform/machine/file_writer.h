#pragma once

#include "base/result.h"

#include <condition_variable>
#include <deque>
#include <filesystem>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace machine {

/// Writes files one after the other on a thread of its own, because a disk may take its time.
class FileWriter {
public:
    using Told = std::function<void(const base::Result<base::Done>& outcome)>;

    FileWriter();
    /// Calls `finish`.
    ~FileWriter();

    void write(std::filesystem::path path, std::string bytes, Told told);

    /// Calls the `told` function of each file that was written, or could not be written, since the last call.
    void poll();
    /// Waits until everything is written, then calls `poll`.
    void finish();

private:
    struct Job {
        std::filesystem::path path;
        std::string bytes;
        Told told;
    };
    void run(const std::stop_token& end);

    std::mutex mutex_; // guards the lists
    std::condition_variable_any changed_;
    std::deque<Job> jobs_; // the first one is being written
    std::vector<std::function<void()>> news_;
    std::jthread thread_;
};

} // namespace machine
