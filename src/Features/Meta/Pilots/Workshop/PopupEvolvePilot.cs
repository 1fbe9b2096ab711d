/*
 * Trades the pilots in the slots for one more star on the chosen pilot, and shows what the star
 * brings. SetData fills the whole popup for one pilot; SetCertificate goes before it, because the
 * levels and candidates are drawn for that tier. OnClickEvolve makes the deal at once, and
 * ShowEvolution then only plays it out. When the slot effect calls back, OnEvolved runs SetData
 * for the new pilot and frees the machine, so the next evolution can start from the same popup.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>One more star for a pilot, for two others of the same stars and rarity.</summary>
public sealed class PopupEvolvePilot : PilotMaterialPopup<PopupEvolvePilot>
{
    private const string DoorClosed = "Close_Idle", DoorOpen = "Open_Idle", EmptyPipe = "empty", Highest = "MAX";
    private const float SecondsAStage = 0.5f, SecondsOfPipe = 2.2f, SecondsBeforeBurst = 1;

    public ItemInterface mainSlot = null!;

    /// <summary>Highest level, damage, health and flight hours.</summary>
    public UIPowerInfoPilotEvolve[] infoPower = [];

    public UIPowerCooldownPilotEvolve infoCooldown = null!;
    public Label lRequire = null!;
    public PilotAvatar avatar = null!;
    public Rig door = null!;
    public TweenPart tweenMove = null!;

    private PilotData oldPilot = new();
    private Action? _onEvolveCompleted;

    /// <summary>
    /// At the top there is no next row to compare with, no requirement to show, and the button
    /// stays disabled even with full slots.
    /// </summary>
    private bool IsAtTop => oldPilot.star >= GameContext.maxStarPilot;

    public PopupEvolvePilot SetCertificate(int tier)
    {
        certificate = tier;
        return this;
    }

    public PopupEvolvePilot SetData(PilotData pilot, Action? onCompleted, bool emptiesSlots)
    {
        (oldPilot, _onEvolveCompleted) = (pilot, onCompleted);
        // False only when an evolution has just ended, where the slots' own removal effect is
        // already dealing with them.
        if (emptiesSlots) materialSlotAdapter.RemoveAllSlot();
        mainSlot.LoadUI(pilot);
        mainSlot.SetLevel(pilot.LevelAt(certificate));
        var requirement = ScriptLocalization.msg_require_pilot.Replace("{%num_pilot}", $"{PilotDeals.MaterialsOfEvolution}")
            .Replace("{%num_star}", $"{pilot.star}");
        // The cast makes the rarity print as its enum name, such as SR, instead of a number.
        lRequire.Text = IsAtTop ? "" : $"{requirement} {(RarityPilot)pilot.rarity()}";
        LoadCandidates(other => PilotDeals.IsPeer(pilot, other)).SortPilot().ResetPosition();
        if (IsAtTop) inventory.empty?.Active = false;
        // Follows the loading of candidates, because it prints how many the grid holds.
        ShowProgress();
        avatar.SetData(pilot, animate: false);
        ShowGains();
        return this;
    }

    public override IEnumerator OnShowPopup()
    {
        yield return base.OnShowPopup();
        IsRunning = false;
        door.Play(DoorClosed, loops: true);
        pipe.Play(EmptyPipe, loops: true);
        // Runs on its own, so the popup counts as shown without waiting for the door.
        Run(OpenDoor());
    }

    public override IEnumerator OnHidePopup()
    {
        door.PlayEmpty(0, 0.1f);
        return base.OnHidePopup();
    }

    public void OnClickEvolve()
    {
        if (IsRunning || !Presses.MayAct()) return;
        // Before the deal: the pilot may be the roster's own, which the deal changes.
        var evolved = PilotDeals.Evolved(oldPilot);
        // Tested before the slots, so a pilot with all its stars gets the message about the limit
        // and not the one about missing materials.
        if (IsAtTop) Notifier.Tell(ScriptLocalization.noti_reach_max_rank, clickSuccess: false);
        else if (!AreSlotsFull()) return;
        else if (PilotDeals.Evolve(oldPilot, Materials)) Run(ShowEvolution(evolved));
        else Notifier.Tell(ScriptLocalization.error, clickSuccess: false);
    }

    protected override void ShowProgress()
    {
        lQuantity.Text = $"{inventory.CountItem}/{QuibCacheGame.GetPilotQuantity()}";
        ShowButton(numberEmptySlot == 0 && !IsAtTop);
    }

    private void ShowGains()
    {
        // A pilot with 3 stars compares row 3 with row 4; at the top the second row is null and
        // each figure shows MAX instead.
        var (now, next) = (EvolvePilotSheetSource.Get(oldPilot.star), IsAtTop ? null : EvolvePilotSheetSource.Get(oldPilot.star + 1));
        Compare(0, ScriptLocalization.msg_level_max, row => $"{row.Level}");
        Compare(1, ScriptLocalization.msg_atk_dmg_max, Bonus);
        Compare(2, ScriptLocalization.msg_hp_max, Bonus);
        Compare(3, ScriptLocalization.msg_flight_hour_max, row => $"{row.flightHours}");
        infoCooldown.SetData(Cooldown(now), next == null ? Highest : Cooldown(next)).SetBooster(oldPilot.id);

        void Compare(int line, string title, Func<EvolvePilotSheetSource, string> value) =>
            infoPower[line].SetData(title.Colon(), value(now), next == null ? Highest : value(next));
        // Each row holds one bonus per rarity, and whatever is neither R nor SR reads the SSR
        // column.
        string Bonus(EvolvePilotSheetSource row) =>
            PercentText.Of((RarityPilot)oldPilot.rarity() switch { RarityPilot.R => row.R, RarityPilot.SR => row.SR, _ => row.SSR });
        string Cooldown(EvolvePilotSheetSource row) => TimeUnits.Seconds(QuibCacheGame.GetCoolDownTime(oldPilot.id, row.Star));
    }

    private IEnumerator OpenDoor()
    {
        while (tweenMove.IsPlaying) yield return null;
        yield return Wait.RealSeconds(SecondsAStage);
        // The player may have started an evolution during the wait, and that keeps the door
        // closed.
        if (!IsRunning) door.Play(DoorOpen, loops: true);
    }

    private IEnumerator ShowEvolution(PilotData newPilot)
    {
        IsRunning = true;
        door.Play(DoorClosed, loops: true);
        // The lock lasts only for this half second; after it, IsRunning alone keeps taps and the
        // back key waiting.
        using (PopupStageManager.Lock()) yield return Wait.RealSeconds(SecondsAStage);
        materialSlotAdapter.DoRemoveEffect(isSuccess: true, () => OnEvolved(newPilot), SecondsBeforeBurst);
        // Called once the effect has been started, not when it ends: the deal is already done, so
        // the caller can refresh right away.
        _onEvolveCompleted?.Invoke();
        yield return Wait.RealSeconds(SecondsAStage);
        pipe.Play("orange");
        // The pipe empties about 3.2 seconds after the start: 0.5 for the door, 0.5 after the
        // effect starts, and 2.2 here.
        yield return Wait.RealSeconds(SecondsOfPipe);
        pipe.Play(EmptyPipe, loops: true);
        // OnEvolved frees the machine on its own timing, so IsRunning may by now belong to a
        // further evolution, which needs the door closed.
        if (!IsRunning) door.Play(DoorOpen, loops: true);
    }

    private void OnEvolved(PilotData newPilot)
    {
        Notifier.Tell(ScriptLocalization.success, clickSuccess: true);
        SetData(newPilot, _onEvolveCompleted, emptiesSlots: false);
        // Cleared last, so no tap gets through before the popup shows the new pilot.
        IsRunning = false;
    }
}

/// <summary>One figure of a pilot, now and with the next star.</summary>
public class UIPowerInfoPilotEvolve : Behaviour
{
    public Label lTitle = null!, lOldPower = null!, lNewPower = null!;

    public void SetData(string title, string now, string next) => (lTitle.Text, lOldPower.Text, lNewPower.Text) = (title, now, next);
}

/// <summary>The same for the seconds between boosters, with the pilot's boosters beside it.</summary>
public sealed class UIPowerCooldownPilotEvolve : UIPowerInfoPilotEvolve
{
    public Picture[] sBooster = [];
    public TweenPart tween = null!;

    protected override void OnEnable() => tween.Restart();

    public UIPowerCooldownPilotEvolve SetData(string now, string next)
    {
        SetData(ScriptLocalization.pilot_msg_cooldown_time.Colon(), now, next);
        return this;
    }

    public void SetBooster(int pilotId)
    {
        // A pilot without a booster list counts as having none, which hides all icons.
        var kinds = PelloGeneralExtension.boosterList(pilotId)?.passive ?? [];
        foreach (var (place, icon) in sBooster.Index())
        {
            // Icons beyond the pilot's boosters are hidden: with two boosters and three icons, the
            // third goes dark.
            icon.Object.Active = place < kinds.Length;
            if (icon.Object.Active) icon.Sprite = PilotAvatar.BoosterOf(kinds[place]);
        }
    }
}
