namespace Quorvel.Game.Flow;

/// <summary>The player's place on the campaign's board. A tap opens the boards.</summary>
public sealed class Rank_Home : Behaviour
{
    public Label lRank = null!;

    public void OnClick()
    {
        if (!HomeWays.IsOnline() || HomeWays.IsBusy || !HomeWays.IsOn(HomeWays.Switches.rankType) || !TabNavigator.CanShowBoards()) return;

        HomeWays.FetchAvatar();
        HomeWays.Show(TabNavigator.LeaderboardPage, "home");
    }

    public void OnUpdateRank()
    {
        if (CachePvp.myRank is { } own) lRank.Number = (long)own.ranking;
        else lRank.Text = "999+";
    }

    protected override void OnEnable()
    {
        Listen(nameof(EventName.LoadLeaderboard.OnUpdateRank), _ => OnUpdateRank());
        OnUpdateRank();
    }
}
