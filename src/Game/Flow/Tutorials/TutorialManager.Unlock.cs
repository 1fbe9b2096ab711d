/*
 * Runs the unlock step of a lesson as two routines that meet in two flags. ShowUnlock picks the
 * feature for maxLevel, waits for its button, sets out the sign and then blocks on _iconMoveDone.
 * OnClickSkip starts MoveIconToTarget, and the end of that flight sets the flag and lets
 * ShowUnlock finish.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Presents a new feature: its sign stands large, and flies to its button at a tap.</summary>
public sealed partial class TutorialManager
{
    private const float SecondsBeforeFlight = 0.2f, SecondsOfFlight = 1;

    public SceneObject onclickArea = null!;
    public Picture sIcon = null!;
    public SceneObject fxIcon = null!;
    public Label lTitle = null!, lDescription = null!, lFeature = null!;

    private Vector2 _targetIconMove;
    private bool _iconFlies, _iconMoveDone;

    public void OnClickSkip()
    {
        if (!_iconFlies) Run(MoveIconToTarget());
    }

    /// <summary>
    /// The first match wins, so the open (25, _) must stay below parts 0 and 1: level 25 gives
    /// btnTrial for 0, btnBoss for 1 and btnEndless for the rest.
    /// </summary>
    private static (string Sprite, float Scale, string Button, string Name)? FeatureOf(int level, int part) => (level, part) switch
    {
        (6, _) => ("UI5_Bottom_Btn_Chest", 2, "tabLootCenter", "title_chests"),
        (8, _) => ("BigIconTut_Event_6", 2, "tabNavigatorEvent", "title_live_events"),
        (15, _) => ("BigIconTut_BattlePass_4", 2, "btnBattlePass", "title_battle_pass"),
        (18, _) => ("UI5_Options_Btn_LuckyWheel", 1.5f, "btnOptionHome", "title_lucky_wheel"),
        (21, _) => ("BigIconTut_Exploration_5", 2, "btnExploration", "title_exploration"),
        (25, 0) => ("BigIconTut_Trial_2", 2, "btnTrial", "title_select_mode"),
        (25, 1) => ("BigIconTut_Boss_7", 2, "btnBoss", "title_boss_assault"),
        (25, _) => ("BigIconTut_Endless_1", 2, "btnEndless", "endless"),
        (36, _) => ("BigIconTut_Arena_8", 2, "btnArena", "title_arena"),
        (46, _) => ("BigIconTut_Clan_3", 2, "tabNavigatorClan", "clan"),
        _ => null,
    };

    private IEnumerator ShowUnlock(int part)
    {
        if (FeatureOf(maxLevel, part) is not var (sprite, scale, place, name)) yield break;

        yield return Await(() => Showing(place) != null, ShortPatience);
        // Asked again because the wait can end without the button; leaving here, before the screen
        // is dimmed, leaves nothing to undo.
        if (Showing(place) is not { } button) yield break;

        Dim(Dark);
        SoundManager.SoundGetReSource();
        (lTitle.Term, lDescription.Term, lFeature.Term) = ("tap_to_continue", "new_feature_unlock", name);
        (sIcon.Sprite, sIcon.Object.LocalScale, sIcon.Object.LocalPosition) = (sprite, new Vector2(scale), Vector2.Zero);
        // MoveLocalTo needs the goal in the coordinates of the icon's parent. It is taken once, so
        // a button that moves later is not followed.
        _targetIconMove = sIcon.Object.Parent!.ToLocal(button.Object.Position);
        // Abandon can stop a flight half way and leave this true; without the reset, taps would be
        // ignored and the wait below would not end.
        _iconFlies = false;
        _iconMoveDone = false;
        fxIcon.Active = true;
        onclickArea.Active = true;
        yield return Wait.Until(() => _iconMoveDone);
    }

    private IEnumerator MoveIconToTarget()
    {
        _iconFlies = true;
        lTitle.Text = "";
        lDescription.Text = "";
        lFeature.Text = "";
        fxIcon.Active = false;
        yield return Wait.RealSeconds(SecondsBeforeFlight);
        // Not awaited, so that shrinking and moving run side by side and end together, 1.2 real
        // seconds after the routine begins.
        _ = sIcon.Object.ScaleTo(0.6f, SecondsOfFlight).Ease(Ease.InOutCubic).Real();
        yield return sIcon.Object.MoveLocalTo(_targetIconMove, SecondsOfFlight).Ease(Ease.InOutCubic).Real();
        Dim(Light);
        (onclickArea.Active, _iconMoveDone) = (false, true);
    }
}
