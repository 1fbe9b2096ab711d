/*
 * Runs the two-ringed wheel for whichever ILunarEvent is current. Filled loads both rings before
 * the popup is shown. Spin checks the press, the event and the tickets, then Turn draws and pays
 * out every spin before the rings move and keeps the result in _got. TellPrizes shows that result
 * once the wheel is on top, special rewards first. While onSpin is true, further spins, the info
 * screen and the back button are held off.
 */
using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>Two rings that spin together, a ticket a spin. What they will stop on is the player's before they turn.</summary>
public sealed class PopupEvent_LuckyWheel : BasePopupScale<PopupEvent_LuckyWheel>, IPrizeShow
{
    private const float SecondsOnPrize = 1;

    public SpinnerGenerator smallGenerator = null!, bigGenerator = null!;
    public Spinner smallSpinner = null!, bigSpinner = null!;
    public Label lTicket = null!;
    public SceneObject btnInfo = null!;

    // Paid, and not told yet.
    private IReadOnlyList<IReward> _got = [];

    public bool onSpin { get; private set; }

    public bool IsRunning => onSpin;

    /// <summary>
    /// Counts on an event being there. OnEnable and TellPrizes ask ILunarEvent.Current themselves,
    /// because there it may be null.
    /// </summary>
    private static ILunarEvent Event => ILunarEvent.Current!;

    public static void Open()
    {
        if (Presses.MayAct()) Filled()?.ShowPopup();
    }

    /// <summary>
    /// Gives null when there is no registry or no such popup. The rings are filled anew on each
    /// call, and their loaders read the current event's slots, so an event must exist.
    /// </summary>
    public static PopupEvent_LuckyWheel? Filled() => PopupRegistry.Current?.GetPopup<PopupEvent_LuckyWheel>()?
        .SetSmall(new LNY_Loader_Small_Spin_Reward(), new Filter_RewardInfo_ItemSpin())
            .SetBig(new LNY_Loader_Big_Spin_Reward(), new Filter_RewardInfo_ItemSpin());

    protected override void OnEnable()
    {
        // A spin cut off when the popup was hidden would otherwise leave this true, and every
        // later press would be refused.
        onSpin = false;
        if (ILunarEvent.Current == null) return;
        btnInfo.Active = Event.bigRewardSlot.Any(reward => reward == ItemTypeEnum.SpecialItemLNY2023);
        UpdateTicket(0);
        // It made room for another screen before the rings stood still.
        if (_got.Count > 0) Run(TellPrizes());
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Still in the stack means the wheel is only covered, so the prizes are kept for OnEnable
        // to tell. Once it has left the stack they are dropped, which loses only the telling, as
        // Turn has claimed them already.
        if (!IsInStack) _got = [];
    }

    public PopupEvent_LuckyWheel SetSmall(ILoader<List<RewardInfo>> loader, IFilter<RewardInfo, ItemSpin> filter) => Fill(smallGenerator, loader, filter);

    public PopupEvent_LuckyWheel SetBig(ILoader<List<RewardInfo>> loader, IFilter<RewardInfo, ItemSpin> filter) => Fill(bigGenerator, loader, filter);

    /// <summary>
    /// The preview is taken off the number shown and not off the balance: with 12 tickets and a
    /// preview of 10 the label reads 2.
    /// </summary>
    public void UpdateTicket(int preview) => lTicket.Text = GameContext.FormatNumber(Event.Ticket - preview);

    /// <summary>A spin has the wheel's sound; only a press that starts none clicks.</summary>
    public void Spin(int spins)
    {
        var mayAct = Presses.MayAct();
        // A balance that just equals the cost is enough.
        if (mayAct && !onSpin && Event.Available && Event.Ticket >= spins * WrapperLNY.TICKET_PER_SPIN)
        {
            Run(Turn(spins));
            return;
        }

        SoundManager.PlayClickButton();
        if (!mayAct || EventScreens.TellsEnd(Event)) return;
        // Lack of tickets is the last reason considered, after a blocked press, an ended event and
        // a running spin. Only WrapperLNY has a ticket shop to send the player to; any other event
        // gets a plain refusal.
        if (onSpin) EventScreens.Refuse(ScriptLocalization.wait);
        else if (Event is WrapperLNY)
            EventScreens.OfferShop(ItemTypeEnum.LunarTicket, Event.Ticket, spins * WrapperLNY.TICKET_PER_SPIN, () => Messages.Send(Popup_Events_LNY.ToShop));
        else EventScreens.Refuse(ScriptLocalization.notifi_luckywheel_need_more_ticket);
    }

    /// <summary>Not while it spins: the rewards would come up under it.</summary>
    public void OnClickInfo()
    {
        if (onSpin) EventScreens.Refuse(ScriptLocalization.wait);
        else if (Presses.MayAct())
            PopupRegistry.Current?.GetPopup<Popup_Events_LNY_Info>()?.SetStatusLuckyInfo(true).SetItem(WrapperLNY.REWARD_SPECIAL)
                .SetTitle(ScriptLocalization.info_lucky_lny).ShowPopup();
    }

    public override void OnClickBtnBack()
    {
        if (!onSpin) base.OnClickBtnBack();
    }

    private PopupEvent_LuckyWheel Fill(SpinnerGenerator ring, ILoader<List<RewardInfo>> loader, IFilter<RewardInfo, ItemSpin> filter)
    {
        // The loader and the filter go in first, because loading and generating the ring work with
        // them.
        ring.Set(loader);
        ring.Set(filter);
        ring.LoadData();
        ring.Generate();
        return this;
    }

    private IEnumerator Turn(int spins)
    {
        var (small, big, drawn) = (0, 0, new List<RewardInfo?>());
        // Emptied before the draws, since whatever it holds afterwards is claimed with this spin.
        // A leftover from the last spin would be paid again.
        Event.listRewardSpecial.Clear();
        // Each draw overwrites small and big, so after several spins the rings stop on the slots
        // of the last one, while drawn keeps them all.
        for (var spin = 0; spin < spins; spin++) drawn.AddRange([Event.GetSmall(out small), Event.GetBig(out big)]);
        // Tickets and prizes change hands in one step before anything turns, so a wheel that is
        // closed halfway has already paid. A draw may be null, and OfType leaves it out.
        Prefs.Together(() =>
        {
            Event.PaySpins(spins);
            _got = new BaseCollector().Claim(drawn.OfType<RewardInfo>().Concat(Event.listRewardSpecial), GetType(), Where_SourceSink.LunarNewYear,
                Why_SourceSink.LuckyWheel, $"spin{spins}");
        });

        onSpin = true;
        UpdateTicket(0);
        SoundManager.LuckyWheel();
        smallSpinner.Spin(small);
        bigSpinner.Spin(big);
        // Waits for the slower ring and one second more: with rings of 3 and 4 seconds that makes
        // 5.
        yield return Wait.RealSeconds(Math.Max(smallSpinner.Duration, bigSpinner.Duration) + SecondsOnPrize);
        yield return TellPrizes();
    }

    private IEnumerator TellPrizes()
    {
        yield return Wait.Until(() => PopupStageManager.isTop(GetType()));

        // Held in a local because the field is emptied next, while ShowRewards may run much later,
        // after the special popup has closed.
        var got = _got;
        (onSpin, _got) = (false, []);
        // An event that has gone in the meantime fails this pattern as well, so the prizes are
        // then shown directly.
        if (ILunarEvent.Current is not { listRewardSpecial.Count: > 0 }) ShowRewards();
        else PopupRegistry.Current?.GetPopup<PopupReceiveSpecialLNY2023>()?.SetActionCallBack(() => SeasonPopups.WhenFree(ShowRewards)).ShowPopup();

        void ShowRewards() => RewardDesk.Claim(got, Why_SourceSink.LuckyWheel, Where_SourceSink.LunarNewYear, isAutoClaim: false);
    }
}

public sealed class LNY_Loader_Small_Spin_Reward : ILoader<List<RewardInfo>>
{
    /// <summary>
    /// The spread makes a new list, so changes to the ring's list leave the event's slots as they
    /// are.
    /// </summary>
    public List<RewardInfo> Load() => [.. ILunarEvent.Current!.smallRewardSlot];
}

public sealed class LNY_Loader_Big_Spin_Reward : ILoader<List<RewardInfo>>
{
    public List<RewardInfo> Load() => [.. ILunarEvent.Current!.bigRewardSlot];
}

public sealed class Filter_RewardInfo_ItemSpin : IFilter<RewardInfo, ItemSpin>
{
    public void Fill(RewardInfo data, ItemSpin item)
    {
        item.Set(data, data.rewardAmount);
        item.Set(GameContext.FormatNumber(data.rewardAmount));
    }
}
