using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Social;

public sealed class ClanScreenTests : GameTest
{
    [Fact]
    public void A_double_tap_chooses_a_reader_of_team_mail_and_sends_it_once()
    {
        CachePvp.clanInfo = new() { members = [new() { code = "1", name = "Ann" }, new() { code = "2", name = "Bob" }], totalMember = 3 };
        var mail = Open<PopupTeamMail>();
        (mail.part1.Active, mail.part2.Active) = (false, true);
        Messages.Send(ClanNews.LoadedMyClan, CachePvp.clanInfo, mail.Object);
        World.Run(0.5);
        TapTwice(mail.listTeamMail.GetItemByDataIndex(1)!.Object.Need<Button>());
        Assert.Equal(["2"], mail.listTeamMail.Ticked);
        TapTwice(mail.sSelectAll.Object.Parent!.Need<Button>());
        Assert.Equal(["1", "2"], mail.listTeamMail.Ticked);

        var sent = 0;
        mail.btnSend.Clicked.Add(() => sent++);
        TapTwice(mail.btnSend);
        Assert.Equal(1, sent);
    }

    [Theory]
    [InlineData(nameof(ClanNews.GrantViceMaster), "3", "1", "2 3", "4")]
    [InlineData(nameof(ClanNews.RevokeViceMaster), "2", "1", "", "3 4 2")]
    [InlineData(nameof(ClanNews.GrantMaster), "2", "2", "", "3 4 1")]
    [InlineData(nameof(ClanNews.KickClan), "3", "1", "2", "4")]
    public void Who_changes_his_place_in_the_clan_has_the_new_one_alone(string news, string code, string master, string vices, string members)
    {
        var page = Open<PopupClan>();
        page.Object.Active = false;
        page.ShowPopup();
        World.Run(0.5);
        ClanInfo clan = new() { id = 1, master = Player("1"), viceMaster = [Player("2")], members = [Player("3"), Player("4")], totalMember = 4 };
        Messages.Send(ClanNews.LoadMyClan, clan, recipient: SCMessage.SUCCESS);
        Messages.Send((News<string?>)typeof(ClanNews).GetField(news)!.GetValue(null)!, code, recipient: SCMessage.SUCCESS);
        Assert.Equal((master, vices, members), (clan.master!.code, Codes(clan.viceMaster), Codes(clan.members)));
        Assert.All(clan.viceMaster!, player => Assert.Equal(CachePvp.CLAN_VICE_MASTER, player.playerClan!.type));
        Assert.All(clan.members!, player => Assert.Equal(CachePvp.CLAN_MEMBER, player.playerClan!.type));

        Player Player(string id) => new()
        {
            code = id, name = id, playerClan = new() { type = id == "1" ? CachePvp.CLAN_MASTER : id == "2" ? CachePvp.CLAN_VICE_MASTER : CachePvp.CLAN_MEMBER },
        };

        static string Codes(List<Player>? players) => string.Join(' ', players!.Select(player => player.code));
    }

    [Fact]
    public void A_double_tap_on_a_glory_chest_leaves_its_contents_open()
    {
        var week = Open<PopupGloryChest>();
        week.OnTournamentInfo(SCTournamentInfo.News.Carrying(new() { remainTime = 100, clanInfo = new() }));
        var chest = week.listSpriteButtonBox[1].Object.Need<Button>();
        TapTwice(chest);
        Assert.Equal((true, 1), (week.claim.Active, week.showInfoReward));
        TapTwice(chest);
        Assert.False(week.claim.Active);
    }

    [Fact]
    public void Every_craft_of_the_first_tier_asks_the_clan_for_its_own_cards()
    {
        var room = PopupRoom.Open().Object;
        foreach (var (kind, crafts) in new[]
        {
            (ElementSelectCardType.Type.Aircraft, GameContext.AIR_CRAFT_TIER_1.Select(type => (int)type)),
            (ElementSelectCardType.Type.Wingman, GameContext.DRONES_TIER_1.Select(type => (int)type)),
            (ElementSelectCardType.Type.Wing, GameContext.WINGS_TIER_1.Select(type => (int)type)),
        })
        {
            foreach (var craft in crafts)
            {
                var tile = Templates.Spawn("CardTypeTile", room).Need<ElementSelectCardType>();
                tile.CreateItem(kind, craft);
                Assert.Equal(craft, AidCard.Of((int)tile.Card)?.Number);
            }
        }
    }

    [Fact]
    public void A_leader_has_a_dot_for_who_asks_to_join_until_the_requests_were_open()
    {
        CachePvp.TypeMemberClan = CachePvp.CLAN_VICE_MASTER;
        Assert.True(DotAfter("1"));
        ClanApplicants.MarkSeen();
        Assert.False(ClanApplicants.HasNew);
        Assert.False(DotAfter("1"));
        Assert.True(DotAfter("1", "2"));
        ClanApplicants.MarkSeen();
        // Declined, and back again.
        Assert.False(DotAfter("1"));
        Assert.True(DotAfter("1", "2"));
        ClanApplicants.MarkSeen();
        // Whoever declines gets no new list, nor does who leaves the clan for another one.
        new SCClanConfirmJoinRequest { action = SCClanConfirmJoinRequest.REJECT, code = "2" }.OnData();
        Assert.True(DotAfter("1", "2"));
        ClanApplicants.MarkSeen();
        new SCMyClan().OnData();
        CachePvp.TypeMemberClan = CachePvp.CLAN_MASTER;
        Assert.True(DotAfter("1"));
        CachePvp.TypeMemberClan = CachePvp.CLAN_MEMBER;
        Assert.False(ClanApplicants.HasNew);

        static bool DotAfter(params string[] codes)
        {
            new SCClanMemberRequest { players = [.. codes.Select(code => new Player { code = code })] }.OnData();
            return ClanApplicants.HasNew;
        }
    }

    [Fact]
    public void A_call_for_cards_that_was_seen_on_one_host_hides_none_of_the_same_number_on_another()
    {
        CachePvp.clanInfo = new ClanInfo();
        const int Card = (int)ItemTypeEnum.Aircraft1Card;
        AidCard.Of(Card)!.Add(1);
        Assert.True(DotAfter(startTime: 1));
        AidNews.MarkSeen();
        Assert.False(DotAfter(startTime: 1));
        Assert.True(DotAfter(startTime: 2));

        bool DotAfter(long startTime)
        {
            new SCClanAidWaiting { status = SCMessage.SUCCESS, calls = [new() { id = "1", cardType = Card, startTime = startTime }] }.OnData();
            return AidNews.HasNew;
        }
    }

    [Fact]
    public void Cards_that_can_be_asked_for_call_once_a_day_until_the_aid_centre_was_seen()
    {
        CachePvp.clanInfo = new();
        NewDay.Begin();
        Assert.Equal((false, true), (CallsAfter(canAsk: false), CallsAfter(canAsk: true)));
        AidNews.MarkSeen();
        Assert.False(CallsAfter(canAsk: true));
        new SeenToday.Forgotten().ResetDay();
        Assert.True(CallsAfter(canAsk: true));

        // Seen while there was nothing to ask for, it still calls later.
        _ = CallsAfter(canAsk: false);
        AidNews.MarkSeen();
        Assert.True(CallsAfter(canAsk: true));

        static bool CallsAfter(bool canAsk)
        {
            new SCClanAidWaiting { canAsk = canAsk }.OnData();
            return AidNews.HasNew;
        }
    }

    [Fact]
    public void A_fight_of_the_war_calls_until_its_page_was_seen_or_nothing_is_left_to_fight()
    {
        CachePvp.clanInfo = new() { id = 1 };
        NewDay.Begin();
        foreach (var isOver in (Action<ClanWarInfo>[])[war => war.listRound[5] = 1, war => war.listBossDamage[1] = 10, war => war.memberJoined = false,
            war => war.teamId = 2, war => war.timeToEndRound = 0])
            Assert.Equal((true, false), (CallsAfter(_ => { }), CallsAfter(isOver)));

        Assert.True(CallsAfter(_ => { }));
        WarNews.MarkSeen();
        Assert.False(WarNews.HasNew);
        new SeenToday.Forgotten().ResetDay();
        Assert.True(WarNews.HasNew);

        // The second war day, whose fights are rounds 6 and 7.
        static bool CallsAfter(Action<ClanWarInfo> change)
        {
            ClanWarInfo war = new()
            {
                phase = ClanWarInfo.WarDays, round = 6, listRound = [.. new int[12]], teamId = 1, memberJoined = true, timeToEndRound = 100,
                listBossHps = [10, 10, 10, 10], listBossDamage = [10, 9, 0, 0],
            };
            change(war);
            new SCClanWarInfo { info = war }.OnData();
            return WarNews.HasNew;
        }
    }

    [Fact]
    public void The_flag_at_home_loses_its_dot_when_nothing_waits_behind_it_any_more()
    {
        const int Card = (int)ItemTypeEnum.Aircraft1Card;
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, Constant.LEVEL_UNLOCK_CLAN);
        CachePvp.sCClientConfig = new() { turnOnTeam = 1 };
        var dot = Templates.Spawn("HomeClanButton", PopupRoom.Open().Object).Need<ButtonBottomLeftHomeClan>().iconWarning;
        new SCMyClanInvitation { clans = [new() { id = 1 }, new() { id = 2 }] }.OnData();
        Assert.True(dot.Active);
        new SCMyClan { info = new() { id = 1 } }.OnData();
        new SCClanLeave().OnData();
        Assert.False(dot.Active);

        new SCMyClan { info = new() { id = 1 } }.OnData();
        AidCard.Of(Card)!.Add(1);
        new SCClanAidWaiting { calls = [new() { id = "1", cardType = Card }] }.OnData();
        Assert.True(dot.Active);
        AidCard.Of(Card)!.Add(-1);
        Assert.False(dot.Active);
    }

    [Fact]
    public void A_clan_that_invites_the_player_again_has_a_dot_again()
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, Constant.LEVEL_UNLOCK_CLAN);
        CachePvp.sCClientConfig = new() { turnOnTeam = 1 };
        var dot = Templates.Spawn("HomeClanButton", PopupRoom.Open().Object).Need<ButtonBottomLeftHomeClan>().iconWarning;
        Invite();
        foreach (var end in (SCMessage[])[new SCClanInvitationReject { clanId = 1 }, new SCMyClan { info = new() { id = 1 } }, new SCMyClanInvitation()])
        {
            ClanInvitations.MarkSeen();
            end.OnData();
            new SCClanLeave().OnData();
            Invite();
            Assert.True(dot.Active);
        }

        static void Invite() => new SCMyClanInvitation { clans = [new() { id = 1 }] }.OnData();
    }

    private static T Open<T>() where T : Behaviour
    {
        var screen = Templates.Spawn(typeof(T).Name, PopupRoom.Open().Object).Need<T>();
        screen.Object.Active = true;
        World.Run(0.1);
        return screen;
    }

    private static void TapTwice(Widget widget)
    {
        World.Run(1);
        for (var tap = 0; tap < 2; tap++) Tap(widget);
    }
}
