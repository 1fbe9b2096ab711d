/*
 * Tests what clan members do for each other on the server: giving ship cards, earning medals,
 * spending them in the shop, and gathering glory for a weekly chest. Pilots come from Pilot and a
 * clan from Found, then messages are sent and their status numbers compared, 0 being success in
 * the calls here. Heard gives what has come since the last look, so a repeated look shows new
 * messages and not old ones. Host.Pass and Host.Restart move time on, which ends requests, days
 * and weeks; several tests depend on the hour at which the host begins.
 */
using System.Text.Json;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>Aid, medals, the shop, glory, and the computer pilots' part in them.</summary>
public sealed class ClanLifeTests : ClanTest
{
    [Fact]
    public async Task Cards_for_an_absent_player_wait_until_home_and_leave_once()
    {
        var ann = await Pilot("Ann");
        var clan = await Found(ann);
        var chatId = await AskForCards(ann);
        // Ann cannot give to her own request, which is answered with 1; a player from outside the
        // clan gets 2.
        Assert.Equal(1, await StatusOf(ann, Events.CLAN_DONATE, new { chatId }));
        Assert.Equal(2, await StatusOf(await Pilot("Stranger"), Events.CLAN_DONATE, new { chatId }));
        await ann.Leave();
        for (var i = 0; i < 5; i++)
        {
            var donor = await Pilot($"Donor{i}", clan: clan);
            var gift = await Ask<SCDonate>(donor, Events.CLAN_DONATE, new { chatId });
            Assert.Equal((0, 25, 10, 10), (gift.status, gift.planeId, gift.medal, gift.incrementMedal));
            // Each mate gives one card to a request: the first gift brings 10 medals, the second
            // is refused with 6.
            Assert.Equal(6, await StatusOf(donor, Events.CLAN_DONATE, new { chatId }));
        }
        // Five gifts fill the request, so a sixth donor is turned away with 4, though he has given
        // nothing yet.
        Assert.Equal(4, await StatusOf(await Pilot("Late", clan: clan), Events.CLAN_DONATE, new { chatId }));

        await Host.Restart(off: TimeSpan.FromHours(7));
        ann = await Host.Join("Ann");
        // Joining alone brings no cards. They are held back until the game says that it is home.
        Assert.Empty(Heard<SCDonateCardQueue>(ann, Events.CLAN_DONATE_CARD_QUEUE));
        // The cards are sent twice because the first delivery was never confirmed. Both times it
        // is the full five, neither doubled nor lost.
        for (var start = 0; start < 2; start++)
        {
            // Her first line has broken before the game could say that it keeps them.
            if (start > 0) ann = await Host.Join("Ann");
            Assert.Equal((25, 5, false), (await ComeHome(ann)).Select(cards => (cards.cardType, cards.cardAmount, cards.realTime)).Single());
        }
        // Once the game has confirmed the five cards, a later login must not bring them again.
        await Keep(ann, chatId, 5);
        ann = await Host.Join("Ann");
        Assert.Empty(await ComeHome(ann));

        // The filled request lasts eight hours: seven passed while the server was off, and 3600
        // seconds remain. Until then a new request gets 3.
        Assert.Equal(3600, ClanDonateData.In(Assert.Single(await Room(ann)))!.remainTime);
        Assert.Equal(3, await StatusOf(ann, Events.CLAN_DONATE_REQUEST, new { planeId = 10 }));
        await Host.Pass(TimeSpan.FromHours(1));
        Assert.Empty(await Room(ann));
        Assert.Equal(1, await StatusOf(ann, Events.CLAN_DONATE_REQUEST, new { planeId = 15 }));
        await AskForCards(ann, 10);
        // The newest request comes first in the log: nobody has given to it yet, while the older
        // one had five donors.
        Assert.Equal([0, 5], (await Ask<SCDonateLog>(ann, Events.CLAN_DONATE_LOG)).logs!.Select(log => log.donaters!.Count));
    }

    [Fact]
    public async Task A_claim_takes_what_has_come_and_the_requests_end_brings_the_rest()
    {
        var ann = await Pilot("Ann");
        var clan = await Found(ann);
        var (bob, cay, dan) = (await Pilot("Bob", clan: clan), await Pilot("Cay", clan: clan), await Pilot("Dan", clan: clan));
        // Ann is at home before the gifts come, so her claim can be answered at once instead of
        // waiting for her return.
        await ComeHome(ann);
        var chatId = await AskForCards(ann);
        await bob.Ask(Events.CLAN_DONATE, new { chatId });
        Assert.Equal(SCDonateNotify.ACTION_UPDATE, Assert.Single(Heard<SCDonateNotify>(ann, Events.CLAN_DONATE_NOTIFY)).action);
        // Bob names Ann's player number in his claim, yet he gets 1 and her card stays for her.
        Assert.Equal(1, await StatusOf(bob, Events.CLAN_CLAIM_DONATE, new { chatId = $"{ann.Player}" }));
        await ann.Say(Events.CLAN_CLAIM_DONATE, "{}");
        Assert.Equal(1, Assert.Single(Heard<SCDonateCardQueue>(ann, Events.CLAN_DONATE_CARD_QUEUE)).cardAmount);
        await Keep(ann, chatId, 1);

        await cay.Ask(Events.CLAN_DONATE, new { chatId });
        await Host.Pass(TimeSpan.FromHours(24));
        // Cay's card comes by itself when the request ends after 24 hours. The amount is 1 and not
        // 2, because Ann has confirmed a total of 1 already.
        Assert.Equal(1, Assert.Single(Heard<SCDonateCardQueue>(ann, Events.CLAN_DONATE_CARD_QUEUE)).cardAmount);
        Assert.Equal(3, await StatusOf(dan, Events.CLAN_DONATE, new { chatId }));
    }

    [Fact]
    public async Task A_call_for_cards_reaches_mates_wherever_they_are_until_they_have_answered_it()
    {
        var ann = await Pilot("Ann");
        var clan = await Found(ann);
        var bob = await Pilot("Bob", clan: clan);
        var chatId = await AskForCards(ann);
        // Bob has not said that he is home, yet the call reaches him.
        Assert.Equal([(chatId, 25)], Waiting(bob).calls.Select(call => (call.id!, call.cardType)));

        await bob.Say(Events.CLAN_DONATE, JsonSerializer.Serialize(new { chatId }));
        Assert.Empty(Waiting(bob).calls);
        await ann.Leave();
        ann = await Host.Join("Ann");
        await ann.Say(Events.HOME_OK, "{}");
        // The card that Bob gave while Ann was away is waiting, and stays marked so until she
        // confirms it.
        Assert.True(Waiting(ann).hasCards);
        await Keep(ann, chatId, 1);
        Assert.False(Waiting(ann).hasCards);

        SCClanAidWaiting Waiting(TestLine line) => Heard<SCClanAidWaiting>(line, SCClanAidWaiting.Name)[^1];
    }

    [Fact]
    public async Task A_member_hears_when_cards_can_be_asked_for_again()
    {
        var ann = await Pilot("Ann");
        await Found(ann);
        await ann.Say(Events.HOME_OK, "{}");
        Assert.True(Told());
        await ann.Say(Events.CLAN_DONATE_REQUEST, """{ "planeId": 25 }""");
        Assert.False(Told());
        // Nobody has given anything, so the request stays open.
        await Host.Pass(TimeSpan.FromHours(8));
        // Null means that no such message has come since the last look. An unfilled request runs
        // for 24 hours, so eight hours are not enough to ask again.
        Assert.Null(Told());
        await Host.Pass(TimeSpan.FromHours(16));
        Assert.True(Told());
        await AskForCards(ann);

        // Reads the newest word and keeps three answers apart: yes, no, and nothing heard.
        bool? Told() => Heard<SCClanAidWaiting>(ann, SCClanAidWaiting.Name).LastOrDefault()?.canAsk;
    }

    [Fact]
    public async Task Donations_have_a_daily_limit_and_medals_are_the_servers()
    {
        await Tune("clans", """{ "aid": { "donationsPerDay": 1 } }""");
        var ann = await Pilot("Ann");
        var clan = await Found(ann);
        var (first, second) = (await AskForCards(await Pilot("Bob", clan: clan)), await AskForCards(await Pilot("Cay", clan: clan)));
        // With a limit of one gift a day the second is refused with 5, even though it goes to
        // another player's request.
        Assert.Equal((0, 5),
            (await StatusOf(ann, Events.CLAN_DONATE, new { chatId = first }), await StatusOf(ann, Events.CLAN_DONATE, new { chatId = second })));
        // The host begins at noon, so twelve hours lead into a new day and the count of gifts
        // starts afresh.
        await Host.Pass(TimeSpan.FromHours(12));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_DONATE, new { chatId = second }));

        var prize = new QuorvelMail { items = [new(QuorvelMail.ITEM_CLAN_MEDAL, 7)] };
        await Host.Server.Do(() => Host.Server.Get<MailBox>().Send(ann.Player, prize));
        // The mail is claimed twice to show that its medals are paid once.
        for (var i = 0; i < 2; i++) await ann.Ask(Events.QUORVEL_CLAIM_MAIL, new { prize.id });
        // Two gifts at 10 medals and the mail's 7 make 27. The 9999 that the game claims for
        // itself is passed over.
        Assert.Equal(27,
            (await Ask<SCUpdatePlayer>(ann, Events.UPDATE_PLAYER, new { sequence = 3, player = new { medal = 9999 }, clientData = new { } })).player!.medal);
    }

    [Fact]
    public async Task The_shop_sells_each_item_once_and_is_new_for_medals_or_at_midnight()
    {
        var ann = await Pilot("Ann");
        await Found(ann);
        var shop = (await Ask<SCMyShop>(ann, Events.MY_SHOP)).shop!;
        var (item, ids) = (shop.shopItems![0], shop.shopItems.ConvertAll(one => one.id));
        // Nine different items with ids from 1 to 40, three resets left, and 43,200 seconds, that
        // is twelve hours, until midnight.
        Assert.Equal((9, 43_200, 3), (ids.Distinct().Count(id => id is >= 1 and <= 40), shop.timeToReset, shop.resetRemain));
        // Without medals both the purchase and the reset are refused with 2.
        Assert.Equal((2, 2), (await StatusOf(ann, Events.SHOP_BUY_ITEM, new { itemId = item.id }), await StatusOf(ann, Events.SHOP_RESET)));

        await Host.Get(server => server.Get<Clans>().AddMedals(ann.Player, 1000));
        Assert.Equal(1000 - item.price, (await Ask<SCShopBuyItem>(ann, Events.SHOP_BUY_ITEM, new { itemId = item.id })).shop!.medal);
        Assert.Equal(4, await StatusOf(ann, Events.SHOP_BUY_ITEM, new { itemId = item.id }));
        // Picks an id from the range that is not on offer now. It is refused with 3, unlike a sold
        // item, which gets 4.
        Assert.Equal(3, await StatusOf(ann, Events.SHOP_BUY_ITEM, new { itemId = Enumerable.Range(1, 40).Except(ids).First() }));
        for (var i = 0; i < 4; i++) Assert.Equal(i < 3 ? 0 : 3, await StatusOf(ann, Events.SHOP_RESET));

        await Host.Pass(TimeSpan.FromHours(12));
        shop = (await Ask<SCMyShop>(ann, Events.MY_SHOP)).shop!;
        // The three resets cost 60 medals in all, hence 1000 - 60 = 940 less the item's price.
        // Midnight itself is free, fills the shelves again and gives back the three resets.
        Assert.Equal((940 - item.price, 3, false), (shop.medal, shop.resetRemain, shop.shopItems!.Exists(one => one.soldOut)));
    }

    [Fact]
    public async Task Glory_counts_until_Friday_and_each_player_takes_one_chest_whatever_the_clan()
    {
        var (ann, dan) = (await Pilot("Ann"), await Pilot("Dan"));
        var (owls, kites) = (await Found(ann), await Found(dan, "Kites"));
        var (bob, cay) = (await Pilot("Bob", clan: owls), await Pilot("Cay", clan: kites));
        foreach (var line in (TestLine[])[ann, bob, cay, dan]) await EarnGlory(line, ClanDeed.DuelWin, ClanDeed.Donation, ClanDeed.DuelWin);
        // Bob's chests put him 15 ahead of Ann: the same three deeds gave each of them 45, so the
        // clan has 45 + 60 = 105.
        for (var i = 0; i < 2; i++) await bob.Say(Events.OPEN_LUCKY_BOX_GOLD_X10, "{}");
        var week = await Ask<SCTournamentInfo>(ann, Events.CLAN_TOURNAMENT_INFO);
        Assert.Equal((105, 105, false, 60 * 3600), (week.clanInfo!.scoreTournament, week.clanInfo.score, week.canReward, week.remainTime));
        Assert.Equal([("Bob", 60), ("Ann", 45)], week.clanInfo.members!.Select(member => (member.name, member.playerClan!.scoreTournament)));
        Assert.Equal([5, 0, 0, 10], week.achievement!.items!.Select(item => item.current));
        // The Owls lead with 105, since the Kites have the same deeds twice but no chests, which
        // makes 90.
        Assert.Equal([owls, kites], (await Ask<SCClanListTopWorld>(ann, Events.CLAN_LIST_TOP_WORLD)).clans!.Select(clan => clan.id));
        // A chest cannot be taken while the week still counts.
        Assert.Equal(1, await StatusOf(bob, Events.CLAN_TOURNAMENT_CLAIM, new { reward = true }));

        await Host.Pass(TimeSpan.FromHours(60));
        // The 60 hours are over, so this deed comes too late to win the Kites a chest, and Dan is
        // refused.
        await EarnGlory(dan, ClanDeed.GoldenChest);
        Assert.Equal(1, await StatusOf(dan, Events.CLAN_TOURNAMENT_CLAIM, new { reward = true }));
        // With reward false the request only asks. It must not use up the chest, which Bob takes
        // on the next line.
        Assert.False((await Ask<SCTournamentClaim>(bob, Events.CLAN_TOURNAMENT_CLAIM, new { reward = false })).reward);
        Assert.Equal(5000, (await Ask<SCTournamentClaim>(bob, Events.CLAN_TOURNAMENT_CLAIM, new { reward = true })).chest!.gold);
        await bob.Ask(Events.CLAN_LEAVE, new { });
        await bob.Ask(Events.CLAN_JOIN_REQUEST, new { id = owls });
        // Leaving and coming back to the clan does not bring a second chest in the same week.
        Assert.Equal(1, await StatusOf(bob, Events.CLAN_TOURNAMENT_CLAIM, new { reward = true }));

        await Host.Pass(TimeSpan.FromDays(2));
        Assert.Equal(1, await StatusOf(ann, Events.CLAN_TOURNAMENT_CLAIM, new { reward = true }));
        // Ann never took her chest in time, so it comes by mail once the claim is closed. Bob has
        // had his and gets none.
        Assert.Equal((1, 0), (await ChestsInMail(ann), await ChestsInMail(bob)));
        Assert.Equal(0, (await ClanOf(ann))!.scoreTournament);
    }

    [Fact]
    public async Task Whoever_is_removed_at_the_weekend_gets_the_chest_that_they_helped_to_earn_by_mail()
    {
        var ann = await Pilot("Ann");
        var clan = await Found(ann);
        var (bob, cay) = (await Pilot("Bob", clan: clan), await Pilot("Cay", clan: clan));
        foreach (var line in (TestLine[])[ann, bob]) await EarnGlory(line, ClanDeed.DuelWin, ClanDeed.Donation, ClanDeed.GoldenChest);
        await Host.Pass(TimeSpan.FromDays(3));
        // Both are removed after the glory has stopped counting and before the unclaimed chests
        // are mailed.
        foreach (var line in (TestLine[])[bob, cay]) Assert.Equal(0, await StatusOf(ann, Events.CLAN_KICK_MEMBER, new { member = $"{line.Player}" }));

        await Host.Pass(TimeSpan.FromDays(2));
        // Cay belonged to the same clan but earned nothing, so only Bob gets a chest.
        Assert.Equal((1, 0), (await ChestsInMail(bob), await ChestsInMail(cay)));
    }

    [Fact]
    public async Task Alone_a_player_is_invited_let_in_and_helped_by_computer_pilots_while_the_game_is_off()
    {
        await Tune("computer_clans", """{ "onHosts": true }""");
        var ann = await Pilot("Ann");
        var clans = (await Ask<SCClanListTopWorld>(ann, Events.CLAN_LIST_TOP_WORLD)).clans!;
        Assert.Equal(12, clans.Count(clan => clan.name.StartsWith("[CPU] ", StringComparison.Ordinal) && clan.master!.isComputer));
        Assert.Single((await Ask<SCMyClanInvitation>(ann, Events.MY_CLAN_INVITATION)).clans!);

        var chosen = clans.Find(clan => clan.name == "[CPU] Iron Halo")!;
        await ann.Ask(Events.CLAN_JOIN_REQUEST, new { chosen.id });
        // The computer clan lets her in within five seconds, without a person to confirm it.
        await Host.Pass(TimeSpan.FromSeconds(5));
        var before = Assert.Single(Heard<SCMyClan>(ann, Events.MY_CLAN)).info!;
        Assert.True(before.clanWarLevelInfo!.trophy > 0);
        Assert.Equal(chosen.clanWarLevelInfo!.trophy, before.clanWarLevelInfo.trophy);
        await Host.Pass(TimeSpan.FromSeconds(1));
        // A second later a pilot's own request stands first in the room, and Ann can give to it.
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_DONATE, new { chatId = (await Room(ann))[0].id }));
        await AskForCards(ann);

        await Host.Restart(off: TimeSpan.FromDays(1));
        ann = await Host.Join("Ann");
        // The pilots filled her request during the day the server was off, so all five cards wait
        // for her at home.
        Assert.Equal(5, Assert.Single(await ComeHome(ann)).cardAmount);
        await Host.Pass(TimeSpan.FromDays(2));
        var week = await Ask<SCTournamentInfo>(ann, Events.CLAN_TOURNAMENT_INFO);
        // With the day off, three days have passed, more than the 60 hours for which glory counts.
        // The pilots' deeds alone must have earned the chest.
        Assert.True(week.canReward && week.clanInfo!.score > before.score);
    }

    [Fact]
    public async Task Computer_clans_stand_on_the_war_board_of_each_country()
    {
        await Tune("computer_clans", """{ "onHosts": true }""");
        var ann = await Host.Join("Ann");
        // The local board goes by the player's country, so the save has to name one. The level
        // data is 00040 followed by 25 zeros, 30 characters in all.
        await ann.Ask(Events.UPDATE_PLAYER,
            new { sequence = 2, player = new { name = "Ann", country = "DE", levelValueData = $"{40:D5}{0:D25}" }, clientData = new { } });
        Assert.Equal(12, (await Ask<SCClanWarRanking>(ann, Events.CLAN_WAR_RANKING, new { type = CSClanWarRanking.LOCAL })).clans!.Count);
    }

    [Fact]
    public async Task Computer_pilots_apply_to_a_players_clan_and_accept_invitations()
    {
        await Tune("computer_clans", """{ "onHosts": true }""");
        var ann = await Pilot("Ann");
        var clanId = await Found(ann, type: 1, requiredLevel: 100);
        await Host.Pass(TimeSpan.FromHours(7));
        var applicants = (await Ask<SCClanMemberRequest>(ann, Events.CLAN_MEMBER_REQUEST, new { clanId })).players!;
        Assert.Equal(3, applicants.Count(applicant => applicant is { isComputer: true, playerClan: null }));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_CONFIRM_JOIN_REQUEST, new { applicants[0].code }));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_INVITATION, new { member = applicants[1].code }));
        await Host.Pass(TimeSpan.FromSeconds(5));
        // Ann, the applicant she accepted and the one she invited instead make three; the third
        // applicant stays outside.
        Assert.Equal(3, (await ClanOf(ann))!.totalMember);
    }

    /// <summary>
    /// A mail counts as a chest if it holds an item of value 5000, the gold that the claimed chest
    /// gave. Other mail must not use that value in these tests.
    /// </summary>
    private Task<int> ChestsInMail(TestLine line) =>
        Host.Get(server => server.Get<MailBox>().Fetch(line.Player).Count(mail => mail.items.Exists(item => item.value == 5000)));

    /// <summary>
    /// Confirms what the game has stored. The total is for the whole request and not for the last
    /// delivery, so the server can tell which cards are still owed.
    /// </summary>
    private static Task Keep(TestLine line, string? chatId, int total) =>
        line.Say(Events.CLAN_DONATE_CARD_QUEUE, JsonSerializer.Serialize(new { chatId, total }));

    /// <summary>
    /// Saying that the game is home makes the server hand over waiting cards; the list is empty if
    /// there are none.
    /// </summary>
    private static async Task<List<SCDonateCardQueue>> ComeHome(TestLine line)
    {
        await line.Say(Events.HOME_OK, "{}");
        return Heard<SCDonateCardQueue>(line, Events.CLAN_DONATE_CARD_QUEUE);
    }
}
