#include "game/components.h"
#include "game/store/popup_confirm_purchase.h"
#include "game/store/popup_content_end.h"
#include "game/store/popup_fake_ad.h"
#include "game/store/popup_force_upgrade.h"
#include "game/store/popup_ios_tracking_message.h"
#include "game/store/popup_message.h"
#include "game/store/popup_must_be_online.h"
#include "game/store/popup_not_enough_currency.h"
#include "game/store/popup_pn_prompt.h"
#include "game/store/popup_privacy_agreement.h"
#include "game/store/popup_quit_game.h"
#include "game/store/popup_rate_us.h"
#include "game/store/popup_settings.h"

void RegisterStoreComponents() {
    RegisterComponents<PopupMessage, PopupConfirmPurchase, PopupNotEnoughCurrency, PopupMustBeOnline,
                       PopupForceUpgrade, PopupQuitGame, PopupContentEnd, PopupPrivacyAgreement,
                       PopupSettings, PopupFakeAd, PopupRateUs, PopupPnPrompt, PopupiOSTrackingMessage>();
}
