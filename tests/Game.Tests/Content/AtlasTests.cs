/*
 * Checks when pictures of bosses are asked for, held and let go, so that fights without a boss
 * don't carry them. The tests listen to the static TexturePage.Wanted while they open levels or
 * look up sprites, and move to the scene "Elsewhere" to end a page's use. Each has to take its
 * listener off again, or later tests would still fill its list.
 */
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
        // Looking the sprite up may itself count as a use, so the scene is left and the page
        // released before listening starts.
        var page = Sprites.Find("boss1_body").Page!;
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

    [Fact]
    public void A_picture_goes_half_a_minute_after_its_last_use_and_is_read_again_for_the_next_who_asks()
    {
        var (dropped, wanted) = (new List<TexturePage>(), new List<TexturePage>());
        var uses = new PageUses(dropped.Add);
        var page = Sprites.Find("boss1").Page!;
        uses.Add(page);
        // A whole minute in the scene that asked drops nothing. Once that scene is left, 28
        // seconds are still too few, and 88 in all are enough.
        Assert.Empty(After(seconds: 60));

        Sprites.Find("boss1");
        Scenes.Open("Elsewhere");
        Assert.Empty(After(seconds: 28));
        Assert.Equal([page], After(seconds: 60));

        TexturePage.Wanted += wanted.Add;
        var before = wanted.Contains(page);
        Sprites.Find("boss1");
        TexturePage.Wanted -= wanted.Add;
        Assert.Equal((false, true), (before, wanted.Contains(page)));

        // Returns the one list that grows through the whole test, so the later comparison with
        // [page] also proves that the page was dropped only once.
        List<TexturePage> After(int seconds)
        {
            for (var i = 0; i < seconds; i++)
            {
                World.Run(1);
                uses.BeginPicture();
            }
            return dropped;
        }
    }
}
