/*
 * Names the app's managers, popups and layout parts to RegisterComponent, one call for each type,
 * all from a single function. The types are template arguments, so each must be declared by one of
 * the includes above. Some, such as CorvelController and CrashlyticsInitManager, have no include
 * of their own name. The types differ in kind: NotificationManager is a BaseGameManager,
 * MemoryManager a Singleton, NewsButton a BaseComponent and PopupForceUpgrade a BasePopup. Plain
 * helpers such as FormPost and the notification drivers are no components and so don't appear.
 */
#include "game/components.h"
#include "game/app/adjust_controller.h"
#include "game/app/analytics_manager.h"
#include "game/app/android_back_button_manager.h"
#include "game/app/conversion_value_controller.h"
#include "game/app/hide_if_not_platform.h"
#include "game/app/in_app_review_manager.h"
#include "game/app/ios_tracking_transparency_manager.h"
#include "game/app/memory_manager.h"
#include "game/app/news_button.h"
#include "game/app/news_manager.h"
#include "game/app/notification_manager.h"
#include "game/app/popup_force_upgrade.h"
#include "game/app/popup_ios_tracking_message.h"
#include "game/app/popup_message.h"
#include "game/app/popup_must_be_online.h"
#include "game/app/popup_pn_prompt.h"
#include "game/app/popup_privacy_agreement.h"
#include "game/app/popup_quit_game.h"
#include "game/app/popup_rate_us.h"
#include "game/app/popup_settings.h"
#include "game/app/safe_area.h"
#include "game/app/segmentation_manager.h"
#include "game/app/service_reporters.h"
#include "game/app/test_group_manager.h"
#include "game/app/vibration_manager.h"
#include "game/app/zendesk_manager.h"

void RegisterAppComponents() {
    RegisterComponent<AndroidBackButtonManager>();
    RegisterComponent<AnalyticsManager>();
    RegisterComponent<AdjustController>();
    RegisterComponent<CorvelController>();
    // Registered even though its shouldTrackConversionValue is false; that constant doesn't keep
    // the component out.
    RegisterComponent<ConversionValueController>();
    RegisterComponent<CrashlyticsInitManager>();
    RegisterComponent<NotificationManager>();
    RegisterComponent<ZendeskManager>();
    RegisterComponent<NewsButton>();
    RegisterComponent<NewsManager>();
    RegisterComponent<SafeAreaFitter>();
    RegisterComponent<SafeAreaWorldSpaceOffset>();
    RegisterComponent<TestGroupManager>();
    RegisterComponent<SegmentationManager>();
    RegisterComponent<LiveOpsClientController>();
    RegisterComponent<VibrationManager>();
    RegisterComponent<InAppReviewManager>();
    RegisterComponent<MemoryManager>();
    // Registered on this platform too, although DeviceRequiresPermission() answers false here.
    RegisterComponent<iOSTrackingTransparencyManager>();
    RegisterComponent<HideIfNotPlatform>();
    RegisterComponent<PopupMessage>();
    RegisterComponent<PopupMustBeOnline>();
    RegisterComponent<PopupForceUpgrade>();
    RegisterComponent<PopupQuitGame>();
    RegisterComponent<PopupPrivacyAgreement>();
    RegisterComponent<PopupSettings>();
    RegisterComponent<PopupRateUs>();
    RegisterComponent<PopupPnPrompt>();
    RegisterComponent<PopupiOSTrackingMessage>();
}
