using Quorvel.Game.Events;

namespace Quorvel.Server.Tests;

/// <summary>The winter's rows of the calendar.</summary>
public sealed class WinterEventTests : MatchTest
{
    [Fact]
    public async Task A_friend_can_be_greeted_once_and_only_while_the_lunar_new_year_runs()
    {
        var (ann, bob, cy, dee) = (await Play("Ann"), await Play("Bob"), await Play("Cy"), await Play("Dee"));
        await Befriend(ann, bob);
        await Befriend(ann, dee);
        await Greet(ann, bob);
        Assert.Empty(await Greetings(bob));

        await GoTo(2027, 1, 26);
        ann = await Play("Ann");
        foreach (var other in (TestLine[])[bob, bob, cy]) await Greet(ann, other);
        await Meeting.Restart();
        ann = await Play("Ann");
        await Greet(ann, bob);
        Assert.Equal((int)Game.Ui.ItemTypeEnum.LunarTicket, Assert.Single(Assert.Single(await Greetings(bob)).items!).k);
        Assert.Empty(await Greetings(cy));

        // Of a greeting that was lost with its line only the record tells.
        foreach (var greeted in (int[])[0, 1])
        {
            await Say(ann, Events.EVENT_LUNAR_NEW_YEAR_UPDATE_2022, new
            {
                lunar = new
                {
                    code = $"{ann.Player}", sequence = 7 + greeted,
                    dictFriend = new Dictionary<string, int> { [$"{bob.Player}"] = 1, [$"{dee.Player}"] = greeted },
                },
            });
            Assert.Equal((0, greeted), ((await Greetings(bob)).Count, (await Greetings(dee)).Count));
        }

        Task Greet(TestLine from, TestLine to) => Say(from, Events.SEND_MAIL_LNY, new { code = $"{to.Player}" });
    }

    [Fact]
    public async Task Next_years_login_overrules_the_save_until_the_game_has_written()
    {
        await GoTo(2026, 12, 30);
        var ann = await Play("Ann");
        await Say(ann, Events.EVENT_LOGIN_7_UPDATE, new { info = new { code = $"{ann.Player}", sequence = 7, dayClaim = 7 } });
        await GoTo(2027, 1, 1);
        var told = Heard<SCEventLogin7>(await Login())[^1].info!;
        Assert.Equal((false, 7, (int)TimeSpan.FromDays(10.5).TotalSeconds), (told.forceUpdate, told.dayClaim, told.remainTimeEndEvent));

        await GoTo(2027, 12, 30);
        told = Heard<SCEventLogin7>(await Login())[^1].info!;
        Assert.Equal((true, 0, 6), (told.forceUpdate, told.dayClaim, told.rewards.Count));

        async Task<TestLine> Login() => (await TestLine.Register(Meeting.Server, "the-device-of-Ann     ")).Item1;
    }

    [Theory]
    [InlineData(3, "default")]
    [InlineData(7, "summer|07/01/2026 00:00:00|07/22/2026 00:00:00")]
    [InlineData(10, "ghost|10/18/2026 00:00:00|11/08/2026 00:00:00")]
    [InlineData(12, "christmas|12/15/2026 00:00:00|01/05/2027 00:00:00")]
    public async Task Home_is_dressed_for_the_season_by_its_row(int month, string setting)
    {
        await GoTo(2026, month, 20);
        var line = new TestLine(Meeting.Server);
        await line.Say(Events.GET_TOKEN, "{}");
        var told = Assert.Single(Heard<SCRemoteConfig>(line)).remoteConfigData;
        Assert.Equal((setting, setting), (told.homeDecorate, told.soundHome));
    }

    private Task GoTo(int year, int month, int day) => Meeting.Restart(new DateTime(year, month, day, 12, 0, 0, DateTimeKind.Utc) - Meeting.Now);

    private async Task<TestLine> Play(string name)
    {
        var line = await Meeting.Join(name);
        await Say(line, Events.UPDATE_PLAYER,
            new { sequence = 2, player = new { name }, clientData = new { profile = new { currentLevel3Mode = (int[])[30] } } });
        return line;
    }

    private Task<List<Game.Social.QuorvelMail>> Greetings(TestLine line) =>
        Meeting.Get(server => server.Get<MailBox>().Fetch(line.Player).Where(mail => mail.why == CSSendMail_LNY.Why).ToList());
}
