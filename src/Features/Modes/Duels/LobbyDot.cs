namespace Quorvel.Game.Modes;

/// <summary>Shows a dot on the way to a lobby that has something for the player: the prize of a season, or a chest of the day's trophies.</summary>
public sealed class LobbyDot : Behaviour
{
    public enum Lobby { Any, Duels, Teams }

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

    internal static void Refresh() => Messages.Send(Changed);

    protected override void OnEnable()
    {
        foreach (var news in News) Listen(news, _ => Show());
        Show();
    }

    private static bool Pays(RewardConfigManager.Where place) => CachePvp.rewardConfigManager.isClaimEnable(place, false);

    private void Show() => noticeIcon.Active = NetworkUtil.HasServer && Of switch
    {
        Lobby.Duels => DuelsWait,
        Lobby.Teams => TeamsWait,
        _ => Gates.Arena.IsOpen && HomeWays.Switches.extra == ForceUpdateType.Enable && (DuelsWait || TeamsWait),
    };
}
