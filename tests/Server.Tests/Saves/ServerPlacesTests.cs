using Quorvel.Game.Combat;
using Quorvel.Game.Events;
using Quorvel.Game.Sdk;
using Quorvel.Game.Ui;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>One player on several servers, which count players and mails from the same numbers.</summary>
public sealed class ServerPlacesTests : IDisposable
{
    private readonly GameServer _home = new(PlayerStore.InMemory()) { IsPersonal = true }, _host = new(PlayerStore.InMemory());
    private readonly Installation _game = new();
    private bool _isHostOld;

    private static string[] Mails => [.. DataJsonMail.Stored.listQuorvelMail.Where(mail => mail.items.Count > 0).Select(mail => mail.message ?? "")];

    private static long Player => PublicView.IdOf(CachePvp.Code)!.Value;

    public void Dispose()
    {
        _game.Dispose();
        _home.Dispose();
        _host.Dispose();
        Simple.Center.Instance.Clear();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_one_has_told_waits_there_and_what_the_player_owns_goes_with_him(bool isHostOld)
    {
        _isHostOld = isHostOld;
        Visit(_home);
        SendMail(_home, "from home");
        CacheGame.SetTotalCoinRuvoQB(2500);
        (CachePvp.Medal, CachePvp.Win) = (30, 4);
        var (code, created) = (CachePvp.Code, CacheGame.GetCreateDate());

        Visit(_host);
        Assert.Equal((code, 2500, 0, 0), (CachePvp.Code, CacheGame.GetTotalCoin(), CachePvp.Medal, CachePvp.Win));
        Assert.Empty(Mails);
        Assert.NotEqual(created, CacheGame.GetCreateDate());
        SendMail(_host, "from the host");
        CacheGame.SetTotalCoinRuvoQB(3500);

        for (var turn = 0; turn < 2; turn++)
        {
            Visit(_home);
            Assert.Equal((code, 3500, created), (CachePvp.Code, CacheGame.GetTotalCoin(), CacheGame.GetCreateDate()));
            Assert.Equal(["from home"], Mails);
            Visit(_host);
            Assert.Equal(["from the host"], Mails);
        }
        Assert.Equal((1, 1), (PlayersOf(_home), PlayersOf(_host)));
    }

    [Fact]
    public void Each_write_between_two_servers_holds_one_of_them_whole()
    {
        Visit(_host);
        Visit(_home);
        SendMail(_home, "from home");
        HashSet<(string Server, string Token, bool HasMail)> written = [];
        Prefs.Watched += Note;
        Visit(_host);
        Visit(_home);
        Prefs.Watched -= Note;
        Assert.Equal((2, 2), (written.DistinctBy(save => save.Server).Count(), written.DistinctBy(save => (save.Server, save.HasMail)).Count()));
        Assert.Equal(written.DistinctBy(save => save.Token).Count(), written.Count);

        void Note(string key)
        {
            if (key.Length == 0) written.Add((AntiCheat.GetString(ServerPlaces.HereKey), CachePvp.Token, Mails.Length > 0));
        }
    }

    [Fact]
    public void A_request_waits_for_the_server_that_it_was_meant_for()
    {
        var line = Visit(_host);
        Do(_host, () => OfferWallReward.Owe(_host, Player, item: (int)ItemTypeEnum.Gem, volume: 5));
        var gems = CacheGame.GetTotalGem();
        line.LosesWhatIsTold = true;
        SCOfferWallReward.Ask();
        Installation.WaitUntil(() => line.Heard.Contains(Events.OFFERWALL_REWARD));

        Visit(_home);
        Assert.Equal((0, gems), (OpenRequests.Count, CacheGame.GetTotalGem()));
        for (var turn = 0; turn < 2; turn++)
        {
            Visit(_host);
            Installation.WaitUntil(() => CacheGame.GetTotalGem() == gems + 5 && OpenRequests.Count == 0);
        }
    }

    [Fact]
    public void A_number_behind_a_name_stays_where_the_name_was_taken()
    {
        using (var other = new Installation())
        {
            other.Start(new BreakingLink(_host));
            Choose("Pilot");
            other.Quit();
        }
        Visit(_home);
        Choose("Pilot");
        Visit(_host);
        Visit(_host);
        Assert.Equal($"Pilot {CachePvp.Code}", CachePvp.Name);
        Visit(_home);
        Assert.Equal("Pilot", CachePvp.Name);

        Choose("Ann");
        Visit(_host);
        Visit(_host);
        Assert.Equal("Ann", CachePvp.Name);

        static void Choose(string name)
        {
            CachePvp.Name = name;
            PvpUtil.SendUpdatePlayer("Test", "");
        }
    }

    [Theory]
    [InlineData(nameof(WrapperChristmas))]
    [InlineData(nameof(WrapperHalloween))]
    public void The_days_flown_in_a_season_count_on_every_server(string season)
    {
        Visit(_home);
        var days = new FlownDays(season, () => 10 * TimeServer.SecondsPerDay);
        var result = new LevelResult(LevelEnd.Won, 30, "Normal", 37, 90, 60);
        days.Hear(new LevelNotice(GameContext.ModeGamePlay.Campaign, default, result, BattleLoot.Current));
        Visit(_host);
        Assert.Equal(1, days.Count);
        Assert.True(SaveKeys.BelongsToServer(season));
    }

    /// <summary>Such a save does not say on which server it lay.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_older_save_finds_the_server_that_it_lay_on(bool layAtHome)
    {
        Visit(_home);
        SendMail(_home, "from home");
        Visit(_host);
        SendMail(_host, "from the host");
        Visit(layAtHome ? _home : _host);
        Prefs.DeleteAll(key => key is ServerPlaces.HereKey or ServerPlaces.AsideKey or "installation");

        Visit(layAtHome ? _host : _home);
        Visit(layAtHome ? _home : _host);
        Assert.Equal([layAtHome ? "from home" : "from the host"], Mails);
        Assert.Equal((1, 1), (PlayersOf(_home), PlayersOf(_host)));
    }

    [Fact]
    public void A_copied_folder_is_the_same_player_in_turn()
    {
        Visit(_host);
        var code = CachePvp.Code;
        _game.Quit();
        using var copy = _game.Copy();
        for (var turn = 0; turn < 3; turn++)
        {
            for (var start = 0; start < 3; start++)
            {
                copy.Start(new BreakingLink(_host));
                Assert.Equal(code, CachePvp.Code);
                copy.Quit();
            }
            Visit(_host);
            Assert.Equal(code, CachePvp.Code);
            _game.Quit();
        }
        Assert.Equal(1, PlayersOf(_host));
    }

    /// <summary>The one that has changed more often, and holds less, is not the newer one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Where_both_have_gone_on_the_copy_is_kept_until_the_player_has_chosen(bool wasThere)
    {
        using var copy = CopyOfGrownPlayer(wasThere);
        LetBothGoOn(copy);
        Sit(copy);
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 190_922);
        for (var other = 0; other < 7; other++) _ = Prefs.KeepCopy("replaced", most: 5);
        var left = KeptSaves.All.Single(kept => kept.Glance.Gold == 101_282).File;
        Assert.True(KeptSaves.GoOnWith(left));
        Assert.Equal(101_282, CacheGame.GetTotalCoin());
        Assert.Contains(KeptSaves.All, kept => kept.Glance.Gold == 190_922);
        Assert.Equal(1, PlayersOf(_host));
    }

    /// <summary>It has the number of the save that it left, and nothing of what the other machine has done since.</summary>
    [Fact]
    public void Who_took_the_others_save_and_closed_the_game_puts_no_older_one_in_its_place()
    {
        using var copy = CopyOfGrownPlayer();
        LetBothGoOn(copy);
        Sit(copy);
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 190_922);
        copy.Quit();

        Sit(_game);
        Earn(200_000, changes: 3);
        _game.Quit();
        Sit(copy);
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 200_000);
    }

    /// <param name="isForgotten">The server came back from a backup that knows nothing of this copy.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_told_to_a_line_that_had_died_counts_as_gone_on(bool isForgotten)
    {
        using var copy = CopyOfGrownPlayer();
        var line = Sit(_game);
        Earn(1000, changes: 1);
        line.LosesWhatIsSent = true;
        CacheGame.SetTotalCoinRuvoQB(101_282);
        for (var i = 0; i < 50; i++) PvpUtil.SendUpdatePlayer("Test", "");
        _game.Quit();

        Sit(copy);
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 1000);
        Earn(190_922, changes: 3);
        copy.Quit();
        if (isForgotten) Do(_host, () => _host.Players.Run("DELETE FROM arrived"));
        Sit(_game);
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 190_922);
        Assert.Contains(KeptSaves.All, kept => kept.Glance.Gold == 101_282);
    }

    /// <summary>The number that a host has heard from him says nothing about a save of the other machine that he has played since.</summary>
    [Fact]
    public void A_save_of_fewer_changes_that_he_brings_back_to_a_host_is_kept_until_he_has_chosen()
    {
        using var another = new GameServer(PlayerStore.InMemory());
        Visit(another);
        using var copy = CopyOfGrownPlayer();
        Play(_game, _host, gold: 1000, changes: 50);
        Play(copy, another, gold: 2000, changes: 1);
        Play(_game, another, gold: 101_282, changes: 1);
        Play(copy, _host, gold: 3000, changes: 1);
        Sit(_game);
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 3000);
        Assert.Contains("left-", KeptSaves.All.Single(kept => kept.Glance.Gold == 101_282).File, StringComparison.Ordinal);

        void Play(Installation machine, GameServer server, int gold, int changes)
        {
            Sit(machine, server);
            Earn(gold, changes);
            machine.Quit();
        }
    }

    /// <summary>To look in elsewhere is no change.</summary>
    [Fact]
    public void A_save_that_only_was_at_another_host_makes_way_unasked()
    {
        using var another = new GameServer(PlayerStore.InMemory());
        Visit(another);
        using var copy = CopyOfGrownPlayer();
        for (var turn = 0; turn < 3; turn++)
        {
            Visit(another);
            Visit(_host);
        }
        Visit(another);
        _game.Quit();
        Sit(copy);
        Earn(3000, changes: 1);
        copy.Quit();
        Sit(_game);
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 3000);
        Assert.DoesNotContain(KeptSaves.All, kept => kept.File.Contains("left-", StringComparison.Ordinal));
    }

    /// <summary>What it has paid him comes back with the save, by way of another host, and his own request still waits where he has asked.</summary>
    [Fact]
    public void What_the_other_machine_was_paid_for_a_copied_request_is_paid_once()
    {
        using var another = new GameServer(PlayerStore.InMemory());
        Visit(another);
        Visit(_host);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 60);
        Earn(2000, changes: 1);
        Do(_host, () => OfferWallReward.Owe(_host, Player, item: (int)ItemTypeEnum.Gem, volume: 5));
        var gems = CacheGame.GetTotalGem();
        Sit(_game).LosesWhatIsSent = true;
        SCOfferWallReward.Ask();
        _game.Quit();
        using var copy = _game.Copy();
        foreach (var (machine, server) in ((Installation, GameServer)[])[(copy, _host), (copy, another), (_game, another), (_game, _host)])
        {
            Sit(machine, server);
            Installation.WaitUntil(() => CacheGame.GetTotalGem() == gems + 5 && OpenRequests.Count == 0);
            Earn(CacheGame.GetTotalCoin() + 100, changes: 1);
            World.Run(1);
            Assert.Equal(gems + 5, CacheGame.GetTotalGem());
            machine.Quit();
        }
    }

    [Fact]
    public void Who_began_with_a_friends_save_has_what_is_in_it_and_an_account_of_his_own()
    {
        using var another = new GameServer(PlayerStore.InMemory());
        Visit(another);
        Visit(_host);
        Earn(4000, changes: 1);
        var code = CachePvp.Code;
        _game.Quit();
        using var copy = _game.Copy();
        copy.StartAlone();
        Assert.False(DeviceIdentity.IsInNewPlace);
        DeviceIdentity.StayOneself();
        copy.Quit();
        using var friends = copy.Copy();
        friends.StartAlone();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 60);
        Assert.True(DeviceIdentity.IsInNewPlace);
        DeviceIdentity.BecomeAnother();
        Assert.False(DeviceIdentity.IsInNewPlace);
        Earn(700, changes: 50);
        friends.Quit();

        foreach (var server in (GameServer[])[_host, another])
        {
            friends.Start(new BreakingLink(server));
            Assert.Equal((700, false), (CacheGame.GetTotalCoin(), CachePvp.Code == code));
            friends.Quit();
        }
        Visit(_host);
        Assert.Equal((4000, code), (CacheGame.GetTotalCoin(), CachePvp.Code));
    }

    [Fact]
    public async Task Beside_its_original_it_becomes_a_player_of_its_own()
    {
        Visit(_host);
        SendMail(_host, "for one");
        CacheGame.SetTotalCoinRuvoQB(4000);
        PvpUtil.SendUpdatePlayer("Test", "");
        var (code, token, installation) = (CachePvp.Code, CachePvp.Token, DeviceIdentity.Installation);
        _game.Quit();

        var original = new TestLine(_host);
        await original.Ask(Events.VALIDATE_TOKEN, new { token, installation, place = "on another machine" });
        Visit(_host);
        Assert.NotEqual(code, CachePvp.Code);
        Assert.Equal((4000, 0, false), (CacheGame.GetTotalCoin(), Mails.Length, original.IsClosed));
        SCMail.Ask();
        var letter = ScriptLocalization.server_mail_copied.Split("%{number}")[0];
        Installation.WaitUntil(() => DataJsonMail.Stored.listQuorvelMail.Exists(mail => mail.message?.Contains(letter) == true));
        var own = CachePvp.Code;
        Visit(_host);
        Assert.Equal((own, 2L, code), (CachePvp.Code, PlayersOf(_host), $"{original.Player}"));
    }

    /// <summary>Whatever an event or a feature notes at a login is the server's, unless it is named here as the player's own.</summary>
    [Fact]
    public void Nothing_that_a_login_brings_is_taken_for_the_players_own()
    {
        // A week's free pack is there once, and ends at the same time on all servers. What began once is marked for all of them.
        string[] own = ["FreeSurprise", "surprise_ends_", "belongings"];
        _host.Get<EventCalendar>().Opened = ["all"];
        Visit(_home);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 100);
        PvpUtil.SendUpdatePlayer("level", "test");
        var written = new SortedSet<string>();
        Prefs.Watched += Note;
        Visit(_host);
        World.Run(3);
        Prefs.Watched -= Note;
        Assert.True(written.Count == 0, string.Join(", ", written));

        void Note(string key)
        {
            if (key.Length == 0 || !SaveKeys.BelongsToAccount(key) || SaveKeys.BelongsToServer(key)) return;
            if (!own.Any(one => key.StartsWith(one, StringComparison.Ordinal))) written.Add(key);
        }
    }

    // The game's thread has to go on with the test.
    private static void Do(GameServer server, Action work) => server.Do(work).Wait();

    private Installation CopyOfGrownPlayer(bool wasOnHost = true)
    {
        Visit(_home);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 60);
        if (wasOnHost) Visit(_host);
        _game.Quit();
        return _game.Copy();
    }

    /// <summary>The copy, alone, changes more often and comes to less.</summary>
    private void LetBothGoOn(Installation copy)
    {
        Visit(_host);
        Earn(190_922, changes: 2);
        _game.Quit();
        copy.StartAlone();
        Earn(101_282, changes: 50);
        copy.Quit();
    }

    /// <summary>With somebody before the window.</summary>
    private BreakingLink Sit(Installation game, GameServer? server = null)
    {
        var line = new BreakingLink(server ?? _host);
        game.Start(line, () =>
        {
            Outside.HasWindow = true;
            QuorvelThreadUtils.StayInline();
        });
        return line;
    }

    /// <summary>The server's newer copy follows a login: what is earned before it has come makes way for it.</summary>
    private static void Earn(int gold, int changes)
    {
        if (NetManager.Instance.IsOnline) Installation.WaitUntil(() => CachePvp.sCUpdatePlayer != null);
        CacheGame.SetTotalCoinRuvoQB(gold);
        for (var i = 0; i < changes; i++) PvpUtil.SendUpdatePlayer("Test", "");
        if (NetManager.Instance.IsOnline) Installation.WaitUntil(() => CachePvp.sCUpdatePlayer?.sequence == CachePvp.sequence);
    }

    private static long PlayersOf(GameServer server)
    {
        var count = 0L;
        Do(server, () => count = server.Players.Number("SELECT count(*) FROM player")!.Value);
        return count;
    }

    private static void SendMail(GameServer server, string text)
    {
        Do(server, () => server.Get<MailBox>().Send(Player, new QuorvelMail { message = text, items = [new(QuorvelMail.ITEM_GEM, 5)] }));
        SCMail.Ask();
        Installation.WaitUntil(() => Mails.Contains(text));
    }

    private BreakingLink Visit(GameServer server)
    {
        _game.Quit();
        Simple.Center.Instance.Clear();
        var line = new BreakingLink(server) { HidesIdentity = _isHostOld && server == _host };
        _game.Start(line);
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer != null);
        return line;
    }
}
