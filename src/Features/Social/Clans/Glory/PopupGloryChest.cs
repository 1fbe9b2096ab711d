/*
 * Shows the clan's glory for the week and lets the player claim the chest it has earned. Opening
 * draws the usual values and asks for the tournament; Show then replaces chests, glory and week,
 * and everything else is drawn from these. Due decides which chest can be claimed, and the
 * buttons, the folding and the taps all follow it. A claim goes out through SCTournamentClaim, and
 * its answer comes back to OnTournamentClaim. When the countdown runs out, the tournament is asked
 * for again.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The clan's week: its glory against three chests, the player's achievements, and at the end the chest to claim.</summary>
public sealed partial class PopupGloryChest : SubPopupTeam
{
    public static readonly News<ClanInfo?> Opened = new(nameof(EventName.GloryChest.LoadTournamentInfo));

    /// <summary>
    /// Matches no index, so a comparison with a real chest fails while none is due.
    /// </summary>
    private const int NoChest = -1;
    /// <summary>
    /// The bar's width when glory equals the last target, and the cap for glory beyond it.
    /// </summary>
    private const float BarToLastChest = 537, LongestBar = 656;
    private const float SecondsAfterEnd = 2;

    private static readonly Colour Unreached = new(92 / 255f, 89 / 255f, 96 / 255f);

    /// <summary>The glory that lights each chest, and its target where the server names none.</summary>
    private static readonly int[] UsualTargets = [100, 200, 300];

    private static readonly string[] Achievements = ["title_win_pvp_5_times", "title_open_golden_chest", "title_request_card_2_times",
        "title_donate_card_10_times"];

    public Label lStatusTime = null!, lTotal = null!, lbarProgress = null!;
    public SceneObject top = null!, gLabelNotClan = null!, rewards = null!, claim = null!;
    public SceneObject buttonClaim = null!, buttonClaimed = null!, buttonClaimDeactive = null!;
    public Picture sBarProgress = null!;

    /// <summary>One for each chest.</summary>
    public Picture[] listSpriteButtonBox = [];
    public SceneObject[] listsBarSplit = [], selects = [];
    public Label[] listLabelTarget = [];

    /// <summary>One for each achievement.</summary>
    public Picture[] listSpriteBackgroundGlory = [];
    public Label[] listLabelBackgroundNumber = [], listLabelGloryPointNumber = [];

    /// <summary>Gold, gems, cards.</summary>
    public Label[] listLabelInfo = [];

    /// <summary>Since the game was started; until the next week's chest every tap on a chest says so.</summary>
    private static readonly PerAccount<bool> HasClaimed = new(() => false);

    /// <summary>
    /// Stand until the server names its own; a chest that it leaves out keeps the values it had.
    /// </summary>
    private readonly Chest[] _chests =
    [
        new() { glory = UsualTargets[0], gold = 5000, gem = 10, universalCard = 5 },
        new() { glory = UsualTargets[1], gold = 7000, gem = 15, universalCard = 7 },
        new() { glory = UsualTargets[2], gold = 10000, gem = 20, universalCard = 10 },
    ];

    private Week _week;
    private Routine? _countdown;

    /// <summary>The clan's glory this week.</summary>
    public int starCount { get; private set; }

    /// <summary>The chest whose contents are shown.</summary>
    public int showInfoReward { get; private set; }

    /// <summary>
    /// The highest chest whose target is met: 250 against 100, 200 and 300 gives 1, and 40 gives
    /// -1.
    /// </summary>
    private int Reached => Array.FindLastIndex(_chests, chest => starCount >= chest.glory);

    /// <summary>
    /// After the end a player who may be rewarded gets at least the first chest: with 40 glory
    /// Reached is -1, which is raised to 0.
    /// </summary>
    private int Due => _week.CanReward && _week.HasEnded ? Math.Max(0, Reached) : NoChest;

    public void OpenClaim1() => OpenClaim(0);

    public void OpenClaim2() => OpenClaim(1);

    public void OpenClaim3() => OpenClaim(2);

    public void bClaim()
    {
        if (!CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_team_mission) || Due == NoChest || _week.IsRewarded
            || _week.IsClaiming) return;
        if (!NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action)) return;

        // Set before the request goes out, so a second tap is turned away while the answer is
        // pending. HasClaimed is taken back in Show if the server says that nothing was claimed.
        _week.IsClaiming = HasClaimed.Value = true;
        SCTournamentClaim.Ask();
    }

    public void bClaimed() => ClanRefusals.Tell(ScriptLocalization.msg_you_claimed);

    public void bClaimDeactive() => ClanRefusals.Tell(ScriptLocalization.msg_cant_claim);

    public void OnTournamentInfo(Message<SCTournamentInfo> message)
    {
        var info = message.Data;
        IsLoading = false;
        if (info.status == SCTournamentInfo.CLAN_NOT_EXIST)
        {
            gLabelNotClan.Active = true;
            top.Active = false;
            starCount = 0;
            // Cleared before ShowTime, which picks its wording by HasEnded.
            _week = default;
            ShowTime(0);
        }
        else if (info.status == SCMessage.SUCCESS) Show(info);
        else ClanRefusals.Tell(info);
    }

    public void OnTournamentClaim(Message<SCTournamentClaim> message)
    {
        // Answers to the mere question which chest it is change nothing here.
        if (message.Data is not { reward: true } answer) return;

        (_week.IsClaiming, _week.IsRewarded) = (false, _week.IsRewarded || answer.IsPaid);
        ShowClaimButton();
        // Taken on another machine, or the next week has begun.
        if (!answer.IsPaid) new CSTournamentInfo().Send(false);
    }

    public void OnCloseSelectLevel(Message message) => PopupManagerYarro.Instance?.Get<Panel>()?.Destroy();

    protected override void OnShown()
    {
        Listen(SCTournamentInfo.News, OnTournamentInfo);
        Listen(SCTournamentClaim.News, OnTournamentClaim);
        Listen(nameof(EventName.GloryChest.CloseSelectLevel), OnCloseSelectLevel);
        // The answer to a claim is lost with the line.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => _week.IsClaiming = false);
        (_week, gLabelNotClan.Active, IsLoading) = (new Week { IsRewarded = true }, false, true);
        lTotal.Text = ScriptLocalization.total.Colon();
        DrawProgress();
        ShowChest(0, isUnfolded: false);
        new CSTournamentInfo().Send(false);
    }

    private void Show(SCTournamentInfo info)
    {
        // A fourth chest would have no button, so it is ignored.
        foreach (var (i, chest) in (info.chests ?? []).Take(_chests.Length).Index())
        {
            _chests[i] = chest;
            // DrawProgress divides by the last target, which therefore has to stay above zero.
            if (chest.glory <= 0) chest.glory = UsualTargets[i];
        }
        starCount = (int)(info.clanInfo?.scoreTournament ?? 0);
        // Has to be set before the drawing below, which reads it through Due and HasEnded.
        // IsClaiming starts as false again.
        _week = new Week { HasEnded = info.endTournament, CanReward = info.canReward, IsRewarded = info.rewarded };
        // Can turn true to false but not the reverse: a claim made elsewhere does not set it.
        HasClaimed.Value &= info.rewarded;
        (top.Active, gLabelNotClan.Active) = (true, false);
        DrawProgress();
        // NoChest must not reach ShowChest, which uses its argument as an index; with none due,
        // the chest on show stays.
        ShowChest(Due == NoChest ? showInfoReward : Due, isUnfolded: IsWaiting(Due));
        ShowAchievements(info.achievement?.items ?? []);
        ShowTime(info.remainTime);
        Messages.Send(Opened, info.clanInfo, Object);
        if (Due != NoChest && !info.rewarded && info.chest == null) new CSTournamentClaim(reward: false).Send(false);

        // An answer may come while the last countdown still runs, and both would write the label.
        Stop(_countdown);
        if (info.remainTime > 0) _countdown = Run(CountDown2Minutes(info.remainTime));
    }

    private void OpenClaim(int chest)
    {
        // What the player has unfolded folds at the next tap on any chest; the one to be claimed gives way at once.
        ShowChest(chest, isUnfolded: IsWaiting(chest) || IsWaiting(showInfoReward) || !claim.Active);
        // A tap on the waiting chest claims it at once, without the claim button. If it is due but
        // no longer waiting, it has been claimed.
        if (IsWaiting(chest)) bClaim();
        else if (chest == Due || HasClaimed.Value) bClaimed();
    }

    /// <summary>To be claimed: until then it stays unfolded over the list.</summary>
    private bool IsWaiting(int chest) => chest != NoChest && chest == Due && !_week.IsRewarded;

    private void ShowChest(int chest, bool isUnfolded)
    {
        (showInfoReward, claim.Active) = (chest, isUnfolded);
        // Folded, all the splits show; with chest 1 unfolded, just the split of chest 1 does. The
        // selection mark also stays on a due chest when folded.
        for (var i = 0; i < _chests.Length; i++)
            (selects[i].Active, listsBarSplit[i].Active) = (i == chest && (isUnfolded || i == Due), !isUnfolded || i == chest);
        rewards.LocalPosition = rewards.LocalPosition with { X = listSpriteButtonBox[chest].Object.LocalPosition.X };
        (listLabelInfo[0].Text, listLabelInfo[1].Number, listLabelInfo[2].Number) = (GameContext.FormatNumber(_chests[chest].gold), _chests[chest].gem,
            _chests[chest].universalCard);
        ShowClaimButton();
    }

    private void ShowClaimButton()
    {
        // One of the three buttons shows at a time. With none due the two numbers differ, which
        // leaves the inactive one.
        var isDue = showInfoReward == Due;
        (buttonClaim.Active, buttonClaimed.Active, buttonClaimDeactive.Active) = (isDue && !_week.IsRewarded, isDue && _week.IsRewarded, !isDue);
    }

    private void DrawProgress()
    {
        // With a last target of 300, 150 glory gives 268.5, cut to 268; 300 gives 537, and from
        // 367 on the bar stays at 656.
        var width = MathF.Min(LongestBar, MathF.Floor(starCount * BarToLastChest / _chests[^1].glory));
        (sBarProgress.Size, sBarProgress.Object.Active, lbarProgress.Number) = (sBarProgress.Size with { X = width }, width > 0, starCount);
        // One chest at most is lit, the highest: at 250 glory chest 1 is white and chest 0 is
        // dimmed again.
        var lit = Array.FindLastIndex(UsualTargets, target => starCount >= target);
        for (var i = 0; i < _chests.Length; i++)
            (listSpriteButtonBox[i].Tint, listLabelTarget[i].Number) = (i == lit ? Colour.White : Unreached, _chests[i].glory);
    }

    private void ShowAchievements(List<ClanAchievementItem> items)
    {
        // Items are matched to titles by their place in the list, not by id, so the server's order
        // matters.
        foreach (var (row, item) in items.Take(Achievements.Length).Index())
        {
            // Once the week has ended, progress reads as 0: 3 of 5 becomes (0/5).
            var done = _week.HasEnded ? 0 : item.current;
            listLabelBackgroundNumber[row].Text =
                $"({done}/{item.max}) {LocalizationManager.GetTranslation(Achievements[row]).Replace("%{value}", $"{item.max}")}";
            listLabelGloryPointNumber[row].Text = $"+{item.gloryPoint:N0}";
            listSpriteBackgroundGlory[row].Sprite = done >= item.max ? "UI5_Team_Quest_icon_Tagget_done" : "UI5_Team_Quest_icon_Tagget";
        }
    }

    private void ShowTime(long seconds) =>
        lStatusTime.Text = (_week.HasEnded ? ScriptLocalization.open_in : ScriptLocalization.end_in).Replace("%{time}", seconds.ToTime("hh:mm:ss"));

    /// <summary>
    /// Runs for as many seconds as the server gave.
    /// </summary>
    private IEnumerator CountDown2Minutes(long seconds)
    {
        yield return ClanCountdown.Count(seconds, ShowTime);
        yield return Wait.RealSeconds(SecondsAfterEnd);
        // Taken away again by OnTournamentInfo, whose Show also starts the next countdown.
        IsLoading = true;
        new CSTournamentClaim(reward: false).Send(false);
        new CSTournamentInfo().Send(false);
    }

    /// <summary>
    /// Being a struct, a new or default value clears all four flags together, and _week must stay a
    /// plain field for single flags to be set in place.
    /// </summary>
    private struct Week { public bool HasEnded, CanReward, IsRewarded, IsClaiming; }
}
