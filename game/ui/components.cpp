#include "game/components.h"
#include "game/ui/ads_vip_toggle_component.h"
#include "game/ui/animated_strain_card_countdown.h"
#include "game/ui/balance_labels.h"
#include "game/ui/boost_text_colors.h"
#include "game/ui/bottom_hud.h"
#include "game/ui/button_exit_event.h"
#include "game/ui/button_exit_event_last_location.h"
#include "game/ui/button_press_and_hold.h"
#include "game/ui/currency_sprites.h"
#include "game/ui/customer_loot_drop_ui.h"
#include "game/ui/customer_request_ui.h"
#include "game/ui/destroy_after_delay.h"
#include "game/ui/doober_controller.h"
#include "game/ui/doober_targets.h"
#include "game/ui/event_goal_reached_overlay_message.h"
#include "game/ui/event_visibility.h"
#include "game/ui/font_material_reinitializer.h"
#include "game/ui/hud_controller.h"
#include "game/ui/hud_settings_button.h"
#include "game/ui/indicator_light.h"
#include "game/ui/investor_lines.h"
#include "game/ui/late_bind_sprite.h"
#include "game/ui/milestone_loot_card_drop_doober.h"
#include "game/ui/motion_parts.h"
#include "game/ui/overlay_message.h"
#include "game/ui/particle_effect_render_inside_rect.h"
#include "game/ui/perfect_product_particle.h"
#include "game/ui/popup_buttons.h"
#include "game/ui/popup_companions.h"
#include "game/ui/popup_controller.h"
#include "game/ui/popup_sorting.h"
#include "game/ui/progress_bar_animator.h"
#include "game/ui/radial_doober.h"
#include "game/ui/rarity_color_setter.h"
#include "game/ui/small_parts.h"
#include "game/ui/smooth_move_controller.h"
#include "game/ui/smooth_move_element.h"
#include "game/ui/smooth_movement_test_window.h"
#include "game/ui/sort_order_from_position.h"
#include "game/ui/sound_manager.h"
#include "game/ui/toast.h"
#include "game/ui/tokin_labels.h"
#include "game/ui/tooltip_component.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/tutorial_highlight_controller.h"
#include "game/ui/ui_label.h"
#include "game/ui/ui_sheet_label.h"
#include "game/ui/ui_typewriter_text.h"

void RegisterUIComponents() {
    RegisterComponents<SoundManager, PopupController, PopupCanvasOffset, ParticleSortFromCanvasOffset,
                       SortingGroupSortFromCanvasOffset, GamemodeVisibility, GameUICanvas, HidePopupButton,
                       PopupFrameMaxHeight, TooltipComponent>();
    RegisterComponents<SortOrderFromPosition, DestroyAfterDelay, TransformToggle, AdsVIPToggleComponent,
                       RarityColorSetter, IndicatorLight, DisableAfterDelay, CopyEnabledBehaviour,
                       KeepAcrossScenes, ConstantRotator, ConstantPulse, ButtonShineAnimation,
                       ArrowBounceTween, SpriteFrameAnimation, RandomizeSprite, FrameAnimation,
                       SquashAndStretchAnimation, KeepGlobalRotationAtZero, RandomizeChildRotation,
                       ScrollRectOffset, LateBindSprite, LateBindAllSpriteChildren, EventVisibility,
                       CardEventVisibility, SkillEventVisibility, EventOffset>();
    RegisterComponents<UILabel, UISheetLabel, UITypewriterText, CurrencySprite, TokinSprite,
                       SkillPointIconSprite, TokinLocationLabel, TokinLocationLabelInserter, CashBalanceLabel,
                       GemBalanceLabel, TokinBalanceLabel, EventSkillBalanceLabel>();
    RegisterComponents<CashDooberTarget, GemsDooberTarget, TokinDooberTarget, BoostDooberTarget,
                       GoalPointDooberTarget, TournamentPointDooberTarget, SkillPointDooberTarget,
                       HUDController, BottomHUD, HUDSettingsButton, SmoothMoveController, SmoothMoveElement,
                       DooberController, RadialDoober, OverlayMessageManager, OverlayMessage,
                       EventGoalReachedOverlayMessage, ToastManager, Toast>();
    RegisterComponents<ButtonExitEvent, ButtonExitEventLastLocation, TutorialHighlightController>();
    RegisterComponents<CustomerRequestUI, BoostTextColors, ButtonPressAndHold, ProgressBarAnimator>();
    RegisterComponents<RotateRect, AnimatedStrainCardCountdown, ParticleEffectRenderInsideRect,
                       PerfectProductParticle, DelayStart, DestroyIfNotEditor, DebugWorldPosition,
                       SmoothMovementTestWindow, InvestorLines, FontMaterialReinitializer, ButtonShowStore,
                       DailyRewardButton, DeselectObjectButton, LoadGameUI, PlotUpgradeStatsUI,
                       TopLocationInfo>();
    RegisterComponents<CustomerLootDropUI, MilestoneLootCardDropDoober, EventStrainDoober>();
}
