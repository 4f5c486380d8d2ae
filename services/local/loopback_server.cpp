#include "services/local/loopback_server.h"

#include <stdexcept>

LoopbackServer::LoopbackServer() {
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
