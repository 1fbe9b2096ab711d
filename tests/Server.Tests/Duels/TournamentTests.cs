using Quorvel.Game.Modes;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

public sealed class TournamentTests : MatchTest
{
    [Fact]
    public async Task A_win_costs_one_ticket_and_no_gold_and_opens_its_milestone_once()
    {
        var ann = await Join("Ann");
        var result = await Fly(ann, score: 5_000_000);
        Assert.Equal((PlayerResult.WIN, 0, 1, 1015), (result.result, result.goldBet, result.tournamentInfo!.nextRewardIn, result.playerLevel!.elo));
        var info = await Info(ann);
        Assert.Equal((4, 1, 0, 7200 - 140), (info.ticket, info.win, info.lose, (int)info.refillRemain), Near);
        Assert.Equal([1], info.rewards.Select(milestone => milestone.win));
        Assert.True(await HasPrize());

        foreach (var (key, bonus, inApp) in ((int, bool, bool)[])[(1, false, false), (1, false, false), (2, false, false), (1, true, false), (1, false, true),
            (77, false, false)])
            await Say(ann, Events.MEGA_TOURNAMENT_CLAIM, new { key, bonus, inApp });
        Assert.Equal([0, 33, 32, 32, 32, 32], Heard<SCMegaTournamentClaim>(ann).Select(answer => answer.status));
        Assert.Equal(1000, (await RecordOf(ann)).gold);
        Assert.Equal(1015, (await RecordOf(ann)).megaPlayerLevel!.elo);
        Assert.False(await HasPrize());

        async Task<bool> HasPrize()
        {
            await Say(ann, Events.MEGA_TOURNAMENT);
            return (await Hear<SCMegaTournament>(ann)).hasPrize;
        }
    }

    [Fact]
    public async Task A_match_that_ends_with_its_host_gives_its_ticket_back_once()
    {
        var ann = await Join("Ann");
        await Search(ann);
        await Pass(20);
        await Say(ann, Events.PLAYER_READY);
        Assert.Equal(4, (await Info(ann)).ticket);
        Assert.Equal(4, (await Info(await Meeting.Join("Ann", before: ann))).ticket);
        for (var restart = 0; restart < 2; restart++)
        {
            await Meeting.Restart();
            Assert.Equal(5, (await Info(await Meeting.Join("Ann"))).ticket);
        }
    }

    [Fact]
    public async Task The_third_loss_begins_anew_and_reached_milestones_stay()
    {
        var ann = await Join("Ann");
        await Fly(ann, score: 5_000_000);
        for (var loss = 1; loss <= 3; loss++) await Fly(ann, score: 0);
        var info = await Info(ann);
        Assert.Equal((1, 0, 0, 1), (info.ticket, info.win, info.lose, info.rewards.Count));
    }

    [Fact]
    public async Task Prizes_left_behind_come_by_mail_once_when_the_tournament_is_over()
    {
        var ann = await Join("Ann");
        for (var win = 0; win < 3; win++) await Fly(ann, score: 5_000_000);
        Assert.Equal(1045, (await RecordOf(ann)).megaPlayerLevel!.elo);
        await Say(ann, Events.MEGA_TOURNAMENT_CLAIM, new { key = 2, bonus = false, inApp = false });
        await Say(ann, Events.QUORVEL_MAIL);
        _ = Heard<SCMail>(ann);
        await Meeting.Pass(TimeSpan.FromDays(7));
        for (var visit = 0; visit < 2; visit++) Assert.Empty((await Info(ann)).rewards);
        await Say(ann, Events.QUORVEL_MAIL);
        var mail = Heard<SCMail>(ann).Single().listMailbox!.Single(mail => mail.action == QuorvelMail.ACTION_CLAIM);
        Assert.Equal([(1, 2000), (2, 10)], mail.items.Select(item => (item.key, item.value)));
    }

    [Fact]
    public async Task A_match_over_the_last_midnight_counts_in_the_week_in_which_it_began()
    {
        var ann = await Join("Ann");
        await Meeting.Server.Do(() => Meeting.Server.Get<MegaTournament>().OnStart(ann.Player));
        await Meeting.Pass(TimeSpan.FromDays(4.5));
        await Meeting.Server.Do(() => Meeting.Server.Get<MegaTournament>().OnEnd(ann.Player, new PlayerResult { result = PlayerResult.WIN }));
        Assert.NotEmpty(await Meeting.Get(server => server.Get<MailBox>().Fetch(ann.Player)));
        Assert.Equal((5, 0, 0), await Info(ann) is var next ? (next.ticket, next.win, next.rewards.Count) : default);
    }

    [Fact]
    public async Task A_box_of_cards_that_was_left_behind_comes_with_all_its_cards()
    {
        var ann = await Join("Ann");
        await Meeting.Server.Do(() =>
        {
            for (var win = 0; win < 26; win++) Meeting.Server.Get<MegaTournament>().OnEnd(ann.Player, new PlayerResult { result = PlayerResult.WIN });
        });
        await Meeting.Pass(TimeSpan.FromDays(7));
        _ = await Info(ann);
        var mails = await Meeting.Get(server => server.Get<MailBox>().Fetch(ann.Player));
        Assert.Equal([(33, 1), (34, 2), (35, 4)],
            mails.SelectMany(mail => mail.items).Where(item => item.key is >= 33 and <= 36).Select(item => (item.key, item.value)));
    }

    [Fact]
    public async Task Without_a_ticket_or_on_closed_days_a_search_is_refused_in_words_and_tickets_come_back()
    {
        var ann = await Join("Ann");
        for (var match = 0; match < 5; match++) await Fly(ann, score: 0);
        await Search(ann);
        Assert.Equal([((int)FindState.NOT_ENOUGH_MONEY, "You have no ticket left.")],
            Heard<SCFindOpponent>(ann).Select(answer => (answer.status, answer.message)));
        await Meeting.Pass(TimeSpan.FromHours(5));
        Assert.Equal(2, (await Info(ann)).ticket);

        await Meeting.Pass(TimeSpan.FromDays(5));
        Assert.Equal((5, true), await Info(ann) is var next ? (next.ticket, next.startTimeRemain > 0) : default);
        await Search(ann);
        Assert.Equal((int)FindState.NOT_ENOUGH_MONEY, Heard<SCFindOpponent>(ann).Single().status);
    }

    [Fact]
    public async Task A_search_is_offered_only_to_those_who_have_reached_the_tournament()
    {
        var (ann, bob, cat) = (await Join("Ann"), await Join("Bob"), await Join("Cat"));
        foreach (var (line, level) in new[] { (bob, 29), (cat, 30) }) await Change(line, record => record.levelValueData = $"{level:00000}".PadRight(30, '0'));
        await Search(ann);
        Assert.Equal((0, 1), (Heard<SCOpponentWaitingNotify>(bob).Count, Heard<SCOpponentWaitingNotify>(cat).Count));
    }

    [Theory]
    [InlineData(90, 5, 0)]
    [InlineData(89, 5, 1)]
    [InlineData(500, 3, 1)]
    public async Task Tickets_are_sold_for_gems_that_are_there(int gems, int tickets, int status)
    {
        var ann = await Join("Ann");
        await Change(ann, record => record.diamond = gems);
        for (var i = 0; i < 2; i++) await Say(ann, Events.MEGA_TOURNAMENT_BUY_TICKET, new { ticket = tickets, messageId = "asked again" });
        var answer = Heard<SCMegaTournamentInfo>(ann).Last();
        Assert.Equal((status, status == 0 ? 90 : null), (answer.status, answer.ticketBought?.gem));
        Assert.Equal(status == 0 ? 10 : 5, (await Info(ann)).ticket);
    }

    [Fact]
    public async Task What_is_asked_again_is_sold_once_however_much_was_bought_before()
    {
        var ann = await Join("Ann");
        await Change(ann, record => record.diamond = 90_000);
        for (var request = 0; request < 100; request++)
            await Say(ann, Events.MEGA_TOURNAMENT_BUY_TICKET, new { ticket = 5, messageId = $"purchase {request / 2}" });
        Assert.Equal(5 + 50 * 5, Heard<SCMegaTournamentInfo>(ann).Last().info!.ticket);

        // What was refused is no purchase yet.
        foreach (var gems in (int[])[0, 90])
        {
            await Change(ann, record => record.diamond = gems);
            await Say(ann, Events.MEGA_TOURNAMENT_BUY_TICKET, new { ticket = 5, messageId = "refused at first" });
        }
        Assert.Equal([1, 0], Heard<SCMegaTournamentInfo>(ann).Select(answer => answer.status));

        // With the time of the first answer the game would turn its clock back.
        await Meeting.Pass(TimeSpan.FromDays(2));
        await Say(ann, Events.MEGA_TOURNAMENT_BUY_TICKET, new { ticket = 5, messageId = "purchase 49" });
        var again = Heard<SCMegaTournamentInfo>(ann).Last();
        Assert.Equal((5 + 50 * 5, Meeting.Now), (again.info!.ticket, DateTime.UnixEpoch.AddMilliseconds(again.timeServer)));
    }

    [Fact]
    public async Task The_premium_lane_opens_once_for_each_purchase()
    {
        var ann = await Join("Ann");
        await Unlock();
        Assert.Equal(SCMessage.ERROR, Heard<SCMegaTournamentUnlockBonus>(ann).Single().status);
        await ann.Ask(Events.BUY_IAP, new { transactionID = "t-1", inapp_item = "inapp_10usd", where = "Tournament", vipPoint = 10 });
        await Unlock();
        await Unlock();
        Assert.Equal([0, 1], Heard<SCMegaTournamentUnlockBonus>(ann).Select(answer => answer.status));
        Assert.True((await Info(ann)).unlockInApp);

        await Meeting.Pass(TimeSpan.FromDays(7));
        await Unlock();
        Assert.Equal((1, false), (Heard<SCMegaTournamentUnlockBonus>(ann).Single().status, (await Info(ann)).unlockInApp));

        Task Unlock() => Say(ann, Events.MEGA_TOURNAMENT_UNLOCK_BONUS, new { buyInApp = true });
    }

    private static bool Near((int, int, int, int) one, (int, int, int, int) other) =>
        (one.Item1, one.Item2, one.Item3) == (other.Item1, other.Item2, other.Item3) && Math.Abs(one.Item4 - other.Item4) < 60;

    private static Task Search(TestLine line) => Say(line, Events.FIND_OPPONENT, new { type = MatchKind.Tournament, goldBet = 500 });

    private static async Task<MegaTournamentInfo> Info(TestLine line)
    {
        await Say(line, Events.MEGA_TOURNAMENT_INFO);
        return (await Hear<SCMegaTournamentInfo>(line)).info!;
    }

    private async Task<PlayerResult> Fly(TestLine line, int score)
    {
        await Search(line);
        await Pass(20);
        await Say(line, Events.PLAYER_READY);
        // All at once it would count for less than the computer pilots fly in time.
        foreach (var (seconds, flown) in ((int, int)[])[(30, 30), (30, 60), (30, 90), (29, 119)])
        {
            await Pass(seconds);
            await Say(line, Events.SCORE, new { score = (int)((long)score * flown / 119) });
        }
        await Pass(1);
        return Heard<SCEndGame>(line).Single().infos.First(one => one.code == $"{line.Player}");
    }
}
