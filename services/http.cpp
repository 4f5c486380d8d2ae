/*
 * Runs HTTP requests through libcurl's multi interface on one worker thread. `Send` makes a task,
 * queues a `Transfer` under the mutex and wakes the worker. `Work` takes over the queue, drives
 * curl and lets `Finish` hand each reply to its task. The mutex guards only `sent` and `ending`; a
 * transfer is set up on the sender's thread and belongs to the worker once it has left the queue.
 */
#include "services/http.h"

#include <curl/curl.h>
#include <strings.h>

#include "services/unpacker.h"

namespace {

constexpr size_t largestReply = 32 << 20;

// The port is part of the test: the same address without one, or with https, doesn't count as
// local.
bool IsLocal(const std::string& url) { return url.starts_with("http://127.0.0.1:"); }

}  // namespace

bool HttpReply::AnyCase::operator()(const std::string& a, const std::string& b) const {
    return strcasecmp(a.c_str(), b.c_str()) < 0;
}

std::string HttpReply::Header(const std::string& name) const {
    auto found = headers.find(name);
    return found == headers.end() ? "" : found->second;
}

// One request on its way, owned by the worker.
struct Http::Transfer {
    Transfer(HttpRequest asked, std::shared_ptr<HttpCall::Task> task)
        : request(std::move(asked)), task(std::move(task)), handle(curl_easy_init()) {
        Set(CURLOPT_URL, request.url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_FOLLOWLOCATION, 1L);
        Set(CURLOPT_MAXREDIRS, 10L);
        // This only tells the server what may come; the next option turns curl's own decoding off,
        // and `Unpacker` does it in `Receive`.
        Set(CURLOPT_ACCEPT_ENCODING, "gzip, deflate");
        Set(CURLOPT_HTTP_CONTENT_DECODING, 0L);  // curl refuses words that say nothing about the bytes
        Set(CURLOPT_WRITEFUNCTION, Receive);
        Set(CURLOPT_WRITEDATA, this);
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_QUICK_EXIT, 1L);  // don't wait for a name server when dropped
        if (IsLocal(request.url)) Set(CURLOPT_PROXY, "");
        if (request.method == HttpRequest::Method::Head) Set(CURLOPT_NOBODY, 1L);
    }
    ~Transfer() {
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }
    Transfer(const Transfer&) = delete;

    // On the worker's thread.
    void Begin() {
        if (request.method == HttpRequest::Method::Post) {
            if (request.makeBody) request.body = request.makeBody();
            // curl keeps a pointer to the body and no copy, so `request.body` must stay untouched
            // until the transfer ends. The explicit size lets a body hold zero bytes.
            Set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
            Set(CURLOPT_POSTFIELDS, request.body.data());
            headers = curl_slist_append(nullptr, ("Content-Type: " + request.contentType).c_str());
            Set(CURLOPT_HTTPHEADER, headers);
        }
    }

    void Set(CURLoption option, auto value) { curl_easy_setopt(handle, option, value); }

    // curl calls this for each piece of the body. Returning less than `size` makes it give up the
    // transfer, and `Finish` then gets a failure but keeps the error noted here.
    static size_t Receive(const char* data, size_t, size_t size, void* target) {
        auto& self = *static_cast<Transfer*>(target);
        std::string& body = self.reply.body;
        // Made with the first bytes, because the headers that name the encoding are known only by
        // then.
        if (!self.unpacker) self.unpacker.emplace(self.ContentEncoding());
        if (!self.unpacker->Add({data, size}, body)) self.reply.error = "the reply is damaged";
        // Measured after unpacking, so that a small compressed reply can't grow past the limit of
        // 33,554,432 bytes unnoticed.
        if (body.size() > largestReply) self.reply.error = "the reply is too large";
        return self.reply.Failed() ? 0 : size;
    }

    std::string_view ContentEncoding() const {
        curl_header* header = nullptr;
        // The -1 asks for the last request, so after redirections it is the final server's header
        // that counts.
        curl_easy_header(handle, "Content-Encoding", 0, CURLH_HEADER, -1, &header);
        return header ? header->value : "";
    }

    // A status of 400 or above is an error that keeps its body and headers. When the transfer
    // itself fails, the status stays 0 and what came of the body is dropped.
    void Finish(CURLcode result) {
        if (result == CURLE_OK) {
            long status = 0;
            curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
            reply.status = int(status);
            if (status >= 400) reply.error = "status " + std::to_string(status);
            // A header that comes several times, in whatever case, keeps its last value.
            for (curl_header* header = nullptr;
                 (header = curl_easy_nextheader(handle, CURLH_HEADER, -1, header));)
                reply.headers[header->name] = header->value;
        } else {
            reply.body.clear();
            if (reply.error.empty()) reply.error = curl_easy_strerror(result);
        }
        task->Answer(std::move(reply));
    }

    HttpRequest request;
    std::shared_ptr<HttpCall::Task> task;
    HttpReply reply;
    std::optional<Unpacker> unpacker;
    CURL* handle;
    curl_slist* headers = nullptr;
};

Http::Http() : calls(HttpReply{.error = "timed out"}) {
    static const auto ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    (void)ready;
    transfers = curl_multi_init();
    curl_multi_setopt(transfers, CURLMOPT_MAX_HOST_CONNECTIONS, 6L);
    // Last, since the worker uses `transfers` at once.
    worker = std::thread([this] { Work(); });
}

Http::~Http() {
    {
        std::lock_guard lock(mutex);
        ending = true;
    }
    // Without this the worker could sleep on for up to a minute. Only after the join is nobody
    // using `transfers` any more.
    curl_multi_wakeup(transfers);
    worker.join();
    curl_multi_cleanup(transfers);
}

HttpCall Http::Send(HttpRequest request, HttpCall::Callback callback) {
    auto task = calls.Add(std::move(callback), request.timeout);
    // Counted here and not by the worker, so that a request is under way as soon as `Send`
    // returns. It must come before the request is moved from.
    if (IsLocal(request.url)) ++localUnderway;
    {
        std::lock_guard lock(mutex);
        sent.push_back(std::make_unique<Transfer>(std::move(request), task));
    }
    curl_multi_wakeup(transfers);
    return HttpCall(task);
}

void Http::Work() {
    std::map<CURL*, std::unique_ptr<Transfer>> running;
    // Takes the handle from curl before erasing, since that destroys the transfer and its handle.
    // Gives the next entry, so that loops can go on.
    auto end = [&](auto entry) {
        curl_multi_remove_handle(transfers, entry->first);
        if (IsLocal(entry->second->request.url)) --localUnderway;
        return running.erase(entry);
    };
    while (true) {
        std::vector<std::unique_ptr<Transfer>> fresh;
        {
            std::lock_guard lock(mutex);
            if (ending) break;
            // Swapped out, so that `Begin` can put together a large body without holding up
            // `Send`.
            fresh.swap(sent);
        }
        for (auto& transfer : fresh) {
            transfer->Begin();
            curl_multi_add_handle(transfers, transfer->handle);
            running[transfer->handle] = std::move(transfer);
        }
        int left;
        curl_multi_perform(transfers, &left);
        while (CURLMsg* message = curl_multi_info_read(transfers, &left)) {
            auto done = running.find(message->easy_handle);
            // Before `end`, which destroys the transfer and makes curl's message invalid.
            done->second->Finish(message->data.result);
            end(done);
        }
        for (auto entry = running.begin(); entry != running.end();)
            entry = entry->second->task->IsDropped() ? end(entry) : std::next(entry);
        // While transfers run, it wakes at least every 100 ms to notice dropped tasks; when idle,
        // `curl_multi_wakeup` cuts the minute short.
        curl_multi_poll(transfers, nullptr, 0, running.empty() ? 60'000 : 100, nullptr);
    }
    while (!running.empty()) end(running.begin());
}
