/*
 * Tests the claim of rewards, the notices and the pilot roster on the client while a FakeServer
 * takes the other end. The base class starts that server and sets the static login state; Switch
 * makes the server announce up to which version a place is closed. A test calls a popup's button
 * methods directly, lets World.Run move popups and messages on, and compares the stored amounts
 * with the events that the server heard. Several tests press or answer twice, since a reward, a
 * link or a report must come out once.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quorvel.Game.Tests.Ui;

/// <summary>A screen for popups, and a server that listens.</summary>
public abstract class OnlineInterfaceTest : InterfaceTest
{
    protected OnlineInterfaceTest()
    {
        Server = FakeServer.Start();
        (CachePvp.Code, CachePvp.isConnectServer, QuibCacheGame.isForceUpdatePilot) = ("4711", true, false);
    }

    protected FakeServer Server { get; }

    /// <summary>
    /// Works by comparison with the game's own version: "999" closes the place, "0.1" leaves it
    /// open. The doubled braces are the interpolated ones, so the single ones stay JSON.
    /// </summary>
    protected void Switch(string place, string upToVersion) => Server.Say("version_config",
        $$"""{"status":1,"configs":[{"os":"android","bundle":"{{AppConfig.PackageName}}","at":"{{place}}","version":"{{upToVersion}}","type":1}]}""");
}

public class ServerRewardTests : OnlineInterfaceTest
{
    private const string PictureOf2By1 = "iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAIAAAB7QOjdAAAADUlEQVR4nGP4zwAE/wEHAAH/4iOeWQAAAABJRU5ErkJggg==";

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private PopupClaim Claim => Room.GetPopup<PopupClaim>()!;

    [Fact]
    public void A_reward_is_added_up_granted_once_and_reported_once_even_in_a_level()
    {
        GameContext.isInGameCampaign = true;
        var told = new List<string>();
        Messages.Add(MessageID.ON_REWARD_SUCCESSED, message => told.Add($"{message.Recipient}:{message.Data}"));

        // Gems are added up, 40 + 2 = 42, but the two of item 7 stay apart since their volume
        // picks a drone: volume 1 unlocks wingman 2, volume 2 unlocks 3, and 4 stays locked.
        Claim.ShowPopup2().GetReward([new(2, 40), new(7, 1), new(2, 2), new(7, 2)], Why_SourceSink.Mail, Where_SourceSink.Home);
        World.Run(1);
        Assert.DoesNotContain("update_player", Server.TakeHeard());
        // The second call stands for a double press and must add nothing: the messages, the gems
        // and update_player are expected one time.
        Claim.GetRewardConfirm();
        Claim.GetRewardConfirm();
        World.Run(3);

        Assert.Equal(["2:42", "7:1", "7:2"], told);
        Assert.Equal((42, 1, 1, 0),
            (CacheGame.GetTotalGem(), CacheGame.GetWingManIsUnlocked(2), CacheGame.GetWingManIsUnlocked(3), CacheGame.GetWingManIsUnlocked(4)));
        Assert.Single(Server.TakeHeard(), "update_player");
        Assert.Equal((false, true, false), (Claim.InPlay, GameContext.isInGameCampaign, CachePvp.isForceUpdate));
    }

    [Fact]
    public void A_drone_that_the_player_owns_already_comes_as_its_cards()
    {
        // Volume 2 means drone 3, so both rewards below meet a drone that is owned already. The
        // one with "30" gives 30 cards and the one without a number 100, hence 130.
        new HangarUnit(ItemTypeEnum.Drone, 3).Unlock();
        Claim.ShowPopup2().GetReward([new(7, 2), new(7, 2, "30")], Why_SourceSink.GiftCode, Where_SourceSink.Unknown);
        Assert.Equal(130, OrrinCacheGame.GetWingmanCards(3));
    }

    /// <summary>
    /// The last column is what is paid: the server's yes counts even if the popup was closed before
    /// it came, and a no pays nothing.
    /// </summary>
    [Theory]
    [InlineData(false, true, false, 40)]
    [InlineData(true, true, false, 40)]
    [InlineData(false, true, true, 40)]
    [InlineData(false, false, false, 0)]
    public void A_reward_of_duels_waits_for_the_server_to_agree(bool isCoop, bool agrees, bool isClosedMeanwhile, int gems)
    {
        Claim.ShowPopup2().GetReward([new(2, 40)], Why_SourceSink.Pvp, Where_SourceSink.Pvp, fromPvp: !isCoop, fromCoop: isCoop);
        World.Run(1);
        Claim.GetRewardConfirm();
        Assert.Equal([isCoop ? "coop_pvp_season_rewarded_claim" : "pvp_session_rewarded_claim"], Server.TakeHeard());
        if (isClosedMeanwhile) Claim.OnClickBtnBack();
        World.Run(1);
        Assert.Equal(0, CacheGame.GetTotalGem());

        // The answer comes twice, and the second must find nothing left to pay: 40, not 80.
        for (var times = 0; times < 2; times++)
            Messages.Send(isCoop ? PopupClaim.TeamsAnswered : PopupClaim.DuelsAnswered,
                new SCVersionConfig { status = agrees ? SCMessage.SUCCESS : SCMessage.SUCCESS + 1 });
        World.Run(3);

        Assert.Equal((gems, false, agrees), (CacheGame.GetTotalGem(), Claim.InPlay, Server.TakeHeard().Contains("update_player")));
    }

    [Theory]
    [InlineData("reward_popup_notify_pvp_uprank")]
    [InlineData("reward_mail_box")] // the place is not named any more
    public void The_rewards_of_a_new_rank_are_given_once_and_not_while_the_server_has_closed_the_place(string namedLater)
    {
        var notice = Room.GetPopup<PopupNotify>()!;
        Switch("reward_popup_notify_pvp_uprank", "999");
        CachePvp.InitRewardConfigManager();
        notice.ShowPopup2().SetUrl(0, "", "A new rank", "", 100, [new() { itemIndex = 2, volume = 30 }]);
        World.Run(1);

        // While the place is closed, yes opens the update popup and keeps the reward, so that a
        // later yes can still pay it.
        notice.ButtonYes();
        World.Run(1);
        Assert.Equal((0, true), (CacheGame.GetTotalGem(), Room.IsActivePopup<PopupForceUpdateVersion>()));

        Room.GetPopup<PopupForceUpdateVersion>()!.OnClickBtnBack();
        Switch(namedLater, "0.1");
        World.Run(1);
        notice.ButtonYes();
        World.Run(1);
        notice.ButtonYes();
        Assert.Equal(30, CacheGame.GetTotalGem());
    }

    [Fact]
    public void A_notice_opens_its_link_once_for_a_double_press_and_a_no_is_told_to_the_server()
    {
        var (opened, browser) = (new List<string>(), SCNewNotify.Browser);
        var notice = Room.GetPopup<PopupNotify>()!;
        notice.ShowPopup2().SetUrl(7, "https://example.org/news", "News", "file:///picture.png", 0, null);
        World.Run(1);

        // The static hook is swapped so that no browser starts, and put back before the asserts so
        // that a failed one leaves no list behind.
        SCNewNotify.Browser = opened.Add;
        notice.ButtonYes();
        notice.ButtonYes();
        SCNewNotify.Browser = browser;
        Assert.Equal((1, true, false), (opened.Count, notice.lMessage.InPlay, notice.sImage.InPlay));
        notice.ButtonNo();

        var click = Server.Heard.Single(heard => heard.Event == "notify_click").Body;
        Assert.Equal((7, 0), (click.GetProperty("id").GetInt32(), click.GetProperty("ok").GetInt32()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_picture_from_a_host_takes_the_place_of_the_text_if_it_is_one(bool isPicture)
    {
        var file = isPicture ? Convert.FromBase64String(PictureOf2By1) : "<html>"u8.ToArray();
        using var host = new TcpListener(IPAddress.Loopback, 0);
        host.Start();
        var notice = Room.GetPopup<PopupNotify>()!;
        var isRefused = false;
        void Hear(LogKind kind, string line) => isRefused |= line.Contains("It is no PNG file");

        notice.ShowPopup2().SetUrl(7, "", "News", $"http://{host.LocalEndpoint}/{Guid.NewGuid()}.png", 0, null);
        // Waits for the game's connection first, because AcceptSocket would block without a limit
        // if none came.
        Assert.True(host.Server.Poll(Patience, SelectMode.SelectRead));
        using var caller = host.AcceptSocket();
        caller.Receive(new byte[4096]);
        caller.Send([.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {file.Length}\r\n\r\n"), .. file]);
        Log.Written += Hear;
        // Steps the world by hand between the checks, as the loading takes real time; it ends with
        // the picture shown or with the refusal in the log.
        var isAnswered = SpinWait.SpinUntil(() =>
        {
            World.Step();
            return isRefused || notice.sImage.Object.Active;
        }, Patience);
        Log.Written -= Hear;

        Assert.Equal((true, isPicture, !isPicture), (isAnswered, notice.sImage.InPlay, notice.lMessage.InPlay));
        if (isPicture) Assert.Equal(new Vector2(2, 1), notice.sImage.Info.Size);
    }

    [Fact]
    public void A_check_of_the_line_ends_also_in_a_stopped_game()
    {
        var answers = new List<string>();
        Room.GetPopup<PopupNotice>()!.ShowPopup();
        World.Run(1);
        // Game time stands still until the test ends, so the check has to run out by a clock of
        // its own within the 2.5 of World.Run.
        using var standstill = Time.Slow(0, "a pause");

        ReuseFunctions.VerifyInternet(() => answers.Add("there"), () => answers.Add("gone"));
        World.Run(2.5f);
        // A late success after the timeout must not call the other action, so one answer remains.
        ReuseFunctions.OnVerifyInternetSuccessed();

        Assert.Equal(("gone", false), (Assert.Single(answers), PopupStageManager.isWaiting));
    }

    [Fact]
    public void After_a_copy_of_the_save_without_pilots_the_servers_roster_counts_and_new_ones_are_reported()
    {
        CacheGame.SetClientData(new ClientData { profile = PlayerDataUtil.GetPlayerProfileData() });
        Server.Say("pilot_home", """{"status":0,"pilotData":{"listPilot":[{"index":0,"id":2}],"expPilot":9}}""");
        // Drops the events heard so far, so that pilot_update below can come from the claim alone.
        // The server's roster has one pilot and the reward adds one, which makes 2.
        Server.TakeHeard();

        PelloGeneralExtension.ClaimOneReward(null, new RewardInfo(ItemTypeEnum.RandomPilot, 1), Why_SourceSink.Mail, Where_SourceSink.Home);

        Assert.Equal((2, 9), (QuibCacheGame.GetPilotQuantity(), QuibCacheGame.GetTotalExp()));
        Assert.Contains("pilot_update", Server.TakeHeard());
    }

    [Fact]
    public void Pilots_that_come_together_go_to_the_server_as_one_roster()
    {
        new BaseCollector().Claim(new RewardInfo[] { new(ItemTypeEnum.Random3StarPilot, 2), new(ItemTypeEnum.Random3StarPilot, 1) }, GetType(),
            Where_SourceSink.Home, Why_SourceSink.Mail);
        World.Run(1);

        Assert.Equal(3, QuibCacheGame.GetPilotQuantity());
        Assert.Single(Server.TakeHeard(), new CSUpdatePilot(null, "", "", "").GetEvent());
    }
}
