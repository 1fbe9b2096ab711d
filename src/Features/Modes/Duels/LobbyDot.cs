namespace Quorvel.Game.Modes;

/// <summary>
/// Shows a dot on the way to a lobby that has something for the player: a prize, a chest of the day's trophies, or a round to bet on. That calls once a day,
/// until the bets were seen.
/// </summary>
public sealed class LobbyDot : Behaviour
{
    public enum Lobby { Any, Duels, Teams, Tournament, Competition, Bets }

    private const string Changed = "M_OnLobbyDots";

    /// <summary>After each of them something may wait, or be taken, or be out of reach.</summary>
    private static readonly string[] News =
    [
        Changed, nameof(EventName.ChangeProperties.UpdatePlayerInfo), nameof(EventName.PVP.SCCheckPvpNewDay), nameof(EventName.PVP.SCClaimPvpDailyReward),
        MessageID.ON_CHANGE_RESOURCE_GOLD.Name, .. NetworkUtil.ServerNews,
    ];

    public SceneObject noticeIcon = null!;
    public Lobby Of;

    private static bool DuelsWait => PopupExtra.LetsIntoDuels
        && ((CachePvp.SCPvPSeasonReward.hasPrize && Pays(RewardConfigManager.Where.reward_season_pvp1v1))
            || (DuelClaims.HasChest && Pays(RewardConfigManager.Where.reward_pvp_daily)));

    private static bool TeamsWait => PopupExtra.LetsIntoTeams
        && CachePvp.coopPvPTournamentInfo is { hasPrize: true } && Pays(RewardConfigManager.Where.reward_season_pvp2v2);

    private static bool PrizesWait => PopupExtra.LetsIntoTournament && SCMegaTournament.Known.hasPrize;

    private static bool BetsWait => PopupExtra.LetsIntoCompetition
        && SCPvpCompetitionInfo.Known is var told && (told.hasWonBets || (told.canBet && !SeenToday.Has(nameof(PopupPvpCompetitionGuess))));

    private static bool CompetitionWaits => BetsWait || (PopupExtra.LetsIntoCompetition && SCPvpCompetitionInfo.Known.hasPrize);

    internal static void Refresh() => Messages.Send(Changed);

    protected override void OnEnable()
    {
        foreach (var news in News) Listen(news, _ => Show());
        Show();
        if (Of != Lobby.Any) return;

        AskServer();
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => AskServer());
        // Another round begins at midnight.
        Listen(SecondTicker.NewDay, _ => Delay(1, AskServer, Clock.Real));
    }

    /// <summary>For what a login does not bring. The arena asks by itself.</summary>
    private static void AskServer()
    {
        if (!Gates.Arena.IsOpen || DuelScreens.Shown<PopupExtra>() != null) return;
        SCPvpCompetitionInfo.Ask();
        new CSMegaTournament().Send(false);
    }

    private static bool Pays(RewardConfigManager.Where place) => CachePvp.rewardConfigManager.isClaimEnable(place, false);

    private void Show() => noticeIcon.Active = NetworkUtil.HasServer && Of switch
    {
        Lobby.Duels => DuelsWait,
        Lobby.Teams => TeamsWait,
        Lobby.Tournament => PrizesWait,
        Lobby.Competition => CompetitionWaits,
        Lobby.Bets => BetsWait,
        _ => Gates.Arena.IsOpen && HomeWays.Switches.extra == ForceUpdateType.Enable && (DuelsWait || TeamsWait || PrizesWait || CompetitionWaits),
    };
}
