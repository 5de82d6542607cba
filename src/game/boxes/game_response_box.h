#pragma once

#include "boxes/screen_assistant.h"
#include "tween/timeline.h"
#include "ui/display_animation.h"
#include "ui/key_answers.h"
#include "widgets/button.h"
#include "widgets/layout_group.h"
#include "widgets/pop_ups.h"

namespace boxes {

/// The directions in which a box is centred on the stage. In the other directions it keeps its place.
struct Centering {
    bool isHorizontal = true;
    bool isVertical = true;
};

/// The base of most boxes that open inside a running level: rows below each other, and at the bottom a button or two that
/// close it. A box that is kept can be opened again.
class GameResponseBox : public widgets::Control, public widgets::Closable, public ui::DisplayAnimation, public ui::KeyAnswers {
public:
    // The default values for all boxes.
    static inline double DEFAULT_TITLE_HEIGHT = 26;
    static inline double DEFAULT_BUTTON_HEIGHT = 40;
    /// The padding of the background around the rows.
    static inline double HORIZONTAL_PADDING = 25;
    static inline double VERTICAL_PADDING = 25;
    /// The text style of titles without a ribbon.
    static inline std::string RESPONSEBOX_TITLE_STYLE;

    struct Plan {
        std::vector<std::string> rows;
        double rowHeight = 35;
        double titleHeight = DEFAULT_TITLE_HEIGHT; // with 0 there is no title
        double buttonHeight = DEFAULT_BUTTON_HEIGHT;
        /// The rows are 480 units wide, minus this padding. On a stage that is narrower than 480 units, they are as wide as
        /// the stage, minus this padding.
        double totalPadding = 100;
        double verticalGap = 5;
        /// The room between the buttons and the edges of their cells.
        layout::Insets btnRightPadding = {};
        layout::Insets btnLeftPadding = {};
        /// For so many seconds the box ignores all answers, since the player may still press keys for the fight.
        double unheardSeconds = 0;
    };

    /// Listeners that are already connected to the buttons are called before the box closes.
    GameResponseBox(const Plan& plan, std::shared_ptr<widgets::Button> btnRight, std::shared_ptr<widgets::Button> btnLeft = {});

    /// Opens the box above everything else. Does nothing and returns false while it is open or still closing.
    virtual bool show(const Centering& centering = {});
    void close() override;
    bool isPopUp() const;
    /// Removes the box without an animation, as when the level ends.
    void remove();

    /// Makes a grey background for things that belong together.
    static std::shared_ptr<display::Node> greyPanel();

    /// Whether the box was last closed by its right button, not by the left one.
    bool isRightButtonTriggered() const { return isRightButtonTriggered_; }
    const ScreenAssistant& assistance() const { return assistance_; }
    std::function<void()> onCloseFunc;

    /// These functions make the background and the title of the box, in place of the default ones.
    std::function<std::shared_ptr<display::Node>()> backgroundFactory;
    std::function<std::shared_ptr<display::Node>(const std::string& title)> titleFactory;

    /// True as soon as the box begins to appear. It stays true when the box has stopped moving.
    bool isAnimating() const override { return isAnimating_; }
    bool startShowAnimation() override;
    double startHideAnimation() override;

    /// Does what the right button does.
    void confirm() override;
    /// In a box with a single button, does what `confirm` does. In a box with two buttons it does nothing, since neither of
    /// them means "back".
    void cancel() override;
    widgets::Control* firstChoice() override { return btnRight(); }

protected:
    /// The width of a button that has no size yet.
    static constexpr double BUTTON_WIDTH = 150;

    /// Called when one of its buttons was tapped. By default the box closes.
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

    /// Adds a child that fills cells.
    template <class Child>
    Child& addToCells(std::shared_ptr<Child> child, const layout::AreaNames& cells, const layout::Insets& padding = {})
    {
        return assistance_.addChild(*this, cells, std::move(child), padding);
    }
    /// Adds a child that fills a part of the cells, given in shares of their size. With shares below 0 or above 1 it
    /// reaches beyond the cells.
    template <class Child>
    Child& addToPart(std::shared_ptr<Child> child, const layout::AreaNames& cells, double hFrom, double hTo, double vFrom = 0, double vTo = 1)
    {
        return assistance_.addChildWithPercent(*this, cells, std::move(child), hFrom, hTo, vFrom, vTo);
    }
    std::shared_ptr<display::Node> defaultBackgroundFactory() const;
    /// Makes a text in the middle of the upper edge.
    std::shared_ptr<display::Node> defaultTitleFactory(const std::string& title) const;
    std::shared_ptr<display::Node> createTitle(const std::string& title) const
    {
        return titleFactory ? titleFactory(title) : defaultTitleFactory(title);
    }
    /// Makes a group that grows with its content, at most to the size of `rect` plus the padding on each side.
    static std::shared_ptr<widgets::LayoutGroup> createInnerLayoutGroup(const base::Rectangle& rect);

    /// Lets a part sink into its place while it fades in. Call this in each step of the fade-in. Only the picture of the
    /// part moves: the part can be tapped at its final place at once.
    static void drawAbove(display::Node& part);

    /// Adds the title on a ribbon over the upper edge.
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
