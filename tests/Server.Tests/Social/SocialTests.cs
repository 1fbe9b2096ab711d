/*
 * Tests the social side of the server from two ends. Some tests speak for players through the
 * lines of a Meeting and check answers and unasked messages. Others run the game itself in an
 * Installation, tied to the same server by a BreakingLink that can lose messages or break, and
 * look at popups, caches and coins. The game's state is reached through static members such as
 * CachePvp and CacheGame, so a test reads what it wants to compare before it quits or restarts the
 * game. WaitUntil bridges the time until an answer has arrived.
 */
using System.Text.Json;
using Quorvel.Game.Modes;
using Quorvel.Game.Save;
using Quorvel.Game.Sdk;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>Friends, follows, looks and letters between players.</summary>
public sealed class SocialTests : IDisposable
{
    private readonly Meeting _meeting = new();

    public void Dispose() => _meeting.Dispose();

    [Fact]
    public async Task A_request_reaches_the_other_at_once_and_crossed_ones_make_friends()
    {
        var (ann, bob) = (await _meeting.Join("Ann"), await _meeting.Join("Bob"));
        // Nobody has asked yet, so there is nothing for Bob to accept and the status is 1.
        Assert.Equal(1, await Status(bob, Events.REQUEST_FRIEND, CSRequestFriend.ACCEPT, ann));
        Assert.Equal(0, await Status(ann, Events.REQUEST_FRIEND, CSRequestFriend.REQUEST, bob));
        // Ann's request alone sends Bob two messages, the list first and the numbers second; the
        // checks below depend on that order.
        var told = bob.TakeHeard();
        Assert.Equal([Events.MY_REQUEST, Events.FRIENDSHIP_STATS], told.Select(one => one.Event));
        Assert.Equal(["Ann"], Names(told[0].Body));
        Assert.Equal(1, told[1].Body.GetProperty("friendshipStats").GetProperty("numRequested").GetInt32());
        // Ann can't accept the request that she made herself.
        Assert.Equal(1, await Status(ann, Events.REQUEST_FRIEND, CSRequestFriend.ACCEPT, bob));
        // Asking again while the first request is open gives 22. Bob's request in the other
        // direction meets Ann's and gives 23, which makes them friends without an accept.
        Assert.Equal(22, await Status(ann, Events.REQUEST_FRIEND, CSRequestFriend.REQUEST, bob));
        Assert.Equal(23, await Status(bob, Events.REQUEST_FRIEND, CSRequestFriend.REQUEST, ann));
        // Ann is told of the friendship unasked, while Bob has to look it up: his own request was
        // answered with the status.
        Assert.Equal(["Bob"], Names(await ann.Hear(Events.MY_FRIENDS)));
        Assert.Equal(["Ann"], Names(await bob.Ask(Events.MY_FRIENDS, new { })));
        Assert.Empty(Names(await bob.Ask(Events.MY_REQUEST, new { })));
        // Between friends a further request gives 21, which differs from the 22 for one that is
        // still open.
        Assert.Equal(21, await Status(ann, Events.REQUEST_FRIEND, CSRequestFriend.REQUEST, bob));

        Assert.Equal((20, 0), (await Status(ann, Events.FOLLOW, CSFollow.FOLLOW, ann), await Status(ann, Events.FOLLOW, CSFollow.FOLLOW, bob)));
        Assert.Equal(["Bob"], Names(await ann.Ask(Events.MY_FOLLOW, new { })));
        // Status sends a type with every message; for this event the test passes 0.
        Assert.Equal(0, await Status(ann, Events.UNFRIEND, 0, bob));
        Assert.Empty(Names(await bob.Hear(Events.MY_FRIENDS)));
    }

    [Fact]
    public async Task Who_comes_with_a_name_that_is_taken_has_a_number_behind_it_until_it_is_free()
    {
        var (first, second) = (await _meeting.Join("Ann"), await _meeting.Join("Bob"));
        // Sent with Say and not Ask, because the toast that is heard ahead of the answer has to be
        // caught. "ann" counts as taken by "Ann", so case makes no difference.
        await second.Say(Events.UPDATE_PLAYER, JsonSerializer.Serialize(new { sequence = 2, player = new { name = "ann" }, clientData = new { } }));

        // The word comes before the answer.
        Assert.Contains($"ann {second.Player}", (await second.Hear(Events.TOAST_MESSAGE)).GetProperty("message").GetString(), StringComparison.Ordinal);
        // Waits for the answer to the update before the public name is read.
        await second.Hear(Events.UPDATE_PLAYER);
        Assert.Equal($"ann {second.Player}", await NameOf(second));
        // As soon as the first player is called Eve, "ann" is free, and the second gets it without
        // the number on asking again. Each line counts its own sequence upwards.
        await Call(first, "Eve", 2);
        await Call(second, "ann", 3);
        Assert.Equal(("Eve", "ann"), (await NameOf(first), await NameOf(second)));
        // Just the offending letters are masked, with three stars for four letters; the rest of
        // the word stays.
        await Call(first, "Shitty Eve", 3);
        Assert.Equal("***ty Eve", await NameOf(first));

        async Task<string?> NameOf(TestLine line) => (await _meeting.Get(server => server.Get<PublicView>().Of(line.Player)))!.name;

        Task Call(TestLine line, string name, int sequence) => line.Ask(Events.UPDATE_PLAYER, new { sequence, player = new { name }, clientData = new { } });
    }

    [Fact]
    public async Task Who_was_never_answered_a_hundred_times_can_still_ask()
    {
        var ann = await _meeting.Join("Ann");
        var others = new List<TestLine>();
        // Counts from 0 to 100, so there are 101 players, one more than the hundred requests that
        // may stay open.
        for (var i = 0; i <= 100; i++) others.Add(await _meeting.Join($"Pilot{i}"));
        foreach (var other in others) Assert.Equal(0, await Status(ann, Events.REQUEST_FRIEND, CSRequestFriend.REQUEST, other));
        // The last request was accepted by dropping the oldest: the one to Pilot0 is gone, the one
        // to Pilot1 still waits.
        Assert.Equal((false, true), (await Waits(others[0]), await Waits(others[1])));

        // Asked from Ann's side, so isRequesting speaks of her own open request to the other.
        async Task<bool> Waits(TestLine other) =>
            (await ann.Ask(Events.FRIENDSHIP_STATUS, new { code = $"{other.Player}" })).GetProperty("friendshipStatus").GetProperty("isRequesting")
                .GetBoolean();
    }

    [Fact]
    public async Task Others_see_only_looks_that_the_game_knows()
    {
        var (ann, bob) = (await _meeting.Join("Ann"), await _meeting.Join("Bob"));
        // Each value breaks a rule: a line break and too great a length in the name, a country
        // that is no code, an address as avatar and an unknown frame number.
        var hostile = new { name = "A\nnn of the very long name", country = "../x", currentAvatar = "http://127.0.0.1:1/a.png", currentFrame = 999 };
        await ann.Ask(Events.UPDATE_PLAYER, new { sequence = 2, player = hostile, clientData = new { } });
        var seen = await Look();
        // The line break is dropped and the name cut to 20 characters; the unusable country and
        // avatar come out as null and the frame as 0.
        Assert.Equal(("Ann of the very long", null, null, 0), (seen.name, seen.country, seen.currentAvatar, seen.currentFrame));

        // These three messages have no awaited answer. Bob's question in Look comes after them and
        // must already see their effect.
        await ann.Say(Events.MY_AVATAR, """{"currentAvatar":"UI_Avt_3"}""");
        await ann.Say(Events.MY_FRAME, """{"currentFrame":9}""");
        await ann.Say(Events.CHANGE_PROFILE, """{"avatar":"","name":"Annie"}""");
        seen = await Look();
        Assert.Equal(("Annie", "UI_Avt_3", 9), (seen.name, seen.currentAvatar, seen.currentFrame));
        // An unknown code isn't an error: the status is 0 and the player is missing.
        var nobody = (await bob.Ask(Events.PLAYER_INFO, new { code = "no such code" })).Deserialize<SCPlayerInfo>(Wire.Options)!;
        Assert.Equal((0, null), (nobody.status, nobody.player));

        // Bob does the asking, so the tests see what another player is shown and not Ann's own
        // data.
        async Task<Player> Look() => (await bob.Ask(Events.PLAYER_INFO, new { code = $"{ann.Player}" })).Deserialize<SCPlayerInfo>(Wire.Options)!.player!;
    }

    [Fact]
    public async Task Of_much_feedback_the_latest_is_kept()
    {
        var ann = await _meeting.Join("Ann");
        for (var letter = 0; letter < 55; letter++)
        {
            // Five letters go through before the next one is refused, so time moves on before
            // every fifth. Without it, most of the 55 would never be stored.
            if (letter % 5 == 0) await _meeting.Pass(TimeSpan.FromDays(2));
            await ann.Ask(Events.MAIL_TO_SERVER, new { content = $"{letter}" });
        }
        var kept = await _meeting.Get(server => server.Players.All("SELECT content FROM feedback WHERE player = $0", row => row.GetString(0), ann.Player));
        // 55 letters were accepted and 50 are kept, so "0" to "4" are gone and the list runs from
        // "5" to "54".
        Assert.Equal(("5", "54", 50), (kept[0], kept[^1], kept.Count));
    }

    [Fact]
    public async Task Feedback_is_limited_and_a_lost_save_gets_its_open_prizes_again()
    {
        var ann = await _meeting.Join("Ann");
        // The sixth letter in a row is the first to be refused.
        foreach (var status in (int[])[0, 0, 0, 0, 0, 1])
            Assert.Equal(status, (await ann.Ask(Events.MAIL_TO_SERVER, new { content = "Hello" })).GetProperty("status").GetInt32());

        // The second greeting must not bring a second welcome letter: the first fetch below finds
        // exactly one.
        await ann.Ask(Events.HOME_OK, new { });
        await ann.Ask(Events.HOME_OK, new { });
        // A letter that was handed out once isn't sent again at the next fetch.
        Assert.Equal((1, 0), (await Fetched(), await Fetched()));
        // A new line names Ann's device, as a game would that has lost its save. That makes the
        // unclaimed letter available again, and the next fetch brings it once more.
        await new TestLine(_meeting.Server).Ask(Events.VALIDATE_DEVICE_ID, new { deviceId = "the-device-of-Ann     ", uniqueId = "the-device-of-Ann     " });
        Assert.Equal(1, await Fetched());

        async Task<int> Fetched() => (await ann.Ask(Events.QUORVEL_MAIL, new { })).GetProperty("listMailbox").GetArrayLength();
    }

    [Fact]
    public async Task A_year_of_letters_is_paid_in_full_although_the_line_dies_in_the_midst()
    {
        using var game = new Installation();
        var link = new BreakingLink(_meeting.Server);
        game.Start(link);
        await _meeting.Server.Do(() =>
        {
            // The game's code is its player number as text, which is what the mailbox needs. 170
            // letters of 100 gold make the 17,000 expected at the end.
            for (var i = 0; i < 170; i++) _meeting.Server.Get<MailBox>().Send(long.Parse(CachePvp.Code), new() { items = [new(QuorvelMail.ITEM_GOLD, 100)] });
        });
        SCMail.Ask();
        Installation.WaitUntil(() => DataJsonMail.Stored.listQuorvelMail.Count == 170);
        var gold = CacheGame.GetTotalCoin();
        // From here the server hears the claims, but its answers don't reach the game.
        link.LosesWhatIsTold = true;
        MailPrizes.ClaimAll();
        // Awaits an empty piece of work, so that the server has had its turn with the claims
        // before the next link opens.
        await _meeting.Server.Do(() => { });
        link.OpenNext();
        Installation.WaitUntil(() => DataJsonMail.Stored.listQuorvelMail.TrueForAll(mail => mail.hasClaimed == 1));
        // The exact sum shows both that no letter was left out and that none was paid twice after
        // claims were repeated.
        Assert.Equal(gold + 17_000, CacheGame.GetTotalCoin());
    }

    [Fact]
    public void The_game_fetches_its_welcome_and_claims_it_although_both_answers_are_lost()
    {
        using var game = new Installation();
        var link = new BreakingLink(_meeting.Server);
        game.Start(link);
        new CSHomeOK().Send(false);
        Installation.WaitUntil(() => CachePvp.NewMailNumber == 1);
        // The test asks once. That the letter arrives after the loss means that the game itself
        // asks again on the new link.
        Lose(SCMail.Ask, Events.QUORVEL_MAIL);
        Installation.WaitUntil(() => DataJsonMail.Stored.listQuorvelMail.Count == 1);
        Assert.StartsWith("Welcome aboard", DataJsonMail.Stored.listQuorvelMail.Single().message, StringComparison.Ordinal);
        var gold = CacheGame.GetTotalCoin();
        Lose(() => SCClaimMail.Ask(DataJsonMail.Stored.listQuorvelMail.Single().id), Events.QUORVEL_CLAIM_MAIL);
        Installation.WaitUntil(() => DataJsonMail.Stored.listQuorvelMail[0].hasClaimed == 1);
        // The claim was carried out by the server before its answer was lost, so a repeated claim
        // must still bring the gold and the portrait, and just once.
        Assert.Equal((gold + 100, 1), (CacheGame.GetTotalCoin(), AvatarManager.Instance.GetAvailable(14)));

        // Loses one answer and brings the line back. The order matters: the answer must have got
        // as far as the link before it breaks, losing must end before the link opens or the
        // repeated answer would vanish too, and the game must have noticed the break before it is
        // given the link again.
        void Lose(Action ask, string answer)
        {
            link.LosesWhatIsTold = true;
            ask();
            Installation.WaitUntil(() => link.Heard.Contains(answer));
            link.LosesWhatIsTold = false;
            link.Break();
            Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
            link.Open(NetManager.Instance);
        }
    }

    [Fact]
    public async Task Two_years_of_greetings_bring_each_seasons_portrait_and_frame_once()
    {
        var ann = await _meeting.Join("Ann");
        for (var week = 0; week < 104; week++)
        {
            // One greeting a week for 104 weeks, so each season is met by several greetings and
            // could be paid more than once.
            await _meeting.Pass(TimeSpan.FromDays(7));
            await _meeting.Get(server =>
            {
                server.Get<Letters>().Greet(ann.Player);
                return 0;
            });
        }
        // A lookup gives an empty sequence for a kind that no letter contained, so a missing gift
        // fails the comparison and doesn't throw.
        var gifts = (await _meeting.Get(server => server.Get<MailBox>().Fetch(ann.Player))).SelectMany(mail => mail.items)
            .ToLookup(item => (ItemTypeEnum)item.key, item => (int)item.value);
        // Comparing the sorted numbers with a run finds gaps and duplicates alike: ten portraits
        // from 16 to 25 and ten frames from 13 to 22.
        Assert.Equal(Enumerable.Range(16, 10), gifts[ItemTypeEnum.Avatar].Order());
        Assert.Equal(Enumerable.Range(13, 10), gifts[ItemTypeEnum.Frame].Order());
    }

    [Fact]
    public async Task A_follow_row_lets_go_after_a_question_and_follows_again()
    {
        var bob = $"{(await _meeting.Join("Bob")).Player}";
        using var game = new Installation();
        var room = StartWithPopups(game);
        new CSFollow(CSFollow.FOLLOW, bob).Send(false);
        var list = room.GetPopup<PopupFollow>()!.ShowPopup2().scrollWrapper;
        // List and numbers are both waited for, as the row could be there before the count.
        Installation.WaitUntil(() => list.Count == 1 && CachePvp.FriendshipStats.numFollow == 1);
        var row = list.GetItemByDataIndex(0)!;
        // The first press only puts the question. Denying it must bring the unfollow button back
        // and leave the follow as it was.
        row.PressButtonDeny();
        row.DenyUnfollow();
        Assert.Equal((true, false), (row.buttonUnfollow.Active, row.buttonConfirmUnfollow.Active));

        row.PressButtonDeny();
        row.ConfirmUnfollow();
        // Checked without waiting: right after the confirmation the row shows the inactive button,
        // and the follow button takes its place when the server has answered.
        Assert.True(row.buttonUnfollowDeactive.Active);
        Installation.WaitUntil(() => row.buttonFollow.Active && CachePvp.FriendshipStats.numFollow == 0);
        row.PressButtonAccept();
        Installation.WaitUntil(() => row.buttonUnfollow.Active && CachePvp.FriendshipStats.numFollow == 1);
    }

    [Fact]
    public async Task Open_screens_go_on_once_a_broken_line_is_back()
    {
        var bob = await _meeting.Join("Bob");
        using var game = new Installation();
        var link = new BreakingLink(_meeting.Server);
        var room = StartWithPopups(game, link);
        new SceneObject("network").Add<CSSCInitManager>();
        var follows = room.GetPopup<PopupFollow>()!.ShowPopup2().scrollWrapper;
        var mails = room.GetPopup<PopupMailBox>()!.ShowPopup2();
        var profile = room.GetPopup<PopupShowProfile>()!;
        // Both popups have to be settled and empty first, or a late first answer could pass for
        // the recovery that is tested below.
        Installation.WaitUntil(() => follows.Status!.Look == ListLook.Empty && CachePvp.NewMailNumber == 0);

        // Both questions that follow are lost on the way to the server, so list and profile are
        // left waiting for an answer.
        link.LosesWhatIsSent = true;
        follows.Ask();
        profile.ShowProfile(new Player { code = $"{bob.Player}" }, showClanButton: true, showPopup: true, isReplace: false);
        // Lets the game run on while the link still swallows what is sent, before the line is
        // broken.
        World.Run(1);
        link.Break();
        Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
        // The request and the letter arise while the game is offline, so it can't have been told
        // of them and has to catch up later.
        await bob.Ask(Events.REQUEST_FRIEND, new { type = CSRequestFriend.REQUEST, code = CachePvp.Code });
        await _meeting.Server.Do(() => _meeting.Server.Get<MailBox>().Send(long.Parse(CachePvp.Code), new QuorvelMail { message = "News" }));

        link.LosesWhatIsSent = false;
        link.Open(NetManager.Instance);
        // Nothing is asked again by the test. The open profile and list must repeat their lost
        // questions, and the request and the new letter must show up as well.
        Installation.WaitUntil(() => profile.detailProfile.Active && profile.Friendship.buttonFollow.Active && follows.Status!.Look == ListLook.Empty);
        Installation.WaitUntil(() => FriendRequests.Unseen.Count == 1
            && mails.Object.GetInChildren<InfiniteListPopupMail>()!.originalData is [{ message: "News" }, ..]);
    }

    [Fact]
    public async Task All_mails_are_claimed_at_once_and_what_they_pay_is_shown_together()
    {
        using var game = new Installation();
        var room = StartWithPopups(game);
        // Four letters of 100 gold each. The last one leads to a link and stays out when all are
        // claimed, so 300 and not 400 are paid.
        int[] actions = [QuorvelMail.ACTION_CLAIM, QuorvelMail.ACTION_CLAIM, QuorvelMail.ACTION_GO_SHOP, QuorvelMail.ACTION_GO_URL];
        await _meeting.Server.Do(() =>
        {
            foreach (var action in actions)
                _meeting.Server.Get<MailBox>().Send(long.Parse(CachePvp.Code), new() { action = action, items = [new(QuorvelMail.ITEM_GOLD, 100)] });
        });
        var list = room.GetPopup<PopupMailBox>()!.ShowPopup2().Object.GetInChildren<InfiniteListPopupMail>()!;
        // Waits until isWaiting is off as well, so the click doesn't fall into the time when the
        // game is still busy with the list.
        Installation.WaitUntil(() => list.originalData.Count == actions.Length && !PopupStageManager.isWaiting);
        var gold = CacheGame.GetTotalCoin();
        list.claimAll.Click();
        Installation.WaitUntil(() => PopupStack.Peek() is PopupRewardItem { Shown.Count: > 0 });
        // The three payments are merged into a single entry of 300. The button can't be used
        // afterwards, although one letter still holds its gift.
        var shown = Assert.IsType<RewardInfo>(Assert.Single(((PopupRewardItem)PopupStack.Peek()!).Shown));
        Assert.Equal((gold + 300, 300, false), (CacheGame.GetTotalCoin(), shown.rewardAmount, list.claimAll.Usable));
        Assert.Single(DataJsonMail.Stored.listQuorvelMail, mail => mail.HasGift()); // a link has to be followed first
    }

    [Fact]
    public void Liking_begins_with_a_login_that_links_the_account_and_pays_at_the_return()
    {
        using var game = new Installation();
        var popup = StartWithPopups(game).GetPopup<PopupSocial>()!.ShowPopup2();
        // Without a login the like button opens the login dialog first, which is what LogIn
        // expects of the action it is given.
        LogIn(popup.OnClickBtnLikeFB);

        // Read after the login, so whatever came with that isn't part of the sum.
        var (gold, gems) = (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem());
        // Liking twice pays once: 2000 gold and 10 gems in total. The world runs on after each
        // press, because the reward comes with the return and not with the press.
        for (var i = 0; i < 2; i++)
        {
            popup.OnClickBtnLikeFB();
            World.Run(2);
        }
        Assert.Equal((gold + 2000, gems + 10), (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem()));
    }

    [Fact]
    public void A_login_on_the_own_profile_takes_its_button_away()
    {
        using var game = new Installation();
        var popup = StartWithPopups(game).GetPopup<PopupShowProfile>()!.ShowPopup2();
        LogIn(popup.BLogin);
        Assert.Equal((false, true), (popup.logginGroup.Active, popup.loggedGroup.Active));
    }

    [Fact]
    public void A_login_closes_the_question_for_a_name()
    {
        using var game = new Installation();
        var popup = StartWithPopups(game).GetPopup<PopupRegisterPvP>()!.ShowPopup2();
        LogIn(popup.OnClickBtnLoginFacebook);
        World.Run(1);
        Assert.False(popup.Object.Active);

        // Opened again after the login, the popup must no longer offer it.
        popup.ShowPopup2();
        World.Run(1);
        Assert.False(popup.Login.Active);
    }

    [Fact]
    public async Task Who_comes_back_from_another_machine_is_still_the_same_player()
    {
        using var game = new Installation();
        LogIn(StartWithPopups(game).GetPopup<PopupShowProfile>()!.ShowPopup2().BLogin);
        // Code and profile are kept in locals because they are compared after the game has quit
        // and started anew.
        var (player, profile) = (CachePvp.Code, SocialManager.FBGetUserID());
        game.Quit();
        var other = await _meeting.Join("Bob");
        // Bob's line plays the other machine: it names the game's profile, gets a token for that
        // account and then goes on with it.
        var moved = await other.Ask(Events.FACEBOOK_CONNECT, new { facebookId = profile, deviceId = "the-other-machine", uniqueId = "the-other-machine" });
        await other.Ask(Events.VALIDATE_TOKEN, new { token = moved.GetProperty("token").GetString() });
        // Somebody without a profile has begun on the first machine meanwhile.
        await new TestLine(_meeting.Server).Ask(Events.GET_TOKEN, new { CachePvp.deviceId, CachePvp.uniqueId });

        // The device now also belongs to a newer player without a profile. The game must come back
        // to its old player and not to that one.
        game.Start(new BreakingLink(_meeting.Server));
        Assert.Equal((player, profile), (CachePvp.Code, SocialManager.FBGetUserID()));
    }

    [Fact]
    public void Name_and_profile_outlast_a_visit_to_another_server()
    {
        using var game = new Installation();
        using var other = new GameServer(PlayerStore.InMemory());
        // Puts an account on the other server before the game comes. The check below needs the
        // game's code there to differ from its code here, which two empty servers might not give.
        _ = other.Do(() => Account.Create(other));
        LogIn(StartWithPopups(game).GetPopup<PopupShowProfile>()!.ShowPopup2().BLogin);
        CachePvp.Name = "Ann";
        PvpUtil.SendUpdatePlayer("Test", "");
        var (player, profile) = (CachePvp.Code, SocialManager.FBGetUserID());
        // Visits the other server first and then returns. The code must differ there and be the
        // old one again here, while name and profile stay the same at both stops.
        foreach (var server in (GameServer[])[other, _meeting.Server])
        {
            game.Quit();
            game.Start(new BreakingLink(server));
            Assert.Equal((server != other, "Ann", profile), (CachePvp.Code == player, CachePvp.Name, SocialManager.FBGetUserID()));
        }
    }

    [Fact]
    public void A_code_that_is_made_after_the_save_was_lost_opens_it_elsewhere()
    {
        using Installation game = new(), other = new();
        LogIn(StartWithPopups(game).GetPopup<PopupShowProfile>()!.ShowPopup2().BLogin);
        var player = CachePvp.Code;
        game.Quit();
        // With the save gone the game no longer has its profile id, so the login below makes a new
        // one for the same player.
        game.LoseSave();
        var popup = StartWithPopups(game).GetPopup<PopupShowProfile>()!.ShowPopup2();
        var isLinked = false;
        // Registered before the login, so the message can't be missed. LogIn itself waits just for
        // a FacebookId that isn't empty; this message marks the link of the new profile.
        Messages.Add(nameof(EventName.LoginFacebook.LoggedFacebook), _ => isLinked = true);
        LogIn(popup.BLogin);
        var profile = SocialManager.FBGetUserID();
        Installation.WaitUntil(() => isLinked);
        game.Quit();

        // The second installation gets the profile id while it has no server, and then starts
        // again with one, so it has the profile from the beginning of the connection.
        other.StartAlone();
        SocialManager.FBSetUserID(profile);
        other.Quit();
        other.Start(new BreakingLink(_meeting.Server));
        Assert.Equal(player, CachePvp.Code);
    }

    [Fact]
    public async Task Who_moves_to_the_account_of_another_profile_finds_nothing_of_the_player_before()
    {
        const string Profile = "0123456789abcdef0123456789abcdef";
        var bob = await _meeting.Join("Bob");
        // Links the profile to Bob on the server. The game later sends the same id and must
        // therefore end up in Bob's account.
        await bob.Ask(Events.FACEBOOK_CONNECT, new { facebookId = Profile });
        await bob.Leave();
        using var game = new Installation();
        game.Start(new BreakingLink(_meeting.Server));
        (CachePvp.chatCountPrivate["815"], PopupMainPvP1v1.cachedTrophy) = (3, 5);
        // The values set just before belong to the old player: three unread lines and a trophy
        // count of 5. They have to be 0 once the game is Bob, or he would see another player's
        // numbers.
        SocialManager.FBSetUserID(Profile);
        new CSFacebookConnect(DataSyncType.ClientToServer).Send(false);
        Installation.WaitUntil(() => CachePvp.Code == $"{bob.Player}");
        Assert.Equal((0, 0), (CachePvp.chatCountPrivateValue, PopupMainPvP1v1.cachedTrophy));
    }

    /// <summary>Makes a new profile in the dialog that the button opens, and waits until the server has linked it.</summary>
    private static void LogIn(Action press)
    {
        World.Run(1);
        // The window is switched on for the press alone, during which the dialog is opened, and
        // off again for the rest of the test.
        Outside.HasWindow = true;
        press();
        Outside.HasWindow = false;
        var dialog = Scenes.Find<LoginDialog>()!;
        dialog.MakeProfile();
        dialog.Close();
        // Comes back only when the cached id is filled; the tests rely on this when they read the
        // profile or quit right away.
        Installation.WaitUntil(() => CachePvp.FacebookId.Length > 0);
    }

    private PopupRoom StartWithPopups(Installation game, BreakingLink? link = null)
    {
        // The game is started before the scene and the popups, which work with its state. Without
        // a link of its own a test gets a new one to the meeting's server, so the method can be
        // called again after Quit.
        game.Start(link ?? new BreakingLink(_meeting.Server));
        _ = Scenes.Open("Test");
        Templates.Spawn("Services");
        return PopupRoom.Open();
    }

    /// <summary>
    /// Sends type and the other's code, which friend requests, follows and unfriending share, and
    /// gives back the bare status; 0 means that it worked.
    /// </summary>
    private static async Task<int> Status(TestLine line, string eventName, int type, TestLine other) =>
        (await line.Ask(eventName, new { type, code = $"{other.Player}" })).GetProperty("status").GetInt32();

    /// <summary>
    /// Works on answers and unasked messages alike, as long as the body has a players list. The
    /// names keep the order of that list.
    /// </summary>
    private static string[] Names(JsonElement answer) =>
        [.. answer.GetProperty("players").EnumerateArray().Select(player => player.GetProperty("name").GetString()!)];
}
