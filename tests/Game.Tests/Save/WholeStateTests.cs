/*
 * Fills the save with a bit of everything, sends it out, clears the store and expects the restored
 * state to produce the same bytes again. The remaining tests fix the edges of that path: what a
 * clear must spare, which sequence number wins, and how a copy with missing parts is applied. The
 * clock stands still throughout, so that two copies made one after the other can be compared as
 * text.
 */
using System.Text;

namespace Quorvel.Game.Tests;

public sealed class WholeStateTests : GameTest
{
    public WholeStateTests() => WallClock.Set(() => new DateTime(2026, 12, 26, 12, 0, 0, DateTimeKind.Utc));

    public override void Dispose()
    {
        WallClock.Set(null);
        base.Dispose();
    }

    [Fact]
    public void Everything_that_goes_to_the_server_comes_back()
    {
        Play();
        var sent = Wire.Write(CacheGame.GetClientData());
        CachePvp.ClearPlayerPref();
        // Proves that the clear changed the copy; otherwise the equality below would hold even if
        // the restore did nothing.
        Assert.NotEqual(Text(sent), Text(Wire.Write(CacheGame.GetClientData())));
        CacheGame.SetClientData((ClientData)Wire.Read(typeof(ClientData), sent)!);
        Assert.Equal(Text(sent), Text(Wire.Write(CacheGame.GetClientData())));
        // Two that went and came as one would look the same there.
        Assert.Equal([1, 2, 3], Enumerable.Range(1, 3).Select(group => AnticheatCache.GetTimeStartTrialShopGroupElement(group).Day));
    }

    [Fact]
    public void A_clear_keeps_what_belongs_to_no_account()
    {
        CachePvp.sequence = 41;
        Prefs.SetInt("MusicValue", 0);
        CacheGame.Add(new CSInApp { transactionID = "paid" });
        TestMode.Mode = 1;
        CacheGame.SetTotalGemRuvoQB(9);
        CachePvp.ClearPlayerPref();
        // The gems belong to the account and fall back to 0. The sequence, the music setting and
        // the test mode stay.
        Assert.Equal((41, 0, 0, 1), (CachePvp.sequence, CacheGame.GetTotalGem(), Prefs.GetInt("MusicValue", 1), TestMode.Mode));
        // The purchase record has to outlive the clear as well.
        Assert.Contains("paid", AntiCheat.GetString(CacheGame.IN_APP_CACHE));
    }

    [Theory]
    [InlineData(8, 5)]
    [InlineData(3, 5)]
    public void A_state_that_the_server_pushes_brings_its_number_unless_it_is_older(int pushed, int own)
    {
        CachePvp.sequence = own;
        new SCGetClientData { sequence = pushed, clientData = new ClientData() }.OnData();
        // A pushed 8 replaces 5, but a pushed 3 leaves 5, so the number never runs backwards.
        Assert.Equal(Math.Max(pushed, own), CachePvp.sequence);
    }

    [Fact]
    public void A_shorter_list_of_an_older_game_is_taken_as_far_as_it_goes()
    {
        CacheGame.SetZizurShipLevelRuvoQB(3, 8);
        // Two levels for ships 1 and 2; ship 3 lies past the end of the list and keeps its own 8.
        // The parts left null must not stop the restore.
        CacheGame.SetClientData(new ClientData { profile = new PlayerDataUtil.PlayerProfileData { listLevelPlane = [5, 6] } });
        Assert.Equal((5, 6, 8), (CacheGame.GetZizurShipLevel(1), CacheGame.GetZizurShipLevel(2), CacheGame.GetZizurShipLevel(3)));
    }

    /// <summary>
    /// Only what is set here is covered by the round trip, so a new stored value needs a line of
    /// its own. Use a value that differs from the default, or its loss would not show.
    /// </summary>
    private static void Play()
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 30);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_HARD, 4);
        CacheGame.SetMaxLevel3Difficult(30);
        CacheGame.SetFirtSessionGame(1);
        CacheGame.SetTutorialGame(1);
        CacheGame.SetNumStarLevel(29, 3, 1, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal);
        CacheGame.SetPassedLevelExtra(7, GameContext.DIFFICULT_NOMAL, 1);
        CacheGame.SetZizurShipIsUnlocked(5, 1);
        CacheGame.SetZizurShipLevel(5, 40);
        CacheGame.SetWingRank(2, 3);
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 5, LeftDroneType = 1, WingType = 2 });
        OrrinCacheGame.SetZizurShipCardsRuvoQB(5, 77);
        OrrinCacheGame.SetStarChestClaimed(1, GameContext.DIFFICULT_NOMAL, 2);
        OrrinCacheGame.AddEngineToInventory(EngineTypeEnum.ItemDropChance, "3", 2, EngineRarity.Epic, "test");
        OrrinCacheGame.AddBooster(BoosterType.HPup, 4);
        OrrinCacheGame.SetSpinTickets(8);
        PUDataAdapter.AddPuOutgame(powerupName.atkUp, 1, 3);
        for (var id = 1; id <= 3; id++) QuibCacheGame.AddPilotToList(QuibCacheGame.AddPilotNewById(id));
        // Leaves a gap between two pilots, so that the roster travels with an empty place.
        QuibCacheGame.RemovePilot(1);
        QuibCacheGame.SetTotalExp(70);
        WaitingItems.Add(new RewardInfo(ItemTypeEnum.ItemCandy, 2));
        PelloCacheGame.SetX2GemTimeEnd(2_000_000_000, append: false);
        WexoCacheGame.SetKeyOpenLuckyBox(KeyOpenLuckyBox.goldenChest, 6);
        AnticheatCache.numAdsWingUnlock[3] = 2;
        AnticheatCache.SetMiniChestLevel(11, 11);
        CacheGame.SetNumberDailyQuestAchieved(nameof(GameContext.TypeItemDailyQuest.KillBossHard), 12);
        CacheGame.SetTotalItemLife(3);
        // Each group gets a day of its own, which lets the test notice groups that were merged on
        // the way.
        for (var group = 1; group <= 3; group++) AnticheatCache.SetTimeStartTrialShopGroupElement(group, new DateTime(2026, 12, group));
        SocialManager.FBSetAlreadyClaimFriendsReward(5);
    }

    private static string Text(byte[] json) => Encoding.UTF8.GetString(json);
}
