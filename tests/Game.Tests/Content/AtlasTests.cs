namespace Quorvel.Game.Tests;

public class AtlasTests : GameTest
{
    [Fact]
    public void No_boss_is_in_the_atlas_that_every_fight_needs() =>
        Assert.DoesNotContain(Sprites.Names.ToArray(), name => name.Length > 4 && name.StartsWith("boss", StringComparison.Ordinal) && char.IsDigit(name[4])
            && Sprites.Find(name).Page!.Name.StartsWith("battle", StringComparison.Ordinal));

    [Fact]
    public void A_boss_is_read_when_its_level_is_built_and_needed_until_that_is_left()
    {
        var page = Sprites.Find("boss1").Page!;
        Scenes.Open("Elsewhere");
        page.Release();
        var wanted = new List<TexturePage>();
        TexturePage.Wanted += wanted.Add;

        BattleStage.Open("Level1", Difficulty.Normal, withPilot: false);
        var withoutBoss = (wanted.Contains(page), page.IsNeeded);
        BattleStage.Open("Level7", Difficulty.Normal, withPilot: false);
        var withBoss = (wanted.Contains(page), page.IsNeeded);
        TexturePage.Wanted -= wanted.Add;
        Scenes.Open("Elsewhere");

        Assert.Equal(((false, false), (true, true), false), (withoutBoss, withBoss, page.IsNeeded));
    }
}
