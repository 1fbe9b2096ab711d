namespace Quorvel.Game.Events;

/// <summary>The few words and looks that the screens of events have in common.</summary>
public static class EventScreens
{
    public const string FreeKey = "Free", AdsKey = "Ads";

    private const float SecondsOfEnd = 3;

    /// <summary>By which a countdown may differ from the clock.</summary>
    private const int SecondsOfSlack = 60;

    private const string CanBuy = "UI5_Shop_Btn_Buy", CannotBuy = "UI5_Btn_New_Shop_Grey";

    public static string Clock(long seconds) => seconds.ToTime("DD:", "hh:mm:ss");

    public static string WithRedTime(this string text, long seconds) => text.WithTime(seconds, colour: "F55B5B");

    /// <summary>In the colour in which a season's texts name its currency and its pass.</summary>
    public static string Stressed(this string words) => $"[c][EF9B44]{words}[-][c]";

    /// <summary>What is said of something that has been taken as often as it can be.</summary>
    public static string LimitText => ScriptLocalization.limit_reached;

    public static void TellLimit() => Refuse(LimitText);

    /// <summary>The same of something that can be taken so often a day: it comes back tomorrow, unless the event ends before.</summary>
    public static string DayLimitText(object? wrapper) => HasNoTomorrow(wrapper) ? LimitText : ScriptLocalization.notifi_comeback_tomorrow;

    /// <summary>It ends before the next day begins, or has ended.</summary>
    public static bool HasNoTomorrow(object? wrapper) => wrapper is IEWrapper { SecondsLeft: < TimeServer.SecondsPerDay + SecondsOfSlack and var left }
        && TimeServer.totalSeconds + left <= TimeServer.GetTimeNextDay + SecondsOfSlack;

    public static void TellDayLimit(object? wrapper) => Refuse(DayLimitText(wrapper));

    /// <summary>Asks a player who lacks an event's tickets whether to go to its shop, and shows how many he has of those that it takes.</summary>
    public static void OfferShop(ItemTypeEnum ticket, int held, int needed, Action go) => PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2()
        .SetContentIcon("", $"{ScriptLocalization.noti_buy_some_resources}\n[FFE08A]{AmountText.OutOf(held, needed)}[-]", ticket)
        .SetBtnOK(() => SeasonPopups.WhenFree(go), autoClose: true).SetBtnCancel(null, autoClose: true).SetBtnLabel(ScriptLocalization.shop, null);

    public static void Refuse(string why, float seconds = 2) => Notifier.Tell(why, clickSuccess: false, seconds);

    /// <summary>As <see cref="Presses.MayAct"/>, and nothing lies over that popup.</summary>
    public static bool MayActIn<TPopup>() => Presses.MayAct() && PopupStageManager.isTop(typeof(TPopup));

    /// <summary>
    /// Who still looks at an event when it ends, or when there is none, claims, buys and draws nothing there any more, and is told why: the server still
    /// takes a late record, and would pay for the tiers.
    /// </summary>
    public static bool TellsEnd(object? wrapper)
    {
        if (wrapper is not (null or IEWrapper { Available: false })) return false;
        Refuse(EndOf(wrapper), SecondsOfEnd);
        return true;
    }

    /// <summary>That it is over, and where everything went.</summary>
    public static string EndOf(object? wrapper) =>
        wrapper is IEWrapper { MailsTheRest: true } ? ScriptLocalization.msg_event_ended_mail : ScriptLocalization.msg_event_ended;

    public static bool IsProduct(string key) => key is not (FreeKey or AdsKey);

    public static void ShowOnSale(this Picture button, bool isOnSale) => button.Sprite = isOnSale ? CanBuy : CannotBuy;

    /// <summary>A limit below 1 is none, and is not shown.</summary>
    public static void ShowTakes(this Label label, int takes, int limit) => (label.Text, label.Object.Active) = ($"{takes}/{limit}", limit >= 1);

    /// <summary>Slots beyond the rewards are hidden.</summary>
    public static void Show(this IReadOnlyList<UIItemAdapter> slots, IReadOnlyList<RewardInfo> rewards)
    {
        for (var i = 0; i < slots.Count; i++)
        {
            if (!(slots[i].Object.Active = i < rewards.Count)) continue;
            slots[i].CustomActionState = UIItemAdapter.ActionState.Use_Root_Action;
            slots[i].Create(RewardDesk.Display(rewards[i]));
        }
    }

    /// <summary>Fills a grid with so many cells of one template.</summary>
    public static List<T> Cells<T>(this Grid grid, SceneObject template, int count) where T : class =>
        [.. Enumerable.Range(0, count).Select(_ => grid.Object.AddChildKeepState(template).Need<T>())];

    /// <summary>Shows what the player has got already.</summary>
    public static void ShowGranted(IEnumerable<IReward> rewards) =>
        PopupRegistry.Current?.GetPopup<PopupRewardItem>()?.SetWhyWhere(Why_SourceSink.Event, Where_SourceSink.Event).SetRewards(rewards).AutoClaim(false)
            .ShowPopup();
}

/// <summary>An icon that writes the days like the hours.</summary>
public abstract class UIEClockIcon : UIEBase
{
    protected override string DayFormat => "DD:";
}
