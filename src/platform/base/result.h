#pragma once

#include <string>
#include <utility>
#include <variant>

namespace base {

/// What went wrong outside the program, such as a missing file: one plain sentence for the log or the player.
struct Error {
    std::string message;
};

/// A value, or the reason why there is none. It is for faults outside the program, such as a missing file. Mistakes in our own
/// code throw.
template <class T>
class [[nodiscard]] Result {
public:
    Result(T value)
        : content_(std::in_place_index<0>, std::move(value))
    {
    }
    Result(Error error)
        : content_(std::in_place_index<1>, std::move(error))
    {
    }

    explicit operator bool() const { return content_.index() == 0; }

    T& operator*() { return std::get<0>(content_); }
    const T& operator*() const { return std::get<0>(content_); }
    T* operator->() { return &std::get<0>(content_); }
    const T* operator->() const { return &std::get<0>(content_); }

    const std::string& error() const { return std::get<1>(content_).message; }
    /// Hands the reason on: `return bytes.failure();`
    const Error& failure() const { return std::get<1>(content_); }

private:
    std::variant<T, Error> content_;
};

/// The value of an operation that only succeeds or fails: `Result<Done>`.
struct Done { };

} // namespace base
