/*
 * Checks that values written through records end up as files in a folder and come back from it. A
 * record names its file and key but no store, so a `Stores` has to be made first and stay alive
 * while records are used. Tests that open a folder again show what outlived the first `Stores`.
 * Others look at the files themselves: their names, and what becomes of those that cannot be read.
 */
#include "machine/records.h"

#include "base/files.h"
#include "support/test_folder.h"

#include <set>

namespace {

std::set<std::string> filesIn(const std::filesystem::path& folder)
{
    std::set<std::string> names;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        names.insert(entry.path().filename());
    return names;
}

TEST(Records, AreOnTheDeviceAtOnceAndSharedByName)
{
    const TestFolder folder;
    int applied = 0;
    {
        machine::Stores stores(folder);
        machine::SettingRecord<double> volume("BasicGameSetting", "Music Volume", 35, [&] { ++applied; });
        EXPECT_FALSE(volume.hasRecord());
        EXPECT_EQ(volume.value(), 35);
        EXPECT_EQ(applied, 1); // the first reading stores the default, and storing applies it
        machine::BaseRecord<std::string> language("BasicGameSetting", "language");
        EXPECT_EQ(language.value(), "");
        EXPECT_FALSE(language.hasRecord());
        language.setValue("fr");
    }
    machine::Stores stores(folder);
    // The defaults here, "en" and 1, differ from what was stored, so only a real reading gives
    // "fr" and 35. The next line also reads as `int` what was stored as `double`.
    EXPECT_EQ(machine::BaseRecord<std::string>("BasicGameSetting", "language", "en").value(), "fr");
    EXPECT_EQ(machine::BaseRecord<int>("BasicGameSetting", "Music Volume", 1).value(), 35);
}

TEST(Records, CountDaysFromTheirFirstReading)
{
    base::simulateTime(1'700'000'000'000);
    machine::Stores stores({});
    machine::DateRecord date("RatingData", "Last Show Rating Date");
    EXPECT_EQ(date.spanDays(), 0);
    // These 129600 seconds are one and a half days, counted from the date that the first reading
    // stored.
    base::advanceTime(36 * 3600);
    EXPECT_EQ(date.spanDays(), 1.5);
}

TEST(Records, AFactoryReplacesTheDefault)
{
    machine::Stores stores({});
    machine::BaseRecord<int> record("numbers", "one", 5);
    int next = 7;
    record.defaultValueFactory = [&] { return next++; };
    EXPECT_THROW(record.setDefaultValue(1), std::logic_error);
    EXPECT_EQ(record.value(), 8); // `setDefaultValue` used up the 7 before it threw
    EXPECT_EQ(record.value(), 8) << "it is stored now";
}

TEST(Stores, KeepEveryNameInsideTheirFolder)
{
    const TestFolder folder;
    machine::Stores stores(folder);
    // Slashes are escaped, so the dots cannot lead out of the folder. Record names also turn dots
    // and spaces into underscores, while object names keep the dots and escape the spaces.
    machine::ObjectRecord("/dev/input/../pad 1").setProperty("deviceName", "pad");
    stores.writeObject("../Game Center Save1", "\x0A");
    EXPECT_EQ(stores.readObject("../Game Center Save1"), "\x0A");
    EXPECT_EQ(filesIn(folder), (std::set<std::string> { "%2Fdev%2Finput%2F__%2Fpad_1.json", "..%2FGame%20Center%20Save1.amf3" }));
}

TEST(Stores, KeepListsAndMaps)
{
    const TestFolder folder;
    const machine::StoredMap progress { { "steps", 2.0 }, { "names", machine::StoredList { std::string("a"), true, nullptr } } };
    for (const double round : { 0, 1, 2 }) {
        machine::Stores stores(folder);
        machine::ObjectRecord record("achievements");
        // Round 0 finds nothing, but `getProperty` then stores the default that it returns, so
        // round 1 finds it.
        EXPECT_EQ(record.hasProperty("first"), round > 0);
        EXPECT_TRUE(record.getProperty("first", progress) == progress);
        record.setProperty("round", round); // writes the whole record again
    }
}

TEST(Stores, SetDamagedFilesAsideAndNeverWriteOverThem)
{
    const std::size_t levels = 400000;
    // The first text lacks its closing brace. The second is balanced but nested 400000 levels
    // deep, and it has to count as damaged too.
    for (const std::string& damage : { std::string("{\"boss\": 1"), "{\"boss\": " + std::string(levels, '[') + std::string(levels, ']') + "}" }) {
        const TestFolder folder;
        ASSERT_TRUE(base::writeFile(folder.path() / "defeated.json", damage));
        // Round 0 moves the damaged record aside and starts a new one, which round 1 can read.
        // `save` is set aside in both rounds, and the second copy gets a number because the first
        // name is taken.
        for (int round = 0; round < 2; ++round) {
            machine::Stores stores(folder);
            EXPECT_FALSE(machine::ObjectRecord("defeated").hasProperty("boss"));
            machine::ObjectRecord("defeated").setProperty("Golem", 1.0);
            stores.writeObject("save", std::to_string(round));
            stores.setObjectAside("save");
            EXPECT_EQ(stores.readObject("save"), std::nullopt);
        }
        EXPECT_TRUE(*base::readFile(folder.path() / "defeated%20damaged.json") == damage);
        EXPECT_EQ(*base::readFile(folder.path() / "save%20damaged.amf3"), "0");
        EXPECT_EQ(*base::readFile(folder.path() / "save%20damaged%202.amf3"), "1");
    }
}

TEST(Stores, AFolderBelongsToOneProgramAtATime)
{
    const TestFolder folder;
    {
        const machine::Stores first(folder), second(folder);
        EXPECT_FALSE(first.isTaken());
        EXPECT_TRUE(second.isTaken());
    }
    EXPECT_FALSE(machine::Stores(folder).isTaken());
}

} // namespace
