#pragma once

#include "game/core/base_game_manager.h"
#include "services/local/realtime_database.h"

// The player's letter box: the backend leaves links for him in a node of the realtime database. Once he is
// signed in they are taken out and passed on to the LinkActionManager.
class RealtimeDatabaseManager : public BaseGameManager<RealtimeDatabaseManager> {
public:
    static std::string PlayerNotifsDataPath();

    void Start();
    void OnDestroy();

private:
    using Links = RealtimeDatabase::Members;

    void Listen(const std::string& userId);
    void OnReport(const RealtimeDatabase::Report& report);
    static void PassOnWhatWasHeldUp(const Links& stillThere);
    static void PassOn(const Links& links);

    std::shared_ptr<RealtimeDatabase::Listener> listener;
    Call<Links> removal;
};
