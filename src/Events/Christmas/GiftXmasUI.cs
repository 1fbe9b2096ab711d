/*
 * Covers the Christmas gifts: the data of a slot, the slot's view and a weighted roll for a gift.
 * GiftXmasUI does not keep its status; its owner calls Set with a status and sock, registers an
 * action for each button name, and passes in the seconds left. Button presses go through Execute
 * to those actions. RandomGiftNoel works apart from the slots: it rolls a gift, remembers it and
 * adds it to the player's stock.
 */
namespace Quorvel.Game.Events;

/// <summary>What the save would keep of one gift slot. The furthest along sorts first.</summary>
public sealed class GiftHomeXmasData : IComparable<GiftHomeXmasData>
{
    public int index, status;
    public long remainTime;

    /// <summary>The kind of sock, from 1; 0 for none.</summary>
    public int giftType;

    public int updateData;

    /// <summary>
    /// Reversed subtraction puts the higher status first: 3 compared with 1 gives 1 - 3 = -2. Null
    /// counts as status 0.
    /// </summary>
    public int CompareTo(GiftHomeXmasData? other) => (other?.status ?? 0) - status;

    public override string ToString() => $"<{index}:{status}:{remainTime}:{giftType}:{updateData}>";
}

/// <summary>A slot in which a sock ripens until it can be claimed. Whoever shows it sets its status and says what its buttons do.</summary>
public sealed class GiftXmasUI : Behaviour
{
    private static readonly Vector2 PlaceOfGift = new(0, 225);

    public Label lTimeRemain = null!, lOpen = null!;
    public SceneObject gPlay = null!, gOpen = null!, gConfirmOrClose = null!, gTimeSkip = null!, gClaim = null!, gFlag = null!, gGift = null!,
        gFxClaim = null!;
    public Picture sBalloon = null!, sShock = null!;
    public TweenRotation tween = null!;

    private readonly Dictionary<ActionName, Action> actionDict = [];

    /// <summary>
    /// The order is a contract, since Set casts a number to it: 0 is Play, 1 OpenOrNot, 2 TimeSkip,
    /// 3 Claim. None, 4, shows no button.
    /// </summary>
    public enum Status { Play, OpenOrNot, TimeSkip, Claim, None }

    public enum ActionName { play, open_close, open_confirm, skip, claim }

    protected override void OnEnable() => lOpen.Text = ScriptLocalization.open + "?";

    public void Set(int status, int giftType)
    {
        Log.Info($"[ {status} , {giftType} ]");
        var now = (Status)status;
        // One chain sets both: a giftType of 0 hides the gift and shows the flag, and the sock's
        // pictures and animation are left as they were.
        if (!(gFlag.Active = !(gGift.Active = giftType != 0)))
        {
            (sShock.Sprite, sBalloon.Sprite) = ($"UI5_Event_Xmas_Icon_Sock_{giftType}",
                now == Status.Claim ? "UI5_Event_Xmas_SnowBall_Form3" : "UI5_Event_Xmas_SnowBall_Form2");
            sShock.TakeNaturalSize();
            tween.Enabled = gFxClaim.Active = now == Status.Claim;
            // A stopped swing would leave the gift at whatever angle it had reached.
            if (!tween.Enabled) gGift.LocalRotation = 0;
            gGift.LocalPosition = PlaceOfGift;
        }

        // Closes an open question too, so calling Set again is how the owner brings the open
        // button back.
        gConfirmOrClose.Active = false;
        gPlay.Active = now == Status.Play;
        gOpen.Active = now == Status.OpenOrNot;
        gTimeSkip.Active = now == Status.TimeSkip;
        gClaim.Active = now == Status.Claim;
    }

    /// <summary>
    /// A later action for the same name replaces the earlier one; returning the slot lets calls be
    /// chained.
    /// </summary>
    public GiftXmasUI Set(ActionName name, Action action)
    {
        actionDict[name] = action;
        return this;
    }

    public void Execute(ActionName name)
    {
        if (!Presses.MayAct()) return;
        if (actionDict.TryGetValue(name, out var action)) action();
        else Log.Error($"No {name}");
    }

    public void ClickBtnPlay() => Execute(ActionName.play);

    public void ClickBtnOpen()
    {
        // Asking is done here without the owner; the answers, confirm and close, go to the
        // registered actions.
        if (Presses.MayAct()) gOpen.Active = !(gConfirmOrClose.Active = true);
    }

    public void ClickBtnOpen_Confirm() => Execute(ActionName.open_confirm);

    public void ClickBtnOpen_Close() => Execute(ActionName.open_close);

    public void ClickBtnTimeSkip() => Execute(ActionName.skip);

    public void ClickBtnClaim() => Execute(ActionName.claim);

    public void OnCountdownRemainTime(long seconds)
    {
        lTimeRemain.Text = seconds.ToTime("", "hh:mm:ss");
        // Swaps just the two buttons when time runs out; the balloon, swing and effect change when
        // the owner calls Set with Claim.
        if (seconds < 1) gTimeSkip.Active = !(gClaim.Active = true);
    }
}

/// <summary>Rolls one gift from a weighted list, and adds it to the player's stock for the next levels.</summary>
public sealed class RandomGiftNoel : Behaviour
{
    public List<GiftNoel> listGiftNoel = [];

    public string nameGiftGet { get; private set; } = "Gold";
    public int numGiftGet { get; private set; } = 100;

    /// <summary>When the roll passes all rows, the last gift comes again.</summary>
    public void RandomTypeGiftNoel()
    {
        // A null roll leaves the last gift in place, or 100 Gold if nothing was rolled before.
        if (ItemEventXMasController.Roll(listGiftNoel, static gift => gift.rateGetGift) is { } rolled)
            (nameGiftGet, numGiftGet) = (rolled.nameGift, rolled.numGift);
        SetTypeGift();
    }

    /// <summary>
    /// Adds numGiftGet to the stock on each call, and RandomTypeGiftNoel already calls it once per
    /// roll. Names must match exactly; others, Gold among them, change no stock here.
    /// </summary>
    public void SetTypeGift()
    {
        if (nameGiftGet == "Power-Up") CacheGame.SetTotalItemPowerUp(CacheGame.GetTotalItemPowerUp() + numGiftGet);
        else if (nameGiftGet == "Life") CacheGame.SetTotalItemLife(CacheGame.GetTotalItemLife() + numGiftGet);
        else if (nameGiftGet == "EMP") CacheGame.SetTotalItemActiveSkill(CacheGame.GetTotalItemActiveSkill() + numGiftGet);
    }

    [SettingsGroup]
    public sealed class GiftNoel
    {
        public float rateGetGift;
        public string nameGift = "";
        public int numGift;
    }
}
