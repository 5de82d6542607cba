#pragma once

namespace base {

/// The kinds of content that a request or a file may have.
struct MIMEType {
    static constexpr const char* APPLICATION_X_WWW_FORM_URLENCODED = "application/x-www-form-urlencoded";
    static constexpr const char* APPLICATION_JSON = "application/json";
    static constexpr const char* APPLICATION_XML = "application/xml";
    static constexpr const char* APPLICATION_OCTET_STREAM = "application/octet-stream";
    static constexpr const char* MULTIPART_FROM_DATA = "multipart/form-data";
    static constexpr const char* IMAGE_PNG = "image/png";
};

} // namespace base
