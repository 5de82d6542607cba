/*
 * Keeps the accounts of a wallet and derives its balance from them. Purchases and expenses go to
 * the account of this device, while the balance is summed over all accounts. Each change made
 * through the wallet then refreshes the property that displays follow.
 */
#include "save/consumable_data.h"

#include "save/device_uid.h"

#include <cmath>

namespace save {

namespace {

    LConsumableData& accountOf(const LBaseGroupSlotData::Child& child)
    {
        // A null child ends up here as well, since the cast then gives null.
        if (auto* account = dynamic_cast<LConsumableData*>(child.get()))
            return *account;
        throw std::logic_error("Unknown consumable data.");
    }

} // namespace

double LConsumableData::preventCorrupted(double value)
{
    // Otherwise a single NaN would make the whole sum NaN.
    return std::isnan(value) ? 0 : value;
}

void LConsumableData::change(double& amount, double value)
{
    // Only a real change marks the data as unsaved. A stored NaN equals nothing, so it gets
    // replaced.
    if (amount == value)
        return;
    amount = value;
    setRevisionUnsaved();
}

void LConsumableData::purchase(double value)
{
    setPurchaseAmt(purchaseAmt() + preventCorrupted(std::abs(value)));
}

void LConsumableData::consume(double value, SyncWithServer isSyncWithServer)
{
    const double amount = preventCorrupted(std::abs(value));
    // After purchases of 100, an expense of 30 leaves 100 and 30 with a server, or 70 and 0
    // without. The balance is 70 either way.
    if (isSyncWithServer == SyncWithServer::yes)
        setConsumeAmt(consumeAmt() + amount);
    else
        setPurchaseAmt(purchaseAmt() - amount);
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
    // These names must match those in toAmf(), or the amounts would keep their old values.
    object.read("_purchaseAmt", purchaseAmt_);
    object.read("_consumeAmt", consumeAmt_);
}

double LGroupConsumableData::balance() const
{
    double sum = 0;
    for (const Child& child : dataList())
        sum += accountOf(child).balance();
    return sum;
}

void LGroupConsumableData::purchase(double value)
{
    accountOfDevice().purchase(value);
    refreshBalanceProperty();
}

bool LGroupConsumableData::consume(double value, SyncWithServer isSyncWithServer)
{
    // The whole wallet is checked, so one account may become negative: with 50 on another device
    // and 0 here, taking 30 leaves -30 here and 20 in all.
    if (std::abs(value) > balance())
        return false;
    accountOfDevice().consume(value, isSyncWithServer);
    refreshBalanceProperty();
    return true;
}

LBaseGroupSlotData::Child LGroupConsumableData::childFactory(std::string_view id)
{
    auto account = std::make_shared<LConsumableData>(std::string(id));
    addChild(account);
    return account;
}

LConsumableData& LGroupConsumableData::accountOfDevice()
{
    return accountOf(getChild(deviceUID()));
}

values::NumericProperty& LGroupConsumableData::balanceProperty()
{
    if (!balanceProperty_)
        balanceProperty_.emplace(balance()).setSubvalues(0, values::NumericProperty::LARGEST, values::NumericProperty::LARGEST);
    return *balanceProperty_;
}

void LGroupConsumableData::refreshBalanceProperty()
{
    // The property holds its own copy of the balance, so a change made directly to an account
    // shows only after this call.
    balanceProperty().setValue(balance());
    balanceProperty().update();
}

} // namespace save
