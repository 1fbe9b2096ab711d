using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Modes;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>What a player has bought and taken on one server, when he comes to another, or to the same after its store came back from a backup.</summary>
public sealed class BelongingsTests : IDisposable
{
    private const int Lane = 1;

    /// <summary>Nothing has to be bought for them.</summary>
    private static readonly string[] Free = [Belongings.Spin, Belongings.Login, Belongings.Streak, Belongings.Newcomer];

    private readonly Meeting _meeting = new();
    private readonly GameServer _other = new(PlayerStore.InMemory());
    private Installation _game = new();
    private GameServer _here = null!;
    private BreakingLink _line = null!;

    private static long Player => long.Parse(CachePvp.Code, System.Globalization.CultureInfo.InvariantCulture);

    private static int Gold => CacheGame.GetTotalCoin() + CacheGame.GetTotalGem() + HangarShelf.Wings.CardsOf(7).Own;

    public void Dispose()
    {
        _game.Dispose();
        _other.Dispose();
        _meeting.Dispose();
        Simple.Center.Instance.Clear();
    }

    [Theory]
    [InlineData(Belongings.Slayer, false)]
    [InlineData(Belongings.Slayer, true)]
    [InlineData(Belongings.Festival, false)]
    [InlineData(Belongings.Festival, true)]
    [InlineData(Belongings.Tower, false)]
    [InlineData(Belongings.Tower, true)]
    [InlineData(Belongings.Tournament, false)]
    [InlineData(Belongings.Tournament, true)]
    [InlineData(Belongings.Membership, false)]
    [InlineData(Belongings.Membership, true)]
    public async Task Is_neither_sold_nor_paid_again(string kind, bool isRestored)
    {
        await Visit(_meeting.Server);
        _game.Quit();
        var backup = _meeting.StorePath + ".backup";
        await _meeting.Restart(meanwhile: () => File.Copy(_meeting.StorePath, backup));
        await Visit(_meeting.Server);
        Assert.False(IsOpen(kind));
        Buy(kind);
        Settle();
        var before = Gold;
        Claim(kind);
        Settle();
        Assert.NotEqual(before, Gold);

        _game.Quit();
        if (isRestored) await _meeting.Restart(meanwhile: () => File.Copy(backup, _meeting.StorePath, overwrite: true));
        await Visit(isRestored ? _meeting.Server : _other);
        Assert.True(IsOpen(kind));
        before = Gold;
        Claim(kind);
        Settle();
        Assert.Equal(before, Gold);
    }

    /// <summary>It goes with his save from then on, and is to be had again if that gives way.</summary>
    [Fact]
    public async Task What_another_server_has_paid_by_now_it_owes_no_more()
    {
        await Visit(_meeting.Server);
        Buy(Belongings.Slayer);
        Settle();
        _line.LosesWhatIsSent = true;
        Claim(Belongings.Slayer);
        Settle();
        await Visit(_other);
        Assert.Equal(1, await CountOwed());
        await Visit(_meeting.Server);
        await Visit(_other);
        Assert.Equal(0, await CountOwed());

        async Task<long?> CountOwed()
        {
            long? count = null;
            await _other.Do(() => count = _other.Players.Number("SELECT count(*) FROM belonging WHERE player = $0 AND mark LIKE 'slayer@%'", Player));
            return count;
        }
    }

    /// <summary>It settles the week before he can say what he has had.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_store_that_was_put_back_mails_the_clans_chest_only_to_those_who_have_not_had_it(bool hasHad)
    {
        await Visit(_meeting.Server);
        await _here.Do(() =>
        {
            _ = _here.Get<Clans>().Found(Player, new ClanInfo { name = "Owls" });
            _here.Players.Run("INSERT INTO clan_glory VALUES ($0, $1, $2, 10000)", Period.Weekly.RunAt(_here.Now), _here.Get<Clans>().SeatOf(Player)!.Clan,
                Player);
        });
        _game.Quit();
        var backup = _meeting.StorePath + ".backup";
        await _meeting.Restart(TimeSpan.FromDays(3), () => File.Copy(_meeting.StorePath, backup));
        await Visit(_meeting.Server);
        var before = Gold;
        if (hasHad) SCTournamentClaim.Ask();
        Settle();
        Assert.Equal(hasHad, Gold > before);

        _game.Quit();
        await _meeting.Restart(TimeSpan.FromDays(3), () => File.Copy(backup, _meeting.StorePath, overwrite: true));
        await Visit(_meeting.Server);
        SCMail.Ask();
        Settle();
        Assert.Equal(!hasHad, DataJsonMail.Stored.listQuorvelMail.Exists(mail => mail.prize?.StartsWith("glory ", StringComparison.Ordinal) == true));
    }

    /// <summary>The other one sees him only after the first season's end, or after that of the next.</summary>
    [Theory]
    [InlineData(Belongings.Festival, false)]
    [InlineData(Belongings.Festival, true)]
    [InlineData(Belongings.Tower, false)]
    public async Task What_is_left_in_the_lanes_at_their_end_is_mailed_by_one_server(string kind, bool isLate)
    {
        await Visit(_meeting.Server);
        Buy(kind);
        Claim(kind);
        Settle();
        await Visit(_other);
        Assert.True(IsOpen(kind));
        _game.Quit();

        await Pass(TimeSpan.FromDays(60));
        Assert.NotEqual("", await MailedBy(_meeting.Server));
        if (isLate)
        {
            await Visit(_meeting.Server);
            await Pass(TimeSpan.FromDays(60));
            Assert.NotEqual("", await MailedBy(_meeting.Server, isClaimed: true));
        }
        Assert.Equal("", await MailedBy(_other));
    }

    [Fact]
    public async Task What_lies_in_a_letter_and_is_asked_for_once_more_is_mailed_by_no_other_server()
    {
        await Visit(_other);
        await Visit(_meeting.Server);
        _game.Quit();
        await Pass(TimeSpan.FromDays(60));
        Assert.NotEqual("", await MailedBy(_meeting.Server));
        _line.LosesWhatIsTold = true;
        new CSClaimRewardAchievementClimb().Ask();
        Settle();
        Assert.Equal("", await MailedBy(_other));
    }

    /// <summary>The request is lost, or only its answer. He goes elsewhere first, or comes straight back to the server that he had asked.</summary>
    [Theory]
    [MemberData(nameof(Claims))]
    public async Task What_is_claimed_as_the_line_dies_is_paid_once(string kind, bool isHeard, bool isBackFirst)
    {
        await Visit(_meeting.Server);
        for (var day = 1; day < WrapperSurpriseLogin.MIN_STREAK && kind == Belongings.Streak; day++)
        {
            await Pass(TimeSpan.FromDays(1));
            await Visit(_meeting.Server);
        }
        if (!Free.Contains(kind)) Buy(kind);
        Settle();
        List<int> purses = [Gold];
        (_line.LosesWhatIsSent, _line.LosesWhatIsTold) = (!isHeard, isHeard);
        Claim(kind);
        Settle();
        purses.Add(Gold);
        foreach (var server in isBackFirst ? (GameServer[])[_meeting.Server, _other] : [_other, _meeting.Server, _other])
        {
            await Visit(server);
            Claim(kind);
            Settle();
            purses.Add(Gold);
        }
        Assert.Equal(purses[0], purses[1]);
        Assert.Equal(2, purses.Distinct().Count());
    }

    public static TheoryData<string, bool, bool> Claims
    {
        get
        {
            var rows = new TheoryData<string, bool, bool>();
            foreach (var kind in (string[])[Belongings.Slayer, Belongings.Festival, Belongings.Tower, Belongings.Tournament, Belongings.Membership, .. Free])
                foreach (var (isHeard, isBackFirst) in ((bool, bool)[])[(true, false), (false, false), (false, true)]) rows.Add(kind, isHeard, isBackFirst);
            return rows;
        }
    }

    [Fact]
    public async Task A_welcome_of_which_the_game_never_heard_comes_from_no_other_server()
    {
        await Visit(_meeting.Server);
        _line.LosesWhatIsTold = true;
        new CSHomeOK().Send(false);
        Settle();
        _line.OpenNext();
        Settle();
        foreach (var server in (GameServer[])[_meeting.Server, _other])
        {
            if (server != _here) await Visit(server);
            new CSHomeOK().Send(false);
            Settle();
            var mails = 0;
            await server.Do(() => mails = server.Get<MailBox>().Fetch(Player).Count);
            Assert.Equal(server == _other ? 0 : 1, mails);
        }
    }

    [Fact]
    public async Task A_month_has_one_free_surprise()
    {
        await Visit(_meeting.Server);
        Prefs.Together(SurprisePeriod.Monthly.Take);
        IAPPackManager.Instance.listSupriseMonthly = [];
        await Visit(_other);
        Installation.WaitUntil(() => IAPPackManager.Instance.listSupriseMonthly.Count > 0);
        Assert.Equal((1, 0), (WexoCacheGame.GetFreeSurprise(SurprisePeriod.Monthly.Flag), IAPPackManager.Instance.listSupriseMonthly[0].buyNum));
    }

    /// <summary>Tiers and points are a server's. What was bought and claimed is his on each, and what is left is mailed by one of them.</summary>
    [Theory]
    [InlineData("christmas_season")]
    [InlineData("halloween_season")]
    [InlineData("summer_season")]
    [InlineData("zezi_ruvuzed")]
    [InlineData("lunar_new_year")]
    [InlineData("battle_pass")]
    [InlineData("feast")]
    public async Task A_pass_is_bought_once_and_each_of_its_rewards_paid_once(string name)
    {
        await See(_meeting.Server, name);
        var pass = PassOf(name);
        Assert.Equal((false, 0), pass.Owned());
        pass.Climb();
        pass.Buy();
        pass.Claim(0);
        await See(_other, name);
        Assert.Equal((true, 1), pass.Owned());
        pass.Climb();
        pass.Claim(1);
        Settle();
        await See(_meeting.Server, name);
        Assert.Equal((true, 2), pass.Owned());
        Settle();
        _game.Quit();

        // The third reward of the free lane is left, and all of the paid one's.
        await Pass(TimeSpan.FromDays(60));
        Assert.NotEqual("", await MailedBy(_meeting.Server));
        Assert.Equal("", await MailedBy(_other));
    }

    /// <summary>The letter is written as his line dies. His game hears of it when he is back, and no other server pays the same.</summary>
    [Theory]
    [InlineData(Belongings.Season)]
    [InlineData(Belongings.Festival)]
    public async Task What_is_mailed_on_a_dead_line_is_mailed_by_one_server(string kind)
    {
        await See(_other, "christmas_season", "upgrade");
        await See(_meeting.Server, "christmas_season", "upgrade");
        if (kind == Belongings.Season) PassOf("christmas_season").Climb();
        else Buy(kind);
        Settle();
        _line.LosesWhatIsTold = true;
        await Pass(TimeSpan.FromDays(60));
        _game.Quit();
        Assert.NotEqual("", await MailedBy(_meeting.Server));
        Assert.Equal("", await MailedBy(_other));
    }

    /// <summary>It waits for years, and each login tells of it.</summary>
    [Theory]
    [InlineData("christmas_season")]
    [InlineData("battle_pass")]
    [InlineData("feast")]
    [InlineData("upgrade")]
    public async Task A_letter_that_waits_takes_nothing_from_the_next_season(string name)
    {
        await See(_meeting.Server, name);
        var isFestival = name == "upgrade";
        if (isFestival) Buy(Belongings.Festival);
        else PassOf(name).Climb();
        Settle();
        _game.Quit();
        await Pass(TimeSpan.FromDays(60));
        Assert.NotEqual("", await MailedBy(_meeting.Server));
        await Pass(TimeSpan.FromDays(305));
        foreach (var server in (GameServer[])[_meeting.Server, _other])
        {
            await See(server, name);
            if (isFestival) Assert.False(IsOpen(Belongings.Festival));
            else Assert.Equal((false, 0), PassOf(name).Owned());
        }
    }

    /// <summary>A letter that waited when its server's store was lost comes again, and one that was claimed does not.</summary>
    [Theory]
    [InlineData(Belongings.Season, false)]
    [InlineData(Belongings.Season, true)]
    [InlineData(Belongings.Festival, false)]
    [InlineData(Belongings.Festival, true)]
    [InlineData(Belongings.Tower, false)]
    [InlineData(Belongings.Tower, true)]
    public async Task What_a_pass_has_mailed_is_paid_once_by_a_server_that_was_restored(string kind, bool isClaimed)
    {
        if (kind == Belongings.Season)
        {
            await See(_meeting.Server, "christmas_season");
            var pass = PassOf("christmas_season");
            pass.Climb();
            pass.Claim(0);
        }
        else
        {
            await Visit(_other);
            await Visit(_meeting.Server);
            Buy(kind);
            Claim(kind);
        }
        Settle();
        _game.Quit();
        var backup = _meeting.StorePath + ".backup";
        await _meeting.Restart(meanwhile: () => File.Copy(_meeting.StorePath, backup));
        await Pass(TimeSpan.FromDays(60));
        var mailed = await MailedBy(_meeting.Server, isClaimed);
        Assert.NotEqual("", mailed);
        Assert.Equal("", await MailedBy(_other));
        _game.Quit();
        await _meeting.Restart(meanwhile: () => File.Copy(backup, _meeting.StorePath, overwrite: true));
        Assert.Equal(isClaimed ? "" : mailed, await MailedBy(_meeting.Server));
        Assert.Equal("", await MailedBy(_other));
    }

    /// <summary>What an end brings is done again, and its letters are written anew: for another place, or when the first was deleted long ago.</summary>
    [Theory]
    [InlineData("Place", "weekly", false)]
    [InlineData("Place", "weekly", true)]
    [InlineData("tournament", "weekly", true)]
    [InlineData("Medal Week: the season is over", "weekly", false)]
    [InlineData("Black Friday: the season is over", "black_friday", true)]
    [InlineData("Artemis Slots: the season is over", "slot_machine", false)]
    public async Task A_letter_is_paid_once_by_a_server_that_was_restored(string word, string name, bool isDeleted)
    {
        await See(_meeting.Server, name);
        await _here.Do(() =>
        {
            var calendar = _here.Get<EventCalendar>();
            var entry = calendar.EntryOf(calendar.Rows.Single(row => row.Name == name), Player)!;
            if (word == "tournament") _here.Get<MegaTournament>().OnEnd(Player, new PlayerResult { result = PlayerResult.WIN });
            else if (word == "Place") Post(100);
            else if (name == "slot_machine") entry.Keep(new SlotMachineRules.Tickets { bought = 2 });
            else entry.Change(record => record[name == "weekly" ? nameof(WeeklyEvent.Client.medal) : nameof(BF2023Client.inAppTime)] = 500);
        });
        Settle();
        _game.Quit();
        var backup = _meeting.StorePath + ".backup";
        await _meeting.Restart(meanwhile: () => File.Copy(_meeting.StorePath, backup));
        if (word == "Place") await _meeting.Server.Do(() => Post(9000));
        await Pass(TimeSpan.FromDays(60));
        Assert.Equal(1, await Claim());
        if (isDeleted) DataJsonMail.Change(mails => mails.Clear());
        _game.Quit();
        await _meeting.Restart(TimeSpan.FromHours(1), () => File.Copy(backup, _meeting.StorePath, overwrite: true));
        Assert.Equal(0, await Claim());

        void Post(long score)
        {
            var server = _meeting.Server;
            server.Get<EventCalendar>().Opened = [name];
            server.Get<EventBoards>().Post(server.Get<EventBoards>().RunOf((int)LeaderboardType.weekly_event, Player)!, Player, score);
        }

        async Task<int> Claim()
        {
            await See(_meeting.Server);
            SCMail.Ask();
            Settle();
            var prizes = DataJsonMail.Stored.listQuorvelMail.Count(mail => mail.HasGift() && mail.message.Contains(word, StringComparison.Ordinal));
            MailPrizes.ClaimAll();
            Settle();
            return prizes;
        }
    }

    /// <summary>What ends a second time, since the first was on a wrong date, owes the rest.</summary>
    /// <summary>Before he can say what he has had.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Who_is_dismissed_by_a_clan_of_a_restored_server_is_mailed_only_what_he_has_not_had(bool hasHad)
    {
        await See(_meeting.Server);
        await Owe("week", 700);
        _game.Quit();
        var backup = _meeting.StorePath + ".backup";
        await _meeting.Restart(meanwhile: () => File.Copy(_meeting.StorePath, backup));
        await See(_meeting.Server);
        if (hasHad) AskFor("week");
        _game.Quit();
        await _meeting.Restart(meanwhile: () => File.Copy(backup, _meeting.StorePath, overwrite: true));
        await _meeting.Server.Do(() => _meeting.Server.Get<Clans>().Remove(_meeting.Server.Get<Clans>().SeatOf(Player)!));
        await See(_meeting.Server);
        SCMail.Ask();
        Settle();
        Assert.Equal(!hasHad, DataJsonMail.Stored.listQuorvelMail.Exists(mail => mail.prize == "war week 700"));
    }

    /// <summary>The greeter's game tells it all that he has greeted.</summary>
    [Fact]
    public async Task A_greeting_that_a_restored_server_sends_again_brings_no_second_ticket()
    {
        await See(_meeting.Server, "lunar_new_year");
        var bob = await _meeting.Join("Bob");
        await bob.Say(Events.UPDATE_PLAYER, """{ "sequence": 2, "player": { "name": "Bob" }, "clientData": { "profile": { "currentLevel3Mode": [30] } } }""");
        await bob.Say(Events.REQUEST_FRIEND, $$"""{ "type": {{CSRequestFriend.REQUEST}}, "code": "{{CachePvp.Code}}" }""");
        new CSRequestFriend(CSRequestFriend.ACCEPT, $"{bob.Player}").Send(false);
        Settle();
        var backup = _meeting.StorePath + ".backup";
        foreach (var tickets in (int[])[1, 0])
        {
            _game.Quit();
            await _meeting.Restart(TimeSpan.FromHours(1), () => File.Copy(tickets == 1 ? _meeting.StorePath : backup,
                tickets == 1 ? backup : _meeting.StorePath, overwrite: true));
            await See(_meeting.Server, "lunar_new_year");
            await (await _meeting.Join("Bob")).Say(Events.SEND_MAIL_LNY, $$"""{ "code": "{{Player}}" }""");
            SCMail.Ask();
            Settle();
            Assert.Equal(tickets, DataJsonMail.Stored.listQuorvelMail.Count(mail => mail.HasGift() && mail.why == CSSendMail_LNY.Why));
            MailPrizes.ClaimAll();
            Settle();
        }
    }

    [Fact]
    public async Task A_server_that_remembers_its_first_letter_may_send_another_for_the_same_prize()
    {
        await See(_meeting.Server);
        for (var letter = 0; letter < 2; letter++)
        {
            var before = CacheGame.GetTotalGem();
            await _here.Do(() => _here.Get<MailBox>().Send(Player, new QuorvelMail { prize = "week 7", items = [new((int)ItemTypeEnum.Gem, 5)] }));
            SCMail.Ask();
            Settle();
            MailPrizes.ClaimAll();
            Settle();
            Assert.Equal(before + 5, CacheGame.GetTotalGem());
        }
    }

    [Fact]
    public async Task A_streaks_gift_that_never_reached_its_server_is_paid_there_also_after_the_next_was_taken_elsewhere()
    {
        await Visit(_meeting.Server);
        for (var day = 1; day < WrapperSurpriseLogin.MIN_STREAK; day++)
        {
            await Pass(TimeSpan.FromDays(1));
            await Visit(_meeting.Server);
        }
        var before = CacheGame.GetTotalGem();
        _line.LosesWhatIsSent = true;
        Claim(Belongings.Streak);
        Settle();
        await Pass(TimeSpan.FromDays(1));
        foreach (var (server, gems) in ((GameServer, int)[])[(_other, 20), (_meeting.Server, 30), (_other, 30), (_meeting.Server, 30)])
        {
            await Visit(server);
            Claim(Belongings.Streak);
            Settle();
            Assert.Equal(before + gems, CacheGame.GetTotalGem());
        }
    }

    [Fact]
    public async Task Each_new_streak_pays_its_gift_again_wherever_the_last_one_was_paid()
    {
        var gems = new List<int>();
        foreach (var server in (GameServer[])[_meeting.Server, _other, _meeting.Server, _meeting.Server])
        {
            await Pass(TimeSpan.FromDays(2));
            await Visit(server);
            for (var day = 1; day < WrapperSurpriseLogin.MIN_STREAK; day++)
            {
                await Pass(TimeSpan.FromDays(1));
                await Visit(server);
            }
            var before = CacheGame.GetTotalGem();
            for (var time = 0; time < 2; time++)
            {
                Claim(Belongings.Streak);
                Settle();
            }
            gems.Add(CacheGame.GetTotalGem() - before);
        }
        Assert.Equal([10, 10, 10, 10], gems);
    }

    /// <summary>The medals are the server's own, so it has lost them too.</summary>
    [Theory]
    [InlineData("code")]
    [InlineData("week")]
    [InlineData("season")]
    [InlineData("duel")]
    [InlineData("offer")]
    public async Task What_was_asked_for_is_paid_once_by_a_server_that_was_restored(string kind)
    {
        await OfferCode();
        await See(_meeting.Server);
        if (kind != "code") await Owe(kind, 700, 701);
        _game.Quit();
        var backup = _meeting.StorePath + ".backup";
        await _meeting.Restart(meanwhile: () => File.Copy(_meeting.StorePath, backup));
        await Ask(gems: kind == "code" ? 5 : 10);
        _game.Quit();
        await _meeting.Restart(TimeSpan.FromHours(1), () => File.Copy(backup, _meeting.StorePath, overwrite: true));
        await Ask(gems: 0);

        async Task Ask(int gems)
        {
            await See(_meeting.Server);
            var before = CacheGame.GetTotalGem();
            for (var time = 0; time < 2; time++) AskFor(kind);
            Assert.Equal(before + gems, CacheGame.GetTotalGem());
            await _here.Do(() => Assert.Equal(kind == "week" ? 14 : 0, Account.Find(_here.Players, Player)!.Record.medal));
        }
    }

    /// <summary>The server was put back before he came again, or not. His game may have heard all but the answer.</summary>
    [Theory]
    [InlineData("code", false, false)]
    [InlineData("code", true, false)]
    [InlineData("code", true, true)]
    [InlineData("week", false, false)]
    [InlineData("week", true, false)]
    [InlineData("week", true, true)]
    public async Task What_was_asked_for_and_never_came_is_still_paid(string kind, bool isRestored, bool hasHeardOfIt)
    {
        await OfferCode();
        await See(_meeting.Server);
        if (kind != "code") await Owe(kind, 700);
        _game.Quit();
        var backup = _meeting.StorePath + ".backup";
        await _meeting.Restart(meanwhile: () => File.Copy(_meeting.StorePath, backup));
        await See(_meeting.Server);
        var before = CacheGame.GetTotalGem();
        if (hasHeardOfIt) _line.StallsAt = kind == "code" ? Events.GIFT_CODE : Events.CLAN_WAR_CLAIM_WEEK_REWARD;
        else _line.LosesWhatIsTold = true;
        AskFor(kind);
        Assert.Equal(before, CacheGame.GetTotalGem());
        _game.Quit();
        if (isRestored) await _meeting.Restart(meanwhile: () => File.Copy(backup, _meeting.StorePath, overwrite: true));
        await See(_meeting.Server);
        for (var time = 0; time < 2; time++) AskFor(kind);
        Assert.Equal(before + 5, CacheGame.GetTotalGem());

        // The game has heard of it by now, also if the first answer was lost.
        _game.Quit();
        await _meeting.Restart(meanwhile: () => File.Copy(backup, _meeting.StorePath, overwrite: true));
        await See(_meeting.Server);
        AskFor(kind);
        Assert.Equal(before + 5, CacheGame.GetTotalGem());
    }

    /// <summary>His folder was copied before he asked, or with the question still open. The server may forget all of it once the copy has heard.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(true, false, true)]
    public async Task What_was_asked_for_as_the_line_died_is_paid_once_also_if_he_plays_a_copy_before_he_comes_back(bool isHeard, bool isCopiedLate,
        bool isRestored = false)
    {
        await Visit(_meeting.Server);
        Buy(Belongings.Slayer);
        Settle();
        var backup = _meeting.StorePath + ".backup";
        if (isRestored)
        {
            _game.Quit();
            await _meeting.Restart(meanwhile: () => File.Copy(_meeting.StorePath, backup));
            await Visit(_meeting.Server);
        }
        var copy = isCopiedLate ? null : Copy();
        var before = Gold;
        (_line.LosesWhatIsSent, _line.LosesWhatIsTold) = (!isHeard, isHeard);
        Claim(Belongings.Slayer);
        Settle();
        using var second = copy ?? Copy();
        var first = _game;
        List<int> gold = [];
        foreach (var machine in (Installation[])[second, second, first, second, first])
        {
            _game.Quit();
            _game = machine;
            if (isRestored && gold.Count == 1) await _meeting.Restart(TimeSpan.FromHours(1), () => File.Copy(backup, _meeting.StorePath, overwrite: true));
            await Visit(_meeting.Server);
            gold.Add(Gold - before);
        }
        Assert.Equal(gold[^1], gold.Max());
        Assert.Equal(2, gold.Append(0).Distinct().Count());

        Installation Copy()
        {
            Prefs.Flush();
            return _game.Copy();
        }
    }

    /// <summary>The answer to the first question comes once more, and must not pass for that to the second.</summary>
    [Fact]
    public async Task What_a_copy_was_paid_and_has_asked_for_again_is_paid_once()
    {
        await Visit(_meeting.Server);
        await Owe("week", 700);
        var before = CacheGame.GetTotalGem();
        _line.LosesWhatIsTold = true;
        AskFor("week");
        Prefs.Flush();
        var first = _game;
        using (var second = _game.Copy())
        {
            _game.Quit();
            _game = second;
            for (var time = 0; time < 2; time++) await Visit(_meeting.Server);
            Assert.Equal(before + 5, CacheGame.GetTotalGem());
            _line.LosesWhatIsTold = true;
            AskFor("week");
            PvpUtil.SendUpdatePlayer("flight", "test");
            Settle();
            _game.Quit();
        }
        _game = first;
        await Visit(_meeting.Server);
        Assert.Equal(before + 5, CacheGame.GetTotalGem());
    }

    [Theory]
    [InlineData("code")]
    [InlineData("duel")]
    public async Task What_a_copy_was_paid_and_lost_with_its_save_can_be_had_after_all(string kind)
    {
        await OfferCode();
        await Visit(_meeting.Server);
        if (kind != "code") await Owe(kind, 700);
        Assert.NotNull(Prefs.KeepCopy("left"));
        var before = CacheGame.GetTotalGem();
        _line.LosesWhatIsSent = true;
        AskFor(kind);
        Prefs.Flush();
        var first = _game;
        using (var second = _game.Copy())
        {
            _game.Quit();
            _game = second;
            await Visit(_meeting.Server);
            Assert.Equal(before + 5, CacheGame.GetTotalGem());
            Assert.True(KeptSaves.GoOnWith(KeptSaves.All[0].File));
            Settle();
            Assert.Equal(before, CacheGame.GetTotalGem());
            // The other machine's token is too old by then.
            await Visit(_meeting.Server);
            _game.Quit();
        }
        _game = first;
        for (var time = 0; time < 2; time++) await Visit(_meeting.Server);
        for (var time = 0; time < 2; time++) AskFor(kind);
        Assert.Equal(before + 5, CacheGame.GetTotalGem());
    }

    /// <summary>Its price and its prize are in the save that he leaves, so it is for sale again, and is his again when he comes back to that one.</summary>
    [Theory]
    [InlineData(Belongings.Slayer, false)]
    [InlineData(Belongings.Slayer, true)]
    [InlineData(Belongings.Festival, false)]
    [InlineData(Belongings.Tower, true)]
    [InlineData(Belongings.Tournament, false)]
    public async Task What_is_bought_and_taken_goes_with_the_save_that_gives_way(string kind, bool isElsewhere)
    {
        await Visit(_meeting.Server);
        var (oldest, older, before) = (Prefs.KeepCopy("left")!, Prefs.KeepCopy("left")!, Gold);
        Buy(kind);
        Settle();
        Claim(kind);
        Settle();
        var paid = Gold - before;
        Assert.NotEqual(0, paid);
        if (isElsewhere) await Visit(_other);
        Assert.True(KeptSaves.GoOnWith(older));
        Settle();
        await Visit(_meeting.Server);
        Assert.Equal((false, before), (IsOpen(kind), Gold));
        Buy(kind);
        Settle();
        for (var time = 0; time < 2; time++)
        {
            Claim(kind);
            Settle();
            Assert.Equal(before + paid, Gold);
        }

        // The server forgets it with the one save, and hears of it again with the other.
        Assert.True(KeptSaves.GoOnWith(oldest));
        Settle();
        Assert.True(KeptSaves.GoOnWith(KeptSaves.All[0].File));
        Settle();
        Claim(kind);
        Settle();
        Assert.Equal(before + paid, Gold);
        await Visit(_meeting.Server);
        Assert.True(IsOpen(kind));
        Claim(kind);
        Settle();
        Assert.Equal(before + paid, Gold);
    }

    /// <summary>Another server says ever after that this one owes it.</summary>
    [Fact]
    public async Task What_was_owed_once_goes_with_the_save_that_gives_way()
    {
        await Visit(_meeting.Server);
        var older = Prefs.KeepCopy("left")!;
        _line.LosesWhatIsSent = true;
        Claim(Belongings.Newcomer);
        Settle();
        await Visit(_other);
        await Visit(_meeting.Server);
        Assert.True(KeptSaves.GoOnWith(older));
        Settle();
        await Visit(_other);
        await Visit(_meeting.Server);
        (older, var before) = (Prefs.KeepCopy("left")!, Gold);
        Claim(Belongings.Newcomer);
        Settle();
        var paid = Gold - before;
        Assert.NotEqual(0, paid);
        Assert.True(KeptSaves.GoOnWith(older));
        Settle();
        Assert.Equal(before, Gold);
        for (var time = 0; time < 2; time++)
        {
            Claim(Belongings.Newcomer);
            Settle();
            Assert.Equal(before + paid, Gold);
        }
    }

    /// <summary>Medals lie on the server, whichever save goes on.</summary>
    [Theory]
    [InlineData("code")]
    [InlineData("week")]
    [InlineData("season")]
    [InlineData("duel")]
    [InlineData("offer")]
    public async Task What_one_server_has_given_goes_with_the_save_that_gives_way(string kind)
    {
        await OfferCode();
        await See(_meeting.Server);
        if (kind != "code") await Owe(kind, 700);
        var (older, before) = (Prefs.KeepCopy("left")!, CacheGame.GetTotalGem());
        AskFor(kind);
        Assert.True(KeptSaves.GoOnWith(older));
        Settle();
        Assert.Equal(before, CacheGame.GetTotalGem());
        for (var time = 0; time < 2; time++)
        {
            AskFor(kind);
            Assert.Equal(before + 5, CacheGame.GetTotalGem());
        }
        await _here.Do(() => Assert.Equal(kind == "week" ? 7 : 0, Account.Find(_here.Players, Player)!.Record.medal));
    }

    [Fact]
    public async Task A_letters_prize_goes_with_the_save_that_gives_way_and_comes_back_with_it()
    {
        await See(_meeting.Server);
        await _here.Do(() => _here.Get<MailBox>().Send(Player, new QuorvelMail { items = [new((int)ItemTypeEnum.Gem, 5)] }));
        SCMail.Ask();
        Settle();
        var (older, before) = (Prefs.KeepCopy("left")!, CacheGame.GetTotalGem());
        Claim();
        Assert.Equal(before + 5, CacheGame.GetTotalGem());
        Assert.True(KeptSaves.GoOnWith(older));
        Assert.Equal(before, CacheGame.GetTotalGem());
        Assert.True(KeptSaves.GoOnWith(KeptSaves.All[0].File));
        for (var save = 0; save < 2; save++)
        {
            Claim();
            Assert.Equal(before + 5, CacheGame.GetTotalGem());
            Assert.True(KeptSaves.GoOnWith(KeptSaves.All[0].File));
        }

        void Claim()
        {
            MailPrizes.ClaimAll();
            Settle();
        }
    }

    /// <summary>The save that gives way may have had the same before, and the server may have heard of the claim.</summary>
    [Theory]
    [InlineData("newcomer", false, false)]
    [InlineData("newcomer", false, true)]
    [InlineData("newcomer", true, false)]
    [InlineData("newcomer", true, true)]
    [InlineData("code", false, false)]
    [InlineData("code", false, true)]
    [InlineData("letter", false, false)]
    [InlineData("letter", false, true)]
    [InlineData("letter", true, false)]
    public async Task What_was_asked_for_as_the_line_died_is_paid_once_into_the_save_that_goes_on(string kind, bool isHad, bool isHeard)
    {
        await OfferCode();
        await Visit(_meeting.Server);
        await _here.Do(() => _here.Get<MailBox>().Send(Player, new QuorvelMail { items = [new((int)ItemTypeEnum.Gem, 5)] }));
        if (kind == "letter") SCMail.Ask();
        Settle();
        var (older, before) = (Prefs.KeepCopy("left")!, Gold);
        if (isHad) Ask();
        var paid = Gold - before;
        (_line.LosesWhatIsSent, _line.LosesWhatIsTold) = (!isHeard, isHeard);
        Ask();
        Assert.True(KeptSaves.GoOnWith(older));
        Settle();
        await Visit(_meeting.Server);
        if (isHad) Ask();
        paid = isHad ? paid : Gold - before;
        Assert.Equal((true, before + paid), (paid > 0, Gold));
        Ask();
        await Visit(_meeting.Server);
        Ask();
        Assert.Equal(before + paid, Gold);

        void Ask()
        {
            if (kind == "newcomer") Claim(Belongings.Newcomer);
            else if (kind == "letter") MailPrizes.ClaimAll();
            else AskFor(kind);
            Settle();
        }
    }

    /// <summary>Older games took what they asked for as had already.</summary>
    [Fact]
    public async Task What_an_older_game_has_asked_for_is_still_paid()
    {
        await Visit(_meeting.Server);
        var before = Gold;
        _line.LosesWhatIsSent = true;
        Claim(Belongings.Newcomer);
        AntiCheat.SetString("open_requests", AntiCheat.GetString("open_requests").Replace("\"IsApart\":true", "\"IsApart\":false", StringComparison.Ordinal));
        Belongings.Add($"{Belongings.Newcomer} {SCNewbieLeaderboardRewardClaim.Mark}");
        await Visit(_meeting.Server);
        Assert.NotEqual(before, Gold);
    }

    [Fact]
    public async Task A_lane_whose_purchase_waited_for_a_line_belongs_to_the_season_in_which_it_was_bought()
    {
        await Visit(_meeting.Server);
        _line.LosesWhatIsSent = true;
        Buy(Belongings.Tower);
        _game.Quit();
        await Pass(TimeSpan.FromDays(60));
        await Visit(_meeting.Server);
        Assert.False(IsOpen(Belongings.Tower));
    }

    [Theory]
    [InlineData("christmas_season", false)]
    [InlineData("battle_pass", false)]
    [InlineData("battle_pass", true)]
    [InlineData("feast", false)]
    public async Task A_passes_lanes_and_ticks_go_with_the_save_that_gives_way(string name, bool isAlone)
    {
        await See(_meeting.Server, name);
        PassOf(name).Climb();
        PassOf(name).Claim(0);
        Settle();
        var older = Prefs.KeepCopy("left")!;
        PassOf(name).Buy();
        PassOf(name).Claim(1);
        Settle();
        if (isAlone) _game.Quit();
        Assert.True(KeptSaves.GoOnWith(older));
        if (!isAlone) Settle();
        foreach (var owned in ((bool, int)[])[(false, 1), (true, 2)])
        {
            for (var start = 0; start < 2; start++)
            {
                await See(_meeting.Server, name);
                Assert.Equal(owned, PassOf(name).Owned());
            }
            if (!owned.Item1) Assert.True(KeptSaves.GoOnWith(KeptSaves.All[0].File));
        }
    }

    /// <summary>By then he may have claimed the same again in the next one, or gone on with a save from before the letter.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_season_is_settled_once_also_by_a_server_that_sees_him_late(bool isOlder)
    {
        await Visit(_other);
        await See(_other, "christmas_season");
        PassOf("christmas_season").Climb();
        Settle();
        await See(_meeting.Server, "christmas_season");
        PassOf("christmas_season").Climb();
        Settle();
        await Visit(_meeting.Server);
        var older = Prefs.KeepCopy("left")!;
        Buy(Belongings.Festival);
        Claim(Belongings.Festival);
        Settle();
        _game.Quit();
        await Pass(TimeSpan.FromDays(60));
        Assert.NotEqual("", await MailedBy(_meeting.Server));
        if (isOlder)
        {
            Assert.True(KeptSaves.GoOnWith(older));
            Settle();
        }
        else
        {
            await Visit(_meeting.Server);
            Buy(Belongings.Festival);
            Claim(Belongings.Festival);
            Settle();
        }
        DataJsonMail.Change(mails => mails.Clear());
        Assert.Equal("", await MailedBy(_other));
    }

    /// <summary>The server that had ticked it has not heard of that yet, and the line dies before it can.</summary>
    [Theory]
    [InlineData("christmas_season")]
    [InlineData("first_purchase")]
    public async Task A_tick_that_went_with_its_save_comes_back_from_no_server(string name)
    {
        await See(_meeting.Server, name);
        PassOf(name).Climb();
        Settle();
        var older = Prefs.KeepCopy("left")!;
        PassOf(name).Claim(0);
        Settle();
        await See(_other, name);
        Assert.Equal(1, PassOf(name).Owned().Item2);
        Assert.True(KeptSaves.GoOnWith(older));
        Settle();
        _game.Quit();
        var line = new BreakingLink(_meeting.Server) { StallsAt = Events.VALIDATE_TOKEN };
        _game.StartAlone();
        NetManager.Instance.Start(line);
        Installation.WaitUntil(() => line.Heard.Contains(Events.VALIDATE_TOKEN));
        await See(_other, name);
        Assert.Equal(0, PassOf(name).Owned().Item2);
    }

    /// <summary>At its login it had been told what the other machine has claimed, before that one's save took its place.</summary>
    [Theory]
    [InlineData("christmas_season")]
    [InlineData("first_purchase")]
    public async Task A_save_that_gave_way_has_no_tick_of_the_one_that_came(string name)
    {
        await See(_meeting.Server, name);
        PassOf(name).Climb();
        Settle();
        Prefs.Flush();
        using var second = _game.Copy();
        PassOf(name).Claim(0);
        for (var change = 0; change < 20; change++) PvpUtil.SendUpdatePlayer("test", "");
        Settle();
        _game.Quit();
        var first = _game;
        _game = second;
        await See(_meeting.Server, name);
        Assert.Equal(1, PassOf(name).Owned().Item2);
        Assert.True(KeptSaves.GoOnWith(KeptSaves.All[0].File));
        Settle();
        foreach (var machine in (Installation[])[second, first])
        {
            _game.Quit();
            _game = machine;
            await See(_meeting.Server, name);
            await See(_meeting.Server, name);
            Assert.Equal(0, PassOf(name).Owned().Item2);
        }
        _game.Quit();
    }

    /// <summary>One server closes the old week only after he has played the next one elsewhere.</summary>
    [Fact]
    public async Task Each_week_has_its_own_prizes_wherever_he_plays()
    {
        List<int> paid = [];
        foreach (var (server, days) in ((GameServer, int)[])[(_meeting.Server, 0), (_other, 7), (_meeting.Server, 0), (_other, 7), (_meeting.Server, 0)])
        {
            _game.Quit();
            await Pass(TimeSpan.FromDays(days));
            await Visit(server);
            var before = Gold;
            TournamentDeals.Claim(1, isBonus: false, isPremium: false);
            Settle();
            paid.Add(Gold - before);
        }
        Assert.Equal([paid[0], paid[0], 0, paid[0], 0], paid);
        Assert.NotEqual(0, paid[0]);
    }

    [Fact]
    public async Task The_first_week_outlives_a_clock_that_is_behind()
    {
        await See(_meeting.Server);
        var begun = await Start();
        foreach (var days in (int[])[-30, 31])
        {
            _game.Quit();
            await _meeting.Restart(TimeSpan.FromDays(days));
            await See(_meeting.Server);
        }
        Assert.Equal(begun, await Start());

        Task<DateTime> Start() => _meeting.Get(server =>
            server.Get<EventCalendar>().EntryOf(server.Get<EventCalendar>().Rows.Single(row => row.Name == "seven_days"), Player)!.Run.Start);
    }

    [Fact]
    public async Task What_is_had_for_good_has_no_date()
    {
        await _meeting.Restart(TimeSpan.FromDays(60));
        await Visit(_meeting.Server);
        Buy(Belongings.Slayer);
        Claim(Belongings.Newcomer);
        Settle();
        var before = Gold;
        _game.Quit();
        await _meeting.Restart(TimeSpan.FromDays(-60));
        await Visit(_other);
        Assert.True(IsOpen(Belongings.Slayer));
        Claim(Belongings.Newcomer);
        Settle();
        Assert.Equal(before, Gold);
    }

    /// <summary>Each of them had a place of its own.</summary>
    [Fact]
    public async Task An_older_store_still_knows_what_was_bought_and_taken()
    {
        var upgrade = new EventRun(_meeting.Server.Get<EventCalendar>().Rows.Single(row => row.Name == "upgrade"), _meeting.Now.Date);
        await _meeting.Server.Do(() => _meeting.Server.Players.Run($$"""
            DROP TABLE belonging;
            DELETE FROM step WHERE name = 'belonging';
            DROP INDEX event_record_of_run;
            UPDATE step SET taken = taken - 1 WHERE name IN ('support', 'royalty', 'newbie', 'letters', 'services', 'clan_war', 'duel_season');
            UPDATE step SET taken = 2 WHERE name = 'event';
            INSERT INTO offer_owed VALUES (7, 2, 5);
            INSERT INTO war_prize (kind, run, player, prize, claimed) VALUES ('week', 700, 7, '{}', 0), ('week', 699, 7, '{}', 1);
            INSERT INTO duel_prize VALUES (7, 1, '[]', 0), (7, 1, '[]', 0);
            INSERT INTO support_bought VALUES (7, 'lane');
            INSERT INTO support_claim VALUES (7, 'Gold', 1, 2);
            INSERT INTO royalty VALUES (7, {{Period.Daily.RunAt(_meeting.Now)}}, 1, 0);
            INSERT INTO newbie VALUES (7, 1, 1, 1);
            INSERT INTO welcomed VALUES (7);
            INSERT INTO greeted VALUES (7, 'easter');
            INSERT INTO event_start VALUES ('seven_days', 7, 20000);
            INSERT INTO event_record (player, name, run, state) VALUES (8, 'upgrade', 1, 'damaged'),
                (7, 'upgrade', {{upgrade.Id}}, '{"claimed":["0 0 1"],"bought":["upgrade_refund_0_one"]}');
            """));
        await _meeting.Restart();
        await _meeting.Server.Do(() =>
        {
            var book = _meeting.Server.Get<BelongingsBook>();
            Assert.Equal(["lane", "upgrade_refund_0_one"], book.Of(7, Belongings.Bought).Order(StringComparer.Ordinal));
            Assert.Equal(["upgrade_refund_0_one"], book.Of(7, Belongings.Bought, upgrade.Start));
            Assert.Equal(["0 0 1"], book.Of(7, Belongings.Festival, upgrade.Start));
            Assert.Equal(["Gold 1 2"], book.Of(7, Belongings.Slayer));
            Assert.Equal([CSDailyReceiveReward.ROYALTY_PACK_VER_2_FIRE_PACK], book.Of(7, Belongings.Membership, _meeting.Now.Date));
            Assert.Equal(["easter", "welcome"], book.Of(7, Belongings.Letter).Order(StringComparer.Ordinal));
            Assert.Equal(["seven_days"], book.Of(7, Belongings.Began));
            Assert.False(book.Take(7, Belongings.Newcomer, SCNewbieLeaderboardRewardClaim.Mark));
            Assert.Equal(["duel 1", "duel 1", "offer", "war week"],
                _meeting.Server.Players.All("SELECT kind FROM debt WHERE player = 7 ORDER BY kind", row => row.GetString(0)));
            // The stranger's rows went with theirs.
            _meeting.Server.Players.Run("""
                INSERT INTO belonging VALUES (99999, '{}', 99, 99, '{}');
                INSERT INTO offer_owed VALUES (99999, 99, 99);
                INSERT INTO war_prize VALUES ('{}', 99, 99999, '{}', 99);
                INSERT INTO duel_prize VALUES (99999, 99, '{}', 99);
                """);
        });
    }

    /// <summary>A game says what it likes, and the server keeps as much as one can have.</summary>
    [Fact]
    public async Task A_login_that_names_too_much_is_let_in_and_costs_little()
    {
        for (var time = 0; time < 3; time++)
        {
            await See(_meeting.Server);
            Belongings.Take(Enumerable.Range(1000 * time, 1000)
                .ToDictionary(number => $"{Belongings.Slayer} {number}", number => number == 7 ? int.MaxValue : 1));
        }
        await See(_meeting.Server);
        var kept = await _meeting.Get(server => server.Players.Number("SELECT count(*) FROM belonging WHERE player = $0", Player));
        Assert.InRange(kept!.Value, 900, 1000);
    }

    /// <summary>Another host may give something else for the same word, and another account has fought for a prize of its own.</summary>
    [Fact]
    public async Task What_one_server_has_given_takes_nothing_from_another_or_from_another_account()
    {
        await OfferCode();
        using var other = new GameServer(PlayerStore.InMemory(), new ServerContent(_meeting.Folder));
        await See(_meeting.Server);
        await Owe("week", 700);
        var before = CacheGame.GetTotalGem();
        AskFor("code");
        AskFor("week");
        Assert.Equal(before + 10, CacheGame.GetTotalGem());
        await See(other);
        await Owe("week", 700);
        AskFor("code");
        AskFor("week");
        Assert.Equal(before + 20, CacheGame.GetTotalGem());
        var account = Player;
        _game.Quit();
        using var first = _game;
        _game = first.Copy();
        _game.StartAlone();
        DeviceIdentity.BecomeAnother();
        await See(other);
        Assert.NotEqual(account, Player);
        await Owe("week", 700);
        AskFor("code");
        AskFor("week");
        Assert.Equal(before + 30, CacheGame.GetTotalGem());
    }

    /// <summary>Also when nobody but the game knows that it was taken.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task What_is_free_once_is_free_on_one_server(bool isDying)
    {
        string[] events = ["login15_christmas", "new_year_login", "surprise_login", "slot_machine"];
        await See(_meeting.Server, events);
        Assert.Equal((1, 1, true, true, 1), Free());
        _line.LosesWhatIsSent = isDying;
        _ = Assert.Single(PilotDeals.Recruit(Simple.Center.Instance.Get<WrapperRecruitPilot>()!, isAdvanced: false, 1));
        Calendar.ClaimDay(0, isOrigin: true);
        EventCenter.Get<WrapperLogin7>(EData.Type.seven_day_login)!.SetClaimToday();
        EventCenter.Get<WrapperSurpriseLogin>(EData.Type.login)!.ClaimDays();
        EventCenter.Get<WrapperSlotMachine>(EData.Type.slot_machine)!.Spin((_, _) => { });
        Settle();
        foreach (var server in (GameServer[])[_meeting.Server, _other])
        {
            await See(server, events);
            Assert.Equal((0, 0, false, false, 0), Free());
        }

        // The next day and the next week bring the next of each.
        _game.Quit();
        await Pass(TimeSpan.FromDays(5));
        await See(_other, events);
        Assert.Equal((1, 1, true, true, 1), Free());

        static (int, int, bool, bool, int) Free() => (Simple.Center.Instance.Get<WrapperRecruitPilot>()!.NumFree, Calendar.Day,
            EventCenter.Get<WrapperLogin7>(EData.Type.seven_day_login)!.IsClaim, EventCenter.Get<WrapperSurpriseLogin>(EData.Type.login)!.HasOpenDays,
            EventCenter.Get<WrapperSlotMachine>(EData.Type.slot_machine)!.info.tickFree);
    }

    [Fact]
    public async Task The_anniversarys_days_go_on_where_he_stood()
    {
        await Pass(new DateTime(2026, 5, 3, 12, 0, 0, DateTimeKind.Utc) - _meeting.Now);
        for (var day = 0; day < 3; day++)
        {
            await See(_meeting.Server, "anniversary_season");
            Claim(expected: 1);
            _game.Quit();
            await Pass(TimeSpan.FromDays(1));
        }
        await See(_other, "anniversary_season");
        Claim(expected: 1);
        await See(_meeting.Server, "anniversary_season");
        Claim(expected: 0);

        void Claim(int expected)
        {
            var party = Simple.Center.Instance.Get<Anniversary4th>()!;
            Assert.Equal(expected, party.Days);
            party.client!.loginDayRewarded += expected;
            party.Send();
            Settle();
        }
    }

    [Fact]
    public async Task A_day_has_one_box_for_the_first_purchase()
    {
        await See(_meeting.Server);
        Boxes.AddBoxIndex(1);
        Boxes.Claim(1, () => { });
        Settle();
        await See(_other);
        Assert.Equal((2, false), (Boxes.client.boxIndex, Boxes.CanClaim(2)));
        _game.Quit();
        await Pass(TimeSpan.FromDays(1));
        await See(_other);
        Assert.True(Boxes.CanClaim(2));
    }

    /// <summary>Each server keeps them in a record of its own, and has heard of the claim.</summary>
    [Fact]
    public async Task A_box_of_the_first_purchase_goes_with_the_save_that_gives_way()
    {
        await See(_meeting.Server);
        Boxes.AddBoxIndex(1);
        Settle();
        var older = Prefs.KeepCopy("left")!;
        Boxes.Claim(1, () => { });
        Settle();
        await See(_other);
        Assert.True(KeptSaves.GoOnWith(older));
        Settle();
        foreach (var server in (GameServer[])[_meeting.Server, _other, _meeting.Server])
        {
            await See(server);
            Assert.True(Boxes.CanClaim(1));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Only_who_was_away_from_all_servers_is_welcomed_back(bool playsElsewhere)
    {
        await See(_meeting.Server, "black_friday");
        _game.Quit();
        await Pass(TimeSpan.FromDays(WrapperComeBack.DaysAway + 1));
        if (playsElsewhere) await See(_other, "black_friday");
        await See(_meeting.Server, "black_friday");
        Assert.Equal(playsElsewhere, WrapperComeBack.Of(define.come_back_event_type.event_black_friday) == null);
    }

    /// <summary>What was bought and taken in one year says nothing of the next.</summary>
    [Fact]
    public async Task A_season_that_comes_again_begins_anew()
    {
        await See(_meeting.Server, "all", "sample");
        var begun = Own();
        foreach (var parts in Repeated) Change(parts, (path, value) => path == parts.Day ? (JsonNode)TimeServer.ToDay : Taken(value));
        Assert.DoesNotContain(Own(), season => season.Value.Length > 0 && begun[season.Key] == season.Value);

        _game.Quit();
        await Pass(TimeSpan.FromDays(365));
        await See(_meeting.Server, "all", "sample");
        Assert.Empty(Own().Except(begun));

        static SortedDictionary<string, string> Own()
        {
            var own = new SortedDictionary<string, string>(StringComparer.Ordinal);
            foreach (var parts in Repeated)
                Change(parts, (path, value) =>
                {
                    if (path != parts.Day) own[$"{parts.Event} {path}"] = value?.ToJsonString() ?? "";
                    return value?.DeepClone();
                });
            return own;
        }
    }

    /// <summary>A host hangs up on a stranger who says more.</summary>
    [Fact]
    public async Task Who_has_bought_and_taken_everything_is_let_in()
    {
        await See(_meeting.Server, "all", "sample");
        var (luck, all) = (new Random(1), new Dictionary<string, int>());
        for (var season = 1; season <= 8; season++)
        {
            foreach (var parts in OwnRecords.Known.Values)
                Change(parts, (_, value) => Taken(value, () => luck.Next(2)), parts.Event == "battle_pass" ? season : null);
            OwnRecords.Note();
        }
        var slayer = new[] { IAPPackManager.Instance.packSupportGold, IAPPackManager.Instance.packSupportGem, IAPPackManager.Instance.packSupportEnergy };
        Add(Belongings.Slayer, slayer);
        Add(Belongings.Festival, Simple.Center.Instance.Get<WrapperUpgrade>()!.itemShops);
        Add(Belongings.Tower, WrapperClimbTower.Running!.itemShopAchievement);
        Add(Belongings.Bought, [IAPPackManager.Instance.listShopUnlockWord]);
        Belongings.Take(all);
        Assert.True(all.Count > 400, $"{all.Count}");
        Assert.InRange(Wire.Write(new CSValidateToken()).Length, 20_000, new HostLimits().LongestMessageOfStranger * 3 / 4);

        // Each host has letters of its own.
        Belongings.Take(all.Keys.ToDictionary(mark => $"{Belongings.Tower}@0123456789abcdef {mark}", _ => (int)TimeServer.ToDay - 1));
        Assert.InRange(Wire.Write(new CSValidateToken()).Length, 24_000, new HostLimits().LongestMessageOfStranger * 7 / 8);
        Assert.Empty(all.Keys.Except(Belongings.ToTell.Keys));
        _game.Quit();
        _game.Start(new BreakingLink(_here));

        void Add(string topic, IEnumerable<IEnumerable<ItemShop>> tabs)
        {
            foreach (var (tab, packs) in tabs.Index())
                foreach (var (place, pack) in packs.Index())
                {
                    // Long ago, and still his.
                    all[$"{Belongings.Bought} {pack.key}"] = (int)TimeServer.ToDay - 900;
                    if (topic == Belongings.Bought) continue;
                    for (var reward = 0; reward < pack.rewards.Count; reward++)
                        all[$"{topic} {pack.rewards[0].rs} {tab} {place} {reward}"] = (int)TimeServer.ToDay;
                }
        }
    }

    /// <summary>Whoever adds an event decides it: what is named goes with the player, and all else he earns anew on each server.</summary>
    [Fact]
    public async Task Each_event_says_what_of_it_is_the_players_own()
    {
        string[] earnedAnew =
        [
            "anniversary_back", "black_friday", "black_friday_lists", "carnival", "come_back", "daily_race", "duck_race", "hunting_season",
            "log_in_sale_mid_autumn", "log_in_sale_new_year", "lucky_draw", "lunar_2021", "mid_autumn", "weekly",
        ];
        // These ask for the marks themselves.
        string[] asked = ["climb_tower", "slot_machine", "upgrade"];
        var rows = _meeting.Server.Get<EventCalendar>().Rows.Select(row => row.Name);
        Assert.Equal(rows.Append("first_purchase").Order(StringComparer.Ordinal),
            earnedAnew.Concat(asked).Concat(OwnRecords.Known.Keys).Order(StringComparer.Ordinal));

        await See(_meeting.Server, "all", "sample");
        Assert.All(OwnRecords.Known.Values, parts =>
        {
            var saved = JsonNode.Parse(AntiCheat.GetString(parts.Key))!;
            var record = parts.Within == null ? saved : saved[parts.Within];
            Assert.All(parts.Members.Append(parts.Day).OfType<string>(), path =>
            {
                var names = path.Split('.');
                Assert.Contains(names[^1], names[..^1].Aggregate(record, (at, name) => at![name])!.AsObject().Select(member => member.Key));
            });
        });
    }

    /// <summary>Anybody can tell a server anything, and the pass into which it is joined still has to be paid at its end.</summary>
    [Theory]
    [InlineData("""["x", 1]""")]
    [InlineData("""{ "x": 1 }""")]
    [InlineData("[1, null]")]
    [InlineData("1e300")]
    public void What_is_not_of_its_members_type_reaches_no_record(string told)
    {
        Assert.All(OwnRecords.Known.Values.SelectMany(parts => parts.Members.Select(path => (parts, path))), member =>
        {
            var (parts, path) = member;
            var (record, own) = (new JsonObject(), new JsonObject());
            if (parts.Day != null) own[parts.Day] = TimeServer.ToDay;
            if (path.Split('.') is [var outer, var inner]) (record[outer], own[outer]) = (new JsonObject(), new JsonObject { [inner] = JsonNode.Parse(told) });
            else own[path] = JsonNode.Parse(told);
            Assert.False(OwnRecords.Join(parts.Event, 1, record, [$"{OwnRecords.MarkOf(parts.Event, 1, own)}"], TimeServer.ToDay));
        });
    }

    /// <summary>A line can name another machine, and another copy of its save, with each login.</summary>
    [Fact]
    public async Task A_server_notes_no_more_machines_than_a_player_has()
    {
        var line = new TestLine(_meeting.Server);
        var answer = await line.Ask(Events.GET_TOKEN, new { deviceId = "device", uniqueId = "device" });
        for (var machine = 1; machine <= 30; machine++)
        {
            var (name, token) = ($"the-machine-with-the-number-{machine}", answer.GetProperty("token").GetString());
            answer = await line.Ask(Events.VALIDATE_TOKEN, new { token, installation = name, copy = name });
            await _meeting.Server.Do(() => _meeting.Server.Get<Installations>().NoteState(line.Player, machine));
        }
        foreach (var table in (string[])["installation", "arrived"])
            Assert.Equal(20, await _meeting.Get(server => server.Players.Number($"SELECT count(*) FROM {table} WHERE player = $0", line.Player)));
    }

    /// <summary>All but what a player has once in his life.</summary>
    private static IEnumerable<OwnParts> Repeated => OwnRecords.Known.Values.Where(parts => parts.Event is not ("first_purchase" or "seven_days"));

    private static WrapperEvent15Login Calendar => WrapperEvent15Login.Of(define.login_event_type.module_of_christmas)!;

    /// <summary>In the save.</summary>
    private static void Change(OwnParts parts, Func<string, JsonNode?, JsonNode?> change, int? run = null)
    {
        var saved = JsonNode.Parse(AntiCheat.GetString(parts.Key))!;
        var record = (parts.Within == null ? saved : saved[parts.Within])!;
        if (run != null) record[parts.Run] = run;
        foreach (var path in parts.Members)
        {
            var names = path.Split('.');
            var parent = names[..^1].Aggregate(record, (at, name) => at[name]!);
            parent[names[^1]] = change(path, parent[names[^1]]);
        }
        AntiCheat.SetString(parts.Key, saved.ToJsonString());
    }

    private static JsonNode? Taken(JsonNode? node, Func<int>? draw = null) => node switch
    {
        JsonArray items => new JsonArray([.. items.Select(item => Taken(item, draw))]),
        JsonObject members => new JsonObject(members.Select(member => KeyValuePair.Create(member.Key, Taken(member.Value, draw)))),
        JsonValue value when value.GetValueKind() is JsonValueKind.True or JsonValueKind.False => draw == null || draw() == 1,
        JsonValue value when value.GetValueKind() == JsonValueKind.Number => draw?.Invoke() ?? 2,
        _ => node?.DeepClone(),
    };

    /// <summary>Whether the paid lane is his and how many rewards of the free one are claimed; then three tiers, the purchase and a claim.</summary>
    private static (Func<(bool, int)> Owned, Action Climb, Action Buy, Action<int> Claim) PassOf(string name)
    {
        return name switch
        {
            "battle_pass" => (() => (Home.BuyPremium, Home.client.itemData!.Count(tier => tier.basic[0])), () => Home.AddTier(3, sendUpdate: true),
                () => Home.SetBuyPremium(sendUpdate: true), tier =>
                {
                    Home.GetHBPID(tier).basic[0] = true;
                    Home.SendOrNot("claim", send: true);
                }),
            "feast" => (() => (Feast.IsOwned(0, 1), Feast.DataBattlePass[0].lsPack![0].stage!.Sum()),
                () => Feast.UpdateScoreCurrent(0, Feast.Source[0][2].require),
                () => Feast.ActivePremiumBattlePass(0, 1), step => Feast.ClaimRewardBattlePass(0, 0, step)),
            "first_purchase" => (() => (false, Boxes.client.boxIndex - 1), () => Boxes.AddBoxIndex(1), () => { }, _ => Boxes.Claim(1, () => { })),
            _ => (() => (Season.HasAdvance, Season.Received[0].Sum()), () =>
                {
                    Season.Record.tier = 3;
                    Season.Commit();
                },
                () => Season.UnlockAdvance(), tier => Season.ClaimBasic(tier)),
        };
    }

    private static WrapperFirstPurchase Boxes => Simple.Center.Instance.Get<WrapperFirstPurchase>()!;

    private static HomeBattlePass Home => HomeBattlePass.Current!;

    private static BattlePassSlayer.BattlePassSlayerLogic Feast => Simple.Center.Instance.Get<WrapperThanksgiving2023>()!.BattlePassSlayerLogic;

    private static SeasonEvent Season => Simple.Center.Instance.All<SeasonEvent>().Single();

    private Task OfferCode() =>
        File.WriteAllTextAsync(Path.Combine(_meeting.Folder, "gift_codes.json"), """{ "SPRING": { "items": [{ "rs": "Gem", "ra": 5 }] } }""");

    private Task Owe(string kind, params long[] runs) => _here.Do(() =>
    {
        // Outside of one a war's prizes come by mail.
        if (kind is "week" or "season" && _here.Get<Clans>().SeatOf(Player) == null) _ = _here.Get<Clans>().Found(Player, new ClanInfo { name = "Owls" });
        foreach (var run in runs)
            if (kind == "offer") OfferWallReward.Owe(_here, Player, item: (int)ItemTypeEnum.Gem, volume: 5);
            else _here.Players.Run("INSERT INTO debt (player, kind, run, prize) VALUES ($0, $1, $2, $3)", Player,
                kind == "duel" ? $"duel {MatchKind.Duel}" : $"war {kind}", run, kind == "duel" ? """[{ "rs": "Gem", "ra": 5 }]"""
                    : """{ "gem": 5, "rankBattleReward": { "gem": 5, "medal": 7 }, "contributionReward": { } }""");
    });

    private void AskFor(string kind)
    {
        if (kind == "code") OpenClaims.Ask(new CSGiftcode { giftcode = "SPRING" });
        else if (kind == "week") SCClanWarClaimWeekReward.Ask();
        else if (kind == "offer") SCOfferWallReward.Ask();
        else if (kind == "duel") DuelClaims.DuelSeason.Ask(new CSPvPSessionRewardedClaim());
        else SCClanWarClaimSeasonReward.Ask();
        Settle();
    }

    private async Task<string> MailedBy(GameServer server, bool isClaimed = false)
    {
        await server.Tick();
        await See(server);
        SCMail.Ask();
        Settle();
        var letters = DataJsonMail.Stored.listQuorvelMail.FindAll(mail =>
            mail.HasGift() && mail.message!.Contains("the season is over", StringComparison.Ordinal));
        var mails = string.Join("; ", letters.SelectMany(mail => mail.items).Select(item => $"{item.k} {item.v}"));
        if (isClaimed) MailPrizes.ClaimAll();
        Settle();
        return mails;
    }

    /// <summary>The other server knows by then that he has left: else it would end his events by what he told it last.</summary>
    private async Task Pass(TimeSpan time)
    {
        await _other.Tick();
        await _meeting.Pass(time);
    }

    /// <summary>A grown player's visit, while these events run.</summary>
    private async Task See(GameServer server, params string[] events)
    {
        _here = server;
        await server.Do(() => server.Get<EventCalendar>().Opened = events);
        _game.Quit();
        Simple.Center.Instance.Clear();
        _game.Start(_line = new BreakingLink(server), () => { });
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer != null);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 60);
        PvpUtil.SendUpdatePlayer("level", "test");
        Settle();
    }

    private static bool IsOpen(string kind) => kind switch
    {
        Belongings.Membership => RoyaltyCache.Runs(Membership.Fire),
        Belongings.Tournament => CachePvp.megaTournamentInfo!.info!.unlockInApp,
        _ => PackOf(kind).buyNum == 0,
    };

    private static ItemShop PackOf(string kind) => kind switch
    {
        Belongings.Slayer => IAPPackManager.Instance.packSupportGold[Lane],
        Belongings.Festival => Simple.Center.Instance.Get<WrapperUpgrade>()!.itemShops[0][Lane],
        _ => WrapperClimbTower.Running!.itemShopAchievement[0][Lane],
    };

    /// <summary>As the store's pages do it.</summary>
    private static void Buy(string kind) => Prefs.Together(() =>
    {
        var (key, item) = ("", "");
        if (kind == Belongings.Membership) RoyaltyCache.Begin("royalty_7_day_sub");
        else if (kind == Belongings.Tournament) (item, _) = (PopupTournamentReward.productID, Owe());
        else
        {
            key = PackOf(kind).key;
            PackOf(kind).BuyForGood();
        }
        CachePvp.LogIAPToServer(new CSInApp { transactionID = $"{Guid.NewGuid()}", key = key, inapp_item = item });

        static bool Owe()
        {
            TournamentDeals.OwePremium();
            return true;
        }
    });

    private void Claim(string kind)
    {
        switch (kind)
        {
            case Belongings.Slayer: BossSlayerTracks.Ask(nameof(ItemTypeEnum.Gold), Lane, 0); break;
            case Belongings.Festival: new CSUpdateUpgradeQuestState { indexPack = Lane }.Ask(); break;
            case Belongings.Tower: new CSClaimRewardAchievementClimb { indexPack = Lane }.Ask(); break;
            case Belongings.Membership: RoyaltyClaim.Fire.Ask([new(ItemTypeEnum.Gold, 10)]); break;
            case Belongings.Spin: EventCenter.Get<WrapperSlotMachine>(EData.Type.slot_machine)!.Spin((_, _) => { }); break;
            case Belongings.Login: EventCenter.Get<WrapperSurpriseLogin>(EData.Type.login)!.ClaimDays(); break;
            case Belongings.Streak: EventCenter.Get<WrapperSurpriseLogin>(EData.Type.login)!.ClaimStreak(); break;
            case Belongings.Newcomer:
                _here.Do(() => _here.Players.Run("INSERT INTO newbie (player, last_day, rank) VALUES ($0, 1, 1) ON CONFLICT DO UPDATE SET rank = 1", Player))
                    .Wait();
                SCNewbieLeaderboardRewardClaim.Ask();
                break;
            default:
                TournamentDeals.SendOwedPremium();
                Settle();
                TournamentDeals.Claim(1, isBonus: false, isPremium: true);
                break;
        }
    }

    private void Settle()
    {
        for (var round = 0; round < 3; round++)
        {
            World.Run(0.25);
            _here.Tick().Wait();
        }
        World.Step();
    }

    private async Task Visit(GameServer server)
    {
        _here = server;
        await server.Do(() => server.Get<EventCalendar>().Opened = ["upgrade", "climb_tower", "slot_machine", "surprise_login"]);
        _game.Quit();
        Simple.Center.Instance.Clear();
        _game.Start(_line = new BreakingLink(server), () => { });
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer != null);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 60);
        CacheGame.SetZizurShipIsUnlocked(24, 1);
        CacheGame.SetZizurShipLevelRuvoQB(24, 10);
        PvpUtil.SendUpdatePlayer("level", "test");
        Installation.WaitUntil(() => WrapperClimbTower.Running != null);
        WrapperClimbTower.Running!.client.maxFloor[0] = 3;
        WrapperClimbTower.Running.SendNow();
        await server.Do(() => server.Get<MegaTournament>().OnEnd(Player, new PlayerResult { result = PlayerResult.WIN }));
        new CSMegaTournamentInfo().Send(false);
        Settle();
    }
}
