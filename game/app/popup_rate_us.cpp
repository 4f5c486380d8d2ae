/*
 * Leads the player through three roots, of which ShowStep keeps one active: the prompt, then
 * review or support by his answer. Asking for a review or for help closes the popup.
 */
#include "game/app/popup_rate_us.h"

#include "game/app/analytics_manager.h"
#include "game/app/in_app_review_manager.h"
#include "game/app/zendesk_manager.h"
#include "game/data/state/game_state.h"

void PopupRateUs::Layout(Describe<PopupRateUs> d) {
    using P = PopupRateUs;
    d.Field("PromptRoot", &P::PromptRoot)
        .Field("ReviewRoot", &P::ReviewRoot)
        .Field("SupportRoot", &P::SupportRoot)
        .Field("SupportButton", &P::SupportButton)
        .Action("OnYesClicked", &P::onYesClicked)
        .Action("OnNoClicked", &P::onNoClicked)
        .Action("OnReviewClicked", &P::OnReviewClicked)
        .Action("SupportClicked", &P::SupportClicked)
        .Action("CloseRateUsPopup", &P::CloseRateUsPopup);
}

void PopupRateUs::Show() {
    // Set on showing, not on a click, so a player who just closes the popup counts as asked too.
    gameState()->HasClickedReviewPopup = true;
    PopupBase::Show();
}

void PopupRateUs::OnShow() {
    analyticsManager()->Send("review_prompt_show");
    SupportButton->SetActive(bool(ZendeskManager::Instance()));
    ShowStep(PromptRoot);
}

void PopupRateUs::ShowStep(const Ref<Object>& step) {
    // The step must be one of these three roots, as another object would leave them all off.
    for (auto& root : {PromptRoot, ReviewRoot, SupportRoot}) root->SetActive(root == step);
}

void PopupRateUs::OnReviewClicked() {
    analyticsManager()->Send("review_prompt_click");
    InAppReviewManager::Instance()->RequestInAppReview();
    Hide();
}

void PopupRateUs::SupportClicked() {
    ZendeskManager::AskForHelp();
    Hide();
}
