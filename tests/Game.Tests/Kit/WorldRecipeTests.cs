namespace Quorvel.Game.Tests.Kit;

public class WorldRecipeTests : GameTest
{
    [Fact]
    public void More_worlds_stand_in_files_of_their_own_and_a_number_that_is_taken_is_reported()
    {
        var file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "Worlds-far.xml");
        File.WriteAllText(file, """<Worlds><World number="900" boss="BossW2"/><World number="1" boss="BossW2"/></Worlds>""");
        using var errors = new LoggedErrors();
        try
        {
            Assets.Add(file);
            WorldRecipe.Forget();
            Assert.Equal((900, "BossW2"), (WorldRecipe.Of(900).Number, WorldRecipe.Of(900).Boss));
            Assert.Contains("World 1 has more than one recipe", Assert.Single(errors.Lines));
        }
        finally
        {
            Assets.UseRoot(null);
            WorldRecipe.Forget();
            Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
        }
    }
}
