/*
 * Takes a reply apart into the server's time, the "data" object and an error. Text that doesn't
 * begin with a brace or doesn't parse stays whole as the body and gives InvalidResponse.
 */
#include "game/core/api_response.h"

#include "engine/data/record.h"

ApiResponse::ApiResponse(std::string text, double requestTime, bool secret)
    : body(std::move(text)), requestTime(requestTime), secret(secret) {
    DynamicValue reply;
    if (body.starts_with('{') && FromJson(body, reply)) {
        serverTime = reply["time"].Real();
        if (reply.Members().contains("data")) {
            success = true;
            data = reply["data"];
            body = data.Text();
        }
    }
    // Success() asks whether "data" is there, Error() whether it is an object: {"data": 5} gives
    // true and InvalidResponse.
    if (!data.IsObject()) {
        data = {};
        error = ApiError::InvalidResponse;
    }
}

std::string ApiResponse::ToString() const {
    std::string text = secret ? "(hidden)" : body.empty() ? "(none)" : body.substr(0, 512);
    return std::string("[ApiResponse success=") + (success ? "True" : "False") + " error=" + EnumName(error) +
           " body='" + text + "']";
}
