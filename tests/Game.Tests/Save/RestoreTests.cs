/*
 * Takes the save through the whole way to the server and back: GetClientData, Wire, then
 * SetClientData on a store that was emptied or changed meanwhile. The first test finds its values
 * by reflection, so a new setter with a matching getter is tried without being listed; the others
 * cover secrets, squads, days and purchases. Some set save to null, so that the restore has to
 * manage with the other fields of the copy. The clock is fixed for each test and released in
 * Dispose, because what a restore keeps depends on the day.
 */
using System.Reflection;

namespace Quorvel.Game.Tests;

/// <summary>Every value of the save that can be set and read, those of later features too, goes to the server's copy and back.</summary>
public sealed class RestoreTests : GameTest
{
    private const BindingFlags Offered = BindingFlags.Public | BindingFlags.Static;

    /// <summary>
    /// A store that is missing here is not tried at all, so a new one has to be added.
    /// </summary>
    private static readonly Type[] Stores =
        [typeof(CacheGame), typeof(OrrinCacheGame), typeof(WexoCacheGame), typeof(RuvoCacheGame), typeof(QuibCacheGame), typeof(PelloCacheGame),
            typeof(AnticheatCache)];

    /// <summary>The machine's own, and what the login tells.</summary>
    private static readonly string[] StayBehind =
    [
        "CacheGame.ValueColtrolButtonSkill", "CacheGame.RatioScreen", "CacheGame.SpeedPlayer", "OrrinCacheGame.ABTestingValue",
        "CacheGame.TotalCoin", "CacheGame.TotalGem", "CacheGame.TotalEnergy", "CacheGame.CreateDate",
    ];

    public RestoreTests() => WallClock.Set(() => new DateTime(2026, 12, 26, 12, 0, 0, DateTimeKind.Utc));

    public override void Dispose()
    {
        WallClock.Set(null);
        base.Dispose();
    }

    [Fact]
    public void Every_value_comes_back_but_those_that_are_named()
    {
        Log.On = false;
        // ChangesTheSave runs the setters, so this line also fills the save. ToArray makes that
        // happen once; a lazy query would run them again after the restore and hide losses.
        var values = Stores.SelectMany(ValuesOf).Where(value => value.ChangesTheSave()).ToArray();
        // Read only after all setters have run, since one setter may change what another getter
        // shows.
        var before = values.Select(value => value.Read()).ToArray();
        var sent = Wire.Write(CacheGame.GetClientData());

        Prefs.DeleteAll();
        CacheGame.SetClientData((ClientData)Wire.Read(typeof(ClientData), sent)!);

        // Guards against a search that finds too little, which would let the test pass on almost
        // nothing.
        Assert.True(values.Length > 200, $"Only {values.Length} values were tried");
        var lost = values.Where((value, i) => value.Read() != before[i]).Select(value => value.Name);
        Assert.True(!lost.Except(StayBehind).Any(),
            $"A restore loses {string.Join(", ", lost.Except(StayBehind))}: what is meant to stay behind is named above");
        Assert.Empty(StayBehind.Except(lost));
    }

    [Fact]
    public void No_secret_and_no_setting_leaves_the_machine_or_is_taken_from_a_copy()
    {
        CachePvp.Token = "mine";
        Prefs.SetInt("MusicValue", 0);
        var data = CacheGame.GetClientData();
        // Keys in the copy carry a prefix before the name, as in "pi MusicValue", hence the
        // comparison by ending.
        Assert.DoesNotContain(data.save!, entry => entry.Value == "mine" || entry.Key.EndsWith("MusicValue", StringComparison.Ordinal));

        // Puts foreign values into the copy under the names that must be ignored, the token under
        // two prefixes.
        foreach (var (key, value) in new[] { ("st pvp_token", "theirs"), ("pt pvp_token", "theirs"), ("pi MusicValue", "1"),
            ("pt asset_bundle_url", "theirs") }) data.save![key] = value;
        CacheGame.SetClientData(data);
        Assert.Equal(("mine", 0, ""), (CachePvp.Token, Prefs.GetInt("MusicValue", 1), CachePvp.assetBundleUrl));
    }

    [Fact]
    public void The_squad_that_begins_comes_back_also_where_another_was_chosen_and_emptied()
    {
        for (var squad = 0; squad < 3; squad++) CacheGame.SetSquadData(squad, new SquadData { AircraftType = squad + 1 });
        var data = (ClientData)Wire.Read(typeof(ClientData), Wire.Write(CacheGame.GetClientData()))!;
        // Without save the squads and the choice must come back from the remaining fields.
        data.save = null;
        CacheGame.SetSquadData(1, new SquadData());
        CacheGame.SetStartQuad(1);

        CacheGame.SetClientData(data);
        // Squad 1 has its ship again, so the local choice of 1 would now be valid; 0 shows that
        // the choice made in the copy wins.
        Assert.Equal((2, 0), (CacheGame.GetSquadData(1).AircraftType, CacheGame.GetStartSquad()));
    }

    [Fact]
    public void A_restore_a_month_later_begins_a_new_day()
    {
        NewDay.Begin();
        OrrinCacheGame.SetDayUseFreeLuckyWheel(26, sendUpdate: false);
        OrrinCacheGame.SetLastDayOf30Days();
        var data = (ClientData)Wire.Read(typeof(ClientData), Wire.Write(CacheGame.GetClientData()))!;

        Prefs.DeleteAll();
        // The same day of the month, one month on: a stored 26 alone would look like today, so the
        // restore has to compare more than the day's number.
        WallClock.Set(() => new DateTime(2027, 1, 26, 12, 0, 0, DateTimeKind.Utc));
        CacheGame.SetClientData(data);
        Assert.Equal((false, 0, -1), (NewDay.IsToday, OrrinCacheGame.GetDayUseFreeLuckyWheel(), OrrinCacheGame.GetLastDayOf30Days()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_restore_on_the_same_day_gives_nothing_twice_and_takes_nothing(bool withSave)
    {
        NewDay.Begin();
        OrrinCacheGame.SetDayUseFreeLuckyWheel(26, sendUpdate: false);
        WexoCacheGame.SetTimePlayBossAssaultInDay(2);
        // More than an int can hold, to tell the two ways back apart: save brings the exact value,
        // while the copy without it yields int.MaxValue.
        WexoCacheGame.SetCurrentHPBossAssault(5_000_000_000);
        WexoCacheGame.SetCoinLimitDay(900);
        RuvoCacheGame.AddAicraftUsed(3);
        OrrinCacheGame.SetRarityBlueprint([new RarityBlueprint { rarity = 3, quantity = 5 }], forceData: true);
        var data = (ClientData)Wire.Read(typeof(ClientData), Wire.Write(CacheGame.GetClientData()))!;
        if (!withSave) data.save = null;

        Prefs.DeleteAll();
        CacheGame.SetClientData(data);

        Assert.True(NewDay.IsToday);
        Assert.Equal((26, 2, 900), (OrrinCacheGame.GetDayUseFreeLuckyWheel(), WexoCacheGame.GetTimePlayBossAssaultInDay(), WexoCacheGame.GetCoinLimitDay()));
        Assert.Equal(withSave ? 5_000_000_000 : int.MaxValue, WexoCacheGame.GetCurrentHPBossAssault());
        Assert.Equal([3], RuvoCacheGame.GetListAircraftUsed());
        // The restore must not start a trial shop that the player never began.
        Assert.False(AnticheatCache.HasTrialShopBegun(1));
        Assert.Contains(OrrinCacheGame.GetRarityBlueprint(), blueprint => blueprint is { rarity: 3, quantity: 5 });
    }

    [Fact]
    public void Another_players_copy_takes_the_bought_wing_slot_and_the_trial_shop_away()
    {
        // Taken before the slot and the shop are set, so it stands for a player who has neither.
        // Nulling both fields leaves the restore no entry to copy, and it must clear the local
        // values all the same.
        var data = (ClientData)Wire.Read(typeof(ClientData), Wire.Write(CacheGame.GetClientData()))!;
        (data.save, data.dataShopTrial7Day) = (null, null);
        AnticheatCache.SetIsUnlockWingByIAP(1);
        AnticheatCache.SetGroupItemElementShopTrial(7, new GroupItemElementShopTrial());

        CacheGame.SetClientData(data);
        Assert.Equal((false, null), (AnticheatCache.IsUnlockWingByIAP(), AnticheatCache.GetGroupItemElementShopTrial(7)));
    }

    /// <summary>
    /// Yields each property with a public setter, then pairs each SetX with GetX, IsX or plain X:
    /// SetTotalGem goes with GetTotalGem, SetIsUnlockWingByIAP with IsUnlockWingByIAP. A setter
    /// with no such partner is skipped.
    /// </summary>
    private static IEnumerable<Value> ValuesOf(Type store)
    {
        foreach (var property in store.GetProperties(Offered))
            if (property.SetMethod is { IsPublic: true } setter) yield return new Value($"{store.Name}.{property.Name}", property.GetMethod!, setter);
        foreach (var setter in store.GetMethods(Offered).Where(method => method.Name.StartsWith("Set", StringComparison.Ordinal)))
        foreach (var getter in store.GetMethods(Offered)
            .Where(method => method.Name == $"Get{setter.Name[3..]}" || method.Name == $"Is{setter.Name[3..]}" || method.Name == setter.Name[3..]))
            yield return new Value($"{store.Name}.{setter.Name[3..]}", getter, setter);
    }

    private sealed record Value(string Name, MethodInfo Getter, MethodInfo Setter)
    {
        /// <summary>
        /// Compares as JSON text, so lists and objects count as equal by content, not by reference.
        /// </summary>
        public string Read() => StoredJson.Write(Getter.Invoke(null, Arguments(Getter, 1)));

        /// <summary>False for what is kept in memory only, and for what takes more than numbers, words, kinds and dates.</summary>
        public bool ChangesTheSave()
        {
            // Has to come before the first Read, since a method with parameters cannot be invoked
            // with null arguments.
            if (Arguments(Getter, 1) == null || Arguments(Setter, 1) == null) return false;
            var (changes, first) = (Prefs.Changes, Read());
            // A value that already reads as 1 does not move on the first try, so 2 follows.
            for (var number = 1; number <= 2 && Read() == first; number++) Setter.Invoke(null, Arguments(Setter, number));
            // Both are needed: a write counted by Prefs, and a getter that shows it. A pair that
            // only shares a name drops out here.
            return Prefs.Changes != changes && Read() != first;
        }

        private static object?[]? Arguments(MethodInfo method, int number)
        {
            var arguments = method.GetParameters().Select(parameter => Sample(parameter, number)).ToArray();
            // One parameter without a sample rules the whole method out; a method without
            // parameters gives an empty array, not null.
            return arguments.Contains(null) ? null : arguments;
        }

        /// <summary>
        /// Numbers and words take the given number, but a difficulty must be a real one, and an
        /// enum gives its second value whatever the number. Lists and classes fall through to null.
        /// </summary>
        private static object? Sample(ParameterInfo parameter, int number) => parameter.ParameterType switch
        {
            var type when type == typeof(string) =>
                parameter.Name!.Contains("diff", StringComparison.OrdinalIgnoreCase) ? GameContext.DIFFICULT_HARD : $"{number}",
            var type when type == typeof(DateTime) => new DateTime(2026, 12, number),
            { IsEnum: true } type => Enum.GetValues(type).GetValue(1),
            { IsPrimitive: true } type => Convert.ChangeType(number, type, null),
            _ => null,
        };
    }
}
