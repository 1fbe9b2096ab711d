/*
 * Lists the clan's past weeks in rows of three clans and asks for the line-up of the clan that is
 * tapped. OnShown hides the rows and sends the request; OnClanwarHistory keeps the reply and fills
 * the rows in its order. The nine buttons are numbered on from row to row, and AskForLineUp finds
 * their week and clan in the kept history, so they do nothing until a reply has come.
 */
namespace Quorvel.Game.Social;

/// <summary>The clan's past weeks. Each of their clans leads to its line-up.</summary>
public sealed class PopupHistoryClanWar : WarScreen
{
    private const int ClansAWeek = 3;

    public SceneObject lNoBattleRecord = null!;
    public WarWeekRow[] listLog = [];

    public SCClanWarHistory? history { get; private set; }

    public void Button1() => AskForLineUp(1);

    public void Button2() => AskForLineUp(2);

    public void Button3() => AskForLineUp(3);

    public void Button4() => AskForLineUp(4);

    public void Button5() => AskForLineUp(5);

    public void Button6() => AskForLineUp(6);

    public void Button7() => AskForLineUp(7);

    public void Button8() => AskForLineUp(8);

    public void Button9() => AskForLineUp(9);

    protected override void OnShown()
    {
        Hear(SCClanWarHistory.News, OnClanwarHistory);
        Hear(SCClanWarHistoryDetail.News, ShowLineUp);
        (lNoBattleRecord.Active, IsLoading) = (true, true);
        // Hidden first, so that rows from an earlier showing are not seen while the new answer is
        // on its way.
        foreach (var row in listLog) row.Object.Active = false;
        new CSClanWarHistory().Send(false);
    }

    private void OnClanwarHistory(SCClanWarHistory reply)
    {
        (history, IsLoading) = (reply, false);
        var weeks = reply.history ?? [];
        lNoBattleRecord.Active = weeks.Count == 0;
        // Weeks beyond the number of rows are left out, and a row without a week hides itself.
        for (var i = 0; i < listLog.Length; i++) listLog[i].Show(weeks.ElementAtOrDefault(i));
    }

    private void AskForLineUp(int button)
    {
        if (PopupStageManager.isWaiting) return;
        SoundManager.PlayClickButton();
        // Button 5 gives (5 - 1) / 3 = 1, the second week, and (5 - 1) % 3 = 1, its second clan. A
        // week or clan that is not there sends nothing.
        if (history?.history?.ElementAtOrDefault((button - 1) / ClansAWeek) is { teams: { } teams } week
            && teams.ElementAtOrDefault((button - 1) % ClansAWeek) is { } clan)
            CSClanWarHistoryDetail.Of(week, clan).Send(false);
    }
}

/// <summary>One past week: its date, the clan's league and trophies, and the three clans.</summary>
public sealed class WarWeekRow : Behaviour
{
    public Label lDate = null!, lName = null!, lScore = null!;
    public Picture sRank = null!, sAvatar = null!;
    public WarWeekClan[] clans = [];

    /// <summary>
    /// Avatar and name are those of the player's clan as it is now; league, trophies and the three
    /// clans are those of the week.
    /// </summary>
    public void Show(ClanWarHistoryInfo? week)
    {
        Object.Active = week != null;
        if (week == null) return;
        lDate.Text = DateText.Of(DateTime.UnixEpoch.AddMilliseconds(week.time));
        sRank.Sprite = week.levelCode ?? "BRONZE";
        (sAvatar.Sprite, lName.PlainText) = (ClanUtil.GetClanAvatar(CachePvp.clanInfo?.avatar ?? 0), CachePvp.clanInfo?.name ?? "");
        // A loss brings its own minus and is red; a gain gets a plus and is green, and so does 0,
        // as "(+0)". The closing bracket and the end of the colour serve both cases.
        lScore.Text =
            $"{GameContext.FormatNumber(week.levelTrophy)} {(week.trophyReward < 0 ? $"[cc0000]({week.trophyReward}" : $"[00cc00](+{week.trophyReward}")})[-]";
        for (var i = 0; i < clans.Length; i++) clans[i].Show(week.teams?.ElementAtOrDefault(i), week.clanId);
    }
}
