#include "services/local/loopback_server.h"

#include <cstdint>
#include <optional>
#include <stdexcept>

namespace {

constexpr uint64_t mostBodyBytes = 1 << 20;

// The status with which a request is turned away by its head alone.
std::optional<int> Refusal(const httplib::Request& request) {
    if (request.has_header("Content-Encoding")) return 415;
    if (request.has_header("Transfer-Encoding")) return 411;
    bool hasBody = request.method != "GET" && request.method != "HEAD";
    if (hasBody && !request.has_header("Content-Length")) return 411;
    if (std::strtoull(request.get_header_value("Content-Length").c_str(), nullptr, 10) > mostBodyBytes)
        return 413;
    return {};
}

httplib::Server::HandlerResponse Screen(const httplib::Request& request, httplib::Response& response) {
    auto refusal = Refusal(request);
    if (!refusal) return httplib::Server::HandlerResponse::Unhandled;
    response.status = *refusal;
    return httplib::Server::HandlerResponse::Handled;
}

}  // namespace

LoopbackServer::LoopbackServer() {
    set_pre_routing_handler(Screen);
    set_tcp_nodelay(true);        // else each small reply waits 40 ms
    set_keep_alive_max_count(1);  // an idle connection would hold up the end
    port = bind_to_any_port("127.0.0.1");
    if (port < 0) throw std::runtime_error("LoopbackServer: this machine has no port to spare");
}

LoopbackServer::~LoopbackServer() {
    stop();
    if (thread.joinable()) thread.join();
}

void LoopbackServer::Start() {
    thread = std::thread([this] { listen_after_bind(); });
    // A server that isn't running yet can't be stopped.
    while (!is_running()) std::this_thread::yield();
}
