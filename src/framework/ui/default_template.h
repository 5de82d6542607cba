#pragma once

#include "ui/base_template.h"
#include "ui/response_data.h"
#include "widgets/button.h"

#include <variant>

namespace ui {

/// One place in the button strip of a template: empty, a description of a button, or a finished control.
using Response = std::variant<std::monostate, std::shared_ptr<ResponseData>, std::shared_ptr<display::Node>>;

/// Describes a button of a template.
Response answer(const std::string& label, std::function<void()> triggered, widgets::StyleNames style = {});

/// The common frame: a title, a strip of buttons and the content between them. Owners clone a prototype and change the
/// clone as needed before it is built.
class DefaultTemplate : public BaseTemplate {
public:
    enum class ResponseType {
        bottom,
        top,
        console // meant for other templates: this one can't build it
    };
    using TitleFactory = std::function<std::shared_ptr<display::Node>(DefaultTemplate&)>;

    using BaseTemplate::BaseTemplate;

    std::type_index styleClass() const override { return typeid(DefaultTemplate); }

    /// The common prototype. Owners clone it unless they are given another one.
    static std::shared_ptr<DefaultTemplate>& prototype();

    /// Sets the text of the title, and the other settings if they are given. The title is only shown if it has a text and
    /// a height above 0.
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
    /// The responses, or `nullopt` if none were set. When the template is built, controls replace the descriptions.
    const std::optional<std::vector<Response>>& respArr() const { return plan_.responses; }
    ResponseType responseType() const { return plan_.responseType; }
    void setResponseType(ResponseType value) { plan_.responseType = value; }
    /// The node of the title; null if there is no title, or before the template is built.
    display::Node* txtTitle() const { return txtTitle_.get(); }
    /// A layer above the skins and below title, responses and content.
    display::Container& effectSprite() const { return *effectSprite_; }
    /// The first response, which cancels; null if it is not a button.
    widgets::Button* respLeft() const;
    /// The last response, which confirms; null if it is not a button, or if there is only one response.
    widgets::Button* respRight() const;

    /// Whether the right response has closed the box. The owner of the template sets this.
    bool isRespRightTriggered() const { return isRespRightTriggered_; }
    void setRespRightTriggered(bool value) { isRespRightTriggered_ = value; }

    static std::shared_ptr<ResponseData> getResponseData(std::shared_ptr<const display::Texture> texture = {},
        const std::string& label = {}, widgets::StyleNames style = {}, std::function<void()> triggeredFunc = {});
    /// Makes a button directly from these values.
    std::shared_ptr<widgets::Button> getResponseControl(std::shared_ptr<const display::Texture> texture = {},
        const std::string& label = {}, widgets::StyleNames style = {}, std::function<void()> triggeredFunc = {}) const;
    /// Makes the control for a description.
    virtual std::shared_ptr<widgets::Button> responseDataToDisplayObject(const ResponseData& response) const;

    std::shared_ptr<DefaultTemplate> clone(display::Node* target = nullptr, std::optional<layout::GUIDesigner> designer = {}) const;
    /// Clones the given template, or else the common prototype.
    static std::shared_ptr<DefaultTemplate> cloneFor(
        display::Node* target, const DefaultTemplate* prototype, std::optional<layout::GUIDesigner> designer);

protected:
    void initialize() override;
    void buildStructure() override;

    virtual std::shared_ptr<display::Node> defaultTitleFactory();
    std::shared_ptr<BaseTemplate> make(display::Node* target, layout::GUIDesigner designer) const override;
    void copySettings(const BaseTemplate& from) override;

private:
    /// The settings that a clone copies from its prototype.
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
