/*
 * Shows the player's place, the season's end, the day's trophies and three bets, and leads from
 * Fight to the search. OnShown fills the labels from what is known, then listens, then asks the
 * server, whose answers refresh their own part through the handlers. The saved bet is settled
 * against the three on offer wherever it may have gone stale: on filling, on coming back from a
 * popup above, and before a fight. The trophies' flight starts last and shares cachedTrophy with
 * the handlers here.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The lobby of the duels: the player's standing, the day's trophies, a bet, and Fight.</summary>
[ReopensAfter(ReloadPopupEnum.MainPvp1v1, typeof(PopupExtra))]
public sealed partial class PopupMainPvP1v1 : DuelLobby<PopupMainPvP1v1>
{
    public Label lRankPvp = null!, lSeasonEnd = null!, lEndDailyReward = null!, lResetin = null!, lTrophyDailyReward = null!;
    public Label[] lMoreInfos = [];
    public SceneObject dailyCanClaim = null!, dailyCantClaim = null!;

    /// <summary>Leads to the rewards of all ranks, in a game that has their table.</summary>
    public SceneObject rankRewards = null!;

    private Routine? ieCountdownTimeDaily;
    /// <summary>
    /// Whether this showing got past the early return in OnShown, and so has shown the trophies.
    /// </summary>
    private bool _isFilled;

    protected override DuelBets Bets => DuelBets.OfDuel;
    protected override int Bet { get => OrrinCacheGame.GetBettingAmountPvP(); set => OrrinCacheGame.SetBettingAmountPvP(value); }

    protected override void OnShown()
    {
        OnlineManagerYarrokm.Current?.currentExtraPopup = ExtraPopup.pvp;
        SoundManager.PlayHomeBG();
        // The lobby is only passed through on the way to such a match, so it neither fills its
        // labels nor listens nor asks the server.
        if (PopupManager.Instance.goToTournament || PopupManager.Instance.goTo2v2) return;
        (PopupManager.Instance.goToExtra, _isFilled) = (true, true);
        LoadUI();
        Listen(SCPvPSessionRewardedInfo.News, OnSessionRewardedInfo);
        Listen(nameof(EventName.PVP.SCSceneLoad), OnSceneLoad);
        Listen(nameof(EventName.PVP.SCCheckPvpNewDay), OnCheckPvpNewDay);
        Listen(nameof(EventName.ChangeProperties.UpdatePlayerInfo), message =>
        {
            // Only a day that began while the line was broken takes trophies away.
            if (Trophies < cachedTrophy) OnCheckPvpNewDay(message);
            else CheckCanClaimDailyReward();
        });
        Listen(SCClaimPvpDailyReward.News, OnClaimPvpDailyReward);
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => AskServer());
        // Seasons end at midnight.
        Listen(SecondTicker.NewDay, _ => Delay(1, AskServer, Clock.Real));
        // After the listeners, so that no answer can come before there is someone to hear it.
        AskServer();
        // Brings up the search if a match is already on its way, such as a friend's challenge.
        OnLevelFinishedLoading();
        IEUpdateTimeDailyReward();
        ShowTrophies();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Closing during the flight counts all trophies as seen, so they do not fly again next
        // time. A lobby that was never filled must not do this, or trophies nobody saw would be
        // skipped.
        if (_isFilled) cachedTrophy = Trophies;
        _isFilled = false;
        // The pictures may be halfway along their paths. Each is stopped, hidden and returned for
        // the next showing.
        foreach (var trophy in trophyEf) PutBack(trophy);
    }

    /// <summary>An invitation that was taken above has left its own bet.</summary>
    public override IEnumerator OnBackFromPrevious()
    {
        DuelBets.SettleDuelBet();
        ShowBets();
        return base.OnBackFromPrevious();
    }

    public override void OnClickBtnBack()
    {
        base.OnClickBtnBack();
        ResetBooster();
    }

    public void OnClickBtnFight()
    {
        if (PopupStageManager.isWaiting || !NetworkUtil.IsConnectionAvailable()) return;

        // A challenge that came to nothing has left no bet.
        DuelBets.SettleDuelBet();
        // Settling may have changed the bet, and the marked button has to agree with what
        // CanPayDuel reads next.
        ShowBets();
        if (!DuelBets.CanPayDuel() || !DuelScreens.HasShip()) return;
        // Set before the popup opens, because its OnShown chooses between duel and teams by this,
        // and the search request carries it.
        CachePvp.typePVP = MatchKind.Duel;
        DuelScreens.Get<PopupFindPvP>()?.ShowPopup();
    }

    public void OnClickBtnCreate() => ShowRoom(PopupRoomPvP.RoomType.Create);

    public void OnClickBtnJoin() => ShowRoom(PopupRoomPvP.RoomType.Join);

    public void ButtonReward()
    {
        if (!PopupStageManager.isWaiting) PopupManager.Instance.ShowRankRewardPopup();
    }

    public void ButtonLeaderboard() => DuelScreens.ShowLeaderboard(LeaderboardMode.pvp);

    public void ButtonLiveScore() => DuelScreens.ShowLiveScore(LiveScoreKind.TYPE_PVP);

    public void ButtonInvite()
    {
        if (!PopupStageManager.isWaiting) DuelScreens.Get<PopupInviteFriends>()?.ShowPopup();
    }

    public void ShowDailyReward()
    {
        if (PopupStageManager.isWaiting) return;
        DuelScreens.Get<PopupPvpDailyReward>()?.ShowPopup();
        CSSceneLoaded.Tell(CSSceneLoaded.SCENE_PVP_MAIN);
    }

    public void SCFindOpponentCallback(FindState findState, int timeout) => PopupFindPvP.TellIfBusy(findState);

    /// <summary>
    /// Exactly one of the two is visible. Called wherever the trophies or the claim may have
    /// changed.
    /// </summary>
    public void CheckCanClaimDailyReward() => (dailyCanClaim.Active, dailyCantClaim.Active) = (DuelClaims.HasChest, !DuelClaims.HasChest);

    /// <summary>The place changes with every duel, and is known by the time that the lobby's own report is answered.</summary>
    private static void AskServer()
    {
        new CSPvpSeasonRewardInfo().Send(false);
        CSSceneLoaded.Tell(CSSceneLoaded.SCENE_PVP_MAIN);
    }

    private static void ResetBooster() => HomeScene.ResetBooster();

    private static void ShowRoom(PopupRoomPvP.RoomType type)
    {
        if (!PopupStageManager.isWaiting) DuelScreens.Get<PopupRoomPvP>()?.ShowPopupRoom(type);
    }

    private static void OnSessionRewardedInfo(Message<SCPvPSessionRewardedInfo> message)
    {
        var news = message.Data;
        // These come as plain amounts beside the list of rewards, and are turned into rewards so
        // that one list can hold both.
        RewardInfo[] amounts =
        [
            new(ItemTypeEnum.Gold, news.gold), new(ItemTypeEnum.Gem, news.gem), new(ItemTypeEnum.AircraftGeneralCard, news.card),
            new(ItemTypeEnum.DroneGeneralCard, news.droneCard), new(ItemTypeEnum.WingGeneralCard, news.wingCard),
        ];
        // Amounts of zero are dropped: 500 gold, no gems and 3 cards add two entries behind those
        // of the list.
        var rewardSesion = news.rewards.Select(reward => reward.CreateRewardClaim()).Concat(amounts.Where(amount => amount.ra > 0));
        // Nothing is claimed in this method; the claim is handed over along with the rewards.
        DuelClaims.DuelSeason.Ask(news, RewardConfigManager.Where.reward_season_pvp1v1, rewardSesion, new CSPvPSessionRewardedClaim());
    }

    private void LoadUI()
    {
        // Before ShowBets, which marks the button whose bet equals the saved one and would
        // otherwise mark none.
        DuelBets.SettleDuelBet();
        ShowBets();
        ShowSeason();
        foreach (var link in lMoreInfos) link.Text = $"[u]{ScriptLocalization.title_more_info} > [/u]";
        (lResetin.Text, rankRewards.Active) = (ScriptLocalization.reset_in.Replace("%{time}", ""), HomeWays.Has("PopupRankReward"));
    }

    /// <summary>
    /// A rank of 12 reads "#12", and zero or less leaves the label empty. For the season's end,
    /// 90000 seconds are 25 hours, shown as 1 day and 1 hour.
    /// </summary>
    private void ShowSeason() =>
        (lSeasonEnd.Text, lRankPvp.Text) = (DuelBets.SeasonEndText(), CachePvp.SCPvPSeasonReward.rank is > 0 and var place ? $"#{place}" : "");

    private void OnSceneLoad(Message message)
    {
        // The server's answer may have changed both the season's time and the place, so the labels
        // are written again.
        ShowSeason();
        IEUpdateTimeDailyReward();
    }

    private void OnCheckPvpNewDay(Message message)
    {
        // Sets the label and the stored count together. A count left at the old height would hide
        // new trophies from the next flight.
        lTrophyDailyReward.Number = cachedTrophy = Trophies;
        CheckCanClaimDailyReward();
    }

    private void OnClaimPvpDailyReward(Message<SCClaimPvpDailyReward> message) => CheckCanClaimDailyReward();

    private void IEUpdateTimeDailyReward()
    {
        // This runs on each showing and again on each answer to the scene report. Without the
        // stop, several countdowns would write to the same label.
        Stop(ieCountdownTimeDaily);
        ieCountdownTimeDaily = Run(PopupPvpDailyReward.CountToMidnight(left => lEndDailyReward.Text = left));
    }
}
