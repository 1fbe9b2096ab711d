/*
 * Plays a clan and a single player through hosts whose date is moved wrong and then put right, and
 * checks what the days and weeks still bring. Restart moves the date while the host is off, and
 * Pass moves it while the host runs; both take negative spans. A line does not outlast a restart,
 * so the tests join again before they ask anything more. Mails and TakeAll turn the host's answers
 * into short word lists, which the tests compare as text.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Exploration;
using Quorvel.Game.Meta;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>A date can be moved to see an event out of season, and a machine's clock can be wrong.</summary>
public sealed class ClockTests : ClanTest
{
    /// <summary>
    /// Ann joins today but takes nothing, then takes everything at the far date. Back from 300 days
    /// ahead, today and tomorrow bring all three things anew. Back from 3 days ahead both bring
    /// nothing, as both lie before the day on which she last took something.
    /// </summary>
    [Theory]
    [InlineData(300, "gift, shop, planets")]
    [InlineData(3, "")] // what these days were to bring was had already
    public async Task After_a_visit_to_a_far_date_each_day_brings_its_own_again(int daysAhead, string isNew)
    {
        // Aircraft 1 is listed here because TakeAll sends it to a planet later.
        var profile = new { currentLevel3Mode = (int[])[60], listAirCraft = (int[])[1], listRankPlane = (int[])[2] };
        await (await Host.Join("Ann")).Say(Events.UPDATE_PLAYER, JsonSerializer.Serialize(new { sequence = 3, clientData = new { profile } }));
        await Host.Restart(TimeSpan.FromDays(daysAhead));
        Assert.Equal("gift, shop, planets", await TakeAll(await Host.Join("Ann")));

        await Host.Restart(TimeSpan.FromDays(-daysAhead));
        var ann = await Host.Join("Ann");
        Assert.Equal(isNew, await TakeAll(ann));
        await Host.Pass(TimeSpan.FromDays(1));
        // The line is the one from before midnight, so the new day has to reach a player who stays
        // on.
        Assert.Equal(isNew, await TakeAll(ann));
        Assert.Empty(Host.Logged);
    }

    /// <summary>The host is off over the midnight in question, as a player's own mostly is.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(200, false)] // a visit to another date
    [InlineData(200, true)]
    [InlineData(60, true)] // the clock is put right while the host runs
    [InlineData(-30, false)]
    [InlineData(-30, true)]
    public async Task After_a_wrong_date_the_week_ends_as_any_other_and_the_last_one_not_again(int days, bool isPutRightAtOnce)
    {
        await Tune("clan_war", """{ "leastMembers": 1, "pool": 1000000, "diligence": [0, 0] }""");
        var ann = await Pilot("Ann");
        var bob = await Pilot("Bob", clan: await Found(ann));
        // Both members do every kind of deed, so the clan has glory when its week ends.
        foreach (var mate in (TestLine[])[ann, bob]) await EarnGlory(mate, Enum.GetValues<ClanDeed>());
        await Host.Pass(TimeSpan.FromDays(7));
        // Seven days cross one week's end, so one chest is there before the date goes wrong. The
        // last check builds on this.
        Assert.Equal("glory", await Mails(ann));

        await Host.Restart(TimeSpan.FromDays(days));
        // The date is put right in one of two ways: under the running host, or by a second restart
        // after Ann has logged in at the wrong date. With 0 days neither restart moves anything,
        // which gives the ordinary course to compare with.
        if (isPutRightAtOnce) await Host.Pass(TimeSpan.FromDays(-days));
        else
        {
            await Host.Join("Ann");
            await Host.Restart(TimeSpan.FromDays(-days));
        }
        ann = await Host.Join("Ann");
        await EarnMedals(ann);
        await Host.Pass(TimeSpan.FromDays(3)); // Saturday
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_JOIN));

        // Two days from Saturday lead to Monday, so the week ends while the host is off.
        await Host.Restart(off: TimeSpan.FromDays(2));
        ann = await Host.Join("Ann");
        // No glory was earned in the second week. A single "glory" therefore means that the first
        // week's chest was not sent again, and "week" that the second week's event was closed.
        Assert.Equal("glory, week", await Mails(ann));
        var war = (await Ask<SCClanWarInfo>(ann, Events.CLAN_WAR_INFO)).info!;
        Assert.Equal((true, 3), (war.teamJoined, war.clanWarTeamInfos.Count));
    }

    /// <summary>
    /// From Thursday the moves are 60, 6 and -60 days, so 6 in sum. The week's end lies among those
    /// 6 and is passed while the date is wrong; once the date is right the chest must be there, and
    /// just once.
    /// </summary>
    [Theory]
    [InlineData(60)]
    [InlineData(-30)]
    public async Task A_week_that_ends_while_the_date_is_wrong_is_made_up_for(int days)
    {
        await Host.Pass(TimeSpan.FromDays(1)); // the store is no longer new
        var ann = await Pilot("Ann");
        var bob = await Pilot("Bob", clan: await Found(ann));
        foreach (var mate in (TestLine[])[ann, bob]) await EarnGlory(mate, Enum.GetValues<ClanDeed>());
        await Host.Pass(TimeSpan.FromDays(days));
        await Host.Pass(TimeSpan.FromDays(6));
        await Host.Pass(TimeSpan.FromDays(-days)); // Wednesday
        Assert.Equal("glory", await Mails(ann));
    }

    /// <summary>
    /// The store is deleted between stop and start, so a new one is made at the wrong date: 60 days
    /// ahead, or more than 24 years back. The date is put right before the clan is founded. The 9
    /// days off then cross one week's end, which must bring one chest.
    /// </summary>
    [Theory]
    [InlineData(60)]
    [InlineData(-9_000)] // an empty battery
    public async Task A_first_start_on_a_wrong_date_costs_no_later_week(int days)
    {
        await Host.Restart(TimeSpan.FromDays(days), () => File.Delete(Host.StorePath));
        await Host.Pass(TimeSpan.FromDays(-days));
        var ann = await Pilot("Ann");
        var bob = await Pilot("Bob", clan: await Found(ann));
        foreach (var mate in (TestLine[])[ann, bob]) await EarnGlory(mate, Enum.GetValues<ClanDeed>());
        await Host.Restart(off: TimeSpan.FromDays(9));
        Assert.Equal("glory", await Mails(await Host.Join("Ann")));
    }

    /// <summary>
    /// Glory belongs to a week, and 100 days ahead many weeks have ended. Back at the right date
    /// the clan must still have the sum it had before.
    /// </summary>
    [Fact]
    public async Task The_glory_of_the_week_outlives_a_date_months_ahead()
    {
        var ann = await Pilot("Ann");
        await Found(ann);
        await EarnGlory(ann, ClanDeed.DuelWin);
        var glory = await Glory();
        // Without this, a glory of 0 before and after would pass as kept.
        Assert.True(glory > 0);
        await Host.Pass(TimeSpan.FromDays(100));
        await Host.Pass(TimeSpan.FromDays(-100));
        Assert.Equal(glory, await Glory());

        // Ann must have a seat in a clan, so this can be asked only after Found.
        Task<long> Glory() => Host.Get(server => server.Get<ClanGlory>().OfClan(server.Get<Clans>().SeatOf(ann.Player)!.Clan));
    }

    /// <summary>
    /// What is counted or timed at a date 200 days ahead must not bind the player once the date is
    /// back: mail is still taken, a wrong gift code gets the same answer as before, and the
    /// newbies' time is counted from the right date.
    /// </summary>
    [Fact]
    public async Task Nothing_stays_shut_until_a_date_that_was_wrong()
    {
        await Host.Restart(TimeSpan.FromDays(200), asBuiltIn: true);
        var ann = await Pilot("Ann", level: 9);
        // No time passes within these loops, so the five mails and ten guesses all fall close
        // together.
        for (var day = 0; day < 5; day++) Assert.Equal(0, await StatusOf(ann, Events.MAIL_TO_SERVER, new { content = "Hello" }));
        for (var guess = 0; guess < 10; guess++) Assert.Equal(37, await StatusOf(ann, Events.GIFT_CODE, new { giftcode = $"GUESS{guess}" }));

        await Host.Restart(TimeSpan.FromDays(-200), asBuiltIn: true);
        ann = await Host.Join("Ann");
        Assert.Equal((0, 37),
            (await StatusOf(ann, Events.MAIL_TO_SERVER, new { content = "Hello" }), await StatusOf(ann, Events.GIFT_CODE, new { giftcode = "GUESS" })));
        // The bounds are 1,123,200 and 1,209,600 seconds. An end still counted from the wrong date
        // would be some 214 days away.
        Assert.InRange(await SecondsAmongNewbies(), 13 * 86_400, 14 * 86_400);
        await ann.Ask(Events.UPDATE_PLAYER, new { sequence = 3, player = new { name = "Ann", levelValueData = $"{10:D5}{0:D25}" }, clientData = new { } });
        await Host.Pass(TimeSpan.FromDays(14));
        Assert.Equal(-1, await SecondsAmongNewbies());
        Assert.Empty(Host.Logged); // the clans of computer pilots are not founded again

        // Uses the variable ann and not a fixed line, so after the restart it asks on the new one.
        async Task<int> SecondsAmongNewbies() => (await Ask<SCLeaderboardNewbie>(ann, Events.LEADERBOARD_NEWBIE)).remainSeconds;
    }

    /// <summary>
    /// Sends a profile, waits for the weekly event that the host tells, and sends its client part
    /// back with another medal count and sequence. The rest of the record goes back as it came. The
    /// name in the update is fixed, so this suits Ann's line and no other.
    /// </summary>
    private static async Task EarnMedals(TestLine line)
    {
        var profile = new { currentLevel3Mode = (int[])[40] };
        await line.Say(Events.UPDATE_PLAYER, JsonSerializer.Serialize(new { sequence = 9, player = new { name = "Ann" }, clientData = new { profile } }));
        var record = JsonNode.Parse((await line.Hear("weekly_event")).GetProperty("client").GetRawText())!;
        (record["medal"], record["sequence"]) = (380, 5);
        await line.Say("weekly_event_client_update", new JsonObject { ["client"] = record }.ToJsonString());
    }

    /// <summary>The chests of the clan's glory, and what a week's event still owed.</summary>
    private async Task<string> Mails(TestLine line)
    {
        // One word stands for each matching mail, so a chest sent twice reads "glory, glory". The
        // glory comes first whatever the order in the box, and mails with other texts are left
        // out.
        var texts = (await Host.Get(server => server.Get<MailBox>().Fetch(line.Player))).ConvertAll(mail => mail.message!);
        return string.Join(", ", texts.Where(text => text.Contains("glory chest", StringComparison.Ordinal)).Select(_ => "glory")
            .Concat(texts.Where(text => text.Contains("season is over", StringComparison.Ordinal)).Select(_ => "week")));
    }

    /// <summary>What of the day was still to be had.</summary>
    private static async Task<string> TakeAll(TestLine line)
    {
        const string Gift = CSDailyReceiveReward.ROYALTY_PACK_VER_2_FIRE_PACK;
        // The gift's count comes with a message the host sends by itself, so it is read before the
        // gift is asked for. If no such message was heard, Body is undefined and the gift counts
        // as had; a count of 0 means it is still to be had.
        var counts = line.TakeHeard().LastOrDefault(message => message.Event == Events.DAILY_RECEIVE_REWARD).Body;
        var hasGift = counts.ValueKind != JsonValueKind.Undefined && counts.GetProperty("listReceive").GetProperty(Gift).GetInt32() == 0;
        await line.Ask(Events.DAILY_RECEIVE_REWARD, new { key = Gift });

        // The item is kept as it was before the purchase, so soldOut below tells whether an
        // earlier call had bought it.
        var item = (await line.Ask(Events.ON_RANDOM_SHOP_CARD, new { })).GetProperty("shop").GetProperty("cardItems")[0];
        await line.Ask(Events.ON_BUY_SHOP_CARD_ITEM, new { itemId = item.GetProperty("id").GetInt32() });

        var planets = (await line.Ask(Events.EXPLORATION_MISSION, new { })).GetProperty("mission").Deserialize<ExplorationMission[]>(Wire.Options)!;
        // A planet of level 1 that can be started must be on offer, or the next line fails.
        var easy = Array.Find(planets, planet => planet is { status: ExplorationMission.START, level: 1 })!;
        // Status 0 means that the aircraft was accepted, and that is what counts as "planets". The
        // mission is then started, so that a later call finds it taken.
        var placed = await line.Ask(Events.EXPLORATION_SELECT_AIRCRAFT, new { idMission = easy.id, slot = 0, idAircraft = 1 });
        await line.Ask(Events.EXPLORATION_EXPLORATION_START_MISSION, new { mission = new { easy.id } });
        (bool IsNew, string What)[] all = [(hasGift, "gift"), (!item.GetProperty("soldOut").GetBoolean(), "shop"),
            (placed.GetProperty("status").GetInt32() == 0, "planets")];
        return string.Join(", ", all.Where(one => one.IsNew).Select(one => one.What));
    }
}
