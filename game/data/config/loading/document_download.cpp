/*
 * Builds the addresses of files in the remote store and fetches their text over HTTP. FetchText is
 * a routine that yields until each reply is in and leaves its outcome in the shared TextDownload,
 * where an empty Text tells the caller that there is nothing to take over.
 */
#include "game/data/config/loading/document_download.h"

#include "engine/data/numbers.h"
#include "engine/data/random.h"
#include "game/core/build_info_manager.h"
#include "services/services.h"

namespace {

HttpCall Send(HttpRequest::Method method, const std::string& url, double timeout) {
    HttpRequest request;
    request.method = method;
    request.url = url;
    request.timeout = timeout;
    return services().http.Send(std::move(request));
}

}  // namespace

std::string RemoteUrl(std::string_view path) {
    std::string base = services().settings.RemoteContentBaseUrl();
    return base.empty() ? "" : base.append("/").append(path);
}

std::string LoggedUrl(std::string_view path, std::string_view ending) {
    std::string url = RemoteUrl(path);
    if (url.empty()) return url;
    Log("Loading config from url: " + url);
    return url.append(ending);
}

std::string Salt() { return "?salt=" + NumberText(GlobalRandom().Real(0.f, 1.f)); }

std::string VersionFolder() {
    AppVersion version = BuildInfoManager::Version();
    std::string minor = std::to_string(version.Minor());
    // The zero keeps versions apart: 31.2 gives "3102.android", while 3.12 gives "312.android".
    return std::to_string(version.Major()) + (minor.size() < 2 ? "0" : "") + minor + ".android";
}

Routine FetchText(std::shared_ptr<TextDownload> download) {
    if (download->Url.empty()) co_return;
    // Unforced, a HEAD request asks for the date first, so that an unchanged body isn't sent. The
    // two dates are compared as text, for being equal and not for which is later.
    if (!download->Force) {
        HttpCall check = Send(HttpRequest::Method::Head, download->Url, 10);
        co_await Until([&check] { return check.Done(); });
        const HttpReply& reply = check.Result();
        if (reply.status != 200 || reply.Header("Last-Modified") == download->LastModified) co_return;
    }
    HttpCall fetch = Send(HttpRequest::Method::Get, download->Url, 20);
    co_await Until([&fetch] { return fetch.Done(); });
    const HttpReply& reply = fetch.Result();
    if (reply.status != 200) co_return;
    // Set only after a 200, so that a failed fetch leaves the old date in place.
    download->LastModified = reply.Header("Last-Modified");
    download->Text = reply.body;
}
