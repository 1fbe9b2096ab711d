/*
 * Breaks the line between game and server at chosen moments and checks that a claim is neither
 * lost nor paid or offered twice. Start hands out the BreakingLink of the new game; a test then
 * makes it lose what the server tells or what the game sends, and comes back by a new start or by
 * OpenNext. Settle lets messages cross in between, and the results are read from the game's
 * holdings, its event wrappers or the server's mailbox. Prepare and Ask supply the server state
 * and the request for each kind of claim in the first test.
 */
using Exploration;
using Quorvel.Game.Data;
using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Modes;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>What the server has booked on a line that then broke, for each kind of claim whose answer tells what it pays.</summary>
public sealed class LostAnswerTests : IDisposable
{
    private readonly Meeting _meeting = new();
    private readonly Installation _game = new();

    private static WeeklyEvent Week => Simple.Center.Instance.Get<WeeklyEvent>()!;

    private static WrapperLogInSale Sale => WrapperLogInSale.Of(define.login_event_type.module_of_mid_autumn)!;

    /// <summary>
    /// Gold, gems and the cards of one wing are the purses in which the claims of the first test
    /// show up.
    /// </summary>
    private static (int Gold, int Gems, int Cards) Holdings => (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), HangarShelf.Wings.CardsOf(7).Own);

    public void Dispose()
    {
        _game.Dispose();
        _meeting.Dispose();
        Simple.Center.Instance.Clear();
    }

    /// <summary>
    /// Each row gives the kind for Ask, the event that carries the answer, and the pay. Cards are
    /// an upper bound, because the slot machine's win varies: 100 accepts 1 to 100, while the
    /// default 0 accepts only 0.
    /// </summary>
    [Theory]
    [InlineData("exploration's mission", Events.EXPLORATION_CLAIM_MISSION, 0, 9)]
    [InlineData("exploration's shop", Events.EXPLORATION_BUY_IN_SHOP, 1500, 0)]
    [InlineData("surprise login", Events.CLAIM_SURPRISE_LOGIN_EVENT, 2000, 0)]
    [InlineData("slot machine", Events.ARTEMIS_SLOT_MACHINE_SPIN, 0, 0, 100)]
    [InlineData("tower's achievement", Events.CLIMB_ACHIEVEMENT_CLAIM, 2000, 0)]
    [InlineData("upgrade refund", Events.UPGRADE_EVENT_UPDATE, 500, 0)]
    [InlineData("gift code", Events.GIFT_CODE, 0, 5)]
    [InlineData("offer wall", Events.OFFERWALL_REWARD, 0, 5)]
    public async Task Is_paid_by_the_next_start_and_once(string kind, string answer, int gold, int gems, int cards = 0)
    {
        // The code must be the one Ask sends, and the 5 gems are the pay expected in the row for
        // the gift code.
        await File.WriteAllTextAsync(Path.Combine(_meeting.Folder, "gift_codes.json"), """{ "SPRING": { "items": [{ "rs": "Gem", "ra": 5 }] } }""");
        _ = await _meeting.Get(server => server.Get<EventCalendar>().Opened = ["surprise_login", "slot_machine", "climb_tower", "upgrade"]);
        var line = Start();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 30);
        CacheGame.SetZizurShipIsUnlocked(24, 1);
        CacheGame.SetZizurShipLevelRuvoQB(24, 10);
        PvpUtil.SendUpdatePlayer("level", "test");
        Settle();
        await _meeting.Server.Do(() => Prepare(_meeting.Server, long.Parse(CachePvp.Code, System.Globalization.CultureInfo.InvariantCulture)));
        WrapperClimbTower.Running!.client.maxFloor[0] = 3;
        WrapperClimbTower.Running.SendNow();
        Settle();

        // Read after all preparation has settled, so that the difference is the claim's pay alone.
        var before = Holdings;
        line.LosesWhatIsTold = true;
        Ask(kind);
        // Waits until the server's answer is on the line, which shows that the claim is booked;
        // the unchanged holdings then show that the game never got it.
        Installation.WaitUntil(() => line.Heard.Contains(answer));
        Assert.Equal(before, Holdings);
        // The first start has to bring the pay. The second compares with the same sums, so a
        // payment made again would fail here.
        for (var start = 0; start < 2; start++)
        {
            _game.Quit();
            Start();
            Settle();
            Assert.Equal((before.Gold + gold, before.Gems + gems), (Holdings.Gold, Holdings.Gems));
            Assert.InRange(Holdings.Cards - before.Cards, Math.Min(1, cards), cards);
        }
    }

    [Fact]
    public async Task Whatever_was_claimed_before_anybody_noticed_that_the_line_was_dead_is_paid()
    {
        const int Letters = 40;
        var line = Start();
        var player = long.Parse(CachePvp.Code, System.Globalization.CultureInfo.InvariantCulture);
        await _meeting.Server.Do(() =>
        {
            for (var i = 0; i < Letters; i++)
                _meeting.Server.Get<MailBox>().Send(player, new QuorvelMail { message = $"Letter {i}", items = [new((int)ItemTypeEnum.Gem, 5)] });
        });
        SCMail.Ask();
        Settle();
        var before = Holdings.Gems;
        line.LosesWhatIsTold = true;
        var letters = DataJsonMail.Stored.listQuorvelMail.FindAll(mail => mail.HasGift());
        // Guards the sum at the end: another letter with a gift would add to the 40 × 5 = 200
        // gems.
        Assert.Equal(Letters, letters.Count);
        // Each claim has a key of its own, made from the letter's id, so all 40 stay open side by
        // side until the next start.
        letters.ForEach(mail => OpenRequests.Ask(DataJsonMail.Claims + mail.id, new CSClaimMail(mail.id)));
        Settle();
        Assert.Equal(before, Holdings.Gems);
        _game.Quit();
        Start();
        Assert.Equal(before + Letters * 5, Holdings.Gems);
    }

    /// <summary>
    /// The claim is lost on its way to the server, so only the game knows of it. One case comes
    /// back with a new game on a new line, the other keeps the game and opens its line again; both
    /// must still show the day as claimed.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_gift_of_the_New_Years_calendar_that_a_dying_line_kept_from_the_server_is_not_offered_again(bool isStartedAnew)
    {
        _ = await _meeting.Get(server => server.Get<EventCalendar>().Opened = ["new_year_login"]);
        Start();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 30);
        PvpUtil.SendUpdatePlayer("level", "test");
        _game.Quit();
        var line = Start();
        line.LosesWhatIsSent = true;
        EventCenter.Get<WrapperLogin7>(EData.Type.seven_day_login)!.SetClaimToday();
        if (isStartedAnew)
        {
            _game.Quit();
            Start();
        }
        else
        {
            line.LosesWhatIsSent = false;
            line.OpenNext();
            Settle();
        }
        // Fetched again, because after a new start the wrapper used for the claim belongs to the
        // game that has quit.
        var calendar = EventCenter.Get<WrapperLogin7>(EData.Type.seven_day_login)!;
        Assert.Equal((1, false), (calendar.info.dayClaim, calendar.IsClaim));
    }

    [Fact]
    public async Task What_an_event_pays_after_a_short_cut_of_the_line_is_not_offered_again()
    {
        _ = await _meeting.Get(server => server.Get<EventCalendar>().Opened = ["weekly", "log_in_sale_mid_autumn"]);
        var line = Start();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 30);
        PvpUtil.SendUpdatePlayer("level", "test");
        Settle();
        Week.Add(50, "test", "test", "test");
        CachePvp.isHomeOK = true;
        // No Settle separates the 50 medals from the first cut, so they have to survive it. The
        // claims follow only after the second return and must not be undone by an older record.
        for (var cut = 0; cut < 2; cut++)
        {
            line.OpenNext();
            Settle();
        }
        Week.Claim(0, send: true, WeeklyEvent.Claimed);
        Sale.client.packTime![0][0] = 1;
        Sale.SendAndSaveAndReload();
        Settle();
        Assert.Equal((50, 1, 1), (Week.client.medal, Week.client.listReceived[0], Sale.client.packTime![0][0]));
    }

    [Fact]
    public async Task A_night_without_a_line_does_not_keep_yesterdays_boxes_of_the_anniversary()
    {
        _ = await _meeting.Get(server => server.Get<EventCalendar>().Opened = ["anniversary_season"]);
        var line = Start();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 30);
        PvpUtil.SendUpdatePlayer("level", "test");
        Settle();
        Simple.Center.Instance.Get<Anniversary4th>()!.CountBox();
        Settle();
        CachePvp.isHomeOK = true;
        // The day changes while the game is cut off, so the game has to drop yesterday's box when
        // it meets the server again, not bring the old count back. The new start below checks that
        // the 0 was also kept.
        line.Break();
        await _meeting.Pass(TimeSpan.FromDays(1));
        line.OpenNext();
        Settle();
        Assert.Equal(0, Simple.Center.Instance.Get<Anniversary4th>()!.client!.numBoxInday);

        _game.Quit();
        Start();
        Assert.Equal(0, Simple.Center.Instance.Get<Anniversary4th>()!.client!.numBoxInday);
    }

    [Fact]
    public async Task A_greeting_at_the_Lunar_New_Year_that_a_dying_line_has_swallowed_arrives_once()
    {
        _ = await _meeting.Get(server => server.Get<EventCalendar>().Opened = ["lunar_new_year"]);
        var line = Start();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 30);
        PvpUtil.SendUpdatePlayer("level", "test");
        Settle();
        // Bob is a bare line without a game. He asks for the friendship and the game accepts it,
        // so that the greeting has a friend to go to.
        var bob = await _meeting.Join("Bob");
        await bob.Say(Events.REQUEST_FRIEND, $$"""{ "type": {{CSRequestFriend.REQUEST}}, "code": "{{CachePvp.Code}}" }""");
        new CSRequestFriend(CSRequestFriend.ACCEPT, $"{bob.Player}").Send(false);
        Settle();
        var season = Simple.Center.Instance.Get<WrapperLNY>()!;
        season.UpdateDictStatusFriend([new() { code = $"{bob.Player}" }]);
        Settle();

        line.LosesWhatIsSent = true;
        new CSSendMail_LNY($"{bob.Player}").Send(false);
        // The game notes the friend as greeted although the message was lost, so this note alone
        // must not keep the greeting from being sent again.
        season.AddStatusFriendDone($"{bob.Player}");
        Settle();
        line.LosesWhatIsSent = false;
        // The first return has to deliver the greeting; the second would reveal one that is sent
        // at every return, as Single fails on two letters just as on none.
        for (var i = 0; i < 2; i++)
        {
            line.OpenNext();
            Settle();
        }
        Assert.Single(await _meeting.Get(server => server.Get<MailBox>().Fetch(bob.Player)), mail => mail.why == CSSendMail_LNY.Why);
    }

    /// <summary>
    /// The cases must match the kinds in the test's rows word for word: an unknown kind asks
    /// nothing, and the wait for its answer would be in vain.
    /// </summary>
    private static void Ask(string kind)
    {
        switch (kind)
        {
            case "exploration's mission": ExplorationCenter.Claim(new() { id = 0 }); break;
            case "exploration's shop": SCBuyInExplorationShop.Ask(new() { id = 0 }, ExplorationFriendPack.DAILY_SHOP); break;
            case "surprise login": EventCenter.Get<WrapperSurpriseLogin>(EData.Type.login)!.ClaimDays(); break;
            case "slot machine": EventCenter.Get<WrapperSlotMachine>(EData.Type.slot_machine)!.Spin((_, _) => { }); break;
            case "tower's achievement": new CSClaimRewardAchievementClimb().Ask(); break;
            case "upgrade refund": new CSUpdateUpgradeQuestState().Ask(); break;
            case "gift code": OpenClaims.Ask(new CSGiftcode { giftcode = "SPRING" }); break;
            case "offer wall": SCOfferWallReward.Ask(); break;
        }
    }

    /// <summary>
    /// Runs on the server through Do. The mission's 7 and 2 gems make up the 9 expected for it, the
    /// owed volume of 5 is the offer wall's pay, and the points are there to be spent in the
    /// exploration's shop.
    /// </summary>
    private static void Prepare(GameServer server, long player)
    {
        OfferWallReward.Owe(server, player, item: (int)ItemTypeEnum.Gem, volume: 5);
        server.Get<Explorations>().With(player, me =>
        {
            me.points = 10_000;
            me.missions[0] = new()
            {
                status = ExplorationMission.EXPLORING, aircraft = [1], reward = [new(ItemTypeEnum.Gem, 7)], lucky = [new(ItemTypeEnum.Gem, 2)]
            };
            me.ends[0] = 0;
        });
    }

    /// <summary>
    /// Each call makes a fresh line that loses nothing yet, so a test must set the loss on the line
    /// returned last.
    /// </summary>
    private BreakingLink Start()
    {
        Simple.Center.Instance.Clear();
        var line = new BreakingLink(_meeting.Server);
        _game.Start(line);
        Settle();
        return line;
    }

    private void Settle()
    {
        for (var round = 0; round < 3; round++)
        {
            World.Run(0.25);
            _meeting.Server.Tick().Wait();
        }
        World.Step();
    }
}
