#pragma once

#include "engine/data/dynamic_value.h"

enum class ApiError {
    WwwError,
    InvalidResponse,
    MissingField,
    NotFound,
    EmptyResult,
    Unknown,
    None,
    ForceAppUpgrade,
    Timeout
};

// What the backend answered to an ApiRequest, or why it didn't.
class ApiResponse {
public:
    // No answer.
    ApiResponse(ApiError error, double requestTime) : error(error), requestTime(requestTime) {}
    // `secret` keeps the text out of the log.
    ApiResponse(std::string body, double requestTime, bool secret);

    // The answer has a "data" member.
    bool Success() const { return success; }
    ApiError Error() const { return error; }
    // The text of "data", or the whole answer when there is none.
    const std::string& Body() const { return body; }
    // The backend's clock in seconds since 1970; 0 when it didn't tell.
    double ResponseServerTime() const { return serverTime; }
    // Seconds from sending to the answer.
    double RequestTime() const { return requestTime; }

    // The members of "data"; null for one that is missing.
    bool ContainsKey(std::string_view key) const { return data.Members().contains(key); }
    const DynamicValue& Get(std::string_view key) const { return data[key]; }

    // For the log.
    std::string ToString() const;

private:
    bool success = false;
    ApiError error = ApiError::None;
    std::string body;
    double serverTime = 0;
    double requestTime = 0;
    bool secret = false;
    DynamicValue data;
};
