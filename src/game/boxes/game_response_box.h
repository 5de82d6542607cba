#pragma once

#include "boxes/screen_assistant.h"
#include "tween/timeline.h"
#include "ui/display_animation.h"
#include "ui/key_answers.h"
#include "widgets/button.h"
#include "widgets/layout_group.h"
#include "widgets/pop_ups.h"

namespace boxes {

/// In which directions a box comes into the middle of the stage; in the others it stays where it is.
struct Centering {
    bool isHorizontal = true;
    bool isVertical = true;
};

/// The base of every box that opens inside a running level: rows below each other, and at the bottom a button or two that
/// close it. Whoever keeps a box can open it again.
class GameResponseBox : public widgets::Control, public widgets::Closable, public ui::DisplayAnimation, public ui::KeyAnswers {
public:
    // What boxes take that say nothing else.
    static inline double DEFAULT_TITLE_HEIGHT = 26;
    static inline double DEFAULT_BUTTON_HEIGHT = 40;
    /// Of the background around the rows.
    static inline double HORIZONTAL_PADDING = 25;
    static inline double VERTICAL_PADDING = 25;
    /// Of titles without a ribbon.
    static inline std::string RESPONSEBOX_TITLE_STYLE;

    struct Plan {
        std::vector<std::string> rows;
        double rowHeight = 35;
        double titleHeight = DEFAULT_TITLE_HEIGHT; // 0: no title
        double buttonHeight = DEFAULT_BUTTON_HEIGHT;
        /// So much narrower than 480 units.
        double totalPadding = 100;
        double verticalGap = 5;
        /// Between the buttons and the edges of their cells.
        layout::Insets btnRightPadding = {};
        layout::Insets btnLeftPadding = {};
        /// Nobody has asked for the box: for so many seconds it hears no answer, as the player may still fight on.
        double unheardSeconds = 0;
    };

    /// A button's own listeners hear of a tap before the box closes.
    GameResponseBox(const Plan& plan, std::shared_ptr<widgets::Button> btnRight, std::shared_ptr<widgets::Button> btnLeft = {});

    /// Opens above everything. False, and nothing happens, while it is open or still leaving.
    virtual bool show(const Centering& centering = {});
    void close() override;
    bool isPopUp() const;
    /// Takes it away without a movement, as when the level ends.
    void remove();

    /// The ground under what belongs together.
    static std::shared_ptr<display::Node> greyPanel();

    /// The last close came from the right button.
    bool isRightButtonTriggered() const { return isRightButtonTriggered_; }
    const ScreenAssistant& assistance() const { return assistance_; }
    std::function<void()> onCloseFunc;

    /// Make the ground under the rows, and a title for the box, in place of the usual ones.
    std::function<std::shared_ptr<display::Node>()> backgroundFactory;
    std::function<std::shared_ptr<display::Node>(const std::string& title)> titleFactory;

    /// It has begun to come or to leave since the last `show` or `close`.
    bool isAnimating() const override { return isAnimating_; }
    bool startShowAnimation() override;
    double startHideAnimation() override;

    /// The right button.
    void confirm() override;
    /// The same when it is the only way out; else nothing, for where the left button leads is no way back.
    void cancel() override;
    widgets::Control* firstChoice() override { return btnRight(); }

protected:
    /// Of a button that has no size yet.
    static constexpr double BUTTON_WIDTH = 150;

    /// One of its buttons was tapped: it closes.
    virtual void onAnswer(widgets::Button& button) { closeWith(button); }
    /// Closes as if this button had been tapped.
    void closeWith(const widgets::Button& button);

    void initialize() override;
    void refresh() override;
    void onRemovedFromStage() override;

    const layout::GUIGrid& grid() const { return assistance_.structure(); }
    const display::Node& background() const { return *children().front(); }
    widgets::Button* btnRight() const { return btnRight_.get(); }
    widgets::Button* btnLeft() const { return btnLeft_.get(); }

    /// Fills cells with a child.
    template <class Child>
    Child& addToCells(std::shared_ptr<Child> child, const layout::AreaNames& cells, const layout::Insets& padding = {})
    {
        return assistance_.addChild(*this, cells, std::move(child), padding);
    }
    /// The same for a part of them, in shares of their size; it may reach beyond.
    template <class Child>
    Child& addToPart(std::shared_ptr<Child> child, const layout::AreaNames& cells, double hFrom, double hTo, double vFrom = 0, double vTo = 1)
    {
        return assistance_.addChildWithPercent(*this, cells, std::move(child), hFrom, hTo, vFrom, vTo);
    }
    std::shared_ptr<display::Node> defaultBackgroundFactory() const;
    /// A text in the middle of the upper edge.
    std::shared_ptr<display::Node> defaultTitleFactory(const std::string& title) const;
    std::shared_ptr<display::Node> createTitle(const std::string& title) const
    {
        return titleFactory ? titleFactory(title) : defaultTitleFactory(title);
    }
    /// For what lies over these cells and the margin around them, and may reach beyond.
    static std::shared_ptr<widgets::LayoutGroup> createInnerLayoutGroup(const base::Rectangle& rect);

    /// A part that fades in sinks into its place meanwhile. It is only drawn above it: a quick finger finds it there already.
    static void drawAbove(display::Node& part);

    /// The title on a ribbon over the upper edge.
    void addBanner(const std::string& title, double hFrom, double hTo, double vFrom = -2);

private:
    static double cellWidth(const widgets::Button* button);
    static layout::GUIGrid makeGrid(const Plan& plan, const widgets::Button* right, const widgets::Button* left);
    void listenTo(widgets::Button& button);

    ScreenAssistant assistance_;
    std::shared_ptr<widgets::Button> btnRight_;
    std::shared_ptr<widgets::Button> btnLeft_;
    layout::Insets btnRightPadding_;
    layout::Insets btnLeftPadding_;
    std::vector<base::Connection> taps_;
    tween::Running leaving_;
    double unheardSeconds_;
    bool isRightButtonTriggered_ = false;
    bool isAnimating_ = false;
};

} // namespace boxes
