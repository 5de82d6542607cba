#pragma once

#include "save/amf.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace save {

/// An object of the save. It knows whether it is on the device as it stands.
class LBaseSlotData {
public:
    /// The numbers that mark an object in the save: the slots of the game, parts of a slot, the id of the device.
    static constexpr int SLOT_A = 1;
    static constexpr int SLOT_B = 2;
    static constexpr int SLOT_C = 3;
    static constexpr int UNDEFINED_SLOT_ID = -1;
    static constexpr int CHILD_SLOT_ID = -2;
    static constexpr int DEVICE_SLOT_ID = 9999;

    explicit LBaseSlotData(std::string key = {}, int slotID = UNDEFINED_SLOT_ID)
        : key_(std::move(key))
        , slotID_(slotID)
    {
    }
    virtual ~LBaseSlotData() = default;
    LBaseSlotData(const LBaseSlotData&) = delete;
    LBaseSlotData& operator=(const LBaseSlotData&) = delete;

    /// The key that tells the object from its neighbours in the same slot.
    const std::string& key() const { return key_; }
    /// The slot. Throws while it is undefined.
    int slotID() const;
    void setSlotID(int value) { slotID_ = value; }

    virtual bool hasSavedRevision() const { return hasSavedRevision_; }
    virtual void setRevisionSaved() { hasSavedRevision_ = true; }
    void setRevisionUnsaved() { hasSavedRevision_ = false; }

    /// Whether only an encrypted store may keep it. On a system without one it lives as long as the program.
    virtual bool isSecret() const { return false; }

    /// The name of its kind in the save.
    virtual std::string_view classAliasName() const { return "LocalData Base Slot Data"; }
    virtual AmfObject toAmf() const;
    /// Takes over what the save holds; the rest stays as it is. Throws `DamagedSave`.
    virtual void readAmf(const AmfObject& object);

private:
    std::string key_;
    int slotID_;
    bool hasSavedRevision_ = true;
};

/// A yes or a no.
class LBooleanData : public LBaseSlotData {
public:
    explicit LBooleanData(std::string key = {}, int slotID = UNDEFINED_SLOT_ID, bool defaultValue = false)
        : LBaseSlotData(std::move(key), slotID)
        , value_(defaultValue)
    {
    }

    bool value() const { return value_; }
    void setValue(bool value);

    std::string_view classAliasName() const override { return "LocalData Boolean Data"; }
    AmfObject toAmf() const override;
    void readAmf(const AmfObject& object) override;

private:
    bool value_;
};

/// A part of the save that holds others, by their keys.
class LBaseGroupSlotData : public LBaseSlotData {
public:
    using Child = std::shared_ptr<LBaseSlotData>;

    explicit LBaseGroupSlotData(std::string key = {}, int slotID = UNDEFINED_SLOT_ID, const std::vector<Child>& children = {});

    /// The children in the order in which they were added.
    const std::vector<Child>& dataList() const { return dataList_; }
    bool hasChild(std::string_view key) const { return findChild(key) != nullptr; }
    /// The child with this key. Each kind of group decides what it answers for a missing one, and whether that is added.
    Child getChild(std::string_view key);
    /// Adds a child. Throws if there is one with that key.
    void addChild(Child child);

    bool hasSavedRevision() const override;
    void setRevisionSaved() override;

    std::string_view classAliasName() const override { return "LocalData Base Group Slot Data"; }
    AmfObject toAmf() const override;
    /// Replaces the children by those of the save.
    void readAmf(const AmfObject& object) override;

protected:
    /// The child with this key, or none.
    Child findChild(std::string_view key) const;
    /// Makes what `getChild` answers for a missing key, and the children that the save holds.
    virtual Child childFactory(std::string_view key);

private:
    std::vector<Child> dataList_;
};

} // namespace save
