#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"

struct VideoImpression;
struct VideoReport;

// The videos that pay the player for watching them. It keeps one loaded, shows it to whoever asks, and gives
// each of them exactly one answer, however the video goes.
class AdManager : public BaseGameManager<AdManager> {
public:
    using Answer = std::function<void(bool isRewarded)>;

    // The network says that a video was watched to its end.
    static inline Signal<const VideoImpression&> OnRewardReported;

    bool HasInitialized = false;

    // Shows a video at once, or as soon as one has loaded. A request that is still open is answered with
    // false.
    void ShowRewardedVideo(const std::string& placement, Answer adCallback);
    // The open request gets no answer.
    void CancelShowRewardedVideo();
    // Tells the player, in passing, that a video has earned him nothing.
    static void ShowVideoError();
    // Reports that gems were paid in place of a video.
    static void SendAdSkip(const std::string& source, const std::string& category, int gems);
    // Takes the gems and reports that; false, with a message, when there are too few.
    static bool SkipForGems(const std::string& source, const std::string& category, int gems);
    // A subscriber has had the reward without the video.
    static void CountVIPSkip();
    void ShowOfferwall(const std::string&) {}

    bool HasRewardedVideoAd() const;
    void LoadRewardedAd();

    static int64_t TimeLastRewardedVideoWatched();
    static void SetTimeLastRewardedVideoWatched(int64_t time);
    static double TimeSinceRewardedVideoWatched();

    void Start();
    void Update();

private:
    // One request for a video. It is kept after its end, since the network may report late.
    struct View {
        enum class Stage { Waiting, Showing, Finished };
        int Id;
        std::string Placement;
        Answer Callback;
        Stage Now = Stage::Waiting;
        bool IsCounted = false;
    };

    Routine Initialize();
    Routine CountViewsByDay();
    Routine LoadAgainLater();
    Routine AwaitReward(int viewId);

    void Handle(const VideoReport& report);
    void OnLoaded();
    void OnLoadFailed();
    void OnDisplayFailed(View& view);
    void SendRevenue(const View& view, const VideoImpression& impression) const;

    Ptr<View> OpenView();
    void Show(View& view);
    void Finish(View& view, bool isRewarded);
    void CountView() const;

    std::deque<View> views;  // by their ids
    int adLoadRetryAttempt = 0;
    bool isLoading = false;
    RoutineHandle retry;
};
