#pragma once

#include <httplib.h>

#include <string>
#include <thread>

// A web server that only this machine can reach, at a port of its own. Give it its pages, then start it.
// Any program here can call it, so it reads a body only when that is plain and says beforehand that it is
// small.
class LoopbackServer : public httplib::Server {
public:
    LoopbackServer();
    ~LoopbackServer() override;

    void Start();
    std::string Url() const { return "http://127.0.0.1:" + std::to_string(port); }

private:
    int port;
    std::thread thread;
};
