using System.Text.Json;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests;

/// <summary>Both winter events run at once; a level of the one must leave the other alone.</summary>
public sealed class WinterLevelTests : LevelTest
{
    private readonly FakeServer _server;

    public WinterLevelTests()
    {
        _server = GoOnline();
        foreach (var (push, info) in ((string[])["christmas_season", "lunar_new_year"]).Select(row => EventRows.First(row)))
            _server.Say(push, JsonSerializer.Serialize(new { status = 0, timeServer = 1_800_000_000_000, info }));
        Xmas.SetLevelPlay(Lunar.levelPlay = 1);
        Rng.Play.Seed(4);
    }

    private static WrapperChristmas Xmas => Center.Instance.Get<WrapperChristmas>()!;

    private static WrapperLNY Lunar => Center.Instance.Get<WrapperLNY>()!;

    [Fact]
    public void Four_seconds_save_a_reindeer_once_its_sock_is_kept_once_and_the_win_opens_the_next_level()
    {
        Fly(TypeEvent.Christmas);
        var deer = Bring("XmasReindeer");
        Stay(deer, 0, 3);
        deer.Object.PutAway();
        Assert.Same(deer, Bring("XmasReindeer"));
        Stay(deer, 0, 3);
        Stay(deer, 6, 1);
        Stay(deer, 0, 1.8);
        Assert.False(deer.isSaved);
        Stay(deer, 0, 0.4);
        deer.DropItem();
        Assert.Equal((true, 1, 1), (deer.isSaved, Missions["save_christmas_reindeer"], Xmas.client.progressAchievement![0]));

        Assert.Single(Dropped<PuMonoGiftSockData>()).Object.Position = AllPlayerManager.Ship!.Object.Position;
        World.Run(0.5);
        Win();
        World.Run(10);
        Assert.NotEqual(ScriptLocalization.msg_rescue_missed, Assert.IsType<PopupCompleteEvent>(PopupStack.Peek()).won.Text);
        Input.FeedKey(GameKey.Confirm, true);
        World.Step();
        Input.FeedKey(GameKey.Confirm, false);
        Assert.Equal((1, 2, 1, ReloadPopupEnum.LevelEventChristmas), (Xmas.Sock, Xmas.client.level, Lunar.HighestLevel, PopupStackReload.HeadStackReload));
    }

    [Fact]
    public void Who_lets_the_reindeer_go_reads_so_in_place_of_a_victory()
    {
        Fly(TypeEvent.Christmas);
        Win();
        World.Run(10);
        var result = Assert.IsType<PopupCompleteEvent>(PopupStack.Peek());
        Assert.Equal((ScriptLocalization.msg_rescue_missed, true), (result.won.Text, result.hint.Object.Active));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Every_sock_of_a_level_is_shown_won_or_lost(bool isWon)
    {
        Fly(TypeEvent.Christmas);
        foreach (var sock in (string[])["ItemGiftSock", "ItemGiftSockSuperRare", "ItemGiftSock"])
        {
            _ = BattlePools.ItemPool.Spawn(Templates.Get(sock), AllPlayerManager.Ship!.Object.Position);
            World.Run(0.5);
        }

        if (isWon) Win();
        else Session.GiveUp();
        World.Run(isWon ? 10 : 4);
        var shown = isWon
            ? string.Join(" ", Assert.IsType<PopupCompleteEvent>(PopupStack.Peek()).girdRewards.Object.GetAll<Label>().Select(label => label.Text))
            : string.Join(" ", Assert.IsType<PopupRewardItem>(PopupStack.Peek()).Shown.Cast<RewardInfo>().Select(sock => sock.ra));
        Assert.Equal(("2 1", 3), (shown, Xmas.Sock));
    }

    [Theory]
    [InlineData(true, 2, "event_ingame endgame ")]
    [InlineData(false, 1, "killboss lunarnewyear Level 1")]
    public void A_lunar_level_pays_its_tickets_once_and_always_ends(bool isWon, int highest, string source)
    {
        Fly(TypeEvent.Lunar);
        Loot.TakeEventItems(3);
        if (isWon) Win();
        else Session.GiveUp();
        World.Run(10);
        Assert.NotNull(PopupStack.Peek());
        Assert.Equal((3, highest, 1), (Lunar.Ticket, Lunar.HighestLevel, Xmas.client.level));
        var log = _server.Heard.Last(message => message.Event == "resource_log" && $"{message.Body.GetProperty("currency")}" == "lunarticket").Body;
        Assert.Equal(source, $"{log.GetProperty("itemType")} {log.GetProperty("itemId")} {log.GetProperty("detail")}");
    }

    [Theory]
    [InlineData(1, 4, 1, 4)]
    [InlineData(5, 5, 5, 5)]
    [InlineData(9, 12, 9, 13)] // a silver coin that is begun is paid whole
    [InlineData(24, 36, 24, 37)]
    public void Spilled_coins_are_worth_what_was_drawn(int min, int max, int least, int most)
    {
        Fly(TypeEvent.Christmas);
        var deer = Bring("XmasReindeer");
        (deer.valueDropMin, deer.valueDropMax) = (min, max);
        for (var spill = 0; spill < 20; spill++)
        {
            var before = Dropped<PuMonoCoinData>().Sum(coin => coin.Worth);
            deer.Drop();
            Assert.InRange(Dropped<PuMonoCoinData>().Sum(coin => coin.Worth) - before, least, most);
        }
    }

    [Fact]
    public void A_roll_passes_over_empty_rows_and_finds_nothing_beyond_the_last()
    {
        List<ItemEventXMasController.RateSockDrop> rows = [new() { rateDrop = 0 }, new() { rateDrop = 10 }, new() { rateDrop = 0 }, new() { rateDrop = 5 }];
        var hits = Enumerable.Range(0, 10_000).CountBy(_ => rows.IndexOf(ItemEventXMasController.Roll(rows, row => row.rateDrop)!)).ToDictionary();
        Assert.Equal([-1, 1, 3], hits.Keys.Order());
        Assert.InRange(hits[1], 900, 1120);
        Assert.InRange(hits[3], 420, 580);
    }

    private static List<T> Dropped<T>() where T : Behaviour =>
        [.. Scenes.All.Append(Scenes.Kept).SelectMany(scene => scene.Roots).SelectMany(root => root.GetAll<T>())];

    private static void Fly(TypeEvent kind)
    {
        Flight.Choose(Flight.Current with { Event = kind });
        Open(GameContext.ModeGamePlay.Events);
    }

    private static ItemEventXMasController Bring(string who)
    {
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(who), new Vector2(0, 3)).Need<EnemyAction2017>();
        enemy.Restart();
        return enemy.Object.Need<ItemEventXMasController>();
    }

    private static void Stay(Behaviour target, float away, double seconds)
    {
        target.Object.Position = AllPlayerManager.Ship!.Object.Position + new Vector2(0, away);
        World.Run(seconds);
    }
}
