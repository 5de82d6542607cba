/*
 * Lets the player assign a pad's controls to the game's buttons and axes, row by row. The
 * constructor loads the pad's record into `bindings_`, and `templateInitializeHandler` builds a
 * button for each binding. Pressing one calls `edit`, which waits for a control through `next_`;
 * `changeControl` then writes that control into the binding. The record itself changes only when
 * the right button confirms, so cancelling drops the new assignments. At most one row waits at a
 * time, and `edited_` and `next_` are set and reset together.
 */
#include "keys/game_pad_setup_box.h"

#include "base/log.h"
#include "text/texts.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"
#include "ui/list_item_renderer.h"

namespace keys {

using ui::DefaultTheme;

namespace {

    struct Row {
        const char* label;
        std::uint32_t code;
    };
    struct Group {
        const char* header;
        std::vector<Row> rows;
    };

    // The order is shared: `bindings_` has one entry per row, counted through all groups, so "Up",
    // the first row of the second group, has index 4. Both loops that count the rows must walk
    // this list in the same way.
    const std::vector<Group>& groups()
    {
        static const std::vector<Group> all {
            { "Top", { { "L1", GamePad::BUTTON_L1 }, { "R1", GamePad::BUTTON_R1 }, { "L2", GamePad::BUTTON_L2 }, { "R2", GamePad::BUTTON_R2 } } },
            { "DPad", { { "Up", GamePad::PAD_UP }, { "Down", GamePad::PAD_DOWN }, { "Left", GamePad::PAD_LEFT }, { "Right", GamePad::PAD_RIGHT } } },
            { "Button",
                { { "Top Button", GamePad::BUTTON_D }, { "Bottom Button", GamePad::BUTTON_A },
                    { "Left Button", GamePad::BUTTON_C }, { "Right Button", GamePad::BUTTON_B } } },
            { "Mid-Buttons", { { "Back / Share", GamePad::MID_BUTTON_L }, { "Start / Option", GamePad::MID_BUTTON_R } } },
            { "Sticks (Axis)",
                { { "L Axis X", GamePad::LEFT_STICK_XAXIS }, { "L Axis Y", GamePad::LEFT_STICK_YAXIS },
                    { "R Axis X", GamePad::RIGHT_STICK_XAXIS }, { "R Axis Y", GamePad::RIGHT_STICK_YAXIS },
                    { "L3", GamePad::BUTTON_L3 }, { "R3", GamePad::BUTTON_R3 } } },
        };
        return all;
    }

    constexpr std::uint32_t WAITING = 0xFFD200; // the colour of a label that asks for a control

    // The directions asked for are those that count as positive. A negative value at that moment
    // tells `changeControl` that the axis is reversed.
    const char* promptFor(std::uint32_t code)
    {
        if (code & GamePad::XAXIS)
            return "(Drag the Stick RIGHT)";
        return code & GamePad::YAXIS ? "(Drag the Stick UP)" : "(Press Key)";
    }

} // namespace

std::vector<std::string> GamePadSetupResponseBox::lblList()
{
    std::vector<std::string> labels;
    for (const Group& group : groups()) {
        for (const Row& row : group.rows)
            labels.emplace_back(row.label);
    }
    return labels;
}

GamePadSetupResponseBox::GamePadSetupResponseBox(std::string deviceId, const Setting& setting)
    : BaseResponseBox(setting.prototype, setting.designer)
    , deviceId_(std::move(deviceId))
    , list_(std::make_shared<widgets::GroupedList>())
{
    frame().setContentResize(layout::Insets { 0, -25, 0, 0 }); // the list begins further up, so that more rows are seen
    frame().setTitle(setting.title).setResponses({
        leftResponse(setting.cancelButtonLabel),
        rightResponse(setting.confirmButtonLabel),
    });

    const GameInputRecord* record = GameInputManager::currentManager().getRecord(deviceId_);
    for (const Group& group : groups()) {
        for (const Row& row : group.rows) {
            Binding binding { row.label, row.code, record ? record->getControlId(row.code) : "", false, {} };
            // The record reports a missing control as a single space. Clearing it lets
            // `rightButtonTriggerHandler` recognise unassigned rows by their empty id.
            if (binding.controlId == " ")
                binding.controlId.clear();
            binding.isInverted = record && (row.code & GamePad::AXIS) && record->isInverted(binding.controlId);
            bindings_.push_back(std::move(binding));
        }
    }
}

std::shared_ptr<widgets::Button> GamePadSetupResponseBox::makeButton(std::size_t index)
{
    auto button = ui::createGUIButton(
        { .label = " ", .style = { DefaultTheme::PRIMARY_SKIN }, .triggeredFunc = [this, index] { edit(index); } });
    button->setLabel(bindings_[index].controlId);
    // The prompt belongs to the selected state, so `edit` only has to select the button to show
    // it.
    button->setSelectedLabel(promptFor(bindings_[index].code));
    return button;
}

void GamePadSetupResponseBox::templateInitializeHandler()
{
    std::vector<widgets::GroupedList::Group> shown;
    std::size_t index = 0;
    for (const Group& group : groups()) {
        widgets::ListCollection::Items rows;
        for (const Row& row : group.rows) {
            // The binding and the row's accessory share one button, so later edits show up in the
            // list.
            const auto button = bindings_[index].button = makeButton(index);
            rows.push_back(std::make_shared<ui::SimpleListItemData>(nullptr, row.label, [button](ui::SimpleListItemData&) { return button; }));
            ++index;
        }
        shown.push_back({ group.header, std::move(rows) });
    }
    list_->styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
    list_->setSelectable(false);
    list_->setItemRendererFactory([] {
        auto row = std::make_shared<ui::SimpleGroupedListItemRenderer>();
        row->styleNames() = { DefaultTheme::SECONDARY_SKIN, DefaultTheme::HALF_ALPHA_SKIN };
        row->setAccessoryPosition(widgets::ItemRenderer::AccessoryPosition::right);
        row->setAccessorySize(200, 40);
        row->setHorizontalAlign(widgets::HorizontalAlign::left);
        row->setHeight(50);
        return row;
    });
    list_->setGroups(shown);
    addChildWithResize(list_, { layout::Highlight::CONTENT });
}

void GamePadSetupResponseBox::close()
{
    cancelEdit();
    BaseResponseBox::close();
}

// While a row waits for a control, this only ends the waiting; the box itself is cancelled by the
// next call.
void GamePadSetupResponseBox::cancel()
{
    if (edited_)
        cancelEdit();
    else
        BaseResponseBox::cancel();
}

void GamePadSetupResponseBox::edit(std::size_t index)
{
    // This is read before `cancelEdit` resets `edited_`. A second press on the waiting button thus
    // just stops the waiting.
    const bool wasEdited = edited_ == index;
    cancelEdit();
    if (wasEdited)
        return;
    edited_ = index;
    next_.emplace([this](const machine::GamePadChange& change) {
        try {
            changeControl(change);
        } catch (const std::exception& error) {
            base::log("[WARNING] Controller setup handler failure. " + std::string(error.what()));
        }
    });
    bindings_[index].button->setSelected(true);
    bindings_[index].button->setLabelColor(WAITING);
}

void GamePadSetupResponseBox::cancelEdit()
{
    if (edited_) {
        bindings_[*edited_].button->setSelected(false);
        bindings_[*edited_].button->setLabelColor({});
    }
    edited_.reset();
    next_.reset();
}

void GamePadSetupResponseBox::changeControl(const machine::GamePadChange& change)
{
    if (change.padId != deviceId_)
        return;
    // A newly chosen control is taken away from the rows that had it. If "AXIS_2" served both "L2"
    // and "R2" and is chosen for "L2" again, both are emptied here and only "L2" gets it back.
    for (Binding& other : bindings_) {
        if (other.controlId != change.control)
            continue;
        other.controlId.clear();
        other.button->setLabel("");
    }
    Binding& binding = bindings_[*edited_];
    binding.controlId = change.control;
    // If dragging the stick to the right gives -1, "L Axis X" is inverted and is later saved as 1
    // | 1048576 = 1048577.
    binding.isInverted = (binding.code & GamePad::AXIS) && change.value < 0;
    binding.button->setLabel(change.control);
    // This comes last, as it destroys `next_`, whose callback is still running.
    cancelEdit();
}

void GamePadSetupResponseBox::rightButtonTriggerHandler()
{
    if (GameInputRecord* record = GameInputManager::currentManager().getRecord(deviceId_)) {
        const std::string name = record->getProperty<std::string>(GamePad::DEVICE_NAME, text::LOCALE_LABEL_UNKNOWN);
        std::map<std::string, std::uint32_t> codes; // one control can serve two rows, such as an axis for "L2" and "R2"
        for (const Binding& binding : bindings_) {
            if (!binding.controlId.empty())
                codes[binding.controlId] |= binding.code | (binding.isInverted ? GamePad::INVERT_AXIS : 0);
        }
        // Clearing removes the controls that no longer serve a row. The name goes with them, which
        // is why it was read before.
        record->clear();
        for (const auto& [control, code] : codes)
            record->setProperty(control, double(code));
        // Without the name, `GameInputManager::addDevice` would take the record for that of
        // another model and clear it when the pad is next plugged in.
        record->setProperty(GamePad::DEVICE_NAME, name);
    }
    BaseResponseBox::rightButtonTriggerHandler();
}

} // namespace keys
