namespace Quorvel.Game.Social;

/// <summary>The ranking tab of an event with one board. It shows the last one at once, until the new one is there.</summary>
public abstract class SeasonalBoard<T>(LeaderboardType board) : BoardPanel<T> where T : SCSingleBoard<T>
{
    protected override LeaderboardType Board => board;

    protected override T? Kept => SCSingleBoard<T>.sc;
}

/// <summary>Christmas's ranking.</summary>
public sealed class UIChristmasLeaderboard() : SeasonalBoard<SCChristmas2022_Leaderboard>(LeaderboardType.christmas_event);

/// <summary>Halloween's ranking.</summary>
public sealed class UIHalloweenLeaderboard() : SeasonalBoard<SCHalloween2022_Leaderboard>(LeaderboardType.halloween_event);

/// <summary>The summer's ranking.</summary>
public sealed class UISummerLeaderboard() : SeasonalBoard<SCSummer2022_Leaderboard>(LeaderboardType.summer_event);

/// <summary>Zezi Ruvuzed's ranking.</summary>
public sealed class UIZeziRuvuzedLeaderboard() : SeasonalBoard<SCZeziRuvuzed2022_Leaderboard>(LeaderboardType.zezi_ruvuzed_event);

/// <summary>The Lunar New Year's ranking.</summary>
public sealed class UI_Lunar_LeaderBoard() : SeasonalBoard<SCLunar_LeaderBoard>(LeaderboardType.lunar_event);

/// <summary>The lucky draw's ranking, of the day or of the season.</summary>
public sealed class UIGaChaChristmasLeaderboard : UI_LeaderboardBase<SCGaChaChristmas_Leaderboard>;

/// <summary>Thanksgiving's ranking of the day.</summary>
public sealed class UI_Thanksgiving_LB_Day : UI_LeaderboardBase<SCThanksgivingLeaderboard>;

/// <summary>Thanksgiving's ranking of the season.</summary>
public sealed class UI_Thanksgiving_LB_Season : UI_LeaderboardBase<SCThanksgivingLeaderboard>
{
    /// <summary>The podium.</summary>
    public UIAvatar[] uiAvatarTop = [];
    public Label[] lNameTop = [];

    public override void OnUpdateLeaderboard(SCThanksgivingLeaderboard? board)
    {
        base.OnUpdateLeaderboard(board);
        if (board != null && IsMine(board)) BoardFill.ShowPodium(board.Entries(), uiAvatarTop, lNameTop);
    }

    public override void ClearLeaderboard()
    {
        base.ClearLeaderboard();
        BoardFill.ShowPodium([], uiAvatarTop, lNameTop);
    }
}

/// <summary>Holds Thanksgiving's two rankings.</summary>
public sealed class Popup_Thanksgiving_Leaderboard : BasePopupScale<Popup_Thanksgiving_Leaderboard>;

/// <summary>The Mid-Autumn ranking.</summary>
public sealed class PopupMidAutumnLeaderboard : PopupLeaderboardBase<SCMidAutumnLeaderboard>;
