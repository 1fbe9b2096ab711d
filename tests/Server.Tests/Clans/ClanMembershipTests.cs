using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

public sealed class ClanMembershipTests : ClanTest
{
    [Theory]
    [InlineData(Events.CLAN_EDIT, "", 14, 14, 0, 0)]
    [InlineData(Events.CLAN_DESCRIPTION, "", 14, 14, 0, 0)]
    [InlineData(Events.CLAN_INTRODUCTION, "", 14, 14, 0, 0)]
    [InlineData(Events.CLAN_MEMBER_REQUEST, "", 2, 3, 0, 0)]
    [InlineData(Events.CLAN_LIST_INVITATION, "", 2, 2, 0, 0)]
    [InlineData(Events.CLAN_CONFIRM_JOIN_REQUEST, "Applicant", 12, 12, 0, 1)] // the vice has let him in
    [InlineData(Events.CLAN_INVITATION, "Applicant", 2, 12, 0, 0)]
    [InlineData(Events.CLAN_INVITATION, "Target", 2, 12, 4, 4)]
    [InlineData(Events.CLAN_INVITATION, "Foreigner", 2, 12, 5, 5)]
    [InlineData(Events.CLAN_MAIL, "Target", 12, 12, 0, 0)]
    [InlineData(Events.CLAN_MAIL, "Foreigner", 12, 12, 1, 1)]
    [InlineData(Events.CLAN_KICK_MEMBER, "Target", 10, 12, 0, 13)] // the vice has sent him away
    [InlineData(Events.CLAN_KICK_MEMBER, "OtherVice", 10, 12, 12, 0)]
    [InlineData(Events.CLAN_KICK_MEMBER, "Master", 10, 12, 12, 12)]
    [InlineData(Events.CLAN_KICK_MEMBER, "Foreigner", 10, 13, 13, 13)]
    [InlineData(Events.CLAN_GRANT_VICE_MASTER, "Target", 10, 12, 12, 1)] // there are two already
    [InlineData(Events.CLAN_REVOKE_VICE_MASTER, "OtherVice", 10, 12, 12, 0)]
    [InlineData(Events.CLAN_GRANT_MASTER, "Target", 10, 12, 12, 0)]
    [InlineData(Events.CLAN_GRANT_MASTER, "Foreigner", 10, 13, 13, 13)]
    [InlineData(Events.CLAN_LEAVE, "", 13, 0, 0, 16)]
    [InlineData(Events.CLAN_DONATE_REQUEST, "", 2, 0, 0, 0)]
    [InlineData(Events.CLAN_DONATE_LOG, "", 2, 0, 0, 0)]
    [InlineData(Events.MY_SHOP, "", 1, 0, 0, 0)]
    [InlineData(Events.CLAN_TOURNAMENT_INFO, "", 10, 0, 0, 0)]
    [InlineData(Events.CLAN_LIST_SUGGEST, "", 0, 2, 2, 2)]
    public async Task Every_right_follows_from_the_stored_role(string name, string about, int outsider, int member, int vice, int master)
    {
        var (id, lines) = await WholeClan();
        var code = about.Length == 0 ? "" : $"{lines[about].Player}";
        var message = new { id, clanId = id, code, member = code, members = new[] { code }, type = 1, planeId = 25, intro = "Hello", des = "Hello" };
        foreach (var (asker, expected) in ((string, int)[])[("Outsider", outsider), ("Member", member), ("Vice", vice), ("Master", master)])
        {
            var before = await Picture(lines["Master"], id);
            Assert.Equal((asker, expected), (asker, await StatusOf(lines[asker], name, message)));
            if (expected != 0) Assert.Equal(before, await Picture(lines["Master"], id));
        }
    }

    [Fact]
    public async Task Who_is_let_in_or_sent_away_by_others_reads_it_at_once_or_in_the_mail()
    {
        var ann = await Pilot("Ann");
        var id = await Found(ann, "Owls", ClanInfo.Closed);
        var (bob, cay) = (await Pilot("Bob"), await Pilot("Cay"));
        foreach (var line in (TestLine[])[bob, cay])
        {
            ann.TakeHeard();
            await line.Ask(Events.CLAN_JOIN_REQUEST, new { id });
            Assert.Contains($"{line.Player}", Heard<SCClanMemberRequest>(ann, Events.CLAN_MEMBER_REQUEST).Single().players!.Select(one => one.code));
        }
        await cay.Leave();
        bob.TakeHeard();
        foreach (var line in (TestLine[])[bob, cay]) await ann.Ask(Events.CLAN_CONFIRM_JOIN_REQUEST, new { code = $"{line.Player}" });
        foreach (var line in (TestLine[])[bob, cay]) await ann.Ask(Events.CLAN_KICK_MEMBER, new { member = $"{line.Player}" });

        string[] words = ["You are in! Owls has accepted you.", "You are no longer in Owls. Other clans are looking for pilots."];
        Assert.Equal(words, Heard<SCMyClan>(bob, Events.MY_CLAN).Select(news => news.message));
        Assert.Equal(words, (await Host.Get(server => server.Get<MailBox>().Fetch(cay.Player))).Select(mail => mail.message).Reverse().TakeLast(2));
    }

    [Fact]
    public async Task Another_clans_id_opens_nothing_and_outsiders_read_no_secrets()
    {
        var (id, lines) = await WholeClan();
        await lines["Master"].Ask(Events.CLAN_DESCRIPTION, new { id, des = "Attack at \u202Edawn" });
        var stranger = lines["Foreigner"];
        Assert.Equal(14, await StatusOf(stranger, Events.CLAN_EDIT, new { id, intro = "Ours now" }));
        Assert.Equal(3, await StatusOf(stranger, Events.CLAN_MEMBER_REQUEST, new { clanId = id }));

        var seen = (await Ask<SCClanInfo>(stranger, Events.CLAN_INFO, new { id })).info!;
        Assert.Equal(("", "", 0, 0, "BRONZE"), (seen.description, seen.introduction, seen.master!.gold, seen.master.diamond, seen.clanWarLevelInfo!.code));
        Assert.Equal(["Member", "Target"], seen.members!.Select(member => member.name));
        Assert.Equal(5, (await Ask<SCClanMember>(stranger, Events.CLAN_MEMBER, new { clanId = id })).members!.Count);
        Assert.Equal("Attack at dawn", (await ClanOf(lines["Member"]))!.description);

        var edited = (await Ask<SCClanEdit>(lines["Vice"], Events.CLAN_EDIT, new { id, name = "Renamed", avatar = 9, requiredLevel = 300 })).info!;
        Assert.Equal(("Night Owls", 0, 300), (edited.name, edited.avatar, edited.requiredLevel));
        Assert.Equal(1, await StatusOf(lines["Vice"], Events.CLAN_EDIT, new { id, requiredLevel = 301 }));
        Assert.Equal(1, await StatusOf(lines["Vice"], Events.CLAN_EDIT, new { id, intro = new string('a', 151) }));
        Assert.Equal(1, await StatusOf(lines["Vice"], Events.CLAN_DESCRIPTION, new { id, des = new string('a', 1001) }));
    }

    [Theory]
    [InlineData("Owl", 36, 100, 29, 0)]
    [InlineData("of twenty characters", 36, 100, 0, 0)]
    [InlineData("Owl", 35, 100, 0, 4)]
    [InlineData("Owl", 36, 99, 0, 3)]
    [InlineData("   ", 36, 100, 0, 5)]
    [InlineData(" ab ", 36, 100, 0, 6)]
    [InlineData("[CPU] ab", 36, 100, 0, 6)]
    [InlineData("twenty-one characters", 36, 100, 0, 6)]
    [InlineData("Owl", 36, 100, 30, 1)]
    public async Task Founding_needs_a_name_the_level_and_the_gems(string name, int level, int gems, int avatar, int status)
    {
        var ann = await Pilot("Ann", level, gems);
        Assert.Equal(status, await StatusOf(ann, Events.CLAN_CREATE, new { name, avatar }));
        Assert.Equal(status == 0, await ClanOf(ann) != null);
        if (status == 0) Assert.Equal(2, await StatusOf(ann, Events.CLAN_CREATE, new { name }));
    }

    [Fact]
    public async Task Room_and_level_are_checked_again_at_each_accept_and_joining_ends_all_other_wishes()
    {
        await Tune("clans", """{ "size": 2 }""");
        var (ann, bob, cay, dan) = (await Pilot("Ann"), await Pilot("Bob"), await Pilot("Cay", level: 20), await Pilot("Dan"));
        var (owls, kites) = (await Found(ann, type: 1), await Found(bob, "100% Kites", type: 1));
        foreach (var (line, id) in ((TestLine, long)[])[(cay, owls), (dan, owls), (dan, kites)])
            Assert.Equal(0, await StatusOf(line, Events.CLAN_JOIN_REQUEST, new { id }));
        Assert.Equal([1, 2], Heard<SCClanMemberRequest>(ann, Events.CLAN_MEMBER_REQUEST).Select(told => told.players!.Count));
        Assert.Equal(4, await StatusOf(cay, Events.CLAN_JOIN_REQUEST, new { id = owls }));
        Assert.Equal(2, await StatusOf(cay, Events.CLAN_INVITATION_ACCEPT, new { clanId = kites }));
        Assert.All((await Ask<SCClanMemberRequest>(ann, Events.CLAN_MEMBER_REQUEST, new { clanId = owls })).players!,
            applicant => Assert.Null(applicant.playerClan));
        await ann.Ask(Events.CLAN_INVITATION, new { member = $"{cay.Player}" });

        await ann.Ask(Events.CLAN_EDIT, new { id = owls, type = 1, requiredLevel = 25 });
        Assert.Equal(20, await StatusOf(ann, Events.CLAN_CONFIRM_JOIN_REQUEST, new { code = $"{cay.Player}" }));
        Assert.Equal(20, await StatusOf(cay, Events.CLAN_INVITATION_ACCEPT, new { clanId = owls }));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_CONFIRM_JOIN_REQUEST, new { code = $"{dan.Player}" }));
        Assert.Equal(owls, Assert.Single(Heard<SCMyClan>(dan, Events.MY_CLAN)).info!.id);
        Assert.Empty(Heard<SCMyClan>(ann, Events.MY_CLAN));
        Assert.Equal(1, await StatusOf(bob, Events.CLAN_CONFIRM_JOIN_REQUEST, new { code = $"{dan.Player}" }));
        Assert.Equal(4, await StatusOf(cay, Events.CLAN_INVITATION_ACCEPT, new { clanId = owls }));
        Assert.Equal(kites, Assert.Single((await Ask<SCClanSuggestion>(cay, Events.CLAN_LIST_SUGGEST)).clans!).id);
        Assert.Equal(kites, Assert.Single((await Ask<SCClanSearch>(cay, Events.CLAN_SEARCH, new { name = "% k" })).clans!).id);
        Assert.Empty((await Ask<SCClanSearch>(cay, Events.CLAN_SEARCH, new { name = "_" })).clans!);
    }

    [Fact]
    public async Task The_oldest_invitation_makes_way_for_a_new_one()
    {
        await Tune("clans", """{ "mostWaitingAtClan": 2 }""");
        TestLine ann = await Pilot("Ann"), bob = await Pilot("Bob"), cay = await Pilot("Cay"), dan = await Pilot("Dan");
        var clanId = await Found(ann, type: ClanInfo.Closed);
        foreach (var line in (TestLine[])[bob, cay, dan]) await ann.Ask(Events.CLAN_INVITATION, new { member = $"{line.Player}" });
        foreach (var (line, status) in ((TestLine, int)[])[(bob, 2), (cay, 0), (dan, 0)])
            Assert.Equal(status, await StatusOf(line, Events.CLAN_INVITATION_ACCEPT, new { clanId }));
    }

    [Fact]
    public async Task Whoever_waits_in_vain_for_a_player_or_a_clan_is_told()
    {
        var (ann, bob, cay) = (await Pilot("Ann"), await Pilot("Bob"), await Pilot("Cay"));
        var (owls, kites) = (await Found(ann, type: ClanInfo.Closed), await Found(bob, "Kites"));
        await cay.Ask(Events.CLAN_JOIN_REQUEST, new { id = owls });
        ann.TakeHeard();
        await cay.Ask(Events.CLAN_JOIN_REQUEST, new { id = kites });
        Assert.Empty(Assert.Single(Heard<SCClanMemberRequest>(ann, Events.CLAN_MEMBER_REQUEST)).players!);

        await StatusOf(cay, Events.CLAN_LEAVE);
        await ann.Ask(Events.CLAN_INVITATION, new { member = $"{cay.Player}" });
        Assert.Single(Heard<SCMyClanInvitation>(cay, Events.MY_CLAN_INVITATION)[^1].clans!);
        await StatusOf(ann, Events.CLAN_LEAVE);
        Assert.Empty(Assert.Single(Heard<SCMyClanInvitation>(cay, Events.MY_CLAN_INVITATION)).clans!);
    }

    [Fact]
    public async Task Leaders_hear_that_an_applicant_has_come_in_without_their_answer()
    {
        var (ann, bob, cay) = (await Pilot("Ann"), await Pilot("Bob"), await Pilot("Cay"));
        var id = await Found(ann, type: ClanInfo.Closed);
        foreach (var line in (TestLine[])[bob, cay]) await line.Ask(Events.CLAN_JOIN_REQUEST, new { id });
        await ann.Ask(Events.CLAN_INVITATION, new { member = $"{bob.Player}" });
        await ann.Ask(Events.CLAN_EDIT, new { id, type = ClanInfo.Open });
        ann.TakeHeard();
        Assert.Equal(0, await StatusOf(bob, Events.CLAN_INVITATION_ACCEPT, new { clanId = id }));
        Assert.Equal(0, await StatusOf(cay, Events.CLAN_JOIN_REQUEST, new { id }));
        Assert.Equal([1, 0], Heard<SCClanMemberRequest>(ann, Events.CLAN_MEMBER_REQUEST).Select(told => told.players!.Count));
    }

    [Fact]
    public async Task A_request_that_no_clan_answers_makes_way_for_the_next()
    {
        await Tune("clans", """{ "mostRequestsOfPlayer": 1 }""");
        var (ann, bob, cay) = (await Pilot("Ann"), await Pilot("Bob"), await Pilot("Cay"));
        foreach (var id in (long[])[await Found(ann, type: 1), await Found(bob, "Kites", type: 1)])
            Assert.Equal(0, await StatusOf(cay, Events.CLAN_JOIN_REQUEST, new { id }));
        Assert.Equal("Kites", Assert.Single((await Ask<SCMyClanRequest>(cay, Events.MY_CLAN_REQUEST)).clans!).name);
        Assert.Empty(Heard<SCClanMemberRequest>(ann, Events.CLAN_MEMBER_REQUEST)[^1].players!);
    }

    [Fact]
    public async Task A_master_hands_over_before_he_leaves_and_the_last_member_ends_the_clan()
    {
        var ann = await Pilot("Ann");
        var id = await Found(ann);
        var bob = await Pilot("Bob", clan: id);
        await ann.Ask(Events.CLAN_GRANT_MASTER, new { member = $"{bob.Player}" });
        Assert.Equal(("Bob", "Ann"), (Heard<SCMyClan>(bob, Events.MY_CLAN)[^1].info!.master!.name, (await ClanOf(ann))!.members![0].name));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_LEAVE));
        Assert.Null(
            (await Ask<SCUpdatePlayer>(ann, Events.UPDATE_PLAYER,
                new { sequence = 3, player = new { playerClan = new { id, type = 2 } }, clientData = new { } })).player!.playerClan);
        Assert.Equal(0, await StatusOf(bob, Events.CLAN_LEAVE));
        Assert.Equal(10, await StatusOf(ann, Events.CLAN_JOIN_REQUEST, new { id }));
    }

    [Fact]
    public async Task Team_mail_reaches_only_clan_mates_and_only_so_often_a_day()
    {
        var (id, lines) = await WholeClan();
        var mail = new { type = 6, members = ((string[])["Member", "Member", "Foreigner"]).Select(name => $"{lines[name].Player}") };
        for (var i = 0; i < 6; i++) Assert.Equal(i < 5 ? 0 : 1, await StatusOf(lines["Vice"], Events.CLAN_MAIL, mail));
        var got = await Host.Get(server => server.Get<MailBox>().Fetch(lines["Member"].Player));
        Assert.Equal((5, 43, id, "Vice"), (got.Count, got[0].action, got[0].clanId, got[0].player!.name));
        Assert.Empty(await Host.Get(server => server.Get<MailBox>().Fetch(lines["Foreigner"].Player)));
        await Host.Pass(TimeSpan.FromDays(1));
        Assert.Equal(0, await StatusOf(lines["Vice"], Events.CLAN_MAIL, mail));
    }

    private static async Task<string> Picture(TestLine viewer, long id)
    {
        var clan = (await Ask<SCClanInfo>(viewer, Events.CLAN_INFO, new { id })).info!;
        var members = clan.Everybody().Select(member => $"{member.name}{member.playerClan!.type}");
        return $"{clan.introduction}|{clan.description}|{clan.totalJoinRequest}|{string.Join(' ', members)}";
    }

    private async Task<(long Id, Dictionary<string, TestLine> Lines)> WholeClan()
    {
        var lines = new Dictionary<string, TestLine>();
        foreach (var name in (string[])["Master", "Outsider", "Applicant", "Foreigner"]) lines[name] = await Pilot(name);
        var id = await Found(lines["Master"]);
        await Found(lines["Foreigner"], "Kites");
        foreach (var name in (string[])["Vice", "OtherVice", "Member", "Target"]) lines[name] = await Pilot(name, clan: id);
        foreach (var name in (string[])["Vice", "OtherVice"])
            await lines["Master"].Ask(Events.CLAN_GRANT_VICE_MASTER, new { member = $"{lines[name].Player}" });
        await lines["Master"].Ask(Events.CLAN_EDIT, new { id, type = 1 });
        await lines["Applicant"].Ask(Events.CLAN_JOIN_REQUEST, new { id });
        return (id, lines);
    }
}
