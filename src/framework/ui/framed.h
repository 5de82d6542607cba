#pragma once

#include "ui/default_template.h"

namespace ui {

/// A screen or a box that shows a template, and its content in the template's areas.
class Framed {
public:
    DefaultTemplate& frame() const { return *template_; }

    /// Adds a child to the template.
    template <class Child>
    Child& addChild(std::shared_ptr<Child> child)
    {
        return template_->addChild(std::move(child));
    }
    template <class Child>
    Child& addChildAt(std::shared_ptr<Child> child, std::size_t index)
    {
        return template_->addChildAt(std::move(child), index);
    }
    template <class Child>
    Child& addChildWithResize(std::shared_ptr<Child> child, const layout::AreaNames& names = {}, const std::optional<layout::Insets>& resize = {})
    {
        return template_->addChildWithResize(std::move(child), names, resize);
    }

protected:
    explicit Framed(std::shared_ptr<DefaultTemplate> frame)
        : template_(std::move(frame))
        , initializing_(template_->initialized.connect([this] { templateInitializeHandler(); }))
    {
    }
    virtual ~Framed() = default;

    /// Called when the template has its areas and its buttons. Override this to add the content.
    virtual void templateInitializeHandler() { }

    const std::shared_ptr<DefaultTemplate> template_;

private:
    base::Connection initializing_;
};

} // namespace ui
