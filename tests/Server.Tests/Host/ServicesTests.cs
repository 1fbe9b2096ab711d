using System.Globalization;
using System.Net;
using Microsoft.AspNetCore.Builder;
using Quorvel.Game.Meta;
using Quorvel.Game.Sdk;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>Profiles, offers and statistics between a game and its server.</summary>
public sealed class ServicesTests : IDisposable
{
    private const string Code = "0123456789abcdef0123456789abcdef";
    private const string OtherCode = "ffffffffffffffffffffffffffffffff";

    private readonly GameServer _server = new(PlayerStore.InMemory());

    public void Dispose()
    {
        NetSettings.Server = NetSettings.BuiltIn;
        _server.Dispose();
    }

    [Theory]
    [InlineData(Code, true)]
    [InlineData(OtherCode, false)]
    public void A_profiles_code_brings_the_save_to_another_copy_and_takes_what_only_that_had(string typed, bool comes)
    {
        using Installation first = new(), second = new();
        first.Start(new BreakingLink(_server));
        CacheGame.SetTotalCoinRuvoQB(77_000);
        CachePvp.sequence += 100;
        first.Quit();
        first.Start(new BreakingLink(_server));
        var player = CachePvp.Code;
        LogIn(Code);
        first.Quit();

        second.Start(new BreakingLink(_server));
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, HBP_Button_Behaviour.Level);
        PvpUtil.SendUpdatePlayer("level", "test");
        Installation.WaitUntil(() => HomeBattlePass.Current != null);
        // It has changed more often than the first one.
        CachePvp.sequence += 10_000;
        LogIn(typed);
        Assert.Equal(comes, HomeBattlePass.Current == null);
        second.Quit();
        second.Start(new BreakingLink(_server));
        Assert.Equal((comes, comes), (CachePvp.Code == player, CacheGame.GetTotalCoin() == 77_000));
    }

    [Fact]
    public async Task Who_has_a_profile_gets_no_second_and_guessing_ends_the_line()
    {
        var (owner, _) = await TestLine.Register(_server, "the-device-of-the-owner");
        var (other, _) = await TestLine.Register(_server, "the-device-of-the-other");
        Assert.DoesNotContain(Code, (await owner.Ask(Events.FACEBOOK_CONNECT, new { facebookId = Code })).GetRawText());
        await other.Ask(Events.FACEBOOK_CONNECT, new { facebookId = OtherCode });
        foreach (var name in (string[])[Events.VALIDATE_FACEBOOK_ID, Events.FACEBOOK_CONNECT])
            Assert.Equal(9, (await other.Ask(name, new { facebookId = Code })).GetProperty("status").GetInt32());
        for (var i = 0; i < 5; i++) await other.Say(Events.VALIDATE_FACEBOOK_ID, $$"""{"facebookId":"{{i}}"}""");
        await other.Ended();
        Assert.True(other.IsClosed);
    }

    [Fact]
    public void A_platform_account_marks_its_player_and_opens_nobody_elses()
    {
        using Installation first = new(), second = new();
        var codes = new HashSet<string>();
        foreach (var game in (Installation[])[first, second])
        {
            game.Start(new BreakingLink(_server));
            new CSValidateAppCenterId("the-same-id").Send(false);
            Installation.WaitUntil(() => CachePvp.GamecenterId.Length > 0);
            Assert.Equal("platform-" + CachePvp.Code, CachePvp.GamecenterId);
            Assert.True(codes.Add(CachePvp.Code));
            game.Quit();
        }
    }

    [Fact]
    public void What_is_owed_for_offers_comes_once()
    {
        using var server = new GameServer(PlayerStore.InMemory());
        _ = server.Do(() => OfferWallReward.Owe(server.Players, player: 100001, item: 2, volume: 5));
        using var game = new Installation();
        game.Start(new BreakingLink(server));
        var answers = new List<SCOfferWallReward>();
        Messages.Add(SCOfferWallReward.News, told => answers.Add(told.Data));
        SCOfferWallReward.Ask();
        Installation.WaitUntil(() => answers.Count == 1);
        SCOfferWallReward.Ask();
        var isAnswered = false;
        TimeServer.Get(() => isAnswered = true);
        Installation.WaitUntil(() => isAnswered);
        Assert.Equal((2, 5), (answers.Count, answers.SelectMany(answer => answer.promotionItems).Single().volume));
    }

    [Fact]
    public async Task A_host_gets_statistics_only_between_a_Yes_and_a_No()
    {
        var folder = Directory.CreateTempSubdirectory("quorvel-host-").FullName;
        await using var host = Program.Build(new HostSettings { Folder = folder, ClientKey = "key", Port = 0 }, _server);
        await host.StartAsync();
        World.Reset();
        Scenes.Open("Test");
        (NetSettings.Server, Outside.HasWindow) = (host.Urls.Single(), true);
        Templates.Spawn("Services");
        foreach (var (name, isYes) in ((string, bool)[])[("refused", false), ("allowed", true), ("withdrawn", false)])
        {
            if (name != "refused") CMPManager.Instance.ShowConsentSetting();
            World.Run(0.1);
            var form = Scenes.Find<ConsentForm>()!;
            (isYes ? form.Allow : (Action)form.Close)();
            DWHLog.Log.PropertyLog(1, name, "value", 0);
            World.Run(7);
            Assert.Equal(isYes, ((HouseAds)Outside.Services.Ads).Consent);
        }
        World.Reset();
        Assert.Contains("allowed", Assert.Single(File.ReadAllLines(Path.Combine(folder, "records.jsonl"))));
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData("10.0.0.1")]
    [InlineData("2001:db8:1:{0:x2}00::1")] // a /48
    public async Task A_network_that_asks_without_end_is_refused_and_others_are_answered(string network)
    {
        await using var host = Program.Build(new HostSettings { Folder = "", ClientKey = "key", Port = 0 }, _server);
        host.Use((context, next) =>
        {
            context.Connection.RemoteIpAddress = IPAddress.Parse(context.Request.Headers.From!);
            return next(context);
        });
        await host.StartAsync();
        using var client = new HttpClient { BaseAddress = new Uri(host.Urls.Single()) };
        var asked = 0;
        while (asked < 5000 && await Ask(string.Format(CultureInfo.InvariantCulture, network, asked % 250))) asked++;
        Assert.InRange(asked, 300, 4999);
        Assert.True(await Ask("2001:db8:2::1"));

        async Task<bool> Ask(string from)
        {
            using var question = new HttpRequestMessage(HttpMethod.Get, WebServices.PromotionPath + "none") { Headers = { From = from } };
            using var answer = await client.SendAsync(question);
            return answer.StatusCode != HttpStatusCode.TooManyRequests;
        }
    }

    /// <summary>From the community's screen through the dialog.</summary>
    private static void LogIn(string code)
    {
        var isIn = false;
        Outside.HasWindow = true;
        QuorvelThreadUtils.StayInline();
        _ = Scenes.Load("Home");
        Installation.WaitUntil(() => HomeUIManager.Instance != null);
        Templates.Spawn("Services");
        Messages.Add("LoggedFacebook", _ => isIn = true);
        var community = HomeUIManager.Instance!.GetPopup<PopupSocial>()!;
        community.ShowPopup();
        World.Run(1);
        community.OnClickBtnLikeFB();
        var dialog = Scenes.Find<LoginDialog>()!;
        dialog.Typed.Text = code.ToUpperInvariant();
        dialog.UseTyped();
        Installation.WaitUntil(() => isIn);
    }
}
