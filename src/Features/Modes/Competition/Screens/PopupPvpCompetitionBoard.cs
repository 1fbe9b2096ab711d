/*
 * Shows the tournament tree on up to 16 pages that are made once and filled again for each stage.
 * Init reads the current data, picks the running round and the page of the own match, has
 * ShowStage draw it, and then Settle lays out the pages and scrolls there. A new round or a
 * confirmed bet runs Init again, while a tap on a title takes the look back, which starts at the
 * first page. The page in view is count and the number in use is countMax; arrows and drags both
 * change count and then call GoToPage.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The board of 64: pages side by side, a look back at each round, and the way into the own match or the bets.</summary>
[ReopensAfter(ReloadPopupEnum.PvpCompetiton, typeof(PopupExtra), typeof(PopupPvpCompetition))]
public sealed partial class PopupPvpCompetitionBoard : CompetitionPopup<PopupPvpCompetitionBoard>
{
    private const int Pages = 16;
    private const float SecondsToLayout = 0.1f;
    /// <summary>
    /// Nudge is in units of the panel, ShareToTurn a part of the page's width. At a width of 672 a
    /// drag of more than 4 counts, and one of more than about 80.6 turns the page.
    /// </summary>
    private const float Nudge = 4, ShareToTurn = 0.12f;

    /// <summary>Where the highlight lies on a page.</summary>
    private static readonly Vector2 FirstColumn = new(0, -268), SecondColumn = Vector2.Zero;

    /// <summary>The rounds' titles; the children after their label mark the running round, any other, and the one looked back at.</summary>
    public List<Button> sTitleRound = [];
    public Grid content = null!;
    public SceneObject itemCompetitionInfoPrefab = null!;
    public ScrollView springPanel = null!;
    public SceneObject btnNext = null!, btnPrev = null!, btnStart = null!, btnProgress = null!, btnGuess = null!;
    public Label lGuess = null!, lTimeRound = null!;

    /// <summary>The width of a page.</summary>
    public int distance = 672;

    private readonly List<UIItemCompetitionInfo> uIItemCompetitionInfos = [];
    private PvpCompetitionData? pvpCompetitionData;
    private PvpCompetitionGuessData? pvpCompetitionGuessData;
    private PvpCompetitionPlayer? pvpCompetitionPlayer1, pvpCompetitionPlayer2;
    private bool _isLookBack, _isTouched, _isLaidOut;
    /// <summary>
    /// The page in view and its offset when the touch began. It is null when no touch counts as a
    /// drag.
    /// </summary>
    private (int Page, float At)? _grip;

    public int count { get; private set; }

    public int countMax { get; private set; }

    public int maxGuess { get; private set; }

    public int currentGuess { get; private set; }

    /// <summary>
    /// Needs the data and its board to be there, so callers check for them first.
    /// </summary>
    private PvpCompetitionInfo Board => pvpCompetitionData!.pvpCompetitionInfo!;

    private bool IsSpectator => pvpCompetitionData!.rank > PvpCompetitionData.LastSeat;

    /// <summary>
    /// An id of -1 means that there is no match of one's own.
    /// </summary>
    private bool HasOwnMatch => !IsSpectator && WexoCacheGame.idMatchPvpCompetition != -1;

    protected override void OnWake()
    {
        base.OnWake();
        (btnNext.Active, btnPrev.Active) = (true, true);
        for (var page = 0; page < Pages; page++)
        {
            var made = content.Object.AddChildKeepState(itemCompetitionInfoPrefab).Need<UIItemCompetitionInfo>();
            made.Object.Active = false;
            uIItemCompetitionInfos.Add(made);
        }
    }

    protected override void OnShown()
    {
        Listen(nameof(EventName.PvpCompetion.OnUpdateGuess), OnUpdateGuess);
        OnRenewed();
    }

    protected override void OnRenewed()
    {
        FollowRound(lTimeRound);
        _ = Run(Init());
    }

    protected override void OnDisable()
    {
        foreach (var page in uIItemCompetitionInfos) page.Object.Active = false;
        base.OnDisable();
    }

    public void OnUpdateGuess(Message message) => _ = Run(Init());

    public void OnClickBtnRound64() => LookBack(1);

    public void OnClickBtnRound32() => LookBack(2);

    public void OnClickBtnRound16() => LookBack(3);

    public void OnClickBtnRound8() => LookBack(4);

    public void OnClickBtnRound4() => LookBack(5);

    public void OnClickBtnRound2() =>
        LookBack(pvpCompetitionData != null && Board.round == PvpCompetitionInfo.Decided ? PvpCompetitionInfo.Decided : PvpCompetitionInfo.Rounds);

    public void Next() => Turn(count + 1);

    public void Prev() => Turn(count - 1);

    public void OnClickBtnStart()
    {
        if (PopupStageManager.isWaiting || !MayGoOn || DuelScreens.Get<PopupPvpCompetitionPrepare>() is not { } prepare) return;
        // The own player goes to the first side, wherever the match has him. The second side shows
        // its result when the round is closed.
        var isFirst = pvpCompetitionPlayer1?.player?.code == CachePvp.Code;
        prepare.ResetBoolMyData(Board.round).SetShowPowerBuff(true)
            .SetDataCompetition1(isFirst ? pvpCompetitionPlayer1 : pvpCompetitionPlayer2, isShowResult: false)
            .SetDataCompetition2(isFirst ? pvpCompetitionPlayer2 : pvpCompetitionPlayer1, isShowResult: Board.IsRoundClosed).ShowPopup();
    }

    public void OnClickBtnGuess()
    {
        if (!PopupStageManager.isWaiting) DuelScreens.Get<PopupPvpCompetitionGuess>()?.ShowPopup();
    }

    public void OnClickBtnInfo()
    {
        if (!PopupStageManager.isWaiting && pvpCompetitionData != null && Board.round > 2) DuelScreens.Get<PopupPvpCompetitionProgress>()?.ShowPopup();
    }

    /// <summary>The view of the running round, at the own match.</summary>
    private IEnumerator Init()
    {
        // There is no yield in this method, so all of it runs at the call, and only the steps of
        // Settle are spread over time.
        pvpCompetitionData = PvpCompetitionData.Now;
        if (pvpCompetitionData?.pvpCompetitionInfo is { } board)
        {
            // Before the first round this gives stage 1, and after the last one it stays at the
            // last.
            var (id, stage) = (WexoCacheGame.idMatchPvpCompetition, Math.Clamp(board.round, 1, PvpCompetitionInfo.Rounds));
            pvpCompetitionGuessData = IsSpectator && PvpCompetitionGuessData.Now is { } bets && bets.IsOf(board.round) ? bets : null;
            var matches = board.MatchesOf(stage);
            if (!IsSpectator && matches.ElementAtOrDefault(id) is { } own) (pvpCompetitionPlayer1, pvpCompetitionPlayer2) = (own.player1, own.player2);
            // Bets are found by the place of their match, so an empty list gets a 0 for each match
            // before the stage is drawn.
            if (pvpCompetitionGuessData is { listGuess: null or [] } empty) empty.listGuess = [.. matches.Select(_ => 0)];
            ShowStage(stage, isLookBack: false);
            // Odd stages have two matches to a page, even ones one: match 5 lies on page 2 in the
            // first case and on page 5 in the second. The clamp brings an id of -1 to the first
            // page; it needs the countMax that ShowStage has just set.
            count = IsSpectator ? 0 : Math.Clamp(stage % 2 == 1 ? id / 2 : id, 0, countMax - 1);
            btnProgress.Active = board.round > 2;
            (maxGuess, currentGuess) = (PvpCompetitionInfo.BetsIn(board.round), pvpCompetitionGuessData?.Placed ?? 0);
            lGuess.Text = $"{currentGuess}/{maxGuess}";
        }
        else
        {
            foreach (var way in (SceneObject[])[btnNext, btnPrev, btnStart, btnGuess, btnProgress]) way.Active = false;
            foreach (var title in sTitleRound) title.TakesTaps = false;
        }
        return Settle();
    }

    private void LookBack(int stage)
    {
        if (PopupStageManager.isWaiting || pvpCompetitionData == null || stage == 1 && Board.round <= 1) return;
        _ = Run(ShowHistoryRound(stage));
    }

    private IEnumerator ShowHistoryRound(int stage)
    {
        // A round that has not begun cannot be looked at; the view stays as it is.
        if (stage > Board.round) yield break;
        ShowStage(stage, isLookBack: true);
        count = 0;
        yield return Settle();
    }

    private IEnumerator Settle()
    {
        (_isLaidOut, _grip) = (false, null);
        content.Arrange();
        springPanel.KeepInside();
        // The pages need a moment to take their places. Until then _isLaidOut is false, and a
        // touch that begins now is not taken as a drag.
        yield return Wait.RealSeconds(SecondsToLayout);
        _isLaidOut = true;
        GoToPage(0.3f);
    }

    private void Turn(int page)
    {
        if (countMax <= 1) return;
        // Goes round at both ends: with four pages, -1 becomes 3 and 4 becomes 0.
        count = (page + countMax) % countMax;
        GoToPage(0.25f);
    }

    private void GoToPage(float seconds)
    {
        if (count < countMax) springPanel.BringToMiddle(uIItemCompetitionInfos[count].Object, seconds);
    }

    // Dragged by hand it comes to rest on a page; a tap on an arrow has turned it already, and the tap that opened the board is no drag.
    protected override void OnUpdate()
    {
        var isTouched = Input.Touches.Count > 0;
        // Acts just when a touch begins or ends, and not in the frames between.
        if (countMax > 1 && isTouched != _isTouched)
        {
            if (isTouched) _grip = _isLaidOut ? (count, Offset(count)) : null;
            else if (_grip is { } grip && count == grip.Page && MathF.Abs(Offset(count) - grip.At) is > Nudge and var way)
            {
                // A page pulled to the left has a smaller offset than at the grip, so the sign is
                // 1 and the next page follows: from 0 to -100 turns forward. Unlike the arrows, a
                // drag stops at the first and the last page.
                if (way > distance * ShareToTurn) count = Math.Clamp(count + Math.Sign(grip.At - Offset(count)), 0, countMax - 1);
                GoToPage(0.25f);
            }
        }
        _isTouched = isTouched;
    }

    /// <summary>
    /// Measured within the panel, so it changes as the content scrolls.
    /// </summary>
    private float Offset(int page) => springPanel.Object.ToLocal(uIItemCompetitionInfos[page].Object.Position).X;
}
