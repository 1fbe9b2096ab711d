/*
 * Shows a team season's standing and its chest with a running clock, and starts or refuses a match
 * for the stake in Bet. Opening subscribes to the server's news, asks for fresh figures and
 * meanwhile draws what CachePvp holds; the handlers then redraw their parts as answers come.
 * OnCoopPvPTournamentInfo turns the season's answer into isEnd and timeRemaining, which
 * RefreshInfo writes and CountDown2Minutes runs down. When that clock runs out, AskServer is
 * called again, so the next answer starts it anew. CSCoopPvPMatching.sent tells whether a search
 * for opponents is pending, and disabling the popup gives it up.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The lobby of two against two: the season's score and chest, a bet, and the ways to a team.</summary>
[ReopensAfter(ReloadPopupEnum.MainPvp2v2, typeof(PopupExtra))]
public sealed class PopupMainPvP2v2 : DuelLobby<PopupMainPvP2v2>
{
    private const float SecondsToReport = 0.1f;

    /// <summary>
    /// The order is shared: amounts of gold, gems and wing cards are matched to it by place, here
    /// and in PopupRankReward2v2, which finds a button's item by place % 3. Reordering it alone
    /// would put the wrong pictures beside the amounts.
    /// </summary>
    internal static readonly ItemTypeEnum[] ChestItems = [ItemTypeEnum.Gold, ItemTypeEnum.Gem, ItemTypeEnum.WingGeneralCard];

    public Label lTime = null!, lWinrate = null!, lWinrateLabel = null!, lSeasonScore = null!, lSeasonScoreLabel = null!, lMoreInfo = null!, lChest = null!;
    public SceneObject rewardGo = null!, lNoRank = null!;
    public Picture sChest = null!;
    public Picture[] listSpriteReward = [];
    public Label[] listLabelReward = [];

    private Routine? countDown2Minutes;
    /// <summary>
    /// Seconds to the season's end, or to its opening while isEnd holds. An answer whose state is
    /// neither START nor END leaves both fields as they were.
    /// </summary>
    private long timeRemaining;

    /// <summary>The season is closed, and the clock runs to its opening.</summary>
    private bool isEnd;

    protected override DuelBets Bets => DuelBets.OfTeams;
    protected override int Bet { get => OrrinCacheGame.GetBettingAmountPvP2v2(); set => OrrinCacheGame.SetBettingAmountPvP2v2(value); }

    protected override void OnShown()
    {
        OnlineManagerYarrokm.Current?.currentExtraPopup = ExtraPopup._2v2;
        AskServer();
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => AskServer());
        Listen(SCCoopPvPTournamentInfo.News, message => OnCoopPvPTournamentInfo(message.Data));
        Listen(SCCoopPvPSeasonRewardedInfo.News, OnCoopPvPSeasonRewardedInfo);
        Listen(SCGetMy2v2Info.News, OnUpdateMy2v2Info);

        // The answer is lost with the line.
        Listen(nameof(EventName.ChangeProperties.DisconnectFromServer), _ => CSCoopPvPMatching.sent = false);
        Listen(nameof(EventName.ChangeProperties.UpdatePlayerInfo), _ => ShowStanding());
        (lWinrateLabel.Text, lSeasonScoreLabel.Text, lTime.Text, lMoreInfo.Text) = (CachePvp.WinrateCaption, ScriptLocalization.season_score.Caption(), "",
            $"[u]{ScriptLocalization.title_more_info} >>>[/u]");
        ShowStanding();
        // Draws the cached answer so that the season is there before the server replies. When the
        // cache holds null the handler returns at once and the clock's text stays blank.
        OnCoopPvPTournamentInfo(CachePvp.coopPvPTournamentInfo);
        if (CachePvp.isConnectServer) ConnectManager.Instance.HandShake();
        OnLevelFinishedLoading();
        OnClickBtnBetMin();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        CSCoopPvPMatching.GiveUp();
    }

    public void bStart()
    {
        if (PopupStageManager.isWaiting || !NetworkUtil.IsConnectionAvailable()) return;
        // While a search is pending a second press only tells the player to wait, so no second
        // request goes out. Having exactly the stake is enough: with a bet of 500, 500 gold passes
        // and 499 does not.
        if (CSCoopPvPMatching.sent) Notifier.Tell(ScriptLocalization.msg_wait_opponent, clickSuccess: true);
        else if (CachePvp.GetGold() < Bet) ReuseFunctions.NotEnoughGold();
        else if (DuelScreens.HasShip()) new CSCoopPvPMatching(Bet).Send(false);
    }

    public void bFindFriends()
    {
        if (PopupStageManager.isWaiting) return;
        // The friends' list opens for a cached season in any state but END. A cached answer that
        // says END, or that carries no info, falls through to the notice below.
        if (CachePvp.GetGold() < Bet) DuelScreens.NoteLackOfGold();
        else if (CachePvp.coopPvPTournamentInfo?.info is { state: not PvP2vs2TournamentInfo.END }) DuelScreens.Get<PopupInviteFriends2v2>()?.ShowPopup();
        // Without the server's answer nobody knows.
        else if (CachePvp.coopPvPTournamentInfo != null) Notifier.Tell(ScriptLocalization.msg_tourmanet_not_start_yet, clickSuccess: false);
    }

    public void ShowLeaderboard() => DuelScreens.ShowLeaderboard(LeaderboardMode._2v2);

    public void ShowLiveScore2v2() => DuelScreens.ShowLiveScore(LiveScoreKind.TYPE_PVP_2VS2);

    public void bChest()
    {
        if (!PopupStageManager.isWaiting) PopupManager.Instance.ShowRankRewardPopup2v2();
    }

    private static void OnCoopPvPSeasonRewardedInfo(Message<SCCoopPvPSeasonRewardedInfo> message)
    {
        var news = message.Data;
        var rewardSeason = news.items.Select(item => new KeyValueItem(item.itemIndex, item.volume));
        // The claim message is only built here, not sent; it is handed over together with the
        // prizes it would fetch.
        DuelClaims.TeamSeason.Ask(news, RewardConfigManager.Where.reward_season_pvp2v2, rewardSeason, new CSCoopPvPSeasonRewardedClaim());
    }

    /// <summary>Also once a line is back: the answers were lost with the old one.</summary>
    private void AskServer()
    {
        new CSGetMy2v2Info().Send(false);

        // A match may have brought another chest.
        new CSCoopPvPTournamentInfo().Send(false);
        Delay(SecondsToReport, () => CSSceneLoaded.Tell(CSSceneLoaded.SCENE_COOP_PVP_MAIN_2v2));
    }

    private void OnUpdateMy2v2Info(Message<SCGetMy2v2Info> message)
    {
        var own = message.Data;
        Log.Info($"2v2 info : {own.rank2v2} {own.rankName2v2} {own.score2v2}");
        // The score goes into the cache first, because ShowStanding reads it from there and not
        // from the message.
        CachePvp.PvP2vs2SeasonData.score = own.score2v2;
        ShowStanding();
    }

    private void ShowStanding() =>
        (lSeasonScore.Text, lWinrate.Text) = (GameContext.FormatNumber(CachePvp.PvP2vs2SeasonData.score), CachePvp.PvP2vs2SeasonData.GetWinrateText2v2());

    private void OnCoopPvPTournamentInfo(SCCoopPvPTournamentInfo? news)
    {
        // A missing, failed or empty answer leaves the season on screen and its running clock
        // untouched.
        if (news is not { status: SCMessage.SUCCESS, info: { } season }) return;

        // What the arena was told may be some minutes old.
        var age = news.timeServer > 0 ? TimeServer.totalSeconds - news.timeServer / 1000 : 0;
        // The seconds since the server wrote the answer are taken off what it said remained: 3600
        // seconds in an answer 120 seconds old become 3480. The floor of zero covers an answer
        // older than its own remainder.
        if (season.state == PvP2vs2TournamentInfo.END) (isEnd, timeRemaining) = (true, Math.Max(0, season.startTimeRemain - age));
        if (season.state == PvP2vs2TournamentInfo.START) (isEnd, timeRemaining) = (false, Math.Max(0, season.endTimeRemain - age));
        // The old countdown has to go first, or two would write the clock and each would ask the
        // server at its end. None is started at zero, which keeps an answer with nothing left from
        // prompting the next question over and over.
        Stop(countDown2Minutes);
        if (timeRemaining > 0) countDown2Minutes = Run(CountDown2Minutes());
        // An empty sprite name means that no chest is earned: lNoRank then takes the place of
        // rewardGo, and a chest is still drawn, but faded to 0.4.
        var chest = CachePvp.GetSpriteNameChest(season.chestName);
        (rewardGo.Active, lNoRank.Active, lChest.Text) = (chest.Length > 0, chest.Length == 0, CachePvp.MedalRank2v2Title(season.chestName));
        (sChest.Sprite, sChest.Alpha) = chest.Length > 0 ? (chest, 1) : ("2vs2Chest_1", 0.4f);
        foreach (var (place, amount) in ((int[])[season.gold, season.gem, season.wingGeneral]).Index())
            (listSpriteReward[place].Sprite, listLabelReward[place].Text) = (QuorvelMail.GetSpriteName((int)ChestItems[place]),
                GameContext.FormatNumber(amount));
        RefreshInfo();
    }

    private void RefreshInfo() =>
        lTime.Text = (isEnd ? ScriptLocalization.open_in : ScriptLocalization.end_in).Replace("%{time}", $"[be3439]{timeRemaining.ToTime("hh:mm:ss")}[-]");

    private IEnumerator CountDown2Minutes()
    {
        // The remainder is worked out from a fixed target and not lowered by one, so a late frame
        // corrects itself: 90 left at second 1000 makes the target 1090, and at second 1003 the
        // clock shows 87. Zero is still shown; the loop ends below it.
        for (var target = timeRemaining + DuelScreens.Second; timeRemaining >= 0; timeRemaining = target - DuelScreens.Second)
        {
            RefreshInfo();
            yield return Wait.While(() => timeRemaining == target - DuelScreens.Second);
        }
        yield return Wait.RealSeconds(1);

        // With the season went the score and the record, and a prize may wait.
        PvpUtil.SendUpdatePlayer("", "");
        AskServer();
    }
}
