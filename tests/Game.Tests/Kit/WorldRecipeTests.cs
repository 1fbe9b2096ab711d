namespace Quorvel.Game.Tests.Kit;

public class WorldRecipeTests : GameTest
{
    [Fact]
    public void Worlds_and_rulers_of_harder_roads_stand_in_files_of_their_own_and_what_is_taken_is_reported()
    {
        var file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "Worlds-far.xml");
        File.WriteAllText(file, """
            <Worlds>
              <World number="900" boss="BossW2"/><World number="1" boss="BossW2"/>
              <Ruler world="900" roads="Hell" boss="BossW3" picture="boss3"/><Ruler world="900" roads="Hard Hell" boss="BossW4"/>
            </Worlds>
            """);
        using var errors = new LoggedErrors();
        try
        {
            Assets.Add(file);
            WorldRecipe.Forget();
            var far = WorldRecipe.Of(900);
            Assert.Equal((900, "BossW2", "BossW2", "BossW3"), (far.Number, far.Boss, far.BossOn(Difficulty.Hard), far.BossOn(Difficulty.Hell)));
            Assert.Equal(("boss900", "boss3"), (far.PictureOn(Difficulty.Hard), far.PictureOn(Difficulty.Hell)));
            Assert.Collection(errors.Lines,
                line => Assert.Contains("World 1 has more than one recipe", line),
                line => Assert.Contains("world 900 has another ruler on that road", line));
        }
        finally
        {
            Assets.UseRoot(null);
            WorldRecipe.Forget();
            Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
        }
    }
}
