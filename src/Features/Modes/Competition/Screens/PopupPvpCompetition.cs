/*
 * Runs the competition's home screen and leads on to its board, bets, rewards and leader board.
 * Showing it sets the listeners and then calls OnRenewed, which reads the current data anew and
 * draws either the champion of this season or the former one. Two clocks run beside each other:
 * the season's feeds the countdown label, and the round's makes the screen ask the server again
 * when it runs out. The cached champion is set while this season's board has one, and it decides
 * which reward screen opens and whose profile is asked for.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The competition's home: the champion, the season's clock, and the way to the board or to the bets.</summary>
public sealed class PopupPvpCompetition : CompetitionPopup<PopupPvpCompetition>
{
    public UIAvatar sAvatarChampion = null!;
    public Label lNameChampion = null!, lStartIn = null!, lRankPvp = null!, lBtnStart = null!;
    public SceneObject btnLeaderBoard = null!, btnStart = null!, btnGuess = null!, panelCongratulation = null!;
    public InfiniteItemGeneralInfo player = null!;
    public Label lName_Top1 = null!, lName_Top2 = null!, lName_Top3 = null!;
    public UIAvatar sAvatar_Top1 = null!, sAvatar_Top2 = null!, sAvatar_Top3 = null!;
    public UIItemLeaderBoardPvpCompetition[] UiTop = [];

    private const int SecondsToAsking = 1;

    /// <summary>
    /// Kept apart from the watch in the base class, which FollowSeason uses for the countdown, so
    /// that the round and the season can be followed at once.
    /// </summary>
    private readonly ScheduleWatch _round = new();
    private PvpCompetitionData? pvpCompetitionData;
    private PvpCompetitionPlayer? pvpChampionCache;
    private bool isStartIn;

    /// <summary>For what the server was asked here: when its answer comes late, the player may be elsewhere, even in a fight.</summary>
    public static void OpenAbove<T>() where T : PopupBase => DuelScreens.WhenFree(() =>
    {
        // Checked when the screens are free and not when the answer arrives: if the home is no
        // longer shown by then, nothing opens.
        if (DuelScreens.Shown<PopupPvpCompetition>() != null) DuelScreens.Get<T>()?.ShowPopup();
    });

    protected override void OnShown()
    {
        Listen(nameof(EventName.PvpCompetion.OnResetGuessClaim), OnResetGuessClaim);
        Listen(SCPlayerInfo.Heard, OnPlayerInfo);
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ =>
        {
            // Without a clock for the round, FollowRound has nothing that would make it ask, so a
            // validated token is the occasion to do it. A season that is decided needs no further
            // question.
            if (SCPvpCompetitionHome.ClockOfRound == null && pvpCompetitionData?.pvpCompetitionInfo is { round: < PvpCompetitionInfo.Decided }) AskAgain();
        });
        player.SetInfo(CachePvp.MyInfo);
        // Has to come before the checks below, which read the data and the cached champion that it
        // sets.
        OnRenewed();

        // Who has a seat by now may still be owed for bets of an earlier season.
        if (pvpCompetitionData is { canPlay: 1 } seated) new CSPvpCompetitionGuessInfo(seated).Send(false);
        // This is for a season without a champion yet. When there is one, the congratulation is on
        // screen and its back button opens the reward instead.
        if (pvpChampionCache == null && pvpCompetitionData is { old_Champion: { } champion, rewardPreviousSeason: { Count: > 0 } rewards } data)
            DuelScreens.WhenFree(() => DuelScreens.Get<PopupPvpCompetitionSeasonReward>()?.SetDataEndSeason(rewards, data.rankCompetition, champion)
                .ShowPopup());
    }

    protected override void OnRenewed()
    {
        (pvpCompetitionData, pvpChampionCache) = (PvpCompetitionData.Now, null);
        (btnStart.Active, btnGuess.Active, panelCongratulation.Active) = (false, false, false);
        // Without a board the three parts switched off above stay off, and the rest keeps what it
        // showed before.
        if (pvpCompetitionData is not { pvpCompetitionInfo: { } board } data) return;
        btnLeaderBoard.Active = data.old_Champion != null;
        lRankPvp.Number = data.rank;
        // Comes before Congratulate, which switches off the buttons that this may switch on.
        FollowSeason(data);
        FollowRound();
        if (board.Champion is { player: { } } champion) Congratulate(champion, board.listPlayerTop ?? []);
        else ShowFormerChampion(data);
    }

    protected override void OnDisable()
    {
        _round.Drop();
        base.OnDisable();
    }

    public override IEnumerator OnShowPopup()
    {
        yield return base.OnShowPopup();
        // Started and not waited for, so that the popup counts as shown while IELoadStack still
        // waits for its turn.
        _ = Run(IELoadStack());
    }

    public void OnCountDown(long remain)
    {
        if (remain < 1) DuelScreens.GoHome();
        else lStartIn.Text = CompetitionTexts.Countdown(remain, isStartIn);
    }

    /// <summary>
    /// The champion of this season goes first, then the former one. With neither the code is null
    /// and nothing is sent.
    /// </summary>
    public void ShowProfile() => CompetitionTexts.AskForProfile((pvpChampionCache?.player ?? pvpCompetitionData?.old_Champion)?.code);

    public void OnPlayerInfo(Message<Player?> message) => CompetitionTexts.OnPlayerInfo(message);

    public void OnClickBtnStart()
    {
        if (!PopupStageManager.isWaiting && MayGoOn) DuelScreens.Get<PopupPvpCompetitionBoard>()?.ShowPopup();
    }

    public void OnClickBtnGuess()
    {
        if (!PopupStageManager.isWaiting && MayGoOn && pvpCompetitionData != null) new CSPvpCompetitionGuessInfo(pvpCompetitionData).Send(false);
    }

    public void OnClickBtnInfo()
    {
        if (!PopupStageManager.isWaiting && MayGoOn) new CSPvpCompetitionRewardSeason().Send(false);
    }

    public void OnClickBtnLeaderBoard()
    {
        if (!PopupStageManager.isWaiting) DuelScreens.Get<PopupPvpCompetitionLeaderBoard>()?.ShowPopup();
    }

    public void OnClickBtnBackFromCongrat()
    {
        if (PopupStageManager.isWaiting || pvpCompetitionData is not { } data) return;
        panelCongratulation.Active = false;
        // Rewards with a known champion come first. Otherwise a player whose rank lies beyond the
        // last seat is led to the bets, and one with a seat just sees the panel close.
        if (data.rewardPreviousSeason is { Count: > 0 } rewards && pvpChampionCache != null)
            DuelScreens.Get<PopupPvpCompetitionSeasonReward>()?.SetData(rewards, data.rankCompetition, pvpChampionCache).ShowPopup();
        else if (data.rank > PvpCompetitionData.LastSeat) OnClickBtnGuess();
    }

    public void OnResetGuessClaim(Message message) => PvpCompetitionGuessData.Now?.Reset();

    public IEnumerator IELoadStack()
    {
        yield return Wait.While(() => PopupStageManager.isWaiting);
        // The entry is taken off the stack whatever it is, but the board is the one screen that is
        // reopened from here.
        if (!PopupStackReload.CurrentStack.TryPop(out var next)) yield break;
        Log.Info($"Nextpopup : {next}");
        if (next == typeof(PopupPvpCompetitionBoard)) OnClickBtnStart();
    }

    /// <summary>This screen lies under all others of the competition, so it asks for them.</summary>
    private void FollowRound()
    {
        if (SCPvpCompetitionHome.ClockOfRound is { } clock) _round.Follow(clock, left =>
        {
            // The question goes out one second of real time after the round's clock has run out.
            if (left < 1) _ = Delay(SecondsToAsking, AskAgain, Clock.Real);
        });
    }

    private static void AskAgain() => new CSPvpCompetitionHome { code = CachePvp.Code }.Send(false);

    private void FollowSeason(PvpCompetitionData data)
    {
        // A schedule for the start means that the season has not begun: both buttons stay hidden
        // and the label counts to the start. After that canPlay 1 gives the way to the board, and
        // any other value the way to the bets.
        isStartIn = Context is Simple.Center center && center.Get<ScheduleManager>()?.Get(SCPvpCompetitionHome.StartOfSeason) != null;
        if (!isStartIn) (btnStart.Active, btnGuess.Active) = (data.canPlay == 1, data.canPlay != 1);
        Follow(isStartIn ? SCPvpCompetitionHome.StartOfSeason : SCPvpCompetitionHome.EndOfSeason, OnCountDown);
    }

    private void Congratulate(PvpCompetitionPlayer champion, List<Player> best)
    {
        pvpChampionCache = champion;
        ShowChampion(champion.player!);
        PodiumPlace.Show(lName_Top1, sAvatar_Top1, best.ElementAtOrDefault(0));
        PodiumPlace.Show(lName_Top2, sAvatar_Top2, best.ElementAtOrDefault(1));
        PodiumPlace.Show(lName_Top3, sAvatar_Top3, best.ElementAtOrDefault(2));
        // The rows begin with the first place again, below the podium. With five players and eight
        // rows, the last three rows are hidden.
        foreach (var (place, row) in UiTop.Index())
        {
            row.Object.Active = place < best.Count;
            if (place < best.Count) row.SetData(best[place]);
        }
        (btnStart.Active, btnGuess.Active, panelCongratulation.Active) = (false, false, true);
    }

    private void ShowFormerChampion(PvpCompetitionData data)
    {
        // Before there has been a champion, the default face and a general caption fill the place.
        if (data.old_Champion is not { } champion)
        {
            AvatarManager.Instance.defaultFilter.OnSet(sAvatarChampion);
            lNameChampion.Text = ScriptLocalization.competition_player_champion;
            return;
        }
        ShowChampion(champion);
    }

    private void ShowChampion(ShortPlayerInfo champion)
    {
        sAvatarChampion.Show(champion.avatar, champion.code);
        CompetitionTexts.Write(lNameChampion, CompetitionTexts.NameOf(champion) + " ");
    }
}

/// <summary>One of the first three. A place that nobody holds stays empty.</summary>
internal static class PodiumPlace
{
    /// <summary>
    /// With no player the name is written as empty text and the face is hidden, so nothing remains
    /// of whoever was shown here before.
    /// </summary>
    public static void Show(Label name, UIAvatar face, Player? player)
    {
        face.Object.Active = player != null;
        CompetitionTexts.Write(name, CompetitionTexts.NameOf(player?.name, player?.code));
        if (player != null) face.Show(player.currentAvatar, player.code);
    }
}
