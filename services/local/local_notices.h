#pragma once

#include <map>
#include <string>
#include <vector>

// Stands in for the system's service that shows notices while the app is closed. It keeps what is planned
// and shows nothing.
class LocalNotices {
public:
    enum class Permission { NotRequested, Allowed, Denied };
    struct Channel {
        std::string Name, Description;
        int Importance;
    };
    struct Notice {
        std::string ChannelId, Title, Text;
        double FireTime;  // of the device, in seconds since 1970
        std::string SmallIcon, LargeIcon;
    };

    // One that is there stays as it is.
    void RegisterChannel(const std::string& id, Channel channel) { channels.emplace(id, std::move(channel)); }
    void RequestPermission() { permission = DeniesPermission ? Permission::Denied : Permission::Allowed; }
    Permission PermissionStatus() const { return permission; }

    void Plan(Notice notice) { planned.push_back(std::move(notice)); }
    void CancelAll() { planned.clear(); }
    const std::vector<Notice>& Planned() const { return planned; }

    // For tests.
    bool DeniesPermission = false;

private:
    std::map<std::string, Channel> channels;
    std::vector<Notice> planned;
    Permission permission = Permission::NotRequested;
};
