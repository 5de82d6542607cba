#pragma once

#include "ui/base_template.h"
#include "ui/response_data.h"
#include "widgets/button.h"

#include <variant>

namespace ui {

/// An answer of a template: nothing (its place stays empty), a description of a button, or a finished control.
using Response = std::variant<std::monostate, std::shared_ptr<ResponseData>, std::shared_ptr<display::Node>>;

/// A button of a template.
Response answer(const std::string& label, std::function<void()> triggered, widgets::StyleNames style = {});

/// The common frame: a title, a strip of buttons and the content between them. Owners clone a prototype and change what
/// they need before it is built.
class DefaultTemplate : public BaseTemplate {
public:
    enum class ResponseType {
        bottom,
        top,
        console // for templates to come: this one cannot build it
    };
    using TitleFactory = std::function<std::shared_ptr<display::Node>(DefaultTemplate&)>;

    using BaseTemplate::BaseTemplate;

    std::type_index styleClass() const override { return typeid(DefaultTemplate); }

    /// Cloned by every owner that brings no prototype.
    static std::shared_ptr<DefaultTemplate>& prototype();

    /// Each setting is taken only when it is given. Without a text or with a height of 0 there is no title.
    DefaultTemplate& setTitle(
        const std::string& title, std::optional<double> height = {}, std::optional<layout::Insets> resize = {}, TitleFactory factory = {});
    DefaultTemplate& setContentResize(std::optional<layout::Insets> resize, std::optional<double> gap = {});
    struct ResponseArea {
        std::optional<double> buttonHeight = {};
        std::optional<double> buttonWidth = {};
        std::optional<double> gap = {};
        std::optional<layout::Insets> resize = {};
        std::optional<layout::Sizes> sizes = {};
        std::optional<ResponseType> type = {};
    };
    DefaultTemplate& setResponseArea(const ResponseArea& area);
    DefaultTemplate& setResponses(std::vector<Response> responses);

    const std::string& title() const { return plan_.title; }
    double contentGap() const { return plan_.contentGap; }
    /// None before there are any. Once it is built it holds the controls.
    const std::optional<std::vector<Response>>& respArr() const { return plan_.responses; }
    ResponseType responseType() const { return plan_.responseType; }
    void setResponseType(ResponseType value) { plan_.responseType = value; }
    /// None before it is built, and without a title.
    display::Node* txtTitle() const { return txtTitle_.get(); }
    /// Lies above the skins and below title, responses and content.
    display::Container& effectSprite() const { return *effectSprite_; }
    /// The first control, which cancels. None when it is no button.
    widgets::Button* respLeft() const;
    /// The last of at least two, which confirms.
    widgets::Button* respRight() const;

    /// Set by the owner: it was closed by the right response.
    bool isRespRightTriggered() const { return isRespRightTriggered_; }
    void setRespRightTriggered(bool value) { isRespRightTriggered_ = value; }

    static std::shared_ptr<ResponseData> getResponseData(std::shared_ptr<const display::Texture> texture = {},
        const std::string& label = {}, widgets::StyleNames style = {}, std::function<void()> triggeredFunc = {});
    /// The control for such a description.
    std::shared_ptr<widgets::Button> getResponseControl(std::shared_ptr<const display::Texture> texture = {},
        const std::string& label = {}, widgets::StyleNames style = {}, std::function<void()> triggeredFunc = {}) const;
    /// The control for a description.
    virtual std::shared_ptr<widgets::Button> responseDataToDisplayObject(const ResponseData& response) const;

    std::shared_ptr<DefaultTemplate> clone(display::Node* target = nullptr, std::optional<layout::GUIDesigner> designer = {}) const;
    /// The same of the given one, or else of the common prototype.
    static std::shared_ptr<DefaultTemplate> cloneFor(
        display::Node* target, const DefaultTemplate* prototype, std::optional<layout::GUIDesigner> designer);

protected:
    void initialize() override;
    void buildStructure() override;

    virtual std::shared_ptr<display::Node> defaultTitleFactory();
    std::shared_ptr<BaseTemplate> make(display::Node* target, layout::GUIDesigner designer) const override;
    void copySettings(const BaseTemplate& from) override;

private:
    /// What a clone takes over.
    struct Plan {
        std::string title;
        double titleHeight = layout::SHARE;
        std::optional<layout::Insets> titleResize;
        TitleFactory titleFactory;
        std::optional<std::vector<Response>> responses;
        double buttonHeight = layout::SHARE;
        double buttonWidth = layout::SHARE;
        double buttonGap = layout::SHARE;
        std::optional<layout::Insets> responseResize;
        layout::Sizes responseSizes = layout::Sizes::asGiven;
        ResponseType responseType = ResponseType::bottom;
        std::optional<layout::Insets> contentResize;
        double contentGap = 0;
    };

    bool hasTitle() const { return !plan_.title.empty() && plan_.titleHeight > 0; }
    widgets::Button* buttonOf(const Response& response) const;
    void addTitle();
    void addResponses();

    Plan plan_;
    std::shared_ptr<display::Container> effectSprite_ = std::make_shared<display::Container>();
    std::shared_ptr<display::Node> txtTitle_;
    bool isRespRightTriggered_ = false;
};

} // namespace ui
