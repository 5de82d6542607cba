/*
 * Passes jobs to a writing thread and carries the outcomes back, so that the `told` functions run
 * in whichever thread calls `poll` or `finish`.
 */
#include "machine/file_writer.h"

#include "base/files.h"

namespace machine {

// The thread uses the other members at once, so `thread_` must stay declared last.
FileWriter::FileWriter()
    : thread_([this](const std::stop_token& end) { run(end); })
{
}

FileWriter::~FileWriter()
{
    finish();
}

void FileWriter::write(std::filesystem::path path, std::string bytes, Told told)
{
    const std::lock_guard lock(mutex_);
    jobs_.push_back({ std::move(path), std::move(bytes), std::move(told) });
    changed_.notify_all();
}

void FileWriter::run(const std::stop_token& end)
{
    std::unique_lock lock(mutex_);
    while (changed_.wait(lock, end, [this] { return !jobs_.empty(); })) {
        Job& job = jobs_.front(); // stays where it is while others are added
        lock.unlock();
        auto outcome = base::writeFile(job.path, job.bytes);
        lock.lock();
        // The news is added and the job removed under one lock, so when `finish` finds no jobs,
        // their news is ready for `poll`.
        news_.push_back([told = std::move(job.told), outcome = std::move(outcome)] { told(outcome); });
        jobs_.pop_front();
        changed_.notify_all();
    }
}

void FileWriter::poll()
{
    std::unique_lock lock(mutex_);
    const auto news = std::exchange(news_, {});
    // Unlocked first, so that a `told` function can call `write` without a deadlock.
    lock.unlock();
    for (const auto& tell : news)
        tell();
}

void FileWriter::finish()
{
    {
        std::unique_lock lock(mutex_);
        changed_.wait(lock, [this] { return jobs_.empty(); });
    }
    poll();
}

} // namespace machine
