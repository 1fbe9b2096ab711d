/*
 * Lets the player pay gems to end a ship's cooldown. PopupChargeEndless supplies the price, the
 * question and the check, and announces the purchase without touching the cooldown;
 * OnRechargeQuest on the selection page clears it and refreshes the list.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>Ends the rest of the squad's ship.</summary>
public sealed class PopupChargeEndless : EndlessGemQuestion<PopupChargeEndless>
{
    private int _ship;

    protected override int Price => RuvoCacheGame.valueGemReduce;

    protected override string Question => ScriptLocalization.msg_use_gem_to_reduce_cooldown_to;

    protected override Where_SourceSink Place => Where_SourceSink.ReplaceAicraftEndless;

    /// <summary>
    /// Reads the ship given to SetData, which therefore has to be called before the popup is shown.
    /// </summary>
    protected override bool IsNeeded => RuvoCacheGame.GetNextTimeAircraft(_ship) > CachePvp.dateTime;

    public PopupChargeEndless SetData(int ship)
    {
        _ship = ship;
        return this;
    }

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        return fadeEffect.FadeIn;
    }

    protected override void Announce() => Messages.Send(nameof(EventName.Endless.RechargeQuest));
}

// Paying for a rest ends it at once.
public sealed partial class PopupSelectLevelEndless
{
    public void OnRechargeQuest(Message message)
    {
        // The server's present time is enough to end the cooldown, because IsNeeded asks for a
        // time later than now.
        RuvoCacheGame.SetNextTimeAircraft(squadUI.Data.AircraftType, CachePvp.dateTime);
        listItem.OnRechargeEndless(OnChangeListCanUse);
        OnChangeListCanUse();
    }

    public void ButtonReduce()
    {
        if (!PopupStageManager.isWaiting) ModeScreens.Popup<PopupChargeEndless>()?.SetData(squadUI.Data.AircraftType).ShowPopup();
    }
}
