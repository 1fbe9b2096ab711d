/*
 * Holds the event's main popup, its info screen and two displays for outside it, an icon and a
 * dancing lion. The main popup follows WrapperLNY for the ticket count while it is enabled, and
 * listens for ToShop, which the wheel sends when tickets run short. The info popup serves two
 * uses, the rules or the special rewards, and is set up by chained setters before it is shown.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The Lunar New Year's main popup: home, tickets, sale and board.</summary>
[ReopensAfter(ReloadPopupEnum.LevelEventLunar)]
public sealed class Popup_Events_LNY : SeasonPopup<Popup_Events_LNY>
{
    public const string ToShop = MessageID.ON_CHANGE_TAB_SHOP_LUNAR;

    public TabSelector tabSelectHome = null!;
    public ITab tabShop = null!;
    public Label lRewardIn = null!, lNumTicket = null!;

    protected override string EndTag => WrapperLNY.GetTag(SeasonEvent.EndLabel);

    protected override void OnEnable()
    {
        base.OnEnable();
        Messenger.Subscribe<WrapperLNY>(ShowTickets);
        Listen(ToShop, _ => OpenShop());
        // Fills in the count at once, without waiting for the next change. With no event running
        // the label is left alone.
        if (Center.Instance.Get<WrapperLNY>() is { } lunar) ShowTickets(lunar);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Pairs with the subscription in OnEnable. Without it a hidden popup would go on being
        // written to, and each reopening would subscribe once more.
        Messenger.UnSubscribe<WrapperLNY>(ShowTickets);
    }

    public override void OnCountDown(long seconds)
    {
        base.OnCountDown(seconds);
        // Emptied at 0 and below, so no negative time is shown.
        lRewardIn.Text = seconds > 0 ? ScriptLocalization.msg_final_reward.WithTime(seconds) : "";
    }

    private void ShowTickets(WrapperLNY lunar) => lNumTicket.Number = lunar.Ticket;

    /// <summary>The wheel that lies over it goes.</summary>
    private void OpenShop()
    {
        tabSelectHome.Open(tabShop);
        // Only with something lying above. If this popup is already on top, the step back would
        // close the very shop that was just opened.
        if (!PopupStack.IsTopType(this)) base.OnClickBtnBack();
    }
}

/// <summary>The event's rules, or the wheel's special rewards.</summary>
public sealed class Popup_Events_LNY_Info : BasePopupScale<Popup_Events_LNY_Info>
{
    public Label lTitle = null!;
    public SceneObject luckyInfo = null!, Mascot = null!;
    public UIItemAdapter[] rewards = [];

    public static void ShowRules(int blossomsADay)
    {
        if (Presses.MayAct()) Rules(blossomsADay)?.ShowPopup();
    }

    /// <summary>
    /// Only prepares the popup and leaves showing it to the caller; the result is null when there
    /// is no registry or popup. The numbers and names are put into the translated text here: 5
    /// blossoms a day turn %{number} into 5.
    /// </summary>
    public static Popup_Events_LNY_Info? Rules(int blossomsADay) =>
        PopupRegistry.Current?.GetPopup<Popup_Events_LNY_Info>()?.SetStatusLuckyInfo(false).SetTitle(ScriptLocalization.msg_info_lunar_event
            .Replace("%{event_pass}", WrapperLNY.PASS_NAME).Replace("%{event_wheel}", ScriptLocalization.title_lucky_wheel)
                .Replace("%{event_ticket}", ScriptLocalization.red_envelopes)
            .Replace("%{event_run}", ScriptLocalization.event_ticket).Replace("%{number}", $"{blossomsADay}")
            .Replace("%{event_currency}", ScriptLocalization.red_envelopes));

    public Popup_Events_LNY_Info SetTitle(string title)
    {
        lTitle.Text = title;
        return this;
    }

    public Popup_Events_LNY_Info SetStatusLuckyInfo(bool isShown)
    {
        // The inner assignment sets the lucky part and its value is then negated, so just one of
        // the two is visible. As the popup is used for both purposes, each opening must call this.
        Mascot.Active = !(luckyInfo.Active = isShown);
        return this;
    }

    /// <summary>
    /// Needed only for the special rewards; the rules are shown without it.
    /// </summary>
    public Popup_Events_LNY_Info SetItem(RewardInfo[] items)
    {
        rewards.Show(items);
        return this;
    }
}

/// <summary>The Lunar New Year in the column of events.</summary>
public sealed class UIELunar : UIEClockIcon
{
    public Picture banner = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        // The country is put in capitals first, so "kr" matches too. An icon without a tagCount
        // keeps the banner it has.
        if (tagCount.Length > 0) banner.Sprite = CachePvp.Country.ToUpperInvariant() is "CN" or "KR" or "JP" ? "banner-lunar" : "banner-lunar2";
    }
}

/// <summary>A lion that springs up and dances beside the time that is left.</summary>
public sealed class UIELNY2024 : Behaviour
{
    public Label lCountDown = null!;
    public Rig skeletonAnimation = null!;

    private readonly ScheduleWatch _end = new();

    protected override void OnEnable()
    {
        // Followed from enable to disable; OnDisable drops the watch, so a hidden lion gets no
        // more ticks.
        _end.Follow(WrapperLNY.GetTag(SeasonEvent.EndLabel), OnCountDown);
        Run(Highlight());
    }

    protected override void OnDisable() => _end.Drop();

    public void OnCountDown(long seconds)
    {
        // Nothing is written at 0 or below, so the label then keeps its last text.
        if (seconds > 0) lCountDown.Text = ScriptLocalization.end_in.WithTime(seconds);
    }

    private System.Collections.IEnumerator Highlight()
    {
        // A step later its rig is awake too.
        yield return null;
        // Waits for the jump to end; starting the loop at once would cut it short.
        yield return skeletonAnimation.Play("appear");
        skeletonAnimation.Play("idle", loops: true);
    }
}
