/*
 * Checks that prizes earned in an event but not claimed come by mail when it ends, once, even if
 * the clock was wrong or the game reports late. A test takes the record that the server pushes,
 * lets Update write progress into it, sends it back, and uses GoTo to restart the server past the
 * end. The next login brings the mails, which are read from the mail box or its table. The
 * calendar's row names the messages and members to use, so one path serves all these events.
 */
using System.Text.Json.Nodes;

namespace Quorvel.Server.Tests;

/// <summary>What was earned in an event and not claimed when it ended.</summary>
public sealed class UnclaimedTests : MatchTest
{
    /// <summary>
    /// The inside of a JSON object, without braces, as Update expects. The first tier's basic prize
    /// is marked as received, so it must be missing from what is owed.
    /// </summary>
    private const string TwoTiers = """ "tier": 2, "unlockAdvance": 1, "basicsReceived": [1,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0] """;

    private const string AllTiers = "[1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1]";

    /// <summary>
    /// Each row gives the progress written into the record, the items owed for it, and sometimes
    /// what the player owns already. Halloween's collection shows all three: with one of the second
    /// nine pieces missing only Avatar 19 is owed; with all of them Frame 18 comes too, and since
    /// avatarStatus has -1 at place 19, Gold 18000 comes instead of the avatar.
    /// </summary>
    [Theory]
    // its missions begin anew every day, so nothing of them is owed
    [InlineData("christmas_season", 12, 28, TwoTiers + """, "progressMission": [9,9], "stageMission": [0,0] """,
        "Gold 3000, Energy 700, DroneRandomCard 4, WingRandomCard 4")]
    [InlineData("zezi_ruvuzed", 10, 5, """ "progressAchievement": [0,0,3,0,0,1], "stageAchievement": [0,0,0,0,0,0] """, "Gem 10")]
    // two missions, whose medals are the first tier's last
    [InlineData("zezi_ruvuzed", 10, 5, """ "progressMission": [1,7], "stageMission": [0,1], "medalTier": 215 """, "Gem 4, Gold 1000")]
    // 20 medals bring the third tier and two achievements, which bring two more
    [InlineData("zezi_ruvuzed", 10, 5, """ "progressAchievement": [2,290], "progressMission": [1], "tier": 2, "medalTier": 240, "basicsReceived": [1,1] """,
        "Gem 12, AircraftRandomCard 2, PowerUp 2")]
    // more medals than there are tiers
    [InlineData("zezi_ruvuzed", 10, 5, """ "progressMission": [1], "tier": 30, "medalTier": 900, "basicsReceived": """ + AllTiers, "Gem 2")]
    [InlineData("halloween_season", 10, 28, TwoTiers, "Gold 3000, Energy 700, DroneRandomCard 4, WingRandomCard 4")]
    [InlineData("halloween_season", 10, 28, """ "progressCollection": [1,1,1,1,1,1,1,1,1,0,1,1,1,1,1,1,1,1], "stageCollection": [0,0,0,0,0] """, "Avatar 19")]
    [InlineData("halloween_season", 10, 28, """ "progressCollection": [1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1], "stageCollection": [0,0,0,0,0] """,
        "Gold 18000, Frame 18", """ "avatarStatus": [0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,-1] """)]
    [InlineData("summer_season", 7, 18, TwoTiers, "Gold 3000, Energy 400, DroneRandomCard 4")]
    [InlineData("summer_season", 7, 18, """ "progressAchievement": [11,80], "stageAchievement": [1,0] """, "Gem 20")]
    [InlineData("anniversary_season", 5, 18, """ "numPictures": [1,1,1,1,1,1,1,1,2], "loginDayRewarded": 1 """,
        "Gem 240, Gold 50000, AircraftGeneralCard 20, LegendaryEngineBox 1")]
    [InlineData("anniversary_season", 5, 18, """ "numPictures": [1,1,1,1,1,1,1,1,0] """, "Gold 5000")]
    [InlineData("lucky_draw", 12, 28, """ "progressCollection": [1,1,1,1,1,1,1,1,1,1], "stageCollection": [0,0,0,0,0] """, "Avatar 27")]
    [InlineData("lucky_draw", 12, 28, """ "hat": 80, "achievementStage": [1,0,0,0,0] """, "Gem 150")]
    [InlineData("black_friday", 11, 28, """ "inAppTime": 2, "stageUnique": [0,0,0,0,0,0,0] """, "Gem 80, AircraftRandomCard 30")]
    [InlineData("seven_days", 6, 18, """ "score": 240, "timeChallenge": [1,0,0,0,0,0,0,0], "purchase": 1, "checkpointGem": 160 """,
        "KeyMystic 5, Gem 80, Aircraft6Card 15, Drone2Card 15, Drone5Card 15")]
    // their 20 and 30 points open the first box
    [InlineData("seven_days", 6, 18, """ "score": 50, "progressMission": [0,7,0,520], "stageMission": [0,1,0,0] """, "Gem 5, Aircraft6Card 20")]
    [InlineData("weekly", 6, 18, """ "medal": 360, "listReceived": [1,1,1,0,0,0,0,0,0,0,0,0,0,0,0] """, "KeyGolden 2, Drone 6")]
    [InlineData("feast", 11, 28,
        """ "battlePass": { "scoreCurrent": 70, "lsPack": [{ "isActive": true, "stage": [1] }, { "isActive": true, "stage": [0] }, """
            + """{ "isActive": false, "stage": [0] }] } """, "Gold 6000")]
    public async Task It_comes_by_mail_once_and_the_next_year_begins_anew(string name, int month, int day, string earned, string owed, string owned = "")
    {
        await GoTo(2026, month, day);
        var ann = await Play("Ann", owned);
        var row = await Meeting.Get(server => server.Get<EventCalendar>().Rows.Single(row => row.Name == name));
        // The record is taken from the server's own push, so members that a row does not name keep
        // the server's values.
        var message = JsonNode.Parse((await ann.Hear(row.push)).GetRawText())!;
        await ann.Say(row.update!, Update(row, message, earned, 5).ToJsonString());

        // A prize that waits is offered again at the next login.
        var seen = new HashSet<string?>();
        await GoTo(2027, 6, 1);
        Assert.Equal(owed, await Owed());
        // It ends once more, as after a wrong date.
        await Meeting.Get(server => server.Players.Run("UPDATE event_run SET ended = 0"));
        // The run was marked as not ended, so its end is handled a second time at this start.
        // Mails seen before are left out, and a new one would be a prize paid twice.
        await GoTo(2027, 6, 2);
        Assert.Equal("", await Owed());
        await GoTo(2027, month, day);
        Assert.Equal("", await Owed());
        // The new run must start at sequence 0, or the old year's progress would go on. Personal
        // events are left out of this check.
        if (row.schedule.kind != ScheduleKind.Personal)
            Assert.Equal(0, JsonNode.Parse((await (await Play("Ann")).Hear(row.push)).GetRawText())![row.member]!["sequence"]!.GetValue<int>());

        // Joins first, since the mails are read for a player who has logged in after the end. Add
        // is false for an id already seen, so a second call returns only new mails, although
        // nothing is claimed here.
        async Task<string> Owed()
        {
            var player = (await Meeting.Join("Ann")).Player;
            var mails =
                await Meeting.Get(server => server.Get<MailBox>().Fetch(player)
                    .Where(mail => mail.message!.Contains("the season is over", StringComparison.Ordinal) && seen.Add(mail.id)).ToList());
            // One mail for all of it, which says of what.
            Assert.All(mails,
                mail => Assert.False(mails.Count > 1 || mail.message!.StartsWith("%", StringComparison.Ordinal) || mail.message.StartsWith(':')));
            // Of Christmas's tiers it leaves out the stockings.
            if (name is "christmas_season" or "black_friday")
                Assert.All(mails, mail => Assert.Equal(name == "christmas_season", mail.message!.EndsWith("ended with it.", StringComparison.Ordinal)));
            return string.Join(", ", mails.SelectMany(mail => mail.items).Select(item => $"{(Game.Ui.ItemTypeEnum)item.k} {item.v}"));
        }
    }

    /// <summary>Its three prizes are drawn, so the rows above cannot name them.</summary>
    [Theory]
    [InlineData(Game.Events.NestInfo.Hatched)]
    [InlineData(Game.Events.NestInfo.HatchingForVideo)]
    public async Task An_egg_that_lies_in_its_nest_comes_once_too(int state)
    {
        await GoTo(2026, 11, 28);
        var ann = await Play("Ann");
        var row = await Meeting.Get(server => server.Get<EventCalendar>().Rows.Single(row => row.Name == "feast"));
        // Only the first nest holds an egg that is due. The other two, one with typeButton 0 and
        // one with idEgg -1, must add nothing to the three prizes.
        await ann.Say(row.update!, Update(row, JsonNode.Parse((await ann.Hear(row.push)).GetRawText())!,
            $$""" "nestArr": [{ "typeButton": {{state}}, "idEgg": 5 }, { "typeButton": 0, "idEgg": 2 }, { "typeButton": 1, "idEgg": -1 }] """,
            5).ToJsonString());
        // The run is marked as not ended after each login, so the second day goes through the end
        // again. Three prizes, not six, show that the egg was paid once.
        foreach (var day in (int[])[1, 2])
        {
            await GoTo(2027, 6, day);
            await Meeting.Join("Ann");
            await Meeting.Get(server => server.Players.Run("UPDATE event_run SET ended = 0"));
        }
        var prizes = await Meeting.Get(server => server.Get<MailBox>().Fetch(ann.Player)
            .Where(mail => mail.message!.Contains("the season is over", StringComparison.Ordinal)).SelectMany(mail => mail.items).ToList());
        Assert.Equal(3, prizes.Count);
        // Each prize must be ten times an entry of the base list: an amount of 2 there would come
        // as 20.
        Assert.All(prizes, prize => Assert.Contains(Game.Events.WrapperThanksgiving2023.REWARD_EGG_BASE,
            one => (int)one.Item == prize.k && 10 * one.Amount == prize.v));
    }

    /// <summary>A date that was wrong for a while ended the run, and mailed what was open by then.</summary>
    [Theory]
    [InlineData("christmas_season", 12, 20, """ "tier": 2, "unlockAdvance": 0 """, """ "tier": 3 """, "Gold 1000, Energy 400", "AircraftRandomCard 2")]
    [InlineData("weekly", 6, 16, """ "medal": 380 """, """ "medal": 900000 """, "Gold 2000, Gem 20, Energy 400, KeyGolden 2, Drone 6; Gem 20",
        "Gold 12000, AircraftRandomCard 10, Gem 120, KeyMystic 2, Energy 1500, AircraftGeneralCard 15, Wing 4, Aircraft 8; "
        + "Gold 30000, AircraftGeneralCard 60, KeyMystic 4, Gem 130")]
    [InlineData("black_friday", 11, 24, """ "inAppTime": 2 """, """ "inAppTime": 7 """, "Gem 80, AircraftRandomCard 30", "Gem 100, AircraftRandomCard 40")]
    public async Task What_is_earned_after_a_date_that_was_past_the_end_comes_too_and_nothing_twice(string name, int month, int day, string before,
        string after, string owedFirst, string owedThen)
    {
        // The clock runs past the end, back into the season, and past the end again. Black Friday
        // shows the sum: two purchases are paid at the first end, and after seven the second mail
        // holds only what the later five have added.
        await GoTo(2027, month, day);
        await Earn(before);
        await GoTo(2028, 2, 1);
        Assert.Equal(owedFirst, await Owed());
        await GoTo(2027, month, day);
        await Earn(after);
        await GoTo(2028, 2, 1);
        Assert.Equal(owedThen, await Owed());

        async Task Earn(string earned)
        {
            var ann = await Play("Ann");
            var row = await Meeting.Get(server => server.Get<EventCalendar>().Rows.Single(row => row.Name == name));
            var message = JsonNode.Parse((await ann.Hear(row.push)).GetRawText())!;
            // On the second visit the record may already have a sequence, so 5 is added to that
            // one and not to 0. A record without the member counts from 0.
            await ann.Say(row.update!, Update(row, message, earned, (message[row.member]!["sequence"]?.GetValue<int>() ?? 0) + 5).ToJsonString());
        }

        // Claims what it reads, so the next call finds only newer mails. Mails for a place on a
        // board are taken in too. A semicolon parts two mails and a comma the items of one.
        async Task<string> Owed()
        {
            var player = (await Meeting.Join("Ann")).Player;
            var mails = await Meeting.Get(server =>
            {
                var box = server.Get<MailBox>();
                var all = box.Fetch(player).Where(mail => mail.message!.Contains("the season is over", StringComparison.Ordinal)
                    || mail.message.Contains("Place", StringComparison.Ordinal)).ToList();
                all.ForEach(mail => box.Claim(player, mail.id));
                return all;
            });
            return string.Join("; ", mails.Select(mail => string.Join(", ", mail.items.Select(item => $"{(Game.Ui.ItemTypeEnum)item.k} {item.v}"))));
        }
    }

    /// <summary>
    /// Ann does not log in while the date is wrong, so on her return the season still runs and no
    /// letter may have come. The true end then brings one.
    /// </summary>
    [Fact]
    public async Task A_date_that_was_wrong_while_a_player_was_away_ends_no_season_for_him()
    {
        await GoTo(2027, 12, 20);
        var ann = await Play("Ann");
        var row = await Meeting.Get(server => server.Get<EventCalendar>().Rows.Single(row => row.Name == "christmas_season"));
        await ann.Say(row.update!, Update(row, JsonNode.Parse((await ann.Hear(row.push)).GetRawText())!, """ "tier": 2 """, 5).ToJsonString());
        await GoTo(2028, 2, 1);
        await GoTo(2027, 12, 21);
        Assert.Equal(0, await Letters());
        await GoTo(2028, 2, 1);
        Assert.Equal(1, await Letters());

        // Nothing is claimed, so the second count is the total since the beginning.
        async Task<int> Letters()
        {
            var player = (await Meeting.Join("Ann")).Player;
            return await Meeting.Get(server => server.Get<MailBox>().Fetch(player)
                .Count(mail => mail.message!.Contains("the season is over", StringComparison.Ordinal)));
        }
    }

    /// <summary>
    /// The way says how the late record arrives: wrapped with its name, as the event's usual
    /// update, or wrapped after the mail was claimed. In the first two the claimed prize is taken
    /// out of the mail, so Avatar 19 goes and Frame 18 stays. A mail that was claimed already keeps
    /// both. For the lucky draw all that was owed had been claimed, so nothing is left.
    /// </summary>
    [Theory]
    [InlineData("halloween_season", 10, 28, Events.LATE_EVENT_RECORD, "Frame 18")]
    [InlineData("halloween_season", 10, 28, Events.HALLOWEEN_2022_UPDATE_CLIENT, "Frame 18")]
    [InlineData("halloween_season", 10, 28, "after the mail", "Avatar 19, Frame 18")]
    [InlineData("lucky_draw", 12, 28, Events.LATE_EVENT_RECORD, "")]
    public async Task What_a_game_claimed_before_the_end_and_tells_after_it_does_not_come_by_mail_too(string name, int month, int day, string way, string owed)
    {
        // The second record is the first one after claims in the game. For Halloween the first
        // nine pieces are spent and the first stage is marked; for the lucky draw three stages are
        // marked.
        var (before, after) = name == "lucky_draw"
            ? (""" "hat": 90, "achievementStage": [0,0,0,0,0] """, """ "hat": 90, "achievementStage": [1,1,1,0,0] """)
            : (""" "progressCollection": [1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1], "stageCollection": [0,0,0,0,0] """,
                """ "progressCollection": [0,0,0,0,0,0,0,0,0,1,1,1,1,1,1,1,1,1], "stageCollection": [1,0,0,0,0] """);
        await GoTo(2026, month, day);
        var ann = await Play("Ann");
        var row = await Meeting.Get(server => server.Get<EventCalendar>().Rows.Single(row => row.Name == name));
        var message = JsonNode.Parse((await ann.Hear(row.push)).GetRawText())!;
        await ann.Say(row.update!, Update(row, message, before, 5).ToJsonString());

        await GoTo(2027, 3, 1);
        ann = await Meeting.Join("Ann");
        // Claimed before the late record is sent, so the prizes are already with the player when
        // it comes.
        if (way == "after the mail")
            foreach (var mail in await Meeting.Get(server => server.Get<MailBox>().Fetch(ann.Player)))
                Assert.True(await Meeting.Get(server => server.Get<MailBox>().Claim(ann.Player, mail.id)));
        // Word for word once more, as after a broken line.
        var late = Update(row, message, after, 6);
        // The second round must change nothing. The record is cloned for the wrapper because a
        // JSON node can have only one parent, and the loop builds a wrapper each time.
        for (var i = 0; i < 2; i++)
            await ann.Say(way == "after the mail" ? Events.LATE_EVENT_RECORD : way,
                (way == row.update ? late : new JsonObject { ["name"] = row.update, ["record"] = late.DeepClone() }).ToJsonString());

        // Read from the table and not through Fetch, so that claimed mails are counted as well. A
        // mail whose items were all taken out adds nothing.
        var items =
            await Meeting.Get(
                server => server.Players.All("SELECT body FROM mail WHERE player = $0 ORDER BY id", mail => JsonNode.Parse(mail.GetString(0))!, ann.Player)
                    .Where(mail => $"{mail["message"]}".Contains("the season is over", StringComparison.Ordinal)).SelectMany(mail => mail["items"]!.AsArray())
                    .ToList());
        Assert.Equal(owed, string.Join(", ", items.Select(item => $"{(Game.Ui.ItemTypeEnum)(int)item!["k"]!} {item["v"]}")));
    }

    /// <summary>
    /// Here the game's side is tested. Two records of the same event are sent while the line is
    /// down, and the second takes the first one's place, so one request waits. Once the line is
    /// open again, a single late record goes out.
    /// </summary>
    [Fact]
    public void Of_an_event_s_records_that_find_no_line_the_last_is_told_on_the_next_one()
    {
        using var game = new Installation();
        var line = new BreakingLink(Meeting.Server);
        game.Start(line);
        line.Break();
        // Waits until the game has noticed the break, or the records would be sent on the dying
        // line instead of being kept.
        Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
        for (var tier = 1; tier < 3; tier++) new Game.Meta.CSUpdateHBPClient { client = new() { tier = tier } }.Send(false);
        Assert.Equal(1, OpenRequests.Count);

        line.Open(NetManager.Instance);
        Installation.WaitUntil(() => OpenRequests.Count == 0);
        Assert.Single(line.Sent, Events.LATE_EVENT_RECORD);
    }

    /// <summary>
    /// Works on a copy of the pushed record, so the message itself stays as it was and can be used
    /// for a second update. The members in earned replace those of the same name, and the sequence
    /// is written last, so it wins over one given there. Some events take the record back under
    /// another member name, which updateMember holds.
    /// </summary>
    private static JsonObject Update(EventRow row, JsonNode message, string earned, int sequence)
    {
        var record = message[row.member]!.DeepClone().AsObject();
        // The fragment gets its braces here. Values are cloned because they still belong to the
        // parsed object and cannot be given a second parent.
        foreach (var (member, value) in JsonNode.Parse($"{{{earned}}}")!.AsObject()) record[member] = value?.DeepClone();
        record["sequence"] = sequence;
        return new JsonObject { [row.updateMember ?? row.member] = record };
    }

    /// <summary>
    /// The span is negative when the date lies before the present one, and the tests of wrong dates
    /// use this to turn the clock back.
    /// </summary>
    private Task GoTo(int year, int month, int day) => Meeting.Restart(new DateTime(year, month, day, 12, 0, 0, DateTimeKind.Utc) - Meeting.Now);

    /// <summary>
    /// The owned members go beside the profile in clientData. The profile is written after them, so
    /// the player is at level 30 whatever owned holds, and an empty text gives an object with the
    /// profile alone.
    /// </summary>
    private async Task<TestLine> Play(string name, string owned = "")
    {
        var (line, clientData) = (await Meeting.Join(name), JsonNode.Parse($"{{{owned}}}")!);
        clientData["profile"] = new JsonObject { ["currentLevel3Mode"] = new JsonArray(30) };
        await Say(line, Events.UPDATE_PLAYER, new { sequence = 2, player = new { name }, clientData });
        return line;
    }
}
