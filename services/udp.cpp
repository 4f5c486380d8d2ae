/*
 * Sends one packet from a thread of its own and hands the reply to the caller's task. The thread
 * looks the host up, sends and waits, so the calling thread is never held up by the network. A
 * failure at any of these steps gives an empty text.
 */
#include "services/udp.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <thread>

namespace {

constexpr int answerSeconds = 2;
constexpr int lookupSeconds = 2;

// The packet is a copy, because its buffer also takes the reply. A longer reply is cut: after a
// question of 48 bytes, at most 48 are read.
std::string AskNow(const std::string& host, int port, std::string packet) {
    addrinfo wanted{.ai_family = AF_INET, .ai_socktype = SOCK_DGRAM};
    addrinfo* found = nullptr;
    if (getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0) return "";
    std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> address(found, freeaddrinfo);

    int connection = socket(AF_INET, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    if (connection < 0) return "";
    // A lost packet is not reported, so without this limit recv could wait for ever.
    timeval patience{.tv_sec = answerSeconds};
    setsockopt(connection, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    ssize_t size = -1;
    // Once connected, only packets of that server get through.
    if (connect(connection, address->ai_addr, address->ai_addrlen) == 0 &&
        send(connection, packet.data(), packet.size(), 0) == ssize_t(packet.size()))
        size = recv(connection, packet.data(), packet.size(), 0);
    close(connection);
    // A timeout or an error leaves -1 here, which becomes an empty text.
    packet.resize(size_t(std::max<ssize_t>(size, 0)));
    return packet;
}

}  // namespace

Call<std::string> Udp::Ask(const std::string& host, int port, const std::string& question,
                           Call<std::string>::Callback callback) {
    auto task = calls.Add(std::move(callback), lookupSeconds + answerSeconds);
    // A look-up can't be broken off, so nobody waits for this thread: it shares nothing but the task.
    std::thread([=] { task->Answer(AskNow(host, port, question)); }).detach();
    return Call<std::string>(task);
}
