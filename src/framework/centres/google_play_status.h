/*
 * Names the texts that the Google Play extension and its advertisements use for statuses and
 * banner sizes, so that other code needn't spell them out. Status codes reach
 * `GooglePlayService::onStatus` as a `std::string` and are compared there by content. Comparing
 * one of these constants with another plain `const char*` by `==` would compare addresses, so one
 * side must be a string object. The values are part of the exchange with the extension; a constant
 * may be renamed freely, but a changed value no longer matches what is sent.
 */
#pragma once

namespace centres {

// The status codes of the Google Play service.

struct GooglePlayStatus {
    // Down to `GOOGLE_PLAY_AUTO_SIGN_IN` the value repeats the name of the constant.
    static constexpr const char* GOOGLE_PLAY_NEED_GAME_CLIENT_SETUP = "GOOGLE_PLAY_NEED_GAME_CLIENT_SETUP";
    static constexpr const char* GOOGLE_PLAY_NEED_APP_STATE_CLIENT_SETUP = "GOOGLE_PLAY_NEED_APP_STATE_CLIENT_SETUP";
    static constexpr const char* GOOGLE_PLAY_NEED_PLUS_CLIENT_SETUP = "GOOGLE_PLAY_NEED_PLUS_CLIENT_SETUP";
    static constexpr const char* GOOGLE_PLAY_SETUP_SUCCEEDED = "GOOGLE_PLAY_SETUP_SUCCEEDED";
    static constexpr const char* GOOGLE_PLAY_NEED_SIGN_IN = "GOOGLE_PLAY_NEED_SIGN_IN";
    static constexpr const char* GOOGLE_PLAY_SIGNING_IN = "GOOGLE_PLAY_SIGNING_IN";
    static constexpr const char* GOOGLE_PLAY_SIGN_IN_SUCCEEDED = "GOOGLE_PLAY_SIGN_IN_SUCCEEDED";
    static constexpr const char* GOOGLE_PLAY_SIGN_IN_FAILED = "GOOGLE_PLAY_SIGN_IN_FAILED";
    static constexpr const char* GOOGLE_PLAY_NEED_GAMECLIENT = "GOOGLE_PLAY_NEED_GAMECLIENT";
    // From here on name and value differ: this one drops the `GOOGLE_PLAY_` prefix, and those
    // below put `STATUS_` in its place. Search logs for the value, not for the name.
    static constexpr const char* GOOGLE_PLAY_AUTO_SIGN_IN = "AUTO_SIGN_IN";
    static constexpr const char* GOOGLE_PLAY_CLIENT_RECONNECT_REQUIRED = "STATUS_CLIENT_RECONNECT_REQUIRED";
    static constexpr const char* GOOGLE_PLAY_INTERNAL_ERROR = "STATUS_INTERNAL_ERROR";
    static constexpr const char* GOOGLE_PLAY_INVALID_REAL_TIME_ROOM_ID = "STATUS_INVALID_REAL_TIME_ROOM_ID";
    static constexpr const char* GOOGLE_PLAY_OK = "STATUS_OK";
};

/// The codes for the slots in which the server stores the player's data.
struct GooglePlayAppStateClientStatus {
    // Not the same text as `GooglePlayStatus::GOOGLE_PLAY_OK`, which is "STATUS_OK". The long
    // prefix keeps slot codes apart from the general ones, so `onStatus` can't take another
    // success for a loaded slot.
    static constexpr const char* STATUS_OK = "APP_STATE_CLIENT_STATUS_OK";
    static constexpr const char* STATUS_WRITE_OUT_OF_DATE_VERSION = "APP_STATE_CLIENT_STATUS_WRITE_OUT_OF_DATE_VERSION";
    static constexpr const char* STATUS_WRITE_SIZE_EXCEEDED = "APP_STATE_CLIENT_STATUS_WRITE_SIZE_EXCEEDED";
    // Makes `onStatus` fetch both versions of the slot and emit `conflict` instead of
    // `loadedInfo`.
    static constexpr const char* STATUS_NEED_RESOLVE_CONFLICT = "APP_STATE_CLIENT_STATUS_NEED_RESOLVE_CONFLICT";
    // Has no branch of its own in `GooglePlayService::onStatus`, so it is passed on to the base
    // class, like the error codes around it.
    static constexpr const char* STATUS_DELETED = "APP_STATE_CLIENT_STATUS_DELETED";
    static constexpr const char* STATUS_NETWORK_ERROR_STALE_DATA = "APP_STATE_CLIENT_STATUS_NETWORK_ERROR_STALE_DATA";
    static constexpr const char* STATUS_CLIENT_RECONNECT_REQUIRED = "APP_STATE_CLIENT_STATUS_CLIENT_RECONNECT_REQUIRED";
    static constexpr const char* STATUS_DEVELOPER_ERROR = "APP_STATE_CLIENT_STATUS_DEVELOPER_ERROR";
    static constexpr const char* STATUS_INTERNAL_ERROR = "APP_STATE_CLIENT_STATUS_INTERNAL_ERROR";
    static constexpr const char* STATUS_NETWORK_ERROR_NO_DATA = "APP_STATE_CLIENT_STATUS_NETWORK_ERROR_NO_DATA";
    static constexpr const char* STATUS_NETWORK_ERROR_OPERATION_DEFERRED = "APP_STATE_CLIENT_STATUS_NETWORK_ERROR_OPERATION_DEFERRED";
    static constexpr const char* STATUS_NETWORK_ERROR_OPERATION_FAILED = "APP_STATE_CLIENT_STATUS_NETWORK_ERROR_OPERATION_FAILED";
    static constexpr const char* STATUS_STATE_KEY_LIMIT_EXCEEDED = "APP_STATE_CLIENT_STATUS_STATE_KEY_LIMIT_EXCEEDED";
    // Treated by `onStatus` like `STATUS_OK`: a slot without data on the server is an ordinary
    // answer to a load.
    static constexpr const char* STATUS_STATE_KEY_NOT_FOUND = "APP_STATE_CLIENT_STATUS_STATE_KEY_NOT_FOUND";
};

// The names leave out the `STATUS_` with which the values begin.
struct GooglePlayGameClientAchievementEvent {
    static constexpr const char* ACHIEVEMENT_NOT_INCREMENTAL = "STATUS_ACHIEVEMENT_NOT_INCREMENTAL";
    static constexpr const char* ACHIEVEMENT_UNKNOWN = "STATUS_ACHIEVEMENT_UNKNOWN";
    static constexpr const char* ACHIEVEMENT_UNLOCKED = "STATUS_ACHIEVEMENT_UNLOCKED";
    static constexpr const char* ACHIEVEMENT_UNLOCK_FAILURE = "STATUS_ACHIEVEMENT_UNLOCK_FAILURE";
};

// The values begin with `STATUS_`, the names don't. The network errors have namesakes among the
// slot codes, but the texts differ: "STATUS_NETWORK_ERROR_STALE_DATA" here,
// "APP_STATE_CLIENT_STATUS_NETWORK_ERROR_STALE_DATA" there.
struct GooglePlayGameClientMatchEvent {
    static constexpr const char* MULTIPLAYER_ERROR_CREATION_NOT_ALLOWED = "STATUS_MULTIPLAYER_ERROR_CREATION_NOT_ALLOWED";
    static constexpr const char* MULTIPLAYER_ERROR_NOT_TRUSTED_TESTER = "STATUS_MULTIPLAYER_ERROR_NOT_TRUSTED_TESTER";
    static constexpr const char* NETWORK_ERROR_NO_DATA = "STATUS_NETWORK_ERROR_NO_DATA";
    static constexpr const char* NETWORK_ERROR_OPERATION_DEFERRED = "STATUS_NETWORK_ERROR_OPERATION_DEFERRED";
    static constexpr const char* NETWORK_ERROR_OPERATION_FAILED = "STATUS_NETWORK_ERROR_OPERATION_FAILED";
    static constexpr const char* NETWORK_ERROR_STALE_DATA = "STATUS_NETWORK_ERROR_STALE_DATA";
    static constexpr const char* PARTICIPANT_NOT_CONNECTED = "STATUS_PARTICIPANT_NOT_CONNECTED";
    static constexpr const char* REAL_TIME_CONNECTION_FAILED = "STATUS_REAL_TIME_CONNECTION_FAILED";
    static constexpr const char* REAL_TIME_INACTIVE_ROOM = "STATUS_REAL_TIME_INACTIVE_ROOM";
    static constexpr const char* REAL_TIME_MESSAGE_FAILED = "STATUS_REAL_TIME_MESSAGE_FAILED";
    static constexpr const char* REAL_TIME_MESSAGE_SEND_FAILED = "STATUS_REAL_TIME_MESSAGE_SEND_FAILED";
    static constexpr const char* REAL_TIME_ROOM_NOT_JOINED = "STATUS_REAL_TIME_ROOM_NOT_JOINED";
};

// These are the codes for advertisements.

struct AdStatus {
    // These values follow the callback names of an AdMob listener and share no prefix with the
    // other codes, so upper and lower case count in a comparison.
    static constexpr const char* Status_AdLoaded = "onAdLoaded";
    static constexpr const char* Status_AdFailedToLoad = "onAdFailedToLoad";
    static constexpr const char* Status_AdOpened = "onAdOpened";
    static constexpr const char* Status_AdClosed = "onAdClosed";
    static constexpr const char* Status_AdLeftApplication = "onAdLeftApplication";
};

// Texts for the `adSize` argument of `GooglePlayService::showBanner`, which forwards them
// unchanged.
struct AdSize {
    static constexpr const char* BANNER = "BANNER";
    static constexpr const char* FULL_BANNER = "FULL_BANNER";
    static constexpr const char* LARGE_BANNER = "LARGE_BANNER";
    // A banner format of AdMob; it has nothing to do with the leaderboards for scores.
    static constexpr const char* LEADERBOARD = "LEADERBOARD";
    static constexpr const char* MEDIUM_RECTANGLE = "MEDIUM_RECTANGLE";
    static constexpr const char* WIDE_SKYSCRAPER = "WIDE_SKYSCRAPER";
    // The two smart banners name an orientation, but `showBanner` doesn't derive its own
    // `orientation` argument from the size. The caller has to pass a matching pair.
    static constexpr const char* SMART_BANNER_Portrait = "SMART_BANNER_Portrait";
    static constexpr const char* SMART_BANNER_Landscape = "SMART_BANNER_Landscape";
};

// `GooglePlayService::setGender` sends the number of the enumerator, counted from 0. Reordering
// them or inserting one in front changes what the extension receives.
enum class Gender {
    GENDER_UNKNOWN,
    GENDER_MALE,
    GENDER_FEMALE
};

} // namespace centres
