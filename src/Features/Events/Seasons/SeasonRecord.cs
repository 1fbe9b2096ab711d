namespace Quorvel.Game.Events;

/// <summary>What the working copies of all seasons with a pass of thirty tiers have in common.</summary>
public abstract class SeasonRecord
{
    /// <summary>The bought lanes and the claimed rewards, which are the player's own.</summary>
    public static readonly string[] OwnMembers =
    [
        nameof(unlockAdvance), nameof(upgradeAdvance), nameof(basicsReceived), nameof(advancesReceived1), nameof(advancesReceived2), nameof(advancesReceived3),
        nameof(stageAchievement),
    ];

    public string? code, endDate;
    public bool forceUpdate;
    public long remainTimeEndEvent;
    public int id, sequence, tier, unlockAdvance, upgradeAdvance;
    public int[]? basicsReceived, advancesReceived1, advancesReceived2, advancesReceived3, progressAchievement, stageAchievement, progressMission,
        stageMission, packTime;
}

/// <summary>A row of a season's table of missions or of achievements.</summary>
public sealed class SeasonGoal
{
    public string NAME_ID = "", key_translation = "", sprite_key = "";
    public int[] list_Quantity = [], list_Reward = [];

    /// <summary>An achievement names what each stage pays in, a mission one item for all.</summary>
    public int[] currencies = [];

    public int Currency, enable_sub_level;

    /// <summary>In the table's order, which is also that of a record's arrays.</summary>
    public static List<SeasonGoal> Of(IEnumerable<object> rows) => [.. rows.Select(Twin.Of<SeasonGoal>)];

    public static Dictionary<string, int> IdsOf(List<SeasonGoal> goals) => goals.Index().ToDictionary(goal => goal.Item.NAME_ID, goal => goal.Index);

    public bool IsOpen(int stage) => (uint)stage < list_Quantity.Length;

    public bool IsReady(int stage, int progress) => IsOpen(stage) && progress >= list_Quantity[stage];
}

/// <summary>The popups of one season. A pass without a gift box has none.</summary>
public sealed record SeasonPopups(Type Main, Type Pass, Type Offer, Type TierUp, Type? GiftBox = null)
{
    public static PopupBase? Find(Type popup) => PopupRegistry.Current?.GetPopup(popup) as PopupBase;

    /// <summary>Runs as soon as no popup moves; a change of scene drops it.</summary>
    public static void WhenFree(Action action) => Chain.Start().Play(Free(action));

    /// <summary>Runs when the next rewards have been closed, once however often it is asked for.</summary>
    public static void AfterRewards(Action action) => PopupRewardItem.PushingOnHide = PopupRewardItem.PushingOnHide - action + action;

    /// <summary>
    /// With <paramref name="replacesOffer"/> it takes the place of the offer that brought the tiers, once nothing else lies over that, such as a new VIP
    /// level.
    /// </summary>
    public void ShowTierUp(int tier, bool replacesOffer = false) => Chain.Start().Play(Free(() =>
    {
        if (Find(TierUp) is not { } popup) return;
        ((ITierUpPopup)popup).Set(tier, null);
        if (replacesOffer && PopupStack.IsTopType(Offer)) popup.ShowPopupReplace(canBack: false);
        else if (!PopupStack.IsTopType(TierUp)) popup.ShowPopup();
    }, replacesOffer ? Offer : null));

    /// <summary>
    /// Nothing is left to buy there: it goes once its rewards, and whatever else lies over it, have been closed. What follows the rewards comes a moment
    /// after them, so it looks twice.
    /// </summary>
    public void CloseOffer() => Chain.Start().Play(Free(() => Chain.Start().Play(Free(() =>
    {
        if (PopupStack.IsTopType(Offer)) Find(Offer)?.OnClickBtnBack();
    }, Offer)), Offer));

    private static System.Collections.IEnumerator Free(Action action, Type? uncovered = null)
    {
        do yield return null;
        while (PopupStageManager.isWaiting
            || uncovered != null && !PopupStack.IsTopType(uncovered) && Find(uncovered) is { } below && PopupStack.Contains(below));

        action();
    }
}

/// <summary>A season's pass, as its header, its offer and its gift box see it.</summary>
public interface ISeasonPass
{
    SeasonPopups Popups { get; }
    string PassName { get; }

    /// <summary>The term of what fills the tiers.</summary>
    string CurrencyTerm { get; }

    string EndDate { get; }

    /// <summary>Until the last moment to play and buy.</summary>
    long SecondsLeft { get; }

    int Tier { get; }
    int MaxTier { get; }

    /// <summary>Collected toward the next tier.</summary>
    int TierProgress { get; }

    int TierCost { get; }

    /// <summary>What gift boxes are paid from.</summary>
    int Surplus { get; }

    int GemsPerTier { get; }
    bool HasAdvance { get; }

    /// <summary>Days of the season on which the player has flown.</summary>
    int DaysFlown => 0;

    bool IsUpgraded { get; }

    void UnlockAdvance();

    void UpgradeAdvance();

    /// <summary>One tier more; the header takes the gems in the same write.</summary>
    void BuyTier();
}
