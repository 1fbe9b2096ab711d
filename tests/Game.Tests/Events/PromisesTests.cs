/*
 * Checks across the seasonal events that what they show can be granted, reached and still used in
 * time. Push sends an event's row as it is, and PushRow lets a test change the record first,
 * mostly through EndAfterToday, which moves its end to the next day change or later. Some tests
 * then open the event's popup and read its labels or rows, while others compare reward tables and
 * content files directly. NamedBy collects the rewards to check; its pass part reads the seasons
 * in Center, so the push has to come before it.
 */
using System.Text.Json.Nodes;
using HuntingSeason;
using MidAutumn2023;
using Simple;

namespace Quorvel.Game.Tests;

/// <summary>An event names only what the player gets while it runs, whatever else does not.</summary>
public sealed class PromisesTests : EventTest
{
    [Theory]
    [InlineData("summer_season")]
    [InlineData("halloween_season")]
    [InlineData("zezi_ruvuzed")]
    [InlineData("christmas_season lucky_draw")] // they always run together
    [InlineData("lunar_new_year")]
    [InlineData("hunting_season")]
    [InlineData("mid_autumn")]
    [InlineData("feast")]
    public void Each_thing_of_an_events_pass_and_shops_is_granted(string rows)
    {
        Start();
        foreach (var row in rows.Split(' ')) Push(row);
        // Rows that run together are all pushed, but the first one alone selects the reward
        // tables.
        var named = NamedBy(rows.Split(' ')[0]).ToList();
        // Without this, an empty list would let the check below pass without testing a single
        // reward.
        Assert.NotEmpty(named);
        // Each reward is really claimed. One that yields no items ends up in the list, and the
        // failure then shows its name and data.
        Assert.Empty(named.Where(reward => new BaseCollector().Claim(reward, GetType(), Where_SourceSink.Event, Why_SourceSink.Event).Count == 0)
            .Select(reward => $"{reward} {reward.data}"));
    }

    [Fact]
    public void No_event_begins_for_a_player_before_the_way_to_it_is_open()
    {
        foreach (var name in Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "events"), "*.json").Select(Path.GetFileNameWithoutExtension))
        {
            var way = name switch { "daily_race" => Gates.DailyEvents, "battle_pass" => Gates.BattlePass, _ => Gates.Events };
            // Events without a level in their schedule are passed over. For the rest, the gate
            // that leads to the event must be open at the level where it begins.
            if (EventRows.Read(name!)["schedule"]?["level"] is { } level) Assert.True(way.IsOpenAt((int)level), $"{name} begins at level {level}");
        }
    }

    /// <summary>The wheel opens three levels after the seasons do; the Lunar New Year brings its own.</summary>
    [Theory]
    [InlineData("summer_season", "Popup_EventSummer_MissionAchievement", 1)]
    [InlineData("halloween_season", "Popup_EventHalloween_MissionAchievement", 1)]
    [InlineData("zezi_ruvuzed", "Popup_EventZeziRuvuzed_MissionAchievement", 1)]
    [InlineData("christmas_season", "Popup_EventChristmas_MissionAchievement", 1)]
    [InlineData("lunar_new_year", "Popup_Events_LNY_MissionAchievement", 0)]
    public void A_seasons_missions_ask_for_nothing_that_is_still_closed(string row, string popup, int waiting)
    {
        // Compares the level just below the wheel's gate with the gate itself. The difference is
        // the number of missions that were held back: one for most seasons here, none for the
        // Lunar New Year.
        var (before, after) = (MissionsAt(Gates.Wheel.Level - 1), MissionsAt(Gates.Wheel.Level));
        Assert.True(before > 0);
        Assert.Equal(waiting, after - before);

        int MissionsAt(int level)
        {
            Start(level);
            Push(row);
            HomeWays.Show(popup);
            World.Run(0.6);
            // Rows that are held back are still in the page but inactive, so only the active ones
            // are counted.
            return ((Behaviour)PopupStack.Peek()!).Object.Find("missionsPage")!.GetAll<ILCollection_2022>().Count(mission => mission.Object.Active);
        }
    }

    [Theory]
    [InlineData("summer_season", "Popup_EventSummer_MissionAchievement")]
    [InlineData("halloween_season", "Popup_EventHalloween_MissionAchievement")]
    [InlineData("christmas_season", "Popup_EventChristmas_MissionAchievement")]
    [InlineData("lunar_new_year", "Popup_Events_LNY_MissionAchievement")]
    public void Missions_begin_anew_tomorrow_unless_the_season_ends_today(string row, string popup)
    {
        Assert.Equal(("Resets in", "Ends in"), (ClockWith(TimeServer.SecondsPerDay), ClockWith(0)));

        string ClockWith(long secondsOfTomorrow)
        {
            Start(60);
            PushRow(row, record => EndAfterToday(record, secondsOfTomorrow));
            HomeWays.Show(popup);
            World.Run(0.6);
            // Keeps the first two words of the label and drops the time, which changes from second
            // to second.
            return string.Join(' ', ((Behaviour)PopupStack.Peek()!).Object.GetInChildren<TimeLeft>()!.Text.Text.Split(' ')[..2]);
        }
    }

    [Theory]
    [InlineData(0, 40, true)]
    [InlineData(0, 0, false)] // nothing to lose
    [InlineData(TimeServer.SecondsPerDay, 40, false)]
    public void Who_has_something_to_trade_hears_once_that_it_is_the_last_day(long secondsOfTomorrow, int candies, bool hears)
    {
        Start(60);
        PushRow("halloween_season", record =>
        {
            EndAfterToday(record, secondsOfTomorrow);
            record["candies"] = candies;
        });
        // The popup is opened twice, from left to right. The second opening must stay silent in
        // each case, also where the first one gave the message.
        Assert.Equal((hears, false), (HearsOnOpening(), HearsOnOpening()));

        static bool HearsOnOpening()
        {
            // Emptied first, so a message left from an earlier opening is not taken for a new one.
            Notifier.Instance!.lNotification.Text = "";
            Open<Popup_EventHalloween>();
            World.Run(5);
            return Notifier.Instance!.lNotification.Text == ScriptLocalization.season_last_day;
        }
    }

    [Fact]
    public void The_summers_ice_cream_is_not_called_lost_while_days_to_trade_it_follow()
    {
        Start(60);
        PushRow("summer_season", record =>
        {
            // Has to run before the next assignment: it overwrites each member whose name starts
            // with remainTime, and the three days for trading would be lost.
            EndAfterToday(record, 0);
            (record["creams"], record["creamsTier"], record["remainTimeEndReward"]) = (40, 40, 3 * TimeServer.SecondsPerDay);
        });
        Notifier.Instance!.lNotification.Text = "";
        Open<Popup_EventSummer_2022>();
        World.Run(5);
        // Proves that there is ice cream to lose, so the missing message is due to the days that
        // follow and not to an empty purse.
        Assert.True(Center.Instance.Get<WrapperSummer>()!.Surplus > 0);
        Assert.NotEqual(ScriptLocalization.season_last_day, Notifier.Instance!.lNotification.Text);
    }

    [Fact]
    public void Each_clock_of_an_events_day_knows_its_event()
    {
        // Gathers the type names from both assemblies; where the two types share one, the set
        // merges the duplicates.
        var events = new[] { typeof(IEWrapper), typeof(WrapperHalloween) }.SelectMany(one => one.Assembly.GetTypes())
            .Where(typeof(IEWrapper).IsAssignableFrom).Select(one => one.Name).ToHashSet();
        var pages = Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "ui", "events"), "*.xml", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) != "EventDayPill.xml").ToDictionary(file => Path.GetFileName(file), File.ReadAllText);
        // Cuts each page at the opening of an EventDay tag. Skip drops the text before the first
        // tag, and the part up to the next quote is the event's name.
        var named = pages.Values.SelectMany(page => page.Split("<EventDay Of=\"").Skip(1)).Select(rest => rest.Split('"')[0]).ToList();
        Assert.NotEmpty(named);
        Assert.Empty(named.Except(events));
        // These would promise a new day also on the last one.
        Assert.Empty(pages.Where(page => page.Value.Contains("reset_in") || page.Value.Contains("UITimeNextDay")).Select(page => page.Key));
    }

    /// <summary>
    /// Writes the seconds left until the next day plus the given extra: 0 ends the event at the day
    /// change, SecondsPerDay one day later. The names are copied to a list first, because the
    /// record is changed inside the loop.
    /// </summary>
    private static void EndAfterToday(JsonObject record, long secondsOfTomorrow)
    {
        foreach (var time in record.Select(member => member.Key).Where(name => name.StartsWith("remainTime", StringComparison.Ordinal)).ToList())
            record[time] = TimeServer.GetTimeNextDay - TimeServer.totalSeconds + secondsOfTomorrow;
    }

    /// <summary>
    /// Rows without an entry of their own, such as the summer's, are checked by their pass alone.
    /// Trades that have no reward are dropped from the hunting shop, and the feast's sale items are
    /// tested with an amount of 1.
    /// </summary>
    private static IEnumerable<RewardInfo> NamedBy(string row) => row switch
    {
        "halloween_season" => [.. Pass, .. WrapperHalloween.CHARGE_SHOP.Select(trade => trade.Reward)],
        "christmas_season" =>
            [.. Pass, .. WrapperChristmas.REWARD_SHOP_INAPP.SelectMany(pack => pack), .. WrapperChristmas.REWARD_EXCHANGE_SHOP.Select(trade => trade.Reward),
                .. WrapperChristmasGaCha.CHARGE_SHOP.Select(trade => trade.Reward)],
        "lunar_new_year" => [.. Pass, .. Enumerable.Range(0, 16).SelectMany(pack => Contents(WrapperLNY.GetSource(pack)))],
        "hunting_season" =>
            [.. WrapperHuntingSeason.SALE_PACK.SelectMany(pack => pack),
                .. WrapperHuntingSeason.EXCHANGE_SHOP.Select(trade => trade.Reward).OfType<RewardInfo>()],
        "mid_autumn" => WrapperMidAutumn2023.SALE_PACK.SelectMany(pack => pack),
        "feast" =>
        [
            .. WrapperThanksgiving2023.BASKET_REWARD.SelectMany(pack => pack), .. WrapperThanksgiving2023.REWARD_SHOT_CHICKEN,
            .. Thanksgiving_SalePackSheetSource.GetDictionary().Values.SelectMany(pack => pack.codeItem.Select(item => new RewardInfo((ItemTypeEnum)item, 1))),
        ],
        _ => Pass,
    };

    /// <summary>
    /// Walks the tiers from 1 up to and including MaxTier for the seasons now in Center. OfType
    /// leaves out columns that hold no reward.
    /// </summary>
    private static IEnumerable<RewardInfo> Pass => Center.Instance.All<SeasonEvent>()
        .SelectMany(season => Enumerable.Range(1, season.MaxTier).SelectMany(tier => season.RewardsOf(tier).Columns)).OfType<RewardInfo>();

    /// <summary>
    /// Item, amount and data belong together by position; an entry without data gets an empty text.
    /// </summary>
    private static IEnumerable<RewardInfo> Contents(SalePackSource pack) =>
        pack.codeItem.Select((item, i) => new RewardInfo((ItemTypeEnum)item, pack.amount[i], pack.data[i] ?? ""));

    private void Push(string row)
    {
        var (push, record) = EventRows.First(row);
        // The record travels under the first part of the row's "force" path: for a value like
        // "a.b" the key would be "a".
        Say(push, new Dictionary<string, object> { ["status"] = 0, ["eventId"] = 1, [$"{EventRows.Read(row)["force"]}".Split('.')[0]] = record });
        World.Run(0.1);
    }
}
