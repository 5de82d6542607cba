#include "base/current.h"
#include "base/files.h"
#include "base/json.h"
#include "base/link.h"
#include "base/numbers.h"
#include "base/signal.h"
#include "support/expected_errors.h"
#include "support/test_folder.h"

#include <filesystem>
#include <nlohmann/json.hpp>
#include <sys/stat.h>

namespace {

TEST(Signal, TellsInOrderAndLeavesOutWhoHasGone)
{
    base::Signal<int> signal;
    std::string heard;
    base::Connection third, late;
    base::Connection first = signal.connect([&](int n) {
        heard += "a" + std::to_string(n);
        third.disconnect();
        late = signal.connect([&](int) { heard += "d"; });
    });
    base::Connection second = signal.connect([&](int) { heard += "b"; });
    third = signal.connect([&](int) { heard += "c"; });

    signal(1);
    EXPECT_EQ(heard, "a1b");
    first.disconnect();
    signal(2);
    EXPECT_EQ(heard, "a1bbd");
}

TEST(Signal, DropsWhoHasGoneAlsoWhenItIsNeverTold)
{
    base::Signal<> signal;
    const auto level = std::make_shared<int>();
    for (int i = 0; i < 1000; ++i)
        signal.connect([level] {}).disconnect();
    EXPECT_LT(level.use_count(), 10);
}

TEST(Signal, AFailingListenerIsReportedOnceAndTheOthersAreTold)
{
    int told = 0;
    const ExpectedErrors errors;
    base::Signal<> signal;
    signal.always([] { throw std::runtime_error("broken"); });
    signal.always([&] { ++told; });
    signal();
    EXPECT_EQ(errors.messages(), std::vector<std::string> { "broken" });
    EXPECT_EQ(told, 1);
}

TEST(Link, ReadsEmptyOnceItsLifeHasEnded)
{
    struct Orc : base::Linkable { };
    base::Link<Orc> link;
    {
        Orc orc;
        const base::Link<Orc> firstLife(&orc);
        link = &orc;
        EXPECT_EQ(link.get(), &orc);
        orc.beginNewLife();
        EXPECT_FALSE(firstLife);
        link = &orc;
        EXPECT_TRUE(link);
    }
    EXPECT_FALSE(link);
}

struct Manager {
    base::Current<Manager> current { *this };
};

struct OnlyManager {
    base::Current<OnlyManager> current { *this, "Duplicate manager." };
};

TEST(Current, IsTheNewestThatLives)
{
    auto first = std::make_unique<Manager>();
    auto second = std::make_unique<Manager>();
    {
        const Manager third;
        second.reset();
        EXPECT_EQ(base::Current<Manager>::find(), &third);
    }
    EXPECT_EQ(base::Current<Manager>::find(), first.get());
    first.reset();
    EXPECT_THROW(static_cast<void>(base::Current<Manager>::get("Not declared.")), std::logic_error);

    const OnlyManager only;
    EXPECT_THROW(OnlyManager {}, std::logic_error);
    EXPECT_EQ(base::Current<OnlyManager>::find(), &only);
}

TEST(Numbers, AreCutAndWrittenAsToldEverywhere)
{
    EXPECT_EQ(base::toInt32(-7.9), -7);
    EXPECT_EQ(base::toInt32(4294967295.0), -1);
    EXPECT_EQ(base::toInt32(std::nan("")), 0);
    EXPECT_EQ(base::toUint32(-1), 4294967295u);
    const std::pair<double, const char*> texts[] = { { 3, "3" }, { -0.0, "0" }, { 0.1, "0.1" }, { 1e21, "1e+21" }, { 1.5e-7, "1.5e-7" },
        { 123456789012345680000.0, "123456789012345680000" }, { std::nan(""), "NaN" } };
    for (const auto& [number, text] : texts)
        EXPECT_EQ(base::numberText(number), text);
}

TEST(Files, AFailedWriteLeavesTheOldFile)
{
    const TestFolder folder;
    const std::filesystem::path save = folder.path() / "save";
    ASSERT_TRUE(base::writeFile(save, "old"));
    std::filesystem::create_directories(folder.path() / "save.new"); // `writeFile` needs this name for a new file
    EXPECT_FALSE(base::writeFile(save, "new"));
    EXPECT_EQ(*base::readFile(save), "old");
}

TEST(Files, AreReadWhole)
{
    const TestFolder folder;
    for (const std::size_t size : { 0, 1, 1 << 16, 200'000 }) {
        const std::string bytes = std::string(size, '\0') + "end";
        ASSERT_TRUE(base::writeFile(folder.path() / "file", bytes));
        EXPECT_EQ(*base::readFile(folder.path() / "file"), bytes);
    }
}

TEST(Files, OnlyFilesAreReplaced)
{
    const TestFolder folder;
    const std::filesystem::path pipe = folder.path() / "pipe"; // it stands for /dev/null, which must never be replaced
    ASSERT_EQ(::mkfifo(pipe.c_str(), 0600), 0);
    EXPECT_FALSE(base::writeFile(pipe, "picture"));
    EXPECT_TRUE(std::filesystem::is_fifo(pipe));
}

TEST(Json, IsReadUpToFiftyLevels)
{
    const auto nested = [](std::size_t levels) { return std::string(levels, '[') + R"("\\\"[[")" + std::string(levels, ']'); };
    EXPECT_EQ(base::parseJson(nested(50)).dump(), nested(50));
    for (const std::string& reply : { nested(51), nested(400000), nested(1).substr(1), std::string() })
        EXPECT_TRUE(base::parseJson(reply).is_discarded());
}

} // namespace
