#include "save/consumable_data.h"

#include "save/device_uid.h"

#include <cmath>

namespace save {

namespace {

    double preventCorrupted(double value)
    {
        return std::isnan(value) ? 0 : value;
    }

} // namespace

double LConsumableData::balance() const
{
    return preventCorrupted(purchaseAmt_) - preventCorrupted(consumeAmt_);
}

void LConsumableData::add(double amount)
{
    if (amount == 0)
        return;
    purchaseAmt_ = preventCorrupted(purchaseAmt_) + amount;
    setRevisionUnsaved();
}

AmfObject LConsumableData::toAmf() const
{
    AmfObject object = LBaseSlotData::toAmf();
    object.add("_purchaseAmt", { purchaseAmt_ });
    object.add("_consumeAmt", { consumeAmt_ });
    return object;
}

void LConsumableData::readAmf(const AmfObject& object)
{
    LBaseSlotData::readAmf(object);
    object.read("_purchaseAmt", purchaseAmt_);
    object.read("_consumeAmt", consumeAmt_);
}

LGroupConsumableData::LGroupConsumableData(std::string key)
    : LBaseGroupSlotData(std::move(key))
{
    balanceProperty_.setSubvalues(0, values::NumericProperty::LARGEST, values::NumericProperty::LARGEST);
}

double LGroupConsumableData::balance() const
{
    double sum = 0;
    for (const auto& account : dataList())
        sum += account->balance();
    return sum;
}

void LGroupConsumableData::purchase(double value)
{
    accountOfDevice().add(std::abs(preventCorrupted(value)));
    refreshBalanceProperty();
}

bool LGroupConsumableData::consume(double value)
{
    const double amount = std::abs(preventCorrupted(value));
    if (amount > balance())
        return false;
    accountOfDevice().add(-amount);
    refreshBalanceProperty();
    return true;
}

void LGroupConsumableData::readAmf(const AmfObject& object)
{
    LBaseGroupSlotData::readAmf(object);
    refreshBalanceProperty();
}

LConsumableData& LGroupConsumableData::accountOfDevice()
{
    return getChild(deviceUID());
}

void LGroupConsumableData::refreshBalanceProperty()
{
    balanceProperty_.setValue(balance());
    balanceProperty_.update();
}

} // namespace save
