using Quorvel.Game.Combat;
using Quorvel.Game.Flow;
using Quorvel.Game.Kit;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

public sealed partial class ClanOverTheLineTests
{
    [Fact]
    public async Task The_player_signs_up_flies_the_collection_day_and_fights_the_first_boss()
    {
        await Tune("clan_war", """{ "leastMembers": 1, "pool": 1000000, "diligence": [0, 0] }""");
        await Host.Pass(TimeSpan.FromDays(3));
        Start();
        var form = Do<BuildTeamPopup>(StartScreen.StartTeam);
        form.inputName.Text = "Night Owls";
        Do<LobbyTeamPopup>(Do<PopupClanCongratulation>(form.Accept).OnClickBtnBack);
        var hub = Do<ContentWar>(Lobby.OpenTeamWar);
        Assert.Equal((true, false), (hub.intro.InPlay, hub.dayCollection.InPlay));
        Do<ContentWar>(hub.intro.ButtonJoin);
        Assert.Equal(ScriptLocalization.msg_team_will_participate, hub.intro.lStatus.Text);

        await Host.Pass(TimeSpan.FromDays(2));
        Do<ContentWar>(() => new CSClanWarInfo().Send(false));
        Assert.Equal((false, true), (hub.intro.InPlay, hub.dayCollection.InPlay));
        var start = Part<PopupSelectLevel>(Do<PopupLevelPrepareInfo>(hub.dayCollection.ButtonFight));
        var gold = CacheGame.GetTotalCoin();
        start.ButtonStart();
        start.ButtonStart(); // waits for the answer to the first
        Installation.WaitUntil(() => MainScene.Instance is { HasBegun: true });
        await Host.Pass(TimeSpan.FromMinutes(2));
        Fly();
        GoHome();
        var result = Do<PopupCompleteClanWar>(() => { });
        Assert.Equal((ScriptLocalization.complete, true, false), (result.lTitle.Text, result.listTickTarget[0].Active, result.listTickTarget[1].Active));
        Assert.True(CacheGame.GetTotalCoin() >= gold + 2000);
        Do<ContentWar>(result.OnClickBtnBack);
        Assert.Equal((2, 1), (CachePvp.levelChoose, CachePvp.clanwarInfo!.info!.runes.Sum(rune => rune.amount)));

        await Host.Pass(TimeSpan.FromDays(1));
        Do<ContentWar>(() => new CSClanWarInfo().Send(false));
        Assert.Equal(("Fight 0/2", 2), (DayPage.lFight.Text, DayPage.currentDay));
        start = Part<PopupSelectLevel>(Do<PopupLevelPrepareInfo>(DayPage.ButtonFight));
        Assert.Equal("", start.squadUI.lMessage.Text); // Monday's ship has rested
        Do<PopupNotice>(start.ButtonStart).bOK.Need<Button>().Click();
        Installation.WaitUntil(() => MainScene.Instance is { HasBegun: true });
        Assert.Equal(GameContext.ModeGamePlay.ClanWarBoss, GameContext.modeGamePlay);
        Settle();
        Top.SetTextScore(250_000);
        ClanWarFight.Report();
        Settle();
        var war = CachePvp.clanwarInfo!.info!;
        Assert.Equal(250_000, await Host.Get(server => server.Get<WarBook>().DamageTo(war.weekId, CachePvp.clanId, 0)));
        Top.SetTextScore(10_000);
        MainScene.Instance!.EndLevel(GameStateType.GameOver);
        GoHome();
        result = Do<PopupCompleteClanWar>(() => { });
        Assert.Equal(("260,000", "740,000/1,000,000"), (result.lScore.Text, result.lValue.Text));

        Do<ContentWar>(result.OnClickBtnBack);
        war = CachePvp.clanwarInfo!.info!;
        foreach (var (phase, round, fought, text) in ((int, int, int, string)[])[(2, 5, 0, "Fight 1/2"), (2, 5, 1, "Fight 2/2"), (3, 12, 1, "Fight 3/3")])
        {
            (war.phase, war.round, war.listRound[round - 1]) = (phase, round, fought);
            new SCClanWarInfo { info = war }.OnData();
            Assert.Equal((text, fought == 0), (DayPage.lFight.Text, DayPage.buttonFight.Active));
        }
    }

    [Fact]
    public async Task Whoever_fought_is_paid_for_the_week_and_for_the_season_each_once()
    {
        await SignUpAClanOfOne();
        Do<LobbyTeamPopup>(Page.pWar!.OnClickBtnBack);
        await Host.Pass(TimeSpan.FromDays(3));
        var now = Host.Server.Milliseconds;
        await Host.Server.Do(() => Host.Server.Get<WarBook>()
            .Open(new(0, Host.Server.Get<WarBook>().Time.Week, CachePvp.clanId, CachePvp.MyCode, 4, "", "1", now, now, 100_000, now, now)));

        await Host.Pass(TimeSpan.FromDays(4)); // Saturday, and the season's last week
        var before = (Gold: CacheGame.GetTotalCoin(), Gems: CacheGame.GetTotalGem(), CachePvp.Medal);
        HomeWays.Tabs!.OnClickBtnHome();
        CloseAllAbove("");
        HomeWays.Tabs.OnClickBtnClan();
        World.Run(0.3); // The lobby stands before the server has answered.
        var week = Do<PopupClanWarResult>(() => { });
        Assert.Equal(("BRONZE I", "Rank: 1", "Rank: 1"), (week.lLevelCode.Text, week.lRankWardayReward.Text, week.lRankContributionReward.Text));
        CloseRewards(week.Claim);
        Assert.Equal((before.Gold + 15_000, before.Gems + 90, before.Medal + 120), (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), CachePvp.Medal));
        Assert.Equal((false, true), (week.buttonClaim.Active, week.buttonClaimed.Active));
        week.OnClickBtnBack();
        CloseAllAbove(nameof(LobbyTeamPopup));
        var armory = Do<PopupArmory>(Do<ContentWar>(Lobby.OpenTeamWar).ShowRune);
        Do<PopupArmory>(armory.bWarResult);
        var results = armory.Object.GetInChildren<InfiniteListWarResult>()!;
        Assert.Equal(100_000, Assert.Single(results.listWorldClanWarHistoryMemberInfo).TotalDamage());
        Do<PopupArmory>(Do<PopupShowProfile>(results.GetItemByDataIndex(0)!.OnClick).OnClickBtnBack);
        Assert.True(armory.gWarResult.Active);
        Assert.True(Do<PopupArmory>(Do<ContentWar>(armory.OnClickBtnBack).ShowRune).gRune.Active);
        Do<LobbyTeamPopup>(Do<ContentWar>(armory.OnClickBtnBack).OnClickBtnBack);

        await Host.Pass(TimeSpan.FromDays(2));
        var season = Do<ContentWar>(Lobby.OpenTeamWar).intro;
        Assert.Equal((true, false), (season.gCanClaim.Active, season.gCannotClaim.Active));
        CloseRewards(season.ButtonClaim);
        Assert.Equal((before.Gold + 35_000, before.Gems + 140), (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem()));
        Assert.Equal((false, true), (season.gCanClaim.Active, season.gCannotClaim.Active));
    }

    [Fact]
    public async Task What_the_war_pays_comes_on_the_next_line_and_once_when_its_answer_was_lost()
    {
        await SignUpAClanOfOne();

        await Host.Pass(TimeSpan.FromDays(2)); // Monday
        CachePvp.levelChoose = 1;
        _link!.LosesWhatIsTold = true;
        new CSClanWarStartCollectionLevel(1, CachePvp.arrAirCraftChoose = [1]).Send(false);
        Settle();
        await Host.Pass(TimeSpan.FromMinutes(2));
        IsPaidOnce(SCClanWarLevelComplete.Report, gold: 2000, gems: 0);

        await Host.Pass(TimeSpan.FromDays(1));
        var now = Host.Server.Milliseconds;
        await Host.Server.Do(() => Host.Server.Get<WarBook>()
            .Open(new(0, Host.Server.Get<WarBook>().Time.Week, CachePvp.clanId, CachePvp.MyCode, 4, "", "1", now, now, 100_000, now, now)));
        await Host.Pass(TimeSpan.FromDays(4)); // Saturday, and the season's last week
        IsPaidOnce(SCClanWarClaimWeekReward.Ask, gold: 15_000, gems: 90);
        await Host.Pass(TimeSpan.FromDays(2));
        IsPaidOnce(SCClanWarClaimSeasonReward.Ask, gold: 20_000, gems: 50);

        void IsPaidOnce(Action ask, int gold, int gems)
        {
            OpenNextLine();
            CloseAllAbove("");
            var before = (Gold: CacheGame.GetTotalCoin(), Gems: CacheGame.GetTotalGem());
            _link.LosesWhatIsTold = true;
            ask();
            Settle();
            Assert.Equal(before, (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem()));
            for (var line = 0; line < 2; line++)
            {
                OpenNextLine();
                CloseAllAbove("");
                Assert.Equal((before.Gold + gold, before.Gems + gems), (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem()));
            }
        }
    }

    [Fact]
    public async Task Pages_of_the_war_that_wait_as_the_line_breaks_go_on_where_they_stand()
    {
        var hub = await OpenTheWar(after: TimeSpan.FromDays(3)); // Tuesday
        var armory = Do<PopupArmory>(hub.ShowRune);
        _link!.LosesWhatIsTold = true;
        Do<PopupArmory>(armory.bContributor);
        OpenNextLine();
        Assert.Equal((false, true), (armory.loading!.Active, armory.gContributor.Active));
        Do<ContentWar>(armory.OnClickBtnBack);

        var ranks = Do<PopupLeaderboardClanWar>(hub.ShowLeaderboard);
        _link.LosesWhatIsTold = true;
        Do<PopupLeaderboardClanWar>(ranks.ClickBtnWorld);
        OpenNextLine();
        Assert.Equal((false, false, 1), (ranks.loading!.Active, ranks.isLocalClicked, ranks.list.Count));
        Do<ContentWar>(ranks.OnClickBtnBack);

        _link.LosesWhatIsTold = true;
        await Host.Pass(TimeSpan.FromHours(13));
        World.Run(3);
        OpenNextLine();
        Assert.Equal(3, DayPage.currentDay);
    }

    [Fact]
    public async Task A_fight_begun_after_midnight_on_a_page_that_stayed_open_is_with_the_new_days_boss()
    {
        await OpenTheWar(after: TimeSpan.FromDays(3.5) - TimeSpan.FromMinutes(2)); // Tuesday 23:58
        var start = Part<PopupSelectLevel>(Do<PopupLevelPrepareInfo>(DayPage.ButtonFight));
        await Host.Pass(TimeSpan.FromMinutes(5));
        World.Run(2);
        Settle();
        start.ButtonStart();
        Installation.WaitUntil(() => MainScene.Instance is { HasBegun: true });
        Assert.Equal((2, 1), (ClanWarFight.BossFlown, CachePvp.clanwarInfo!.info!.getBossIndex));
    }

    [Theory]
    [InlineData("the line breaks", 1500, 5)]
    [InlineData("the game is killed", 1500, 5)]
    [InlineData("the line breaks while it loads", 0, 4)]
    [InlineData("the line has swallowed it from its first second", 0, 4)]
    [InlineData("the line has swallowed what its clock pays", 1500, 5)]
    [InlineData("the line has swallowed what its clock pays, and the game is killed", 1500, 5)]
    public async Task A_fight_is_paid_once_or_given_back_when(string itEnds, int gold, int nextRound)
    {
        await OpenTheWar(after: TimeSpan.FromDays(3)); // Tuesday
        var before = CacheGame.GetTotalCoin();
        Part<PopupSelectLevel>(Do<PopupLevelPrepareInfo>(DayPage.ButtonFight)).ButtonStart();
        Settle();
        if (itEnds.EndsWith("loads", StringComparison.Ordinal)) _link!.Break();
        _link!.LosesWhatIsSent = itEnds.EndsWith("second", StringComparison.Ordinal);
        _link.LosesWhatIsTold = itEnds.Contains("pays", StringComparison.Ordinal);
        Installation.WaitUntil(() => MainScene.Instance is { HasBegun: true });
        World.Run(2);
        Settle();
        if (itEnds.EndsWith("killed", StringComparison.Ordinal))
        {
            // What was not on the disk by now is lost.
            var save = Path.Combine(Prefs.Folder!, "prefs.json");
            var kept = File.ReadAllBytes(save);
            Quit();
            File.WriteAllBytes(save, kept);
            Start(gems: null);
        }
        else
        {
            // The next line may open before the player is home.
            if (!_link.LosesWhatIsSent) _link.Break();
            else
            {
                _link.LosesWhatIsSent = false;
                _link.OpenNext();
            }
            Installation.WaitUntil(() => LoadingSceneManager.isHomeActive && !LoadingSceneManager.IsCovering);
            await Host.Pass(TimeSpan.FromMinutes(30));
            OpenNextLine();
        }
        new CSClanWarInfo().Send(false);
        Settle();
        Assert.Equal((gold, nextRound), (CacheGame.GetTotalCoin() - before, CachePvp.clanwarInfo!.info!.round));
    }

    [Fact]
    public async Task Damage_that_a_dying_line_has_swallowed_counts_with_the_last_report_and_once()
    {
        await OpenTheWar(after: TimeSpan.FromDays(3)); // Tuesday
        Part<PopupSelectLevel>(Do<PopupLevelPrepareInfo>(DayPage.ButtonFight)).ButtonStart();
        Installation.WaitUntil(() => MainScene.Instance is { HasBegun: true });
        World.Run(2);
        Settle();
        Deal(100_000);
        _link!.LosesWhatIsTold = true;
        Deal(20_000);
        _link.LosesWhatIsSent = true;
        Deal(3_000);
        await Host.Pass(TimeSpan.FromMinutes(7)); // the fight ends before anybody notices
        Top.SetTextScore(400);
        MainScene.Instance!.EndLevel(GameStateType.GameOver);
        Settle();
        _link.LosesWhatIsSent = false;
        for (var line = 0; line < 2; line++)
        {
            OpenNextLine();
            var war = CachePvp.clanwarInfo!.info!;
            Assert.Equal(123_400, await Host.Get(server => server.Get<WarBook>().DamageTo(war.weekId, CachePvp.clanId, 0)));
        }

        void Deal(long damage)
        {
            Top.SetTextScore(damage);
            ClanWarFight.Report();
            Settle();
        }
    }

    [Theory]
    [InlineData("collection", 2.0)]
    [InlineData("boss", 3.0)]
    public async Task A_fight_of_the_war_whose_answer_comes_late_ends_no_other_level_and_can_still_be_flown(string fight, double days)
    {
        await SignUpAClanOfOne();
        await Host.Pass(TimeSpan.FromDays(days));
        CloseAllAbove("");
        PopupStack.Peek()!.OnClickBtnBack();
        Settle();
        Do<ContentWar>(Lobby.OpenTeamWar);
        var page = Do<PopupLevelPrepareInfo>(DayPage.ButtonFight);
        _link!.IsStalled = true;
        Part<PopupSelectLevel>(page).ButtonStart();
        World.Run(12);
        Do<ContentWar>(page.OnClickBtnBack);
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level5", Flight.OnMap());
        Installation.WaitUntil(() => MainScene.Instance is { HasBegun: true });
        _link.LetGo();
        World.Run(5);
        Assert.Equal((GameContext.ModeGamePlay.Campaign, "Level5"), (GameContext.modeGamePlay, GameContext.sceneLoad));

        MainScene.Instance!.LeaveForHome(null, map: null);
        Installation.WaitUntil(() => LoadingSceneManager.isHomeActive && !LoadingSceneManager.IsCovering);
        CloseAllAbove("");
        new CSClanWarInfo().Send(false);
        Settle();
        HomeWays.Tabs!.OnClickBtnClan();
        Settle();
        Do<ContentWar>(Lobby.OpenTeamWar);
        Part<PopupSelectLevel>(Do<PopupLevelPrepareInfo>(DayPage.ButtonFight)).ButtonStart();
        Installation.WaitUntil(() => MainScene.Instance is { HasBegun: true });
        Assert.Equal(fight == "boss" ? GameContext.ModeGamePlay.ClanWarBoss : GameContext.ModeGamePlay.ClanWarCollection, GameContext.modeGamePlay);
        if (fight == "boss")
            Assert.Equal([4],
                await Host.Get(server => server.Get<WarBook>().FightsOf(server.Get<WarBook>().Time.Week, CachePvp.MyCode).ConvertAll(one => one.Round)));
    }

    [Fact]
    public async Task A_clan_that_missed_the_war_can_sign_up_for_the_next_one_as_soon_as_it_is_over()
    {
        await Tune("clan_war", """{ "leastMembers": 1 }""");
        await Host.Pass(TimeSpan.FromDays(2.5) - TimeSpan.FromMinutes(2)); // Friday 23:58
        Start();
        var form = Do<BuildTeamPopup>(StartScreen.StartTeam);
        form.inputName.Text = "Night Owls";
        Do<LobbyTeamPopup>(Do<PopupClanCongratulation>(form.Accept).OnClickBtnBack);
        var hub = Do<ContentWar>(Lobby.OpenTeamWar);
        Assert.False(hub.intro.buttonJoin.Active);
        await Host.Pass(TimeSpan.FromMinutes(3));
        World.Run(2);
        Settle();
        Assert.True(hub.intro.buttonJoin.Active);
    }

    private static DayCollection DayPage => ((ContentWar)Page.pWar!).dayCollection;

    private static PanelUITop Top => PanelUITop.Instance!;

    private async Task SignUpAClanOfOne()
    {
        await Tune("clan_war", """{ "leastMembers": 1, "pool": 1000000, "diligence": [0, 0] }""");
        await Host.Pass(TimeSpan.FromDays(3));
        Start();
        var form = Do<BuildTeamPopup>(StartScreen.StartTeam);
        form.inputName.Text = "Night Owls";
        Do<LobbyTeamPopup>(Do<PopupClanCongratulation>(form.Accept).OnClickBtnBack);
        Do<ContentWar>(Do<ContentWar>(Lobby.OpenTeamWar).intro.ButtonJoin);
    }

    private async Task<ContentWar> OpenTheWar(TimeSpan after)
    {
        await SignUpAClanOfOne();
        await Host.Pass(after);
        CloseAllAbove("");
        PopupStack.Peek()!.OnClickBtnBack();
        Settle();
        return Do<ContentWar>(Lobby.OpenTeamWar);
    }

    /// <summary>A new day has its own greetings.</summary>
    private void GoHome()
    {
        Installation.WaitUntil(() => LoadingSceneManager.isHomeActive && !LoadingSceneManager.IsCovering);
        CloseAllAbove(nameof(PopupCompleteClanWar));
    }

    private void CloseAllAbove(string screen)
    {
        for (var tries = 0; tries < 20 && Shown != screen; tries++)
        {
            if (PopupStack.Peek() is not (PopupHome or SubPopupTeam) and { } other) other.OnClickBtnBack();
            Settle();
        }
    }

    /// <summary>All enemies fall as they come.</summary>
    private static void Fly()
    {
        for (var second = 0; second < 400 && MainScene.Instance is { IsLeaving: false } session; second++)
        {
            AllPlayerManager.Ship?.HoldActiveShield(session);
            foreach (var enemy in LevelManager.Instance!.AliveEnemy.ToArray()) enemy.Die(EnemyKilledBy.Player);
            World.Run(1);
        }
    }
}
