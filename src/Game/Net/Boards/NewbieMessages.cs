using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>Asks for the board of those who began in the last two weeks.</summary>
public sealed class CSLeaderboardNewbie : CSMessage
{
    public override string GetEvent() => Net.Events.LEADERBOARD_NEWBIE;
}

/// <summary>Comes after the login; the boards stay shut until it has.</summary>
public sealed class SCIsUserNewbie : SCMessage
{
    public int userNewbie;

    public override string GetEvent() => Net.Events.IS_USER_NEWBIE;

    public override void OnData()
    {
        CachePvp.userNewbie = userNewbie;
        if (CachePvp.isUserNewbie()) new CSLeaderboardNewbie().Send(false);
        new CSRankMe((int)(CachePvp.isUserNewbie() ? LeaderboardType.newbie : LeaderboardType.local_home)).Send(false);
    }
}

/// <summary>The day from which there is a newcomers' board.</summary>
public sealed class SCNewbieLeaderboardStartDay : SCMessage
{
    /// <summary>Counted from 1970.</summary>
    public int startNewbieLeaderboardDay;

    public override string GetEvent() => Net.Events.NEWBIE_LEADERBOARD_START_DAY;

    public override void OnData()
    {
        if (status == SUCCESS) CachePvp.newbieLeaderboardEnable = TimeServer.ToDay >= startNewbieLeaderboardDay;
    }
}

/// <summary>A newcomer's final place and its prize, told until it is claimed.</summary>
public sealed class SCNewbieRankReward : SCMessage
{
    public int rank;
    public List<RewardInfo>? rewards;

    public override string GetEvent() => Net.Events.NEWBIE_RANK_REWARD;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        CachePvp.scLeaderboardNewbieReward = this;
        Messages.Send(MessageID.ON_UPDATE_LEADERBOARD_NOTIFY);
    }
}

/// <summary>Claims the newcomer's prize.</summary>
public class CSClaimLeaderboardNewbie : CSMessage
{
    public override string GetEvent() => Net.Events.NEWBIE_RANK_REWARD_CLAIM;
}

/// <summary>The same claim under its older name.</summary>
public sealed class CSNewbieLeaderboardRewardClaim : CSClaimLeaderboardNewbie;

/// <summary>The server counts the prize as paid from here on, so it is granted at once, wherever the player is.</summary>
public sealed class SCNewbieLeaderboardRewardClaim : SCMessage
{
    private const string Topic = "newcomer's prize";

    /// <summary>Among the player's <see cref="Belongings"/>, behind the word for newcomers.</summary>
    public const string Mark = "prize";

    private static readonly PerAccount<List<RewardInfo>?> Unseen = new(() => null);

    /// <summary>What is paid. After another start the game no longer knows it.</summary>
    public List<RewardInfo>? rewards;

    public static void Ask() => OpenRequests.Ask(Topic, new CSClaimLeaderboardNewbie(), $"{Belongings.Newcomer} {Mark}");

    public override string GetEvent() => Net.Events.NEWBIE_RANK_REWARD_CLAIM;

    public override void OnData()
    {
        var (held, isPaid) = (CachePvp.scLeaderboardNewbieReward?.rewards, false);
        Prefs.Together(() =>
        {
            var isOwed = OpenRequests.Close(Topic, isGranted: status == SUCCESS) || held != null;
            if (status != SUCCESS || !isOwed || (rewards ?? held) is not { Count: > 0 } prize) return;
            (CachePvp.scLeaderboardNewbieReward, Unseen.Value, isPaid) = (null, prize, true);
            new BaseCollector().Claim(prize, GetType(), Where_SourceSink.Home, Why_SourceSink.NewbieLeaderboard);
        });
        if (!isPaid) return;
        Messages.Send(MessageID.ON_UPDATE_LEADERBOARD_NOTIFY);
        Chain.Start().Play(ieShowPopupClaim());
    }

    private static IEnumerator ieShowPopupClaim()
    {
        while (PopupStageManager.isWaiting) yield return null;
        if (Unseen.Value is not { } rewards || HomeUIManager.Instance is not { } home) yield break;
        Unseen.Value = null;
        home.GetPopup<PopupRewardItem>()?.SetWhyWhere(Why_SourceSink.NewbieLeaderboard, Where_SourceSink.Home).SetRewards(rewards).AutoClaim(false)
            .ShowPopup();
    }

    /// <summary>Shows a prize that came while the player was away from home.</summary>
    public sealed class BackHome : IStartupSource
    {
        public void Enqueue(HomeUIManager home)
        {
            if (Unseen.Value != null) Chain.Start().Play(ieShowPopupClaim());
        }
    }
}
