#pragma once

#include <string>

// A platform's way to show a notice while the game is closed.
class INotificationDriver {
public:
    virtual ~INotificationDriver() = default;

    virtual void Schedule(int seconds, const std::string& message, const std::string& title,
                          int badgeCountDelta) = 0;
    virtual void CancelAll() = 0;
    // Asks the player for his permission.
    virtual void Register() = 0;
    // He has been asked, whatever he said.
    virtual bool IsRegistered() const = 0;
    virtual std::string GetToken() const { return ""; }
};

// That of this platform. Making one sets up the game's channel and asks for the permission.
class AndroidNotificationDriver : public INotificationDriver {
public:
    AndroidNotificationDriver();

    void Schedule(int seconds, const std::string& message, const std::string& title, int) override;
    void CancelAll() override;
    void Register() override;
    bool IsRegistered() const override;

private:
    const std::string channelId = "plantaro";
};

// For a platform without notices.
class DummyNotificationDriver : public INotificationDriver {
public:
    void Schedule(int, const std::string&, const std::string&, int) override {}
    void CancelAll() override {}
    void Register() override {}
    bool IsRegistered() const override { return true; }
};
