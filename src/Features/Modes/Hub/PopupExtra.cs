using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The hub of the online modes: a tile for each, with its lock and its clock.</summary>
public sealed partial class PopupExtra : BasePopup<PopupExtra>
{
    private const string EntryPrefix = "HubEntry", TournamentTile = "B_Tournament", TeamsTile = "B_2vs2";
    private const float SecondTileAt = -550, TileStep = 250;

    public SceneObject unlock1vs1 = null!, unlock2vs2 = null!, unlockTournament = null!, unlockPvpCompetition = null!;

    /// <summary>The tiles from the top down. Every template whose name begins with "HubEntry" joins them.</summary>
    public List<SceneObject> listMenu = [];
    public SceneObject coOpTile = null!;
    public Label lWinrate = null!, lRank = null!, lEndIn = null!, lStartX4 = null!, lClaimedInReward = null!, lEndIn2VS2 = null!, lTimePvpCompetition = null!;

    /// <summary>Told once it stands.</summary>
    public Action? actionEndShow;

    public static bool isMegaTournamentStart { get; private set; }

    /// <summary>The competition was asked for; its answer opens it only while this is set, and clears it.</summary>
    public static bool onClickPvpCompetition { get; set; }

    /// <summary>The co-op mode's own popup, in a scene that has its manager.</summary>
    private static SceneObject? CoOpPopup => CoOpModeManager.Instance?.coopPopupObj.OrNull();

    public bool is2vs2TournamentStart { get; private set; }

    /// <summary>A tile that moves now would take the tap meant for its neighbour.</summary>
    private bool _stands;

    public int maxLevel { get; private set; }

    public bool waitFromServer { get; private set; }

    public bool canGoToPVP { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var entry in Assets.PathsOf(".xml").Select(Path.GetFileNameWithoutExtension)
            .Where(name => name!.StartsWith(EntryPrefix, StringComparison.Ordinal)).Order())
            listMenu.Add(Templates.Spawn(entry!, listMenu[0].Parent));
    }

    protected override void OnEnable()
    {
        // Back from a lobby: what opens over this screen must not show that lobby's ranks.
        OnlineManagerYarrokm.Current?.currentExtraPopup = ExtraPopup.home;
        (onClickPvpCompetition, _stands, maxLevel) = (false, false, HomeWays.BestNormalLevel);
        Listen(nameof(EventName.PopupExtra.GoToPVP), OnGoToPVP);
        Listen(nameof(EventName.PopupExtra.DisablePopupExtra), OnDisablePopupExtra);
        Listen(nameof(EventName.ChangeProperties.DisconnectFromServer), OnDisablePopupExtra);
        Listen(SCMegaTournament.News, OnMegaTournament);
        Listen(SCCoopPvPTournamentInfo.News, OnCoopPvPTournamentInfo);
        Listen(SCPvpCompetitionInfo.News, OnPvPCompetition);
        Listen(nameof(EventName.ChangeProperties.UpdatePlayerInfo), _ => ShowStanding());

        // All of them begin and end at midnight.
        Listen(SecondTicker.NewDay, _ => Delay(1, AskServer, Clock.Real));
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => AskServer());
        ShowStanding();
        (lEndIn.Text, lStartX4.Object.Active, lClaimedInReward.Tint, lClaimedInReward.Text) = ("", false, Colour.White, "");
        (unlock1vs1.Active, unlock2vs2.Active, unlockTournament.Active) = (!Gates.Duels.IsOpen, !Gates.Teams.IsOpen, !Gates.Tournament.IsOpen);
        // Both are known from before, or the tiles would change places with each visit.
        is2vs2TournamentStart = CachePvp.coopPvPTournamentInfo is { info.state: PvP2vs2TournamentInfo.START };
        foreach (var tile in listMenu.Skip(1)) tile.Active = tile == coOpTile ? CoOpPopup != null : tile.Need<HubTile>().Exists;
        RefreshPositionMenu();
        AskServer();
        _clocks.Clear();
        _ = Run(ModeScreens.EverySecond(ShowClocks));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        (waitFromServer, onClickPvpCompetition) = (false, false);
        // Also when it is closed by force, without its way out.
        HomeWays.Tabs?.Object.Active = true;
    }

    public override IEnumerator OnShowPopup()
    {
        HomeWays.Tabs?.Object.Active = false;
        if (PreviousPopup?.Name is DuelLobby or TeamLobby) AppearAtOnce();
        else yield return fadeEffect.FadeIn;
        _stands = true;
        var told = actionEndShow;
        actionEndShow = null;
        told?.Invoke();
        _ = Run(IELoadStack());
    }

    public override IEnumerator OnHidePopup()
    {
        OnlineManagerYarrokm.Current?.currentExtraPopup = ExtraPopup.home;
        HomeWays.Tabs?.Object.Active = true;
        // The lobbies come and go at once: home would flash up in between.
        if (!NeedBack) yield return fadeEffect.FadeOut;
    }

    /// <summary>Tournaments that run come first; the first tile keeps its place.</summary>
    public void RefreshPositionMenu()
    {
        if (_stands) return;
        var tiles = listMenu.Skip(1).Where(tile => tile.Active)
            .OrderByDescending(tile => tile.Name == TournamentTile && isMegaTournamentStart || tile.Name == TeamsTile && is2vs2TournamentStart);
        foreach (var (place, tile) in tiles.Index()) tile.LocalPosition = new Vector2(0, SecondTileAt - TileStep * place);
    }

    /// <summary>The duels' own; the last one may still be on its way back from the server.</summary>
    private void ShowStanding()
    {
        lWinrate.Text = ScriptLocalization.win_rate.Replace("%{percent_number}", CachePvp.GetWinrateText());
        lRank.Text = $"{ScriptLocalization.rank.Caption()}{(CachePvp.Ranking > 0 ? CachePvp.Ranking : "-")}";
    }

    private void AskServer()
    {
        if (Gates.DuelOffers.IsOpen) new CSPvpSeasonRewardInfo().Send(false);
        new CSExpendsion().Send(false);
        if (Gates.TournamentOffers.IsOpen)
        {
            new CSMegaTournament().Send(false);
            new CSCoopPvPTournamentInfo().Send(false);
        }

        if (Gates.DuelOffers.IsOpen) SCPvpCompetitionInfo.Ask();
    }

    /// <summary>After a match, back into the mode that it was started from.</summary>
    private IEnumerator IELoadStack()
    {
        yield return Wait.While(() => PopupStageManager.isWaiting);
        if (!PopupStackReload.CurrentStack.TryPop(out var next)) yield break;
        switch (next.Name)
        {
            case DuelLobby: OnClickBtnPvP(); break;
            case TeamLobby: OnClickBtn2VS2(); break;
            case TournamentLobby: OnClickBtnTournament(); break;
            case CompetitionLobby: OnClickBtnPvpCompetition(); break;
        }
    }
}
