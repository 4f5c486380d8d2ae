/*
 * Registers the component types of the interface in a single function. Each call passes nothing
 * but the type; the fields that a component takes from data are described in its own Layout. Some
 * of the types depend on one another at run time and look each other up by type, on the same
 * object, above it or below it, even where their lines stand far apart here.
 */
#include "game/components.h"
#include "game/ui/animated_strain_card_countdown.h"
#include "game/ui/button_option_grid.h"
#include "game/ui/button_press_and_hold.h"
#include "game/ui/countdown_label.h"
#include "game/ui/destroy_after_delay.h"
#include "game/ui/fading.h"
#include "game/ui/flying/doober_controller.h"
#include "game/ui/flying/doober_targets.h"
#include "game/ui/flying/milestone_loot_card_drop_doober.h"
#include "game/ui/flying/radial_doober.h"
#include "game/ui/flying/smooth_move_controller.h"
#include "game/ui/flying/smooth_move_element.h"
#include "game/ui/flying/smooth_movement_test_window.h"
#include "game/ui/font_material_reinitializer.h"
#include "game/ui/graph_renderer.h"
#include "game/ui/hud/ads_vip_toggle_component.h"
#include "game/ui/hud/arrow_callout_controller.h"
#include "game/ui/hud/balance_labels.h"
#include "game/ui/hud/bottom_hud.h"
#include "game/ui/hud/currency_sprites.h"
#include "game/ui/hud/event_visibility.h"
#include "game/ui/hud/hud_alert_controller.h"
#include "game/ui/hud/hud_alert_icon.h"
#include "game/ui/hud/hud_badges.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/hud/hud_settings_button.h"
#include "game/ui/hud/hud_stash_button.h"
#include "game/ui/hud/location_info_component.h"
#include "game/ui/hud/toast.h"
#include "game/ui/hud/tokin_labels.h"
#include "game/ui/indicator_light.h"
#include "game/ui/labeled_icon.h"
#include "game/ui/late_bind_sprite.h"
#include "game/ui/motion_parts.h"
#include "game/ui/overlay_message.h"
#include "game/ui/particle_effect_render_inside_rect.h"
#include "game/ui/placing.h"
#include "game/ui/popups/popup_buttons.h"
#include "game/ui/popups/popup_companions.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/popups/popup_frame_max_height.h"
#include "game/ui/popups/popup_sorting.h"
#include "game/ui/progress_bar_animator.h"
#include "game/ui/rarity_color_setter.h"
#include "game/ui/relative_sorting.h"
#include "game/ui/remote_image_loader.h"
#include "game/ui/sizing.h"
#include "game/ui/small_parts.h"
#include "game/ui/sort_order_from_position.h"
#include "game/ui/sound_manager.h"
#include "game/ui/tooltip_component.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"
#include "game/ui/ui_sheet_label.h"
#include "game/ui/ui_typewriter_text.h"

// Each type stands in the list once. A new one also needs its header among the includes above,
// since a template argument must be declared before its use.
void RegisterUIComponents() {
    RegisterComponent<SoundManager>();
    // Announcements::IsScreenFree stays false while PopupController has no instance, so whatever
    // waits for a free screen depends on this component.
    RegisterComponent<PopupController>();
    RegisterComponent<PopupCanvasOffset>();
    RegisterComponent<ParticleSortFromCanvasOffset>();
    RegisterComponent<SortingGroupSortFromCanvasOffset>();
    RegisterComponent<GamemodeVisibility>();
    RegisterComponent<GameUICanvas>();
    RegisterComponent<HidePopupButton>();
    RegisterComponent<SettingsButtonController>();
    RegisterComponent<ImprovementPanel>();
    RegisterComponent<PopupBarrier>();
    RegisterComponent<ClearOfPopups>();
    RegisterComponent<PopupFrameMaxHeight>();
    // Writes its text through the UILabel on its own object, so the two components have to be
    // placed together.
    RegisterComponent<CountdownLabel>();
    RegisterComponent<TooltipComponent>();
    RegisterComponent<SortOrderFromPosition>();
    RegisterComponent<DestroyAfterDelay>();
    RegisterComponent<TransformToggle>();
    RegisterComponent<RemoteImageLoader>();
    RegisterComponent<AdsVIPToggleComponent>();
    RegisterComponent<RarityColorSetter>();
    RegisterComponent<IndicatorLight>();
    RegisterComponent<DisableAfterDelay>();
    RegisterComponent<CopyEnabledBehaviour>();
    RegisterComponent<KeepAcrossScenes>();
    RegisterComponent<ConstantRotator>();
    RegisterComponent<ConstantPulse>();
    RegisterComponent<ButtonShineAnimation>();
    RegisterComponent<ArrowBounceTween>();
    RegisterComponent<SpriteFrameAnimation>();
    RegisterComponent<RandomizeSprite>();
    RegisterComponent<FrameAnimation>();
    RegisterComponent<SquashAndStretchAnimation>();
    RegisterComponent<KeepGlobalRotationAtZero>();
    RegisterComponent<RandomizeChildRotation>();
    RegisterComponent<ScrollRectOffset>();
    RegisterComponent<LateBindSprite>();
    RegisterComponent<LateBindAllSpriteChildren>();
    RegisterComponent<EventVisibility>();
    RegisterComponent<CardEventVisibility>();
    RegisterComponent<SkillEventVisibility>();
    RegisterComponent<EventOffset>();
    RegisterComponent<UILabel>();
    RegisterComponent<UISheetLabel>();
    RegisterComponent<UITypewriterText>();
    RegisterComponent<CurrencySprite>();
    RegisterComponent<TokinSprite>();
    RegisterComponent<SkillPointIconSprite>();
    RegisterComponent<TokinLocationLabel>();
    RegisterComponent<TokinLocationLabelInserter>();
    // Reads the idle income popup besides the saved state, so its number can be lower than the
    // cash owned while that popup is visible.
    RegisterComponent<CashBalanceLabel>();
    RegisterComponent<GemBalanceLabel>();
    RegisterComponent<TokinBalanceLabel>();
    RegisterComponent<EventSkillBalanceLabel>();
    // While a popup is visible, TargetFor searches below the PopupController for the marks of
    // cash, gems and tokins. An object there with a CashDooberTarget catches the flying cash in
    // place of the HUD's counter.
    RegisterComponent<CashDooberTarget>();
    RegisterComponent<GemsDooberTarget>();
    RegisterComponent<TokinDooberTarget>();
    RegisterComponent<BoostDooberTarget>();
    RegisterComponent<GoalPointDooberTarget>();
    RegisterComponent<TournamentPointDooberTarget>();
    RegisterComponent<SkillPointDooberTarget>();
    // Holds the counters that cash, gems and tokins fly to when neither the caller nor a visible
    // popup offers a target.
    RegisterComponent<HUDController>();
    RegisterComponent<HUDAlertController>();
    RegisterComponent<HUDAlertIcon>();
    RegisterComponent<HUDBadges>();
    // DropCrate asks this bar for the section called Store, where crates fly if their setting
    // names no target.
    RegisterComponent<BottomHUD>();
    RegisterComponent<HUDSettingsButton>();
    RegisterComponent<SmoothMoveController>();
    RegisterComponent<SmoothMoveElement>();
    // Its templates for tokins, crates and plain sprites are fields filled from data, so curves
    // and emit times are tuned there; the drop methods override only some values, such as count
    // and scale.
    RegisterComponent<DooberController>();
    // Belongs on every icon of a pool that serves radial bursts: Burst gets it from the pulled
    // icon and calls its Setup.
    RegisterComponent<RadialDoober>();
    RegisterComponent<OverlayMessageManager>();
    RegisterComponent<OverlayMessage>();
    RegisterComponent<ToastManager>();
    RegisterComponent<Toast>();
    RegisterComponent<ButtonPressAndHold>();
    RegisterComponent<ProgressBarAnimator>();
    RegisterComponent<RotateRect>();
    // Slider and text are both optional. With no slider the number stays as SetCardCount wrote it;
    // with no text only the bar moves.
    RegisterComponent<AnimatedStrainCardCountdown>();
    RegisterComponent<ParticleEffectRenderInsideRect>();
    RegisterComponent<DelayStart>();
    RegisterComponent<DestroyIfNotEditor>();
    RegisterComponent<DebugWorldPosition>();
    RegisterComponent<SmoothMovementTestWindow>();
    RegisterComponent<FontMaterialReinitializer>();
    RegisterComponent<ButtonShowStore>();
    RegisterComponent<DeselectObjectButton>();
    RegisterComponent<LoadGameUI>();
    RegisterComponent<PlotUpgradeStatsUI>();
    RegisterComponent<TopLocationInfo>();
    RegisterComponent<MilestoneLootCardDropDoober>();
    RegisterComponent<EventStrainDoober>();
    RegisterComponent<AttachTransformToAnchor>();
    RegisterComponent<TransformFixedSpacing>();
    RegisterComponent<ScreenPointAnchor>();
    RegisterComponent<UIWorldAnchor>();
    RegisterComponent<TransformFollowTarget>();
    RegisterComponent<VerticalLayoutVariableHeight>();
    RegisterComponent<FixedSpaceRandomSprites>();
    RegisterComponent<CanvasSafeAreaSizer>();
    RegisterComponent<RectTSizeFromChildren>();
    RegisterComponent<RectTSizeFromTarget>();
    RegisterComponent<RectTSizeFromText>();
    RegisterComponent<ResizeToTargetRect>();
    RegisterComponent<FitColliderToChildren>();
    RegisterComponent<TabletScale>();
    RegisterComponent<RelativeSpriteSort>();
    RegisterComponent<RelativeGroupSort>();
    RegisterComponent<CanvasSortRelativeToSortingGroup>();
    RegisterComponent<SpriteGroupAlpha>();
    RegisterComponent<UsingRectMask>();
    RegisterComponent<GraphRenderer>();
    RegisterComponent<ButtonOptionGrid>();
    // Finds its ButtonOptionGrid by searching upwards, so its object must stand below the grid's.
    // With no grid above, a tap does nothing.
    RegisterComponent<GenericGridButton>();
    RegisterComponent<LabeledIcon>();
    RegisterComponent<LocationInfoComponent>();
    RegisterComponent<ArrowCalloutController>();
    RegisterComponent<HUDStashButton>();
}
