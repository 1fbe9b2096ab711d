/*
 * Checks the rules of CacheGame that the rest of the game leans on: what a new player owns, how
 * currencies and ranks announce a change, how squads are stored and where each star lies in its
 * list. Tests of messages subscribe first, act through the setters, then compare what was
 * collected, in order.
 */
namespace Quorvel.Game.Tests;

public class PlayerStoreTests : GameTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so this starts empty every time.
    /// </summary>
    private readonly List<object?> _heard = [];

    [Fact]
    public void A_new_player_owns_the_first_ship_and_drone()
    {
        Assert.Equal((1000, 0, 0), (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), CacheGame.GetTotalEnergy()));
        Assert.Equal((1, 1, 0, 0),
            (CacheGame.GetZizurShipIsUnlocked(1), CacheGame.GetWingManIsUnlocked(1), CacheGame.GetZizurShipIsUnlocked(2), CacheGame.GetWingIsUnlocked(1)));
        Assert.Equal((1, 1, 1), (CacheGame.GetZizurShipLevel(1), CacheGame.GetMaxLevel3Difficult(), CacheGame.GetCurrentWorld()));
    }

    [Fact]
    public void Currencies_tell_the_difference_once_it_is_stored()
    {
        // The total is read inside the handler, which proves that it is stored before the message
        // goes out.
        Messages.Add(MessageID.ON_CHANGE_RESOURCE_GEM, m => _heard.Add((m.Data, CacheGame.GetTotalGem())));
        CacheGame.SetTotalGem(15, Why_SourceSink.Campaign_DropInGame, Where_SourceSink.EndGame);
        CacheGame.SetTotalGem(15, Why_SourceSink.Campaign_DropInGame, Where_SourceSink.EndGame);
        CacheGame.SetTotalGem(10, Why_SourceSink.CardShop, Where_SourceSink.BuyItem);
        CacheGame.SetTotalGemRuvoQB(30);
        Log.On = false;
        CacheGame.SetTotalGem(-1, Why_SourceSink.CardShop, Where_SourceSink.BuyItem);
        // From 0 to 15 gives 15, the same total again gives nothing, 15 to 10 gives -5 and 10 to
        // 30 gives 20. The negative total sends no message.
        Assert.Equal([(15, 15), (-5, 10), (20, 30)], _heard.Cast<(int, int)>());
    }

    [Theory]
    [InlineData(800, 300)]
    [InlineData(300, 0)]
    public void A_price_that_the_server_has_agreed_to_takes_what_is_there(int held, int left)
    {
        Purse.Gold.Become(held);
        // With 800 held the price of 500 leaves 300; with 300 held it takes all 300, and neither
        // refuses nor goes below zero.
        Purse.Gold.PayUpTo(500, Why_SourceSink.CardShop, Where_SourceSink.BuyItem);
        Assert.Equal(left, Purse.Gold.Held);
    }

    [Fact]
    public void Missions_count_what_is_spent_and_upgraded()
    {
        var counted = new List<(string, int)>();
        Simple.Center.Instance.GetOrCreate<Quest>()!.Counted += (key, amount) => counted.Add((key, amount));
        CacheGame.SetTotalCoin(400, Why_SourceSink.CardShop, Where_SourceSink.BuyItem);
        CacheGame.SetZizurShipLevel(1, 2);
        CacheGame.SetWingRank(1, 2);
        // A new player holds 1000 gold, so setting 400 counts as 600 spent.
        Assert.Equal([("spend_a_gold", 600), ("upgrade_aircraft_a_times", 1), ("evolve_wing_a_times", 1)], counted);
    }

    [Fact]
    public void Levels_never_read_below_their_base_and_stars_are_ranks_plus_one()
    {
        Messages.Add(MessageID.ON_CHANGE_HANGAR_ITEM_RANK, m => _heard.Add(m.Data));
        CacheGame.SetWingLevelRuvoQB(1, 0);
        CacheGame.SetWingIsUnlocked(1, 1);
        CacheGame.SetWingRank(1, 3);
        // The stored level is 0, yet it reads as 1.
        Assert.Equal(1, CacheGame.GetWingLevel(1));
        // Rank 3 is announced as 4 stars, and unlocking the wing sends no message of this kind.
        Assert.Equal((HangarType.Wing, 1, 4), Assert.Single(_heard));
        Assert.True(CacheGame.IsOwnWing(4));
        Assert.False(CacheGame.IsOwnWing(5));
        Assert.Equal(2, CacheGame.GetZizurShipTier(15));
    }

    [Theory]
    [InlineData(1, "2", 2)]     // the chosen one is empty: the first with a ship
    [InlineData(2, "01", 0)]
    [InlineData(1, "", 1)]      // none has a ship
    [InlineData(1, "12", 1)]
    public void The_start_squad_has_a_ship(int chosen, string filled, int expected)
    {
        // Each digit in the text names a squad that gets a ship; the others keep type 0, which
        // means none.
        for (var i = 0; i < 3; i++) CacheGame.SetSquadData(i, new SquadData { AircraftType = filled.Contains($"{i}") ? 3 : 0 });
        CacheGame.SetStartQuad(chosen);
        Assert.Equal(expected, CacheGame.GetStartSquad());
    }

    [Fact]
    public void Squads_are_empty_at_first_and_keep_what_older_texts_lack()
    {
        // PilotIndex starts at -1 because 0 is a real place in the roster.
        Assert.Equal("""{"AircraftType":0,"LeftDroneType":0,"RightDroneType":0,"WingType":0,"PilotIndex":-1,"engineIndexes":[0,0,0,0,0,0]}""",
            StoredJson.Write(CacheGame.GetSquadData(0)));
        AntiCheat.SetString("Squad_Equiped_1", """{"AircraftType":4,"engineIndexes":null}""");
        var squad = CacheGame.GetSquadData(1);
        // A field that the text lacks keeps its default, and a null list is replaced by one of six
        // places.
        Assert.Equal((4, -1, 6), (squad.AircraftType, squad.PilotIndex, squad.engineIndexes.Length));
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        Assert.Equal("""{"AircraftType":1,"LeftDroneType":0,"RightDroneType":0,"WingType":0,"PilotIndex":-1,"engineIndexes":[0,0,0,0,0,0]}""",
            AntiCheat.GetString("Squad_Equiped_0"));
    }

    [Fact]
    public void Stars_lie_where_the_lists_say()
    {
        const GameContext.LevelCampaignMode normal = GameContext.LevelCampaignMode.Normal, extra = GameContext.LevelCampaignMode.Extra;
        CacheGame.SetNumStarLevel(301, 3, 1, "Hard", normal);
        CacheGame.SetNumStarLevel(7, 3, 1, "Hell", extra);
        CacheGame.SetNumStarLevel(12, 1, 1, "Hard", normal);
        // Three stars a level make 903 places for 301 levels. Star 3 of level 301 lies at 300 * 3
        // + 2 = 902.
        Assert.Equal((903, 1), (CacheGame.LoadStar("Hard", normal).Length, CacheGame.LoadStar("Hard", normal)[902]));
        // Level 7 is the second extra level, index 1, so its third star lies at 1 * 3 + 2 = 5.
        Assert.Equal(1, CacheGame.LoadStar("Hell", extra)[5]);
        Assert.Equal((1, 1, 0),
            (CacheGame.TotalStarInWorld(43, "Hard", normal), CacheGame.TotalStarInWorld(2, "Hard", normal),
                CacheGame.GetNumStarLevel(302, 1, "Normal", normal)));
        // The three difficulties of the normal mode come first, then those of the extra mode: two
        // stars in Hard, one in extra Hell.
        Assert.Equal([0, 2, 0, 0, 0, 1], CacheGame.TotalStar());
        // Each world has two extra levels, its third and its seventh: index 85 is the second one
        // of world 43, 42 * 7 + 7 = 301.
        Assert.Equal([3, 7, 10, 301], new[] { 0, 1, 2, 85 }.Select(CacheGame.ConvertIndexToLevelExtra));
        Assert.Equal([0, 1, 2, 85], new[] { 3, 7, 10, 301 }.Select(CacheGame.ConvertLevelExtraToIndex));

        CacheGame.SetPassedLevelExtra(14, "Normal", 1);
        CacheGame.SetPassedLevelExtra(5, "Normal", 1);
        Assert.Equal(1, CacheGame.GetPassedLevelExtra(14, "Normal"));
        // Level 5 is no extra level, so passing it leaves no mark and the sum stays at 1.
        Assert.Equal(1, CacheGame.LoadPassLevelExtra("Normal").Sum());
        Prefs.DeleteAll();
        Assert.Equal(0, CacheGame.TotalStar().Sum());
    }
}
