#pragma once

#include "base/link.h"
#include "layout/highlighter.h"
#include "motion/tween_info_set.h"
#include "tween/juggler.h"
#include "ui/base_component.h"
#include "ui/display_animation.h"

namespace ui {

/// The frame of a screen or a box. When it is built, it defines named areas in its designer. Two areas hold its skins,
/// the others hold children. Its juggler runs while the template is on the stage.
class BaseTemplate : public BaseSheet, public DisplayAnimation {
public:
    BaseTemplate(display::Node* target, layout::GUIDesigner designer);

    /// The screen or box that this template frames; null for a prototype.
    display::Node* target() const { return target_.get(); }
    layout::GUIDesigner& designer() { return designer_; }
    const layout::GUIDesigner& designer() const { return designer_; }
    tween::Juggler& juggler() { return juggler_; }

    /// Adds a function that defines named areas. Call this before the template is built.
    void addHighlighter(layout::Highlighter highlighter) { highlighters_.addItem(std::move(highlighter)); }

    void setBackgroundSkin(std::shared_ptr<display::Node> value) override;
    void setForegroundSkin(std::shared_ptr<display::Node> value) override;

    /// Adds a child and lets it fill the areas. Its position and size are cut to whole numbers. Without area names, the
    /// child keeps its position and size.
    template <class Child>
    Child& addChildWithResize(std::shared_ptr<Child> child, const layout::AreaNames& names = {}, const std::optional<layout::Insets>& resize = {})
    {
        if (!names.empty())
            designer_.place(*child, names, resize);
        return addChild(std::move(child));
    }
    /// Adds a child that keeps its size. `border` aligns it to an edge, a corner or the middle of the areas.
    template <class Child>
    Child& addChildWithAlign(std::shared_ptr<Child> child, const layout::AreaNames& names = {}, std::uint32_t border = base::Border::TOP_LEFT,
        const std::optional<layout::Insets>& resize = {})
    {
        widgets::measure(*child);
        if (!names.empty())
            designer_.align(*child, names, border, 0, resize);
        return addChild(std::move(child));
    }

    /// Adds several children, each to areas of its own. The first child ends up on top.
    void addChildrenWithResize(const std::vector<std::shared_ptr<display::Node>>& children, const std::vector<layout::AreaNames>& names,
        const std::optional<layout::Insets>& resize = {});
    void addChildrenWithAlign(const std::vector<std::shared_ptr<display::Node>>& children, const std::vector<layout::AreaNames>& names,
        std::uint32_t border = base::Border::TOP_LEFT, const std::optional<layout::Insets>& resize = {});

    /// Adds an animation that shows and hides parts of the frame. It is not used if the show and hide functions are
    /// replaced.
    void pushTweenInfoSet(motion::TweenInfoSet set) { tweenInfoSets_.push_back(std::move(set)); }
    void defaultShowAnimationFunc(display::Node&);
    double defaultHideAnimationFunc(display::Node&);

    /// Makes a template like this one for another target. Without `designer`, it gets a copy of this template's designer.
    std::shared_ptr<BaseTemplate> clone(display::Node* target = nullptr, std::optional<layout::GUIDesigner> designer = {}) const;

    bool startShowAnimation() override;
    double startHideAnimation() override;

protected:
    void initialize() override;
    void refresh() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

    /// Defines the named areas.
    virtual void buildStructure();
    /// Makes an empty template of the same class.
    virtual std::shared_ptr<BaseTemplate> make(display::Node* target, layout::GUIDesigner designer) const;
    /// Copies the settings that a clone shares with its prototype.
    virtual void copySettings(const BaseTemplate& from) { setPadding(from.padding()); }

private:
    void fitSkins();

    base::Link<display::Node> target_;
    layout::GUIDesigner designer_;
    layout::GroupHighlighter highlighters_;
    std::vector<motion::TweenInfoSet> tweenInfoSets_;
    const display::Node* fittedForeground_ = nullptr;
    tween::Juggler juggler_;
};

} // namespace ui
