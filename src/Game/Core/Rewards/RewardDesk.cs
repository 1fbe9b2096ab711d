namespace Quorvel.Game.Core;

/// <summary>The door by which features hand out rewards. A reward is in the save when its call returns, with or without a screen.</summary>
public static partial class RewardDesk
{
    /// <summary>One reward: a box to choose from opens the choice, a single pilot is only revealed.</summary>
    public static void ClaimOne(IReward? reward, Why_SourceSink why, Where_SourceSink where, string detail = "")
    {
        if (reward is RewardInfo { rewardAmount: > 1 } several && IsDrawnOneByOne(several))
        {
            Claim([several], why, where, detail);
            return;
        }
        var one = OneOf(reward);
        if (one is PilotReward pilot && ClaimOnePilot(pilot, why, where)) return;
        var got = Grant([one], why, where, detail);
        if (got is [RewardInfo box] && CardBoxes.IsBox(box) && CardBoxes.Offer()) return;
        if (got.Count > 0) GetPopupRewardItem(got, why, where, autoClaim: false, detail)?.ShowPopup();
    }

    /// <summary>Pilots among the rewards are revealed first. Without auto-claim they are only shown. False when the player got none of them.</summary>
    public static bool Claim(IEnumerable<IReward?> reward, Why_SourceSink why, Where_SourceSink where, string detail = "",
        bool isAutoClaim = true) =>
            ClaimMany(reward, why, where, null, detail, isAutoClaim, replaces: false);

    /// <summary>The same; the callback runs when the player closes the rewards.</summary>
    public static void Claim(IEnumerable<IReward?> reward, Why_SourceSink why, Where_SourceSink where,
        Action? actionCallBack, string detail = "", bool isAutoClaim = true) =>
            ClaimMany(reward, why, where, actionCallBack, detail, isAutoClaim, replaces: false);

    /// <summary>The same in the place of the top popup.</summary>
    public static void ClaimInPlace(IEnumerable<IReward?> reward, Why_SourceSink why, Where_SourceSink where,
        string detail = "", bool isAutoClaim = true) =>
            ClaimMany(reward, why, where, null, detail, isAutoClaim, replaces: true);

    public static void ClaimInPlace(IEnumerable<IReward?> reward, Why_SourceSink why, Where_SourceSink where,
        Action? actionOnClose, string detail = "", bool isAutoClaim = true) =>
            ClaimMany(reward, why, where, actionOnClose, detail, isAutoClaim, replaces: true);

    /// <summary>The reward popup, filled but not yet shown: first each ship, drone or wing type alone, then all the rest. None without a screen.</summary>
    public static PopupRewardItem? GetPopupRewardItem(IEnumerable<IReward?> reward, Why_SourceSink why, Where_SourceSink where, bool autoClaim = true,
        string detail = "") =>
            PopupRegistry.Current?.GetPopup<PopupRewardItem>()?.AutoClaim(autoClaim).SetWhyWhere(why, where).SetDetail(detail).SetRewards(reward)
                .SetUnitsApart();

    private static bool ClaimMany(IEnumerable<IReward?> reward, Why_SourceSink why, Where_SourceSink where, Action? closed,
        string detail, bool isAutoClaim, bool replaces)
    {
        var got = isAutoClaim ? Grant(reward, why, where, detail) : [.. reward.SelectMany(one => CastOrSkip(one))];
        // Only whoever waits for the popup, or leaves his place to it, gets an empty one.
        if (got.Count == 0 && closed == null && !replaces) return false;
        var pilots = got.OfType<PilotReward>().Select(pilot => (int)pilot.data.type).ToList();
        if (pilots.Count > 0 && PopupRegistry.Current?.GetPopup<IPilotReveal>() is { } reveal && !PopupStack.Contains(reveal))
            Show(reveal.SetData(pilots, () => Show(Rewards(), replaces: true)), replaces);
        else Show(Rewards(), replaces);
        return got.Count > 0;

        PopupRewardItem? Rewards() => GetPopupRewardItem(got, why, where, autoClaim: false, detail)?.SetOnClosePopup(closed);
    }

    private static void Show(IPopup? popup, bool replaces)
    {
        if (replaces) popup?.ShowPopupReplace(canBack: false);
        else popup?.ShowPopup();
    }

    private static IReadOnlyList<IReward> Grant(IEnumerable<IReward?> rewards, Why_SourceSink why, Where_SourceSink where, string detail) =>
        new BaseCollector().Claim(rewards, typeof(Waiting), where, why, detail);

    /// <summary>What cannot be converted stays as it is: the collector refuses it and says why.</summary>
    private static IReward? OneOf(IReward? reward)
    {
        if (reward is not RewardInfo { rewardAmount: >= 0 } item || (ItemTypeEnum)item == ItemTypeEnum.None) return reward;
        try { return (ItemTypeEnum)item == ItemTypeEnum.RandomEngineBox
            ? VondraGeneralExtension.OpenEngineBox(item, item.data) : Draw(item) ?? item; }
        catch (FormatException) { return item; }
    }

    private static IEnumerable<IReward> CastOrSkip(IReward? reward)
    {
        try { return DrawEach(reward).OfType<IReward>(); }
        catch (FormatException e)
        {
            Log.Error($"{reward} cannot be shown: {e.Message}");
            return [];
        }
    }

    /// <summary>The reveal is all that is shown of a single pilot. False for several, an unknown one, or while another is revealed.</summary>
    private static bool ClaimOnePilot(PilotReward reward, Why_SourceSink why, Where_SourceSink where)
    {
        var id = (int)reward.data.type;
        if (reward.data.amount > 1 || !PilotSheetSource.GetDictionary().ContainsKey(id) || PopupRegistry.Current?.IsActivePopup<IPilotReveal>() == true)
            return false;
        var pilot = reward.Hire();
        Prefs.Together(QuibCacheGame.SetStringListPilot);
        PelloGeneralExtension.ReportPilots([pilot], pilot, where, why, "");
        PopupRegistry.Current?.GetPopup<IPilotReveal>()?.SetData([id], null).ShowPopup();
        return true;
    }
}
