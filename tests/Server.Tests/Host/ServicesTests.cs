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
    [InlineData(true, 77_000, 5_000)]
    [InlineData(false, 5_000, 77_000)]
    public void A_profiles_code_moves_to_its_player_with_the_save_that_is_chosen_and_the_other_can_be_brought_back(bool isProfiles, int gold, int left)
    {
        using Installation first = new(), second = new();
        first.Start(new BreakingLink(_server));
        Play(77_000);
        var player = CachePvp.Code;
        var code = MakeProfile();
        first.Quit();

        second.Start(new BreakingLink(_server));
        Play(5_000);
        Installation.WaitUntil(() => HomeBattlePass.Current != null);
        HomeBattlePass.Current!.client.battleCoin = 7;
        // It has changed more often than the first one.
        CachePvp.sequence += 10_000;
        var isIn = false;
        var dialog = TypeCode(code[..^1] + (code[^1] == '0' ? '1' : '0'));
        Installation.WaitUntil(() => dialog.Word.Term == "profile_unknown");
        Assert.Equal((true, false), (dialog.Use.Usable, SocialManager.IsLoggedIn));
        Type(dialog, code);
        Installation.WaitUntil(() => Scenes.Find<SaveChoice>() != null);
        Messages.Add("LoggedFacebook", _ => isIn = true);
        var choice = Scenes.Find<SaveChoice>()!;
        (isProfiles ? choice.There : choice.Here).Choose();
        Installation.WaitUntil(() => isIn);
        Assert.NotEqual(7, HomeBattlePass.Current?.client.battleCoin);
        second.Quit();
        second.Start(new BreakingLink(_server));
        Assert.Equal((player, gold), (CachePvp.Code, CacheGame.GetTotalCoin()));

        var (file, glance) = KeptSaves.All[0];
        Assert.Equal(left, glance.Gold);
        Installation.WaitUntil(() => HomeBattlePass.Current != null);
        Assert.True(KeptSaves.GoOnWith(file));
        // No login follows that would tell of it again.
        Assert.NotNull(HomeBattlePass.Current);
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer?.sequence == CachePvp.sequence);
        second.Quit();
        second.Start(new BreakingLink(_server));
        Assert.Equal((player, left, gold), (CachePvp.Code, CacheGame.GetTotalCoin(), KeptSaves.All[0].Glance.Gold));
    }

    [Fact]
    public void A_save_that_cannot_be_kept_makes_way_for_no_other()
    {
        using Installation first = new(), second = new();
        first.Start(new BreakingLink(_server));
        Play(77_000);
        var code = MakeProfile();
        first.Quit();
        second.Start(new BreakingLink(_server));
        Play(5_000);
        var (player, isRefused) = (CachePvp.Code, false);
        // The next copy would have this folder's name.
        File.WriteAllText(Path.Combine(Prefs.Folder!, "prefs.json.left-9"), "");
        Directory.CreateDirectory(Path.Combine(Prefs.Folder!, "prefs.json.left-9+"));
        _ = TypeCode(code);
        Installation.WaitUntil(() => Scenes.Find<SaveChoice>() != null);
        Log.Written += Hear;
        Scenes.Find<SaveChoice>()!.Here.Choose();
        Installation.WaitUntil(() => isRefused);
        Log.Written -= Hear;
        Assert.Equal((player, 5_000), (CachePvp.Code, CacheGame.GetTotalCoin()));
        Assert.False(KeptSaves.GoOnWith(Path.Combine(Prefs.Folder!, "prefs.json")));
        Assert.Equal(5_000, CacheGame.GetTotalCoin());

        void Hear(LogKind kind, string line) => isRefused |= line.Contains("cannot be taken over", StringComparison.Ordinal);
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
        _ = server.Do(() => OfferWallReward.Owe(server, player: 100001, item: 2, volume: 5));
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

    private static void Play(int gold)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, Gates.BattlePass.Level);
        CacheGame.SetTotalCoinRuvoQB(gold);
        PvpUtil.SendUpdatePlayer("level", "test");
    }

    /// <summary>Makes a profile in the dialog that the community's screen opens; answers its code.</summary>
    private static string MakeProfile()
    {
        var dialog = ShowDialog();
        var isIn = false;
        Messages.Add("LoggedFacebook", _ => isIn = true);
        dialog.MakeProfile();
        dialog.Close();
        Installation.WaitUntil(() => isIn);
        return dialog.Code!;
    }

    private static LoginDialog TypeCode(string code)
    {
        var dialog = ShowDialog();
        Type(dialog, code);
        return dialog;
    }

    private static void Type(LoginDialog dialog, string code)
    {
        dialog.Typed.Text = code.ToUpperInvariant();
        dialog.UseTyped();
    }

    private static LoginDialog ShowDialog()
    {
        Outside.HasWindow = true;
        QuorvelThreadUtils.StayInline();
        _ = Scenes.Load("Home");
        Installation.WaitUntil(() => HomeUIManager.Instance != null);
        Templates.Spawn("Services");
        var community = HomeUIManager.Instance!.GetPopup<PopupSocial>()!;
        community.ShowPopup();
        World.Run(1);
        community.OnClickBtnLikeFB();
        return Scenes.Find<LoginDialog>()!;
    }
}
