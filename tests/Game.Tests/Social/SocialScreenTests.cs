/*
 * Plays the server's part for the game's social screens: a test builds an answer such as SCMail or
 * SCPlayerInfo, calls its OnData, and then reads saved data, the purse or the open popup. Popups
 * mostly come from Open, and World.Run or World.Step lets game time pass so that fades, lists and
 * messages can settle before they are checked. The wall clock, the picture download and the
 * browser are static hooks that tests replace, so the constructor and Dispose frame each test.
 * Mail tests depend on order: a letter must have arrived before its claim is answered.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Quorvel.Game.Combat;
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Social;

/// <summary>Profiles, looks, friends and mail as the player meets them.</summary>
public sealed class SocialScreenTests : GameTest
{
    /// <summary>
    /// Holds the hook as it was when the test began, both for Dispose to put back and for the
    /// picture test, which still downloads through it after setting a hook of its own.
    /// </summary>
    private readonly Func<string, Task<byte[]>> _fetch = PictureSource.Fetch;
    private readonly Action<string> _browser = SCNewNotify.Browser;
    /// <summary>
    /// A test moves the clock by assigning this field, because the function given to WallClock
    /// reads it anew at each call. World.Run does not change it.
    /// </summary>
    private DateTime _now = new(2026, 3, 5, 12, 0, 0, DateTimeKind.Utc);

    public SocialScreenTests()
    {
        WallClock.Set(() => _now);
        TimeServer.totalSeconds = 0;
    }

    /// <summary>
    /// The hooks and the environment variable belong to the whole process and would outlast this
    /// object, so a later test would otherwise meet a stopped clock or a fake download.
    /// </summary>
    public override void Dispose()
    {
        WallClock.Set(null);
        (PictureSource.Fetch, SCNewNotify.Browser) = (_fetch, _browser);
        Environment.SetEnvironmentVariable(PictureSource.Setting, null);
        base.Dispose();
    }

    /// <summary>
    /// The second round repeats both the letter and the answer to its claim, yet gold rises by 100
    /// and not by 200. The one-day portrait claimed afterwards neither shortens nor lengthens the
    /// seven days: the extra 0.02 is there at exactly seven days and gone one second later.
    /// </summary>
    [Fact]
    public void A_mail_that_comes_twice_pays_once_and_its_portrait_helps_for_a_week()
    {
        var (gold, plain) = (CacheGame.GetTotalCoin(), PowerInAFight());
        for (var i = 0; i < 2; i++)
        {
            new SCMail { listMailbox = [new()
            {
                id = "7", action = QuorvelMail.ACTION_CLAIM, items = [new(QuorvelMail.ITEM_GOLD, 100), new((int)ItemTypeEnum.Avatar, 14, "7")]
            }] }.OnData();
            new SCClaimMail { id = "7" }.OnData();
        }
        new AvatarReward { id = 14, day = 1 }.OnClaimed(GetType(), Where_SourceSink.Mail, Why_SourceSink.Mail, "");
        Assert.Equal((gold + 100, QuorvelMail.ACTION_CLAIMED), (CacheGame.GetTotalCoin(), DataJsonMail.Stored.listQuorvelMail.Single().action));
        _now = _now.AddDays(7);
        Assert.Equal(plain + 0.02, PowerInAFight(), 3);
        _now = _now.AddSeconds(1);
        Assert.Equal(plain, PowerInAFight(), 3);

        // Opens a new scene, battle and squad at each call, so the aircraft works out its power
        // from the portraits valid at that moment and not from those of an earlier call.
        static double PowerInAFight()
        {
            _ = Scenes.Open("Test");
            BattleState.Begin();
            var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
            side.InitPlayer([new SquadData { AircraftType = 1 }], 0);
            return side.aircraft!.MainWeaponPowerPercent;
        }
    }

    /// <summary>
    /// One letter per way of paying: a reward kind registered here, a secondary weapon and a gold
    /// chest. An answered claim that pays nothing must leave the gift in the letter and the mailbox
    /// on top, so the player can try again.
    /// </summary>
    [Fact]
    public void A_mail_that_can_pay_nothing_yet_opens_no_popup_and_pays_later()
    {
        var (isOn, got) = (false, 0);
        using var candy = RewardKinds.Register(new(ItemTypeEnum.ItemCandy)
        {
            Grant = grant =>
            {
                // Returning false tells the caller that nothing was granted, and got stays as it
                // was. Only a grant made while isOn is true counts.
                got += isOn ? grant.Amount : 0;
                return isOn;
            },
        });
        int[] goods = [(int)ItemTypeEnum.ItemCandy, QuorvelMail.ITEM_SECONDARY_WEAPON, QuorvelMail.ITEM_GOLD_CHEST];
        var mails = goods.Select(key => new QuorvelMail { id = $"{key}", action = QuorvelMail.ACTION_CLAIM, items = [new(key, 5)] });
        new SCMail { listMailbox = [.. mails] }.OnData();
        var list = Open<PopupMailBox>().Object.GetInChildren<InfiniteListPopupMail>()!;
        foreach (var key in goods) new SCClaimMail { id = $"{key}" }.OnData();
        World.Run(1);
        Assert.Equal(typeof(PopupMailBox), PopupStageManager.Current);
        Assert.All(DataJsonMail.Stored.listQuorvelMail, mail => Assert.True(mail.HasGift()));

        isOn = true;
        // The first call pays 5 and opens the reward popup. The second finds the letter settled,
        // so got is 5 and not 10.
        for (var i = 0; i < 2; i++) list.Receive($"{goods[0]}");
        World.Run(1);
        Assert.Equal((5, typeof(PopupRewardItem)), (got, PopupStageManager.Current));
    }

    /// <summary>
    /// A server whose store came back from a backup writes it again. One whose clock was ahead has ended a week too early, and owes the rest.
    /// </summary>
    [Fact]
    public void A_prize_that_was_claimed_comes_by_no_second_letter_unless_the_first_was_from_a_date_to_come()
    {
        // The prize name and the time decide here, not the number of the letter. "weekly 7" is
        // claimed with time 2000; letter 2 at 3000 is then taken for a repeat and dropped, while
        // letter 3 at 1000 is older than the claimed one and is kept. "weekly 6", also claimed at
        // 1000, does not count against it.
        Receive("0", 1000, "weekly 6");
        Assert.True(MailPrizes.SetClaimedQuorvelMailWithId("0"));
        Receive("1", 2000);
        Assert.True(MailPrizes.SetClaimedQuorvelMailWithId("1"));
        // With the letters gone, only what was noted apart from them can tell that the prize was
        // claimed.
        DataJsonMail.Change(mails => mails.Clear());
        Receive("2", 3000);
        Receive("3", 1000);
        Assert.Equal("3", Assert.Single(DataJsonMail.Stored.listQuorvelMail).id);

        static void Receive(string id, long time, string prize = "weekly 7") => new SCMail
        {
            listMailbox =
                [new() { id = id, eventTime = time, prize = prize, action = QuorvelMail.ACTION_CLAIM, items = [new(QuorvelMail.ITEM_GOLD, 100)] }],
        }.OnData();
    }

    /// <summary>An older save has noted no prizes beside its letters.</summary>
    [Fact]
    public void A_letter_of_an_older_save_is_known_when_it_is_written_once_more()
    {
        // The claimed letter in the save is the only trace of "weekly 7", so the prize has to be
        // recognised from the letter itself when number 2 brings it with a later time.
        CachePvp.QuorvelMailJson = """{ "listQuorvelMail": [{ "id": "1", "eventTime": 1000, "prize": "weekly 7", "action": 4, "hasClaimed": 1 }] }""";
        new SCMail
        {
            listMailbox =
                [new() { id = "2", eventTime = 2000, prize = "weekly 7", action = QuorvelMail.ACTION_CLAIM, items = [new(QuorvelMail.ITEM_GOLD, 100)] }],
        }.OnData();
        Assert.DoesNotContain(DataJsonMail.Stored.listQuorvelMail, mail => mail.HasGift());
    }

    /// <summary>The server has agreed to it and was then put back, so it writes the letter again, under the same number or the next.</summary>
    [Theory]
    [InlineData("1")]
    [InlineData("2")]
    public void A_prize_that_could_not_be_paid_yet_is_paid_once_when_its_letter_comes_again(string again)
    {
        var (isOn, got) = (false, 0);
        using var candy = RewardKinds.Register(new(ItemTypeEnum.ItemCandy)
        {
            Grant = grant =>
            {
                got += isOn ? grant.Amount : 0;
                return isOn;
            },
        });
        // This claim is answered while the grant still refuses, so the prize must not be noted as
        // paid. If it were, the letter that comes again would be dropped as a repeat and the
        // player would get nothing.
        Receive("1", 1000);
        new SCClaimMail { id = "1" }.OnData();
        Receive(again, 2000);
        isOn = true;
        new SCClaimMail { id = again }.OnData();
        // With number 2 the first letter may still be there with the same prize, so claiming
        // everything, twice over, must add nothing to the 5 already paid.
        MailPrizes.ClaimAll();
        MailPrizes.ClaimAll();
        Assert.Equal(5, got);

        static void Receive(string id, long time) => new SCMail
        {
            listMailbox =
                [new() { id = id, eventTime = time, prize = "weekly 7", action = QuorvelMail.ACTION_CLAIM, items = [new((int)ItemTypeEnum.ItemCandy, 5)] }],
        }.OnData();
    }

    /// <summary>
    /// The second value of the item is the star level here and not an amount: 4 gives a single
    /// engine with StarLevel 4, not four engines.
    /// </summary>
    [Fact]
    public void A_mailed_engine_box_holds_the_one_engine_that_the_mail_shows()
    {
        new SCMail { listMailbox = [new() { id = "7", action = QuorvelMail.ACTION_CLAIM, items = [new((int)ItemTypeEnum.EpicEngineBox, 4)] }] }.OnData();
        new SCClaimMail { id = "7" }.OnData();
        Assert.Equal(4, OrrinCacheGame.ListEngine.Single().StarLevel);
    }

    /// <summary>
    /// Pausing stands for the player leaving for the browser, and the end of the pause for coming
    /// back. With the web address both visits open the page, but only the first return pays: 0
    /// after the first pause, 100 after the second, 100 at the end. The file address opens nothing
    /// and therefore pays nothing.
    /// </summary>
    [Theory]
    [InlineData("https://news.test/gift", 2, 100)]
    [InlineData("file:///bin/sh", 0, 0)]
    public void A_link_mail_pays_once_when_the_player_comes_back(string url, int pages, int pay)
    {
        var (gold, opened) = (CacheGame.GetTotalCoin(), 0);
        SCNewNotify.Browser = _ => opened++;
        new SCMail { listMailbox = [new() { id = "1", action = QuorvelMail.ACTION_GO_URL, url = url, items = [new(QuorvelMail.ITEM_GOLD, 100)] }] }.OnData();
        var list = Open<PopupMailBox>().Object.GetInChildren<InfiniteListPopupMail>()!;
        for (var visit = 0; visit < 2; visit++)
        {
            list.GetItemByDataIndex(0)!.ButtonGoUrl();
            World.TellPaused(true);
            Assert.Equal(gold + visit * pay, CacheGame.GetTotalCoin());
            World.TellPaused(false);
            World.Run(1);
        }
        Assert.Equal((pages, gold + pay), (opened, CacheGame.GetTotalCoin()));
    }

    /// <summary>
    /// The first case is the good one, and each of the others changes one thing: a width of 513,
    /// one byte more than 256 KiB, or a redirect in place of the picture. In those three the
    /// default portrait has to stay.
    /// </summary>
    [Theory]
    [InlineData("200 OK", 135, 100, true)]
    [InlineData("200 OK", 513, 100, false)]
    [InlineData("200 OK", 135, 256 * 1024 + 1, false)]
    [InlineData("302 Found\r\nLocation: /other.png", 135, 100, false)]
    public async Task A_small_picture_is_fetched_once_and_replaces_the_default(string status, int width, int bytes, bool isShown)
    {
        // The start of a PNG: signature, the length and name of the IHDR chunk, then width and
        // height as four bytes each, high byte first. A width of 513 becomes 0, 0, 2, 1. These 24
        // bytes are filled up with zeros to the announced length, so bytes must be at least 24.
        byte[] head = [0x89, .. "PNG\r\n\u001a\n\0\0\0\rIHDR"u8, 0, 0, (byte)(width >> 8), (byte)width, 0, 0, 0, 135];
        byte[] answer = [.. Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {bytes}\r\nConnection: close\r\n\r\n"), .. head,
            .. new byte[bytes - head.Length]];
        // Port 0 lets the system choose a free port. The endpoint read after Start contains it,
        // and the setting and the picture address both have to name that same port.
        using var host = new TcpListener(IPAddress.Loopback, 0);
        host.Start();
        Environment.SetEnvironmentVariable(PictureSource.Setting, $"{host.LocalEndpoint}");
        var downloads = new List<Task<byte[]>>();

        // This host has no certificate; all else is as in the game.
        PictureSource.Fetch = url =>
        {
            downloads.Add(Task.Run(() => _fetch(url.Replace("https", "http"))));
            return downloads[^1];
        };
        // Accepts one connection only. A second download or a followed redirect would stay waiting
        // in the listener, which is what host.Pending() is asked about below.
        var served = Task.Run(async () =>
        {
            using var line = await host.AcceptSocketAsync();
            _ = await line.ReceiveAsync(new byte[4096]);
            await line.SendAsync(answer);
        });
        var view = Templates.Spawn("UIAvatar", Canvas.Create().Object).Need<UIAvatar>();
        view.Show($"https://{host.LocalEndpoint}/a.png", "5");
        view.Show($"https://{host.LocalEndpoint}/a.png", "5");
        // Single throws if showing the same picture twice has started two downloads. The wait is
        // in real time because the download runs on another thread; only the World.Run after it
        // lets the game take up the result.
        Assert.True(SpinWait.SpinUntil(() => downloads.Single().IsCompleted, TimeSpan.FromSeconds(20)));
        World.Run(0.1);
        Assert.Equal((isShown, false), (view.avatar.Sprite != "UI_Avt_0", host.Pending()));
        // WhenAny ends without throwing even if serving has failed, as it may when the game hangs
        // up before an oversized answer is fully sent.
        await Task.WhenAny(served);
    }

    /// <summary>
    /// A failed download must not be remembered as the answer for its address. The unforced request
    /// in between leaves the default portrait in place, although the download would now succeed;
    /// showing the picture again is what brings it.
    /// </summary>
    [Fact]
    public void A_picture_that_a_broken_line_cut_off_comes_when_it_is_shown_again()
    {
        byte[] picture = [0x89, .. "PNG\r\n\u001a\n\0\0\0\rIHDR"u8, 0, 0, 0, 9, 0, 0, 0, 9, 8];
        Environment.SetEnvironmentVariable(PictureSource.Setting, "pictures.test");
        PictureSource.Fetch = _ => Task.FromException<byte[]>(new HttpRequestException());
        var view = Templates.Spawn("UIAvatar", Canvas.Create().Object).Need<UIAvatar>();
        view.Show("https://pictures.test/b.png", "5");
        World.Step();
        PictureSource.Fetch = _ => Task.FromResult(picture);
        CacheAvatarManager.Instance.GetImageFormUrl("5", "https://pictures.test/b.png", isForced: false);
        World.Step();
        Assert.Equal("UI_Avt_0", view.avatar.Sprite);
        view.Show("https://pictures.test/b.png", "5");
        World.Step();
        Assert.NotEqual("UI_Avt_0", view.avatar.Sprite);
    }

    [Fact]
    public void The_profiles_tabs_fade_in_and_stay_with_a_clans_news_and_a_refused_list_stops_loading()
    {
        var profile = Open<PopupShowProfile>();
        profile.ActiveStatic();
        // Straight after the switch the old tab is already off and the new one still fully
        // transparent, so the fade is seen at its start and again when it is done.
        Assert.Equal((false, 0), (profile.contentAsset.Object.Active, profile.contentStatic.Alpha));
        World.Run(0.5);
        CachePvp.PlayerClan = new() { id = 3, name = "Comets" };
        // The news of the clan arrives while the second tab is open. It has to fill in the name
        // without sending the player back to the first tab.
        Messages.Send(ClanNews.LoadMyClan, null);
        Assert.Equal((1, true, "[u]Comets[/u]"), (profile.contentStatic.Alpha, profile.contentStatic.Object.Active, profile.lNameClan.Text));

        var friends = PopupRoom.Instance!.GetPopup<PopupFriendsRequest>()!.ShowPopup2();
        World.Run(1);
        new SCMyFriends { status = SCMessage.ERROR }.OnData();
        Assert.Equal(ListLook.Empty, friends.friendPanel.Status!.Look);
    }

    /// <summary>
    /// The three lists belong together by index. Wing 0 is owned, with rank 15 and level 30; wing 1
    /// is not, so its rank 4 and level 20 must stay hidden although the record has them.
    /// </summary>
    [Fact]
    public void The_one_page_profile_tells_rank_and_level_only_of_what_is_owned()
    {
        var page = Templates.Spawn(nameof(PopupShowProfileOnTop)).Need<PopupShowProfileOnTop>();
        page.SetUIProfile(new() { listWing = [1, 0], listRankWing = [15, 4], listLevelWing = [30, 20] }, new Player { code = "9" });
        var cells = page.groupWing.Children.Select(cell => cell.Need<ProfileCell>()).ToList();
        Assert.Equal((true, true, false, false),
            (cells[0].Level.Object.ActiveInTree, cells[0].Stars.Object.ActiveInTree, cells[1].Level.Object.ActiveInTree, cells[1].Stars.Object.ActiveInTree));
        Assert.Equal(HangarValue.RankText(Rank.X6), cells[0].Stars.Text);
    }

    /// <summary>
    /// The number alone does not make a letter known. Number 7 pays 100 with time 1 and 30 with
    /// time 2, and the repeat with time 2 pays nothing, which gives 130 and not 160.
    /// </summary>
    [Fact]
    public void Another_servers_mail_with_a_known_number_brings_its_own_prize()
    {
        var gold = CacheGame.GetTotalCoin();
        foreach (var (time, prize) in ((int, int)[])[(1, 100), (2, 30), (2, 30)])
        {
            new SCMail { listMailbox = [new()
            {
                id = "7", eventTime = time, action = QuorvelMail.ACTION_CLAIM, items = [new(QuorvelMail.ITEM_GOLD, prize)]
            }] }.OnData();
            new SCClaimMail { id = "7" }.OnData();
        }
        Assert.Equal(gold + 130, CacheGame.GetTotalCoin());
    }

    [Fact]
    public void A_mail_unfolds_and_is_deleted_after_a_question()
    {
        new SCMail { listMailbox = [new()
        {
            id = "1", message = string.Concat(Enumerable.Repeat("Good news, pilot. ", 20)), action = QuorvelMail.ACTION_CLAIM,
            items = [new(QuorvelMail.ITEM_GOLD, 100)]
        }, new() { id = "2" }] }.OnData();
        var list = Open<PopupMailBox>().Object.GetInChildren<InfiniteListPopupMail>()!;
        var (first, second) = (list.GetItemByDataIndex(0)!, list.GetItemByDataIndex(1)!);
        first.ButtonReadmore();
        World.Run(0.1);
        Assert.True(first.Extent.Y > 300 && !first.lMessage.IsCut);
        // Rows touch each other, so their centres lie half of both heights apart, 254 being the
        // height of a folded row. An unfolded row of 354 would put them 304 apart; a smaller
        // distance would mean that the text runs into the next letter.
        Assert.Equal((first.Extent.Y + 254) / 2, first.Object.LocalPosition.Y - second.Object.LocalPosition.Y, 1);

        first.ButtonDelete();
        second.ButtonDelete();
        // Both letters wait for an answer, so the count is still 2. Only the first warns of a
        // loss, since it has an unclaimed prize.
        Assert.Equal((2, true, false), (list.Count, first.lLoss.Active, second.lLoss.Active));
        first.bYesConfirmDelete();
        Assert.Equal((1, "2"), (list.Count, DataJsonMail.Stored.listQuorvelMail.Single().id));
    }

    /// <summary>
    /// A place in the list outlives a visit to the sender's profile and the arrival of letter 31,
    /// but not the closing of the mailbox: opened anew, it begins at the top.
    /// </summary>
    [Fact]
    public void Mails_stay_where_the_player_was_after_a_look_at_the_sender_and_when_new_ones_come()
    {
        new SCMail { listMailbox = [.. Enumerable.Range(0, 30).Select(i => new QuorvelMail { id = $"{i}", player = new Player { code = "77" } })] }.OnData();
        var box = Open<PopupMailBox>();
        var list = box.Object.GetInChildren<InfiniteListPopupMail>()!;
        list.ScrollTo(12);
        var first = list.scrollCursor;
        list.itemClicked(13);
        World.Run(1);
        Assert.False(box.Object.Active);
        PopupStack.Peek()!.OnClickBtnBack();
        World.Run(1);
        new SCMail { listMailbox = [new() { id = "new" }] }.OnData();
        Assert.Equal((31, true, first), (list.Count, first > 5, list.scrollCursor));

        box.OnClickBtnBack();
        World.Run(1);
        box.ShowPopup2();
        World.Run(1);
        Assert.Equal(0, list.scrollCursor);
    }

    /// <summary>
    /// Of 202 letters 201 remain. "old" gives way to the 200 newer ones, while "prize" is just as
    /// old but stays at the end because its gold is still owed.
    /// </summary>
    [Fact]
    public void Of_very_many_mails_the_newest_stay_and_all_that_owe_a_prize()
    {
        new SCMail { listMailbox = [new() { id = "prize", action = QuorvelMail.ACTION_CLAIM, items = [new(QuorvelMail.ITEM_GOLD, 100)] },
            new() { id = "old" }] }.OnData();
        new SCMail { listMailbox = [.. Enumerable.Range(0, 200).Select(i => new QuorvelMail { id = $"{i}" })] }.OnData();
        Assert.Equal([.. Enumerable.Range(0, 200).Select(i => $"{i}"), "prize"], DataJsonMail.Stored.listQuorvelMail.Select(mail => mail.id));
    }

    [Fact]
    public void A_mail_whose_claim_has_no_answer_yet_cannot_be_deleted()
    {
        var gold = CacheGame.GetTotalCoin();
        new SCMail { listMailbox = [new() { id = "1", action = QuorvelMail.ACTION_CLAIM, items = [new(QuorvelMail.ITEM_GOLD, 100)] }] }.OnData();
        SCClaimMail.Ask("1");
        var row = Open<PopupMailBox>().Object.GetInChildren<InfiniteListPopupMail>()!.GetItemByDataIndex(0)!;
        Assert.Equal((true, false), (row.buttonClaimed.Active, row.buttonDelete.Active));
        // Called directly, past the hidden button, to show that the deletion itself refuses too.
        // Had the letter gone, the answer that follows could not pay its 100 gold.
        row.bYesConfirmDelete();
        new SCClaimMail { id = "1" }.OnData();
        Assert.Equal((gold + 100, true), (CacheGame.GetTotalCoin(), row.buttonDelete.Active));
    }

    /// <summary>
    /// Only the last address is fetched: the others fail by plain http, by a host that merely
    /// begins with the allowed name, or by a port that the setting does not list.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1:1/a.png", 0)]
    [InlineData("http://pictures.test/a.png", 0)]
    [InlineData("https://pictures.test.evil.test/a.png", 0)]
    [InlineData("https://pictures.test:8443/a.png", 0)]
    [InlineData("https://pictures.test/a.png", 1)]
    public void A_strangers_record_fetches_only_from_allowed_hosts_and_breaks_nothing(string avatar, int downloads)
    {
        var asked = 0;
        Environment.SetEnvironmentVariable(PictureSource.Setting, "pictures.test");
        // Counts the requests and answers with as many bytes as there were requests before, so the
        // first answer is empty and cannot be a picture.
        PictureSource.Fetch = _ => Task.FromResult(new byte[asked++]);
        // Unknown aircraft, a negative drone and an engine index of 77 stand beside plausible
        // values, and the same squad comes twice with a null after it. The profile has to show
        // what it can and an empty slot for the rest.
        var squad = new SquadData { AircraftType = 999, LeftDroneType = -4, WingType = 1, PilotIndex = 3, engineIndexes = [77, 1] };
        var stranger = new Player
        {
            code = "5", name = "[FF0000]x", country = "panel", currentAvatar = avatar, levelValueData = "nonsense",
            pvP2vs2SeasonData = new() { chestName = "COMET" },
            profile = new() { squads = [squad, squad, null!], listRankWing = [int.MaxValue], listEnginesType2 = ["x_1_99_1"], highestWaveBossAssault = 14 },
        };
        var popup = PopupRoom.Open().GetPopup<PopupShowProfile>()!;
        popup.ShowProfile(stranger, true, true, false);
        World.Run(1);
        // An answer about another player must not end the loading of this one; only the next, with
        // code 5, does.
        new SCPlayerInfo { player = new Player { code = "6" } }.OnData();
        Assert.True(popup.loadingDetail.Active);

        new SCPlayerInfo { player = stranger }.OnData();
        popup.Switch(2);
        popup.Switch(1);
        popup.ActiveStatic();
        Assert.Equal((downloads, "slot_empty", 2, true, false),
            (asked, popup.uiSquad.usAc.Frame.Sprite, popup.Statistics.lLvBoss.Number, popup.Header.lName.IsPlain, popup.Header.sFlag.Object.Active));
        Assert.Equal(("COMET", 0), (popup.Statistics.lRank22.Text, popup.Statistics.sChestName22.Alpha));
    }

    /// <summary>
    /// The second record has a clan but no country. It has to add to what the leaderboard already
    /// told and not replace it, or the flag would vanish when the details arrive.
    /// </summary>
    [Fact]
    public void A_pilot_met_on_a_board_keeps_its_flag_and_shows_its_clan()
    {
        var popup = PopupRoom.Open().GetPopup<PopupShowProfile>()!;
        popup.ShowProfile(new Player { code = "5", country = "DE" }, true, true, false);
        World.Run(1);
        new SCPlayerInfo { player = new Player { code = "5", playerClan = new() { id = 3, name = "Comets" } } }.OnData();
        Assert.Equal((true, "de", true, "[u]Comets[/u]"),
            (popup.Header.sFlag.Object.Active, popup.Header.sFlag.Sprite, popup.buttonNameClan.Active, popup.lNameClan.Text));
    }

    [Theory]
    [InlineData(SCMessage.SUCCESS, true)]
    [InlineData(SCMessage.ERROR, false)]
    public void Only_a_good_answer_opens_the_profile_of_a_tapped_player(int status, bool opens)
    {
        Open<PopupHuntingLeaderboard>();
        new SCPlayerInfo { status = status, player = new Player { code = "6" } }.OnData();
        World.Run(1);
        Assert.Equal(opens, PopupStageManager.isTop(typeof(PopupShowProfile)));
    }

    /// <summary>
    /// The mode chooses the level: tournament reads megaPlayerLevel, _2v2 reads pvp2vs2PlayerLevel
    /// and home reads playerLevel. A friend's row keeps to playerLevel even while a tournament
    /// board is set. Without a level the text is "unknown" and a blank.
    /// </summary>
    [Theory]
    [InlineData("BoardRow", LeaderboardMode.tournament, true, "Master II")]
    [InlineData("BoardRow", LeaderboardMode._2v2, true, "Silver III")]
    [InlineData("BoardRow", LeaderboardMode.home, true, "Gold I")]
    [InlineData("BoardRow", LeaderboardMode.home, false, "unknown ")]
    [InlineData("FriendRow", LeaderboardMode.tournament, true, "Gold I")]
    public void A_row_shows_the_rank_of_the_board_it_stands_on(string template, LeaderboardMode mode, bool isRanked, string rank)
    {
        SCLeaderboard.leaderboardMode = mode;
        var row = Templates.Spawn(template, Canvas.Create().Object).GetInChildren<RankVipInfo>(alsoInactive: true)!;
        row.SetInfo(!isRanked ? new() : new()
        {
            playerLevel = new() { code = "GOLD", name = "I" }, megaPlayerLevel = new() { code = "MASTER", name = "II" },
            pvp2vs2PlayerLevel = new() { code = "SILVER", name = "III" },
        });
        // The mode is static, so it is put back before the comparison, which may throw, and a
        // failed case does not pass its mode on to the next.
        SCLeaderboard.leaderboardMode = LeaderboardMode.home;
        Assert.Equal(rank, row.lRank.Text);
    }

    /// <summary>
    /// Frames 9, 10 and 11 answer -1, which means owned without an end; frame 12 answers 0 and is
    /// not open.
    /// </summary>
    [Fact]
    public void Vip_15_opens_three_frames_for_good()
    {
        CachePvp.myVipPoint = 5000;
        Open<PopupSocial_AvatarFrame>();
        Assert.Equal([-1, -1, -1, 0], Enumerable.Range(9, 4).Select(FrameManager.Instance.GetAvailable));
    }

    [Fact]
    public void Liking_pays_once_and_sharing_goes_by_the_whole_date()
    {
        var (popup, gold, gems) = (Open<PopupSocial>(), CacheGame.GetTotalCoin(), CacheGame.GetTotalGem());
        popup.OnLikeFBReward();
        popup.OnLikeFBReward();
        popup.OnFacebookShareSuccessed();
        // A short notice straight after the reward must not push the reward's message away before
        // the player has read it.
        Notifier.Tell("Copied!", clickSuccess: true);
        World.Run(1);
        Assert.Contains("2,000 gold", Notifier.Instance!.lNotification.Text);
        Assert.Equal((gold + 2000, gems + 10, false), (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), PopupSocial.CanShareFacebook()));
        // 5 March becomes 5 April. The day of the month is the same, so a check of that number
        // alone would still refuse to share.
        _now = _now.AddMonths(1);
        Assert.True(PopupSocial.CanShareFacebook());
    }

    /// <summary>
    /// Unseen requests keep the order in which they came, and the seen ones follow in reverse: U1,
    /// U2, S2, S1. The null entry is skipped, and the failed answer, which has no players, leaves
    /// the list alone. Once the tab has been shown, nothing counts as unseen.
    /// </summary>
    [Fact]
    public void Unseen_requests_come_first_and_a_failed_answer_empties_no_list()
    {
        CacheGame.SetListAddFriendSeen(["S1", "S2"]);
        new SCMyRequests { players = [new() { code = "S1" }, new() { code = "U1" }, null!, new() { code = "S2" }, new() { code = "U2" }] }.OnData();
        new SCMyRequests { status = SCMessage.ERROR }.OnData();
        var popup = Open<PopupFriendsRequest>();
        Assert.True(popup.addFriendNotice.Active);
        popup.bAddFriendTab();
        World.Run(1.2);
        Assert.Equal(["U1", "U2", "S2", "S1"], popup.requestPanel.originalData.Select(player => player.code));
        Assert.Empty(FriendRequests.Unseen);
    }

    /// <summary>
    /// A has become a friend, so its request must lose the accept button and leave the stored
    /// codes, whether the answer comes before the rows are built or after.
    /// </summary>
    [Theory]
    [InlineData(0)] // the list is still on its way
    [InlineData(0.5)]
    public void Whoever_was_asked_back_waits_for_no_answer(double seconds)
    {
        new SCMyRequests { players = [new() { code = "A" }, new() { code = "B" }] }.OnData();
        var popup = Open<PopupFriendsRequest>();
        popup.bAddFriendTab();
        World.Run(seconds);
        new SCRequestFriend { status = SCRequestFriend.BE_FRIEND, code = "A" }.OnData();
        World.Run(0.5);
        Assert.Equal(["B"], popup.requestPanel.Rows.Cast<ItemFriendsRequest>().Where(row => row.buttonAccept.Active).Select(row => row.player!.code));
        Assert.Equal(["B"], FriendRequests.Codes);
    }

    /// <summary>
    /// The first, empty list gives the later ones something to be compared with. A arrives while
    /// the list of friends is in view and counts as seen; B arrives behind the other tab and is
    /// news.
    /// </summary>
    [Fact]
    public void Who_becomes_a_friend_before_the_players_eyes_leaves_no_dot()
    {
        new SCMyFriends().OnData();
        var popup = Open<PopupFriendsRequest>();
        new SCMyFriends { players = [new() { code = "A" }] }.OnData();
        Assert.False(FriendNews.HasNewFriend);
        popup.bFollowingTab();
        new SCMyFriends { players = [new() { code = "A" }, new() { code = "B" }] }.OnData();
        Assert.True(FriendNews.HasNewFriend);
    }

    /// <summary>
    /// The parting has to clear two memories. There is one friend before it and one after, so a
    /// mere count would miss B; and A was marked as seen, which would hide the new request.
    /// </summary>
    [Fact]
    public void After_a_parting_the_next_friend_and_who_asks_again_have_their_dots()
    {
        new SCMyRequests { players = [new() { code = "A" }] }.OnData();
        CacheGame.SetListAddFriendSeen(["A"]);
        new SCRequestFriend { status = SCRequestFriend.BE_FRIEND, code = "A" }.OnData();
        new SCMyFriends { players = [new() { code = "A" }] }.OnData();
        new SCUnFriend { code = "A" }.OnData();
        new SCMyFriends { players = [new() { code = "B" }] }.OnData();
        new SCMyRequests { players = [new() { code = "A" }] }.OnData();
        Assert.Equal((true, "A"), (FriendNews.HasNewFriend, string.Join(' ', FriendRequests.Unseen)));
    }

    /// <summary>
    /// The found player joins nine requests already on show. The drag amount has to stay 0, so that
    /// the list still stands at its beginning.
    /// </summary>
    [Fact]
    public void A_found_player_hides_no_request()
    {
        new SCMyRequests { players = [.. Enumerable.Range(1, 9).Select(code => new Player { code = $"{code}" })] }.OnData();
        var popup = Open<PopupFriendsRequest>();
        popup.bAddFriendTab();
        World.Run(0.5);
        new SCPlayerInfo { player = new() { code = "20" } }.OnData();
        World.Run(0.1);
        Assert.Equal(0, popup.requestPanel.draggablePanel!.DragAmount.Y, 3);
    }

    /// <summary>
    /// Blanks around a name are cut off before it is stored. When nothing is left, no name is
    /// stored and the popup stays open for another try.
    /// </summary>
    [Theory]
    [InlineData("   ", "", true)]
    [InlineData(" Ann ", "Ann", false)]
    public void A_name_is_registered_without_its_blanks(string typed, string name, bool staysOpen)
    {
        var popup = Open<PopupRegisterPvP>();
        popup.inputName.Text = typed;
        popup.OnClickBtnGo();
        World.Run(1);
        Assert.Equal((name, staysOpen), (CachePvp.Name, popup.Object.Active));
    }

    /// <summary>
    /// Waits one second after showing the popup, so that a test does not meet it halfway through
    /// its opening. It throws if the room has no popup of that type.
    /// </summary>
    private static T Open<T>() where T : BasePopup<T>
    {
        var popup = PopupRoom.Open().GetPopup<T>()!.ShowPopup2();
        World.Run(1);
        return popup;
    }
}
