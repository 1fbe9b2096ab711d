/*
 * Sets what a tower room does on revival, victory and defeat, on top of EventRules. Both endings
 * run as coroutines and finish in a popup.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>A room of the tower: two dear revivals, and a defeat ends the whole climb.</summary>
[RulesOf(GameContext.ModeGamePlay.Events, TypeEvent.ClimbTower)]
public sealed class ClimbTowerRules : EventRules
{
    private const int Lives = 3;

    public override string Title => ScriptLocalization.climb_tower;

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.LevelEventClimb;

    /// <summary>
    /// The first defeat offers a revival for 20 with 2 lives left, the second for 50 with 1 left;
    /// the third gives null, so no offer.
    /// </summary>
    public override RevivalOffer? RevivalAfter(int defeats) => defeats < Lives ? new RevivalOffer(defeats == 1 ? 20 : 50, Lives - defeats) : null;

    public override void Revive() => Side?.RevivalSquadEvent();

    public override void TakeResult(LevelResult result)
    {
        base.TakeResult(result);
        LevelCounters.Tell(result.Killed, "kill_number_enemies_in_towers_1", "kill_number_enemies_in_towers_2", "kill_number_enemies_in_towers_3");
    }

    public override IEnumerator Victory()
    {
        yield return FlyOff(after: 0);
        Session.ShowWinPopup()?.ChangeUiClimb();
    }

    public override IEnumerator Defeat()
    {
        yield return Wait.RealSeconds(0.5f);
        Session.Hold(true);
        // The popup neither closes by itself nor yields to the back button, so OK, which runs
        // GoHome, is its way out.
        InGameUIManager.Instance?.PopupNotice?.ShowPopup2().SetContent("", ScriptLocalization.msg_end_game_climb).SetBtnOK(GoHome, autoClose: false).SetBtnLabel("Okay", null).SetCanBack(false);
    }

    public override void GiveUp() => GoHome();
}
