namespace Quorvel.Game.Tests.Flow;

public class LevelResultTests
{
    [Theory]
    [InlineData(10, 79, 100, true, "")]
    [InlineData(10, 80, 100, true, "2")]
    [InlineData(10, 100, 100, true, "23")]
    [InlineData(22, 80, 100, true, "2")]
    [InlineData(22, 100, 100, false, "3")]
    public void Stars_ask_for_kills_and_later_for_flying_untouched(int level, int killed, int killable, bool untouched, string stars)
    {
        var mission = new CheckMissionCampaign(killed, killable, untouched, rescued: 0, level);
        const GameContext.LevelCampaignType type = GameContext.LevelCampaignType.Classic;
        Assert.Equal(stars, (mission.IsStar2(type) ? "2" : "") + (mission.IsStar3(type) ? "3" : ""));
    }

    [Theory]
    [InlineData(59, 100, GameContext.LevelCampaignType.Classic, false)]
    [InlineData(60, 100, GameContext.LevelCampaignType.Classic, true)]
    [InlineData(0, 100, GameContext.LevelCampaignType.Survivor, true)]
    public void A_victory_counts_from_sixty_percent(int killed, int enemies, GameContext.LevelCampaignType type, bool counts) =>
        Assert.Equal(counts, LevelResult.IsPassed(killed, enemies, type));

    [Theory]
    [InlineData(LevelEnd.Lost, 0, 70, 0)]
    [InlineData(LevelEnd.Lost, 1, 70, 2)]
    [InlineData(LevelEnd.Lost, 88, 70, 99)]
    [InlineData(LevelEnd.Won, 88, 70, 100)]
    [InlineData(LevelEnd.Lost, 89, 150, 59)]
    [InlineData(LevelEnd.Lost, 90, 150, 60)]
    public void A_defeat_reads_neither_as_all_destroyed_nor_as_enough_for_a_victory(LevelEnd end, int killed, int enemies, int percent) =>
        Assert.Equal(percent, new LevelResult(end, 7, GameContext.DIFFICULT_NOMAL, killed, enemies, Seconds: 60).PercentKilled);

    [Fact]
    public void Shot_helpers_make_up_for_nobody_who_got_away() =>
        Assert.Equal(96, new LevelResult(LevelEnd.Won, 7, GameContext.DIFFICULT_NOMAL, Killed: 88, Enemies: 70, Seconds: 60) { Missed = 3 }.PercentKilled);

    [Theory]
    [InlineData(1, 1000, "1%")]
    [InlineData(995, 1000, "99%")]
    [InlineData(1000, 1000, "100%")]
    public void Life_reads_neither_lost_nor_whole_too_early(float now, float most, string text) => Assert.Equal(text, UIIngameTopInfo.Percent(now, most));

    [Theory]
    [InlineData(0, 10, 10, false, 80)]
    [InlineData(3, 10, 10, false, 65)]
    [InlineData(0, 3, 30, false, 40)]
    [InlineData(0, 3, 10, true, 30)]
    [InlineData(20, 10, 10, false, 30)]
    public void Gems_get_rarer_with_each_one_and_in_worlds_left_behind(int today, int level, int highest, bool isReplay, int percent) =>
        Assert.Equal(percent, ResourceDropInGameController.GetRateDropGem(80, today, level, highest, isReplay));

    [Theory]
    [InlineData(3, 100)]
    [InlineData(10, 97)]
    [InlineData(15, 81)]
    [InlineData(20, 59)]
    [InlineData(25, 30)]
    [InlineData(90, 30)]
    public void A_level_played_too_often_brings_less(int earlierPlays, float percent) => Assert.Equal(percent, MainScene.DropPercentAfter(earlierPlays));
}
