/*
 * Draws the clan war's running day and lets the player leaf through the boss days. ReloadContent
 * takes the war from CachePvp, keeps it in info and _today, and branches by phase: ShowCollection
 * leads to ShowTarget for a level, ShowWarDay to ShowRound for a boss. The two arrows go through
 * ShowRound as well, so currentDay may differ from _today. On a war day LookOn asks for live
 * figures at intervals, and OnLiveInfo then redraws health and clans. ReloadContent has to run
 * before the other drawing steps, since they read info and _today.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The running week. On the first day three levels to choose from; then the day's boss, the three clans, and the days to come.</summary>
public sealed partial class DayCollection : Behaviour
{
    /// <summary>
    /// The boss lists start at the first boss day, so a day minus FirstBossDay is the index: day 2
    /// reads entry 0, day 5 entry 3.
    /// </summary>
    private const int FirstBossDay = 2, LastDay = 5, Levels = 3, LastRound = 12;
    private const float SecondsBetweenLooks = 5;

    private static readonly Colour alpha = new(1, 1, 1, 0.5f);
    private static readonly int[] Recommended = [60, 120, 180];

    public Label lRoundEnd = null!, lHint = null!, lTitle = null!, lRank = null!, lTrophy = null!, lParticipation = null!, lLevelDetail = null!,
        lRecommend = null!;
    public Picture sTitle = null!, sBackground = null!, sRank = null!;
    public SceneObject[] listStars = [];
    public SceneObject gChooseLevel = null!, gReward = null!, gClans = null!, gNextRound = null!, gBoss = null!, iconBeta = null!;
    public Button buttonLeft = null!, buttonRight = null!;

    /// <summary>One for each collection level.</summary>
    public SceneObject[] listTick = [], listTarget = [];

    /// <summary>Gold, medals, runes, and the marks of a level that is done.</summary>
    public UIItemReward[] rewards = [];
    public SceneObject[] listDone = [];

    public WarClanPlate[] clans = [];
    public Picture sBoss = null!, sBossHealth = null!;
    public Label lBossHealth = null!, lNextRound = null!;
    public SceneObject buttonFight = null!, buttonFightDeactive = null!, buttonViewLog = null!;
    public Label lFight = null!, lFightDeactive = null!;

    private ClanWarInfo info = new();
    /// <summary>
    /// Both handles are kept so that a new countdown or a new run of looks can stop the one before
    /// it.
    /// </summary>
    private Routine? _countdown, _looks;
    private int _today;

    /// <summary>The day on show, among those with a boss.</summary>
    public int currentDay { get; private set; }

    public void ButtonLevel1() => ShowTarget(1);

    public void ButtonLevel2() => ShowTarget(2);

    public void ButtonLevel3() => ShowTarget(3);

    public void ButtonLeftLevelDetail() => ShowRound(currentDay - 1);

    public void ButtonRightLevelDetail() => ShowRound(currentDay + 1);

    public void ButtonFight()
    {
        if (PopupStageManager.isWaiting || HomeUIManager.Instance?.GetPopup<PopupLevelPrepareInfo>() is not { } prepare) return;
        SoundManager.PlayClickButton();
        PopupTeamGeneral.backToPopup = typeof(ContentWar);
        prepare.ShowPopup(PopupLevelPrepareInfoType.ClanWar, canBack: true);
    }

    public void ButtonFightDeactive()
    {
        // The answer depends on how the chosen level compares with the next open one. With one
        // level done next is 2: choosing 3 says that level 2 comes first, choosing 1 says that it
        // is complete. With all three done next is 4, and the player is told to wait, as on a war
        // day.
        var next = info.LevelsDone + 1;
        var first = ScriptLocalization.msg_complete_unlock_skip.Replace("{%num_1}", ScriptLocalization.level).Replace("{%num_2}", $"{next}");
        Notifier.Tell(info.phase != ClanWarInfo.Collection || next > Levels ? ScriptLocalization.msg_error_wait_for_next_round
            : CachePvp.levelChoose > next ? first : ScriptLocalization.msg_error_level_complete, clickSuccess: false);
    }

    public void ButtonClan1() => AskForLineUp(0);

    public void ButtonClan2() => AskForLineUp(1);

    public void ButtonClan3() => AskForLineUp(2);

    public void ReloadContent()
    {
        if (CachePvp.clanwarInfo is not { info: { } war } reply) return;

        // This ends the looks of a war day along with the countdown. Within a reload only
        // ShowWarDay starts the looks again, so a collection day does not.
        StopAll();
        (info, _today, iconBeta.Active) = (war, war.getDay, reply.beta);
        Greet(_today);
        RefreshCurrentDay(_today);
        ShowRank();
        if (war.phase == ClanWarInfo.Collection) ShowCollection();
        else ShowWarDay();
    }

    public void GetLiveInfo()
    {
        // A run already going is stopped first, or the requests would double with a second call.
        Stop(_looks);
        _looks = Run(LookOn());
    }

    protected override void OnEnable()
    {
        Listen(nameof(EventName.ClanWar.ClanWarGetInfo), OnGetInfo);
        Listen(SCClanWarHistoryDetail.News, OnClanwarHistoryDetail);
        Listen(SCClanWarGetLiveInfo.News, OnLiveInfo);
        ReloadContent();
    }

    protected override void OnDisable() => CloseWelcome();

    private static IEnumerator LookOn()
    {
        // The request goes out before the wait, so the first figures are asked for at once. The
        // loop has no end of its own and runs until its routine is stopped.
        while (true)
        {
            new CSClanWarGetLiveInfo(CSClanWarGetLiveInfo.SHORT_LOG).Send(false);
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    /// <summary>Whoever looks at another day stays there, until a new one dawns.</summary>
    private void OnGetInfo(Message message)
    {
        // Both values are taken before the reload, which overwrites _today and, on a war day, sets
        // currentDay to it. Someone looking at day 2 on day 4 is taken back to day 2; if the day
        // has changed meanwhile, they stay on the new one. The lower bounds keep a collection day,
        // or a screen whose currentDay is still 0, from being sent to a boss.
        var (shown, day) = (currentDay, _today);
        ReloadContent();
        if (day == _today && _today >= FirstBossDay && shown >= FirstBossDay) ShowRound(shown);
    }

    private void OnClanwarHistoryDetail(Message<SCClanWarHistoryDetail> message)
    {
        var detail = message.Data;
        // Other screens wait for the same news, so this one reacts only while ContentWar lies on
        // top and no popup is moving.
        if (PopupStageManager.isWaiting || PopupStack.Peek() is not ContentWar) return;
        SoundManager.PlayClickButton();
        PopupHistoryClanInfo.detail = detail;
        ClanScreens.Open<PopupHistoryClanInfo>();
    }

    private void OnLiveInfo(Message<SCClanWarGetLiveInfo> message)
    {
        var live = message.Data;
        // Only the health share is taken from the message; the clans come from the cached war,
        // which is read anew. With no war, or on the collection day, nothing is redrawn.
        if (CachePvp.clanwarInfo?.info is not { phase: > ClanWarInfo.Collection } war) return;
        info = war;
        // The live share belongs to today's boss, so a reader on another day keeps the health that
        // ShowRound worked out.
        if (currentDay == _today) ShowHealth(live.ShareLeft);
        ShowClans();
    }

    private void AskForLineUp(int place)
    {
        // A place without a clan sends nothing. Otherwise the line-up arrives through
        // OnClanwarHistoryDetail.
        if (info.clanWarTeamInfos.ElementAtOrDefault(place) is { } clan) CSClanWarHistoryDetail.Now(info, clan.clanId, teamId: 0).Send(false);
    }

    private void RefreshCurrentDay(int day)
    {
        Decorate(day, isToday: true);
        lTitle.Text = WarLooks.DayName(day);
        Stop(_countdown);
        _countdown = Run(ClanCountdown.Count(info.SecondsOfRound,
            left => lRoundEnd.Text = ScriptLocalization.end_in.Replace("%{time}", left.ToTime("hh:mm:ss"))));
    }

    private void Decorate(int day, bool isToday)
    {
        // The title picture follows the running day only; leafing changes the background and the
        // clan plates alone. Days 2 to 4 share one picture.
        if (isToday) sTitle.Sprite = day switch { 1 => "UI5_Team_WarDay1", < LastDay => "UI5_Team_WarDay3", _ => "UI5_Team_WarDay6" };
        sBackground.Sprite = day < LastDay ? "UI5_Team_BG_Warday1" : "UI5_Team_BG_Warday6";
        foreach (var clan in clans) clan.background.Sprite = day < LastDay ? "Group 3545" : "UI5_Team_BG_Warday6_TeamNameBG";
    }

    private void ShowRank()
    {
        ClanLeague.ShowStars(listStars, info.levelName);
        ClanLeague.ShowBadge(sRank, info.levelCode);
        (lRank.Text, lTrophy.Text) = (ClanLeague.TitleOf(info.levelCode, info.levelName), GameContext.FormatNumber(info.trophy));
        lParticipation.Text = $"{ScriptLocalization.title_participation.Caption()}{info.totalMember}/{WarLooks.MostMembers}";
    }

    // The collection day

    private void ShowCollection()
    {
        (lLevelDetail.Text, lHint.Text) = (ScriptLocalization.title_level_detail, ScriptLocalization.msg_complete_level_war_day);
        buttonLeft.Object.Active = false;
        buttonRight.Object.Active = false;
        gClans.Active = false;
        gNextRound.Active = false;
        gBoss.Active = false;
        (gChooseLevel.Active, gReward.Active, buttonViewLog.Active) = (true, true, false);
        // The next level to fight is preselected. With all three done this asks for 4, which
        // ShowTarget clamps to 3 and shows with the fight closed, as 3 is not LevelsDone + 1.
        ShowTarget(info.LevelsDone + 1);
    }

    private void ShowTarget(int level)
    {
        level = Math.Clamp(level, 1, Levels);
        // The choice is kept in CachePvp, where ButtonFightDeactive reads it to explain a closed
        // fight.
        CachePvp.levelChoose = level;
        // listTarget and listTick need an entry for each level. Ticks go to the levels already
        // done, whichever is chosen: with LevelsDone at 2, the first two.
        for (var i = 0; i < Levels; i++)
        {
            (listTarget[i].Active, listTick[i].Active) = (i + 1 == level, i < info.LevelsDone);
            if (listTarget[i].Parent is { } tile) _ = tile.ScaleTo(i + 1 == level ? 1 : 0.9f, 0.2f).Real();
        }
        ShowFight(level == info.LevelsDone + 1, ScriptLocalization.fight);
        lRecommend.Text = $"{ScriptLocalization.title_recommend_aircraft.Caption()}[e2dc46]{Recommended[level - 1]}[-]";
        ShowReward(level);
    }

    private void ShowReward(int level)
    {
        // Levels count from 1 and the rewards from 0. With no entry for the level, slots and marks
        // keep what they showed.
        if (info.collectionDayRewards.ElementAtOrDefault(level - 1) is not { } reward) return;
        WarLooks.Fill(rewards, WarLooks.ItemsOf(reward));
        foreach (var mark in listDone) mark.Active = info.levelCompleted.Contains(level);
    }

    // The days with a boss

    private void ShowWarDay()
    {
        lHint.Text = ScriptLocalization.msg_fight_boss_to_see;
        gChooseLevel.Active = false;
        gReward.Active = false;
        gBoss.Active = true;
        // The last round of a war day is numbered 2 * day + 1, so day 2 ends with round 5. In the
        // other phase it is round 12.
        var isLastOfDay = info.round == (info.phase == ClanWarInfo.WarDays ? 2 * _today + 1 : LastRound);
        // Rounds count from 1 and listRound from 0, so round 5 reads entry 4. A value of 1 there
        // closes the fight for the day.
        var isOver = isLastOfDay && info.listRound.ElementAtOrDefault(info.round - 1) == 1;
        // On day 2, round 4 gives 0 and round 5 gives 1. Once the last round is over its number
        // still stands, so the text adds one and reads 2/2. The other phase counts out of 3 and
        // goes by getRound instead.
        var done = info.phase == ClanWarInfo.WarDays ? info.round - 2 * _today : info.getRound - 1;
        ShowFight(!isOver, $"{ScriptLocalization.fight} {(isOver ? done + 1 : done)}/{(info.phase == ClanWarInfo.WarDays ? 2 : 3)}");
        ShowRound(_today);
        GetLiveInfo();
    }

    private void ShowFight(bool isOpen, string text)
    {
        (buttonFight.Active, buttonFightDeactive.Active) = (isOpen, !isOpen);
        (lFight.Text, lFightDeactive.Text) = (text, text);
    }

    private void ShowRound(int day)
    {
        // The clamp lets the arrows pass a neighbouring day unchecked: a step left from day 2
        // stays on day 2.
        currentDay = Math.Clamp(day, FirstBossDay, LastDay);
        var (boss, isToday, isToCome) = (currentDay - FirstBossDay, currentDay == _today, currentDay > _today);
        Decorate(currentDay, isToday);
        lLevelDetail.Text = currentDay < LastDay ? DayText.Of(currentDay - 1) : ScriptLocalization.endgame;
        (buttonLeft.Object.Active, buttonRight.Object.Active) = (currentDay > FirstBossDay, currentDay < LastDay);
        (gNextRound.Active, gClans.Active, buttonViewLog.Active) = (isToCome, !isToCome, isToday);
        (sBoss.Sprite, sBoss.Tint, sBossHealth.Tint) = (WarLooks.PictureOf(info.bosses.ElementAtOrDefault(boss)), isToday ? Colour.White : alpha,
            isToday ? Colour.White : alpha);
        // ShowHealth must come before ShowWait, which for a day to come replaces the figure with
        // N/A and a full bar.
        ShowHealth(ClanWarFight.ShareLeft(info.listBossHps.ElementAtOrDefault(boss), info.listBossDamage.ElementAtOrDefault(boss)));
        if (isToCome) ShowWait();
        else ShowClans();
    }

    private void ShowWait()
    {
        (lBossHealth.Text, sBossHealth.Amount) = ("N/A", 1);
        // SecondsOfRound is taken as the time to the next day, and each day beyond it adds 86,400
        // seconds. On day 2 with 3,600 left, day 4 is 90,000 seconds away. The text is written
        // once here and does not count down.
        lNextRound.Text = ScriptLocalization.title_next_war_start.Replace("%{value}",
            (info.SecondsOfRound + (currentDay - _today - 1) * 86_400L).ToTime("hh:mm:ss"));
    }

    private void ShowHealth(float share) => (lBossHealth.Text, sBossHealth.Amount) = (PercentText.OfShare(share), share);

    private void ShowClans()
    {
        // A place without a clan passes null, and the plate hides itself. The lower bound keeps
        // the index at 0 while no boss day has been drawn and currentDay is still 0.
        foreach (var (i, plate) in clans.Index()) plate.Show(info.clanWarTeamInfos.ElementAtOrDefault(i), Math.Max(0, currentDay - FirstBossDay));
    }
}

/// <summary>One of the match's three clans: its damage to the shown boss, and its points.</summary>
public sealed class WarClanPlate : Behaviour
{
    public Picture background = null!, sAvatar = null!;
    public Label lName = null!, lDamage = null!, lPoint = null!;

    /// <summary>
    /// The damage is that to the boss at the given index, or 0 if the list is shorter. The points
    /// are joined by slashes, so 3 and 1 read 3/1.
    /// </summary>
    public void Show(ClanWarTeamInfo? clan, int boss)
    {
        Object.Active = clan != null;
        if (clan == null) return;
        (sAvatar.Sprite, lName.PlainText) = (ClanUtil.GetClanAvatar(clan.avatar), clan.clanName ?? "");
        (lDamage.Text, lPoint.Text) = (GameContext.FormatNumber(clan.bossDamages.ElementAtOrDefault(boss)), string.Join('/', clan.points));
        lName.Tint = clan.clanId == CachePvp.clanId ? new Colour(1, 0.82f, 0.29f) : Colour.White;
    }
}
