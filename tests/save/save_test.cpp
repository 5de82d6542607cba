/*
 * Follows saved values from the object in memory through the AMF bytes to the store and back, and
 * then the settings built on stored records. Slot data knows by its revision whether it still has
 * to be written; LocalDataManager writes it through machine::Stores, or through an encrypted store
 * where that is supported. The tests create Stores before the manager, because the manager reads
 * and writes through it. Much of the checking is about damage: cut or altered bytes, wrong
 * classes, failing writes and numbers out of range must not spoil what is still good.
 */
#include "base/time.h"
#include "machine/frame_pace.h"
#include "machine/sound_manager.h"
#include "machine/stores.h"
#include "save/consumable_data.h"
#include "save/device_uid.h"
#include "save/encode_utils.h"
#include "save/local_data_manager.h"
#include "save/setting_list_item_renderer.h"
#include "save/setting_manager.h"
#include "support/control_stage.h"
#include "support/test_extension.h"
#include "support/test_folder.h"
#include "widgets/slider.h"
#include "widgets/text_input.h"
#include "widgets/toggles.h"

#include <fstream>
#include <gtest/gtest.h>
#include <random>

using namespace save;

namespace {

// The smallest concrete group of accounts, used wherever a test needs an object that can be
// stored. Its alias tells it from objects of another class when stored bytes are read.
class Purse : public LGroupConsumableData {
public:
    Purse()
        : LGroupConsumableData("PURSE")
    {
    }
    std::string_view classAliasName() const override { return "Purse"; }
};

// Goes through the current manager, so a LocalDataManager must be alive. Repeated calls give the
// same object; if the stored one cannot be read, a new Purse takes its place.
std::shared_ptr<Purse> purse()
{
    const auto data = LocalDataManager::CURRENT_MANAGER().loadOrReplace("purse", [] { return std::make_shared<Purse>(); });
    return std::dynamic_pointer_cast<Purse>(data);
}

// A purse makes the account of a device it has not met yet, whereas a plain group throws for an
// unknown child. The purse keeps the account, so the reference must not outlive it.
LConsumableData& account(Purse& purse, const std::string& device)
{
    return dynamic_cast<LConsumableData&>(*purse.getChild(device));
}

} // namespace

TEST(SlotData, GroupsKnowWhatIsNotSavedYet)
{
    EXPECT_THROW(LBaseSlotData("top").slotID(), std::logic_error);
    const auto flag = std::make_shared<LBooleanData>("flag", 5);
    LBaseGroupSlotData group("group", LBaseSlotData::SLOT_C, { flag });
    // The flag was made for slot 5, but joining a group replaces its slot; from then on only the
    // group has one of its own.
    EXPECT_EQ(flag->slotID(), LBaseSlotData::CHILD_SLOT_ID);
    EXPECT_FALSE(group.hasSavedRevision());
    group.setRevisionSaved();
    // The flag is already false, so this is no change and the group still counts as saved. Setting
    // it to true below is one, and the group notices it through its child.
    flag->setValue(false);
    EXPECT_TRUE(group.hasSavedRevision());
    flag->setValue(true);
    EXPECT_FALSE(group.hasSavedRevision());
    EXPECT_THROW(group.addChild(std::make_shared<LBooleanData>("flag")), std::logic_error);
    EXPECT_THROW(group.getChild("unknown"), std::logic_error);
    EXPECT_EQ(group.dataList().size(), 1u);

    LBaseGroupSlotData made("group", LBaseSlotData::SLOT_C, { std::make_shared<LBooleanData>("flag") });
    made.readAmf(group.toAmf());
    EXPECT_TRUE(dynamic_cast<LBooleanData&>(*made.getChild("flag")).value()) << "the group's own child takes the value";
}

TEST(Amf, BytesAreThoseOfTheFormat)
{
    AmfObject inner { "B" };
    inner.add("n", { -2 });
    AmfObject object { "A" };
    object.add("x", { 1.5 });
    object.add("list", { std::vector { inner, inner } });
    const std::string bytes = encodeAmf(object);
    using namespace std::string_literals;
    // The pieces are split after some escapes because a hex escape takes as many hex digits as
    // follow: "\x03A" would be one byte, not a 3 and an A. The suffix s keeps the zero bytes, at
    // which a plain C string would end. The second inner object repeats neither "B" nor "n", since
    // it refers to the class description already written.
    EXPECT_EQ(bytes, "\x0A\x23\x03"s
                     "A\x03x\x09list"
                     "\x05\x3F\xF8\0\0\0\0\0\0"
                     "\x10\x05\0\x27IGameCenterSlotData"
                     "\x0A\x13\x03"s
                     "B\x03n\x04\xFF\xFF\xFF\xFE"
                     "\x0A\x05\x04\xFF\xFF\xFF\xFE"s);
    const auto read = decodeAmf(bytes);
    ASSERT_TRUE(read) << read.error();
    std::vector<AmfObject> list;
    read->read("list", list);
    int number = 0;
    list.at(1).read("n", number);
    EXPECT_EQ(number, -2);
    // Each shorter beginning, down to no bytes at all, has to be refused instead of being read
    // beyond its end.
    for (std::size_t length = 0; length < bytes.size(); ++length)
        EXPECT_FALSE(decodeAmf(std::string_view(bytes).substr(0, length))) << length;
}

TEST(Amf, SurvivesAnyBytes)
{
    AmfObject object { "Player Slot" };
    object.add("_key", { "a text" });
    object.add("_value", { 1e300 });
    object.add("_dataList", { std::vector { object, object, object } });
    const std::string sound = encodeAmf(object);
    // A fixed seed gives the same damage in each run, so a failure can be repeated.
    std::mt19937 chance(3);
    int read = 0;
    for (int round = 0; round < 20000; ++round) {
        std::string bytes = sound;
        // The limit is drawn anew at each turn. The first turn always passes, since 0 is never
        // above the remainder, so between one and six bytes are overwritten, perhaps with the
        // value they had.
        for (unsigned i = 0; i <= chance() % 6; ++i)
            bytes[chance() % bytes.size()] = static_cast<char>(chance());
        read += static_cast<bool>(decodeAmf(bytes));
    }
    // Some damage leaves readable bytes, for instance another letter in a text. Both outcomes must
    // occur, or the rounds would have tested one path of the decoder only.
    EXPECT_GT(read, 0);
    EXPECT_LT(read, 20000);
}

TEST(Amf, AFewBytesNeverUnfoldIntoMany)
{
    const std::string longText(100000, 'x');
    AmfObject object { "A" };
    for (int i = 0; i < 1000; ++i)
        object.add(std::to_string(i), { longText }); // the text is written once, and then referred to by its number
    const std::string bytes = encodeAmf(object);
    EXPECT_LT(bytes.size(), 120000u);
    // Read in full, the members would hold 1000 times 100000 letters, a hundred million from fewer
    // than 120000 bytes. The decoder has to stop such growth although the bytes are well formed.
    EXPECT_FALSE(decodeAmf(bytes));
}

TEST(Wallet, AddsUpWhatEachDeviceHas)
{
    machine::Stores stores({});
    LocalDataManager data;
    Purse purse;
    account(purse, "another device").purchase(-100);
    EXPECT_EQ(purse.balanceProperty().value(), 100);
    EXPECT_TRUE(purse.consume(-60)) << "amounts count without their sign";
    // Spending is booked on this device's own account, which may go below zero: 100 from the other
    // device less 60 here leaves 40. The limit is checked against that sum, so 41 is refused and
    // changes nothing.
    EXPECT_EQ(account(purse, deviceUID()).balance(), -60);
    EXPECT_FALSE(purse.consume(41));
    EXPECT_FALSE(purse.consume(-41));
    EXPECT_EQ(purse.balance(), 40);
    EXPECT_EQ(purse.balanceProperty().value(), 40);
    EXPECT_TRUE(purse.consume(10, Purse::SyncWithServer::yes));
    EXPECT_EQ(purse.balance(), 30);

    AmfObject damaged = LConsumableData("damaged").toAmf();
    damaged.add("_purchaseAmt", { std::nan("") });
    // Takes out the members that hold an ordinary double, so that the amount which is not a number
    // is the only double left to be read. It must count as nothing, because one NaN in the sum
    // would make the whole balance NaN.
    std::erase_if(damaged.members, [](const AmfMember& member) {
        const double* amount = std::get_if<double>(&member.value.content);
        return amount && !std::isnan(*amount);
    });
    account(purse, "damaged").readAmf(damaged);
    EXPECT_EQ(purse.balance(), 30);
}

TEST(LocalData, ObjectsSurviveARestart)
{
    const TestFolder folder;
    std::string device;
    // Each round stands for one start of the program: stores and manager are destroyed at its end
    // and the next round reads the folder again. Five coins are added per round, hence 0, 5 and
    // 10.
    for (const double expected : { 0, 5, 10 }) {
        machine::Stores stores(folder);
        LocalDataManager data;
        EXPECT_EQ(purse()->balance(), expected);
        EXPECT_EQ(purse(), purse());
        purse()->purchase(5);
        EXPECT_FALSE(purse()->hasSavedRevision());
        data.save("purse", purse());
        EXPECT_TRUE(purse()->hasSavedRevision());
        // std::exchange gives the ID of the round before and keeps the present one. It is empty in
        // the first round and must be the same ID afterwards, or the purse would open a second
        // account after a restart.
        EXPECT_EQ(std::exchange(device, deviceUID()), expected == 0 ? "" : deviceUID());
    }
}

TEST(LocalData, DamagedObjectsAreSetAsideAndReplaced)
{
    // Two kinds of damage: bytes that are no object at all, and a well-formed object of a class
    // the factory does not make.
    for (const std::string& damaged : { std::string("nonsense"), encodeAmf({ "Other kind" }) }) {
        const TestFolder folder;
        machine::Stores stores(folder);
        stores.writeObject("purse", damaged);
        LocalDataManager data;
        // A plain load reports the failure and makes no replacement; that is left to
        // loadOrReplace, which purse() uses in the next line.
        EXPECT_FALSE(data.load("purse", [] { return std::make_shared<Purse>(); }));
        purse()->purchase(1);
        EXPECT_EQ(purse()->balance(), 1);
        EXPECT_EQ(stores.takeDamaged(), std::set<std::string> { "purse" });
        stores.flush();
        int files = 0;
        for (const auto& file : std::filesystem::directory_iterator(folder.path()))
            files += file.path().filename().string().starts_with("purse");
        // One file is the damaged object that was set aside, the other the new purse. The flush
        // above is needed so that both are on the disk when the folder is read.
        EXPECT_EQ(files, 2);
    }
}

TEST(LocalData, AnEncryptedStoreIsTakenWhereThereIsOne)
{
    const TestFolder folder;
    machine::Stores stores(folder);
    TestExtension system("EncryptedLocalStore");
    // An entry lets the call of that name succeed, and an erased one makes it fail, which the
    // steps below use to break single calls of the store.
    system.answers() = { { "isSupported", true }, { "getItem", nullptr }, { "setItem", nullptr }, { "removeItem", nullptr } };
    LocalDataManager data;
    const auto flag = std::make_shared<LBooleanData>("flag", 1);
    flag->setValue(true);
    data.saveLocalData(flag);
    EXPECT_TRUE(flag->hasSavedRevision());
    // Empties the list of calls, so that the comparison below sees only what the second saving
    // does.
    system.takeCalls();
    data.saveLocalData(flag);
    EXPECT_EQ(system.takeCalls(), "") << "it has not changed";
    // With the encrypted store at work, nothing may be left in the ordinary one.
    EXPECT_FALSE(stores.readObject("flag"));

    system.answers().erase("setItem");
    flag->setValue(false);
    data.saveLocalData(flag);
    EXPECT_FALSE(flag->hasSavedRevision()) << "the store refused";

    data.clearLocalData(*flag);
    system.answers()["getItem"] = encodeAmf(flag->toAmf());
    // The factory passes true while the stored flag is false, so the false expected below has to
    // come from the bytes that were read.
    const auto read = data.load("flag", [] { return std::make_shared<LBooleanData>("", 0, true); });
    EXPECT_FALSE(dynamic_cast<LBooleanData&>(**read).value());
    EXPECT_THROW(static_cast<void>(data.load("flag", {})), std::logic_error);

    system.answers().erase("getItem");
    // Writing would work again while reading fails. If no setItem is called, it is because the
    // manager holds back, not because the store refuses.
    system.answers()["setItem"] = nullptr;
    system.takeCalls();
    EXPECT_FALSE(data.loadOrReplace("unreadable", [] { return std::make_shared<LBooleanData>(); })->hasSavedRevision());
    EXPECT_EQ(system.takeCalls().find("setItem"), std::string::npos) << "what cannot be read is never written over";
}

TEST(LocalData, AFailedWriteDoesNotCountAsSaved)
{
    const TestFolder folder;
    machine::Stores stores(folder.path() / "save");
    LocalDataManager data;
    purse()->purchase(5);
    stores.flush();
    std::filesystem::remove_all(folder.path() / "save");
    // An ordinary file now has the name of the folder, so no file can be created below it and the
    // writing fails in both rounds.
    std::ofstream(folder.path() / "save") << "no folder any more";
    int told = 0;
    const auto listening = stores.writingFailed.connect([&] { ++told; });
    for (int round = 0; round < 2; ++round) {
        data.save("purse", purse());
        stores.flush();
        // The revision must be open again after the failed flush; otherwise the next saving would
        // find nothing changed and the five coins would be lost.
        EXPECT_FALSE(purse()->hasSavedRevision());
    }
    EXPECT_EQ(told, 1) << "a failure is told once, until a writing succeeds again";
}

TEST(EncodeUtils, RotateAndComeBack)
{
    EXPECT_EQ(encodeStringToBase64("12.34|UK|Bob|25011", 7), "ODk1OjuDXFKDSXZpgzk8Nzg4");
    // The texts cover the empty one, lengths that base64 pads differently, and bytes above 127.
    // The shift is negative and larger than the 256 values of a byte, so it has to wrap round in
    // both directions.
    for (const char* text : { "", "a", "ab", "abc", "\xC3\xA9" })
        EXPECT_EQ(decodeBase64ToString(encodeStringToBase64(text, -300), -300), text);
}

TEST(Settings, VolumesAndMuteTakeEffectAtOnce)
{
    machine::Stores stores({});
    machine::SoundManager sounds;
    SettingManager& settings = SettingManager::CurrentManager();
    settings.applyBGMVolume(35);
    settings.applySFXVolume();
    // The argument is only a default. The first call has stored 35, so 80 changes nothing and the
    // track stays at 35 / 100 = 0.35.
    settings.applyBGMVolume(80);
    EXPECT_EQ(sounds.getTrack(machine::SoundTrack::BGM_TRACK).volumeMultiplier(), 0.35);
    settings.recordSFXVolume().setValue(20);
    EXPECT_EQ(sounds.getTrack(machine::SoundTrack::LEFT_SFX_TRACK).volumeMultiplier(), 0.2);
    // The value is far outside the range of a volume and must not reach the track.
    settings.recordSFXVolume().setValue(1e300);
    EXPECT_EQ(settings.SFXVolume(), 0.5) << "a damaged setting counts as the default";

    settings.invertVolumeMute();
    EXPECT_TRUE(machine::SoundManager::isMute());
    settings.invertVolumeMute();
    EXPECT_FALSE(machine::SoundManager::isMute());

    base::simulateTime(0);
    for (const double rate : { 20, 60, 50 }) {
        settings.recordFrameRate().setValue(rate);
        machine::FramePace pace;
        EXPECT_DOUBLE_EQ(pace.wait(), 1 / rate);
        base::advanceTime(0.51);
        // At 60 frames a second, 0.51 s hold 30.6 frames; the 30 whole ones less one give 29 / 60
        // s. For none of the three rates is the product a whole number, so rounding cannot tip the
        // floor.
        EXPECT_DOUBLE_EQ(pace.wait(), (std::floor(0.51 * rate) - 1) / rate) << "a late frame stands for several";
    }
}

TEST(Settings, RowsHoldTheirValuesUntilTheListIsSaved)
{
    machine::Stores stores({});
    int applied = 0;
    machine::SettingRecord<double> speed("settings", "speed", 150, [&] { ++applied; });
    machine::SettingRecord<std::string> name("settings", "name", "Bob");
    const auto slider = std::make_shared<SliderSettingListItemData>(speed, nullptr, "Speed");
    const auto text = BaseSettingListItemData::createTextInputSettingListItemData(name, nullptr, "Name");
    const auto button = BaseSettingListItemData::createButtonSettingListItemData({}, nullptr, "Reset");
    EXPECT_EQ(slider->defaultValue(), ISettingListItemData::Value(100.0)) << "the slider ends at 100";
    EXPECT_THROW(SliderSettingListItemData(speed, nullptr, "Speed"), std::logic_error) << "no two rows have the same label";

    const SettingManager::Groups groups { { "a", { button } }, { "b", { slider, text } } };
    // The record holds the number 150. Typed controls hand over text, so the two must be compared
    // by what they mean.
    slider->setTempValue("150");
    EXPECT_FALSE(SettingManager::hasUnsaveSettings(groups)) << "a number and its text are the same";
    text->setTempValue("Eve");
    slider->setTempValue(40.0);
    EXPECT_TRUE(SettingManager::hasUnsaveSettings(groups));
    EXPECT_EQ(speed.value(), 150);
    applied = 0; // the first call of `speed.value()` has stored and applied the default
    int warnings = 0;
    slider->alertFunction = [&](auto&) { ++warnings; };
    // The first saving stores 40 and applies it. The second finds the value unchanged and does not
    // apply it again, but the alert function is called both times.
    for (int i = 0; i < 2; ++i)
        SettingManager::saveSettings(groups);
    EXPECT_EQ(speed.value(), 40);
    EXPECT_EQ(name.value(), "Eve");
    EXPECT_EQ(std::pair(applied, warnings), std::pair(1, 2));
    // Applies the settings even though nothing has changed, which makes it the second time.
    SettingManager::applySettings(groups);
    EXPECT_EQ(applied, 2);
}

TEST(Settings, ARowPreparesItsSliderAndHearsOnlyThePlayer)
{
    machine::Stores stores({});
    ControlStage test;
    const widgets::PopUps popUps(test.stage);
    machine::SettingRecord<double> rate("settings", "rate", 50);
    int changes = 0;
    const auto entry = std::make_shared<SliderSettingListItemData>(
        rate, nullptr, "Rate", nullptr, SliderSettingListItemData::Range { 20, 60 }, [&] { ++changes; });
    const auto row = std::make_shared<SettingListItemRenderer>();
    row->setData(entry);
    test.stage.addChild(row);
    test.advance(0.02);
    auto& slider = dynamic_cast<widgets::Slider&>(*row->accessory());
    EXPECT_EQ(std::tuple(slider.minimum(), slider.maximum(), slider.value()), std::tuple(20, 60, 50));
    // Giving the slider its range and value also moves it. That must not be taken for a change by
    // the player, or a list just opened would ask to be saved.
    EXPECT_FALSE(entry->hasUnSaveSetting());
    slider.setValue(30);
    EXPECT_EQ(entry->tempValue(), ISettingListItemData::Value(30.0));
    EXPECT_EQ(changes, 1);

    machine::SettingRecord<std::string> name("settings", "name", "Adam");
    // The same row is used for one entry after another, as a list does when it scrolls. The
    // accessory is taken only after a step of the stage, and each time it is of another kind.
    row->setData(BaseSettingListItemData::createButtonSettingListItemData(name, nullptr, "Name", display::Property::label));
    test.advance(0.02);
    auto& button = dynamic_cast<widgets::Button&>(*row->accessory());
    EXPECT_EQ(button.label(), "Adam");
    button.setLabel("Change");
    button.trigger();
    EXPECT_EQ(button.label(), "Change") << "a press changes no value, so the label is not refreshed";

    machine::SettingRecord<bool> night("settings", "night", true);
    const auto choice = std::make_shared<BaseSettingListItemData>(night, nullptr, "Night", display::Property::isSelected,
        [](ui::SimpleListItemData&) { return std::make_shared<widgets::ToggleSwitch>(); });
    row->setData(choice);
    test.advance(0.02);
    auto& toggle = dynamic_cast<widgets::ToggleSwitch&>(*row->accessory());
    EXPECT_TRUE(toggle.isSelected());
    toggle.trigger();
    // The switch changes only the value held by the entry; the record stays true until it is saved
    // here.
    choice->saveSetting();
    EXPECT_FALSE(night.value());

    const auto text = BaseSettingListItemData::createTextInputSettingListItemData(name, nullptr, "Text");
    row->setData(text);
    test.advance(0.02);
    auto& field = dynamic_cast<widgets::TextInput&>(*row->accessory());
    field.setText("Eve");
    EXPECT_TRUE(text->hasUnSaveSetting());
    // Stands for closing and opening the box. The local pointer keeps the row alive in between, so
    // the reference to its field stays valid.
    test.stage.removeChild(*row);
    test.stage.addChild(row);
    EXPECT_EQ(field.text(), "Adam") << "a box that opens again shows the saved value";
    EXPECT_FALSE(text->hasUnSaveSetting());
}
