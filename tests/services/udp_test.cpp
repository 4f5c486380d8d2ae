/*
 * Lets a plain socket on the loopback address play the server for one question and its answer.
 */
#include "services/udp.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

TEST(Udp, GetsOneAnswerToOneQuestion) {
    int server = socket(AF_INET, SOCK_DGRAM, 0);
    // No port is named, so the system picks a free one, which getsockname reads back below.
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    ASSERT_EQ(bind(server, reinterpret_cast<sockaddr*>(&address), size), 0);
    // A question that never arrives fails the test after 5 seconds instead of blocking it.
    timeval patience{.tv_sec = 5};
    setsockopt(server, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    getsockname(server, reinterpret_cast<sockaddr*>(&address), &size);

    Udp udp;
    std::string question(48, 'q'), heard(48, 0), answer;
    auto call = udp.Ask("127.0.0.1", ntohs(address.sin_port), question, [&](auto& reply) { answer = reply; });
    recvfrom(server, heard.data(), heard.size(), 0, reinterpret_cast<sockaddr*>(&address), &size);
    ASSERT_EQ(heard, question);
    // By now address holds the sender of the question, filled in by recvfrom.
    sendto(server, "a short one", 11, 0, reinterpret_cast<sockaddr*>(&address), size);
    while (!call.Done()) udp.Pump();
    EXPECT_EQ(answer, "a short one");
    close(server);

    // A name that can't be resolved ends the call with an empty answer.
    auto unknown = udp.Ask("no such host", 123, question);
    while (!unknown.Done()) udp.Pump();
    EXPECT_EQ(unknown.Result(), "");
}
