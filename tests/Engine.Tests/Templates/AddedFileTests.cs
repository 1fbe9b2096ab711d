/*
 * Two files of one name are added from different folders after a lookup has already failed: the
 * miss must not be remembered, and the file added first must keep the name.
 */
namespace Quorvel.Engine.Tests;

public class AddedFileTests : WorldTest
{
    [Fact]
    public void A_file_from_elsewhere_is_found_after_it_was_missed_and_takes_no_others_place()
    {
        var folder = Directory.CreateTempSubdirectory();
        var (first, second) = (Path.Combine(folder.FullName, "Latecomer.xml"), Path.Combine(folder.CreateSubdirectory("more").FullName, "Latecomer.xml"));
        File.WriteAllText(first, "<Object tag=\"first\"/>");
        File.WriteAllText(second, "<Object tag=\"second\"/>");
        try
        {
            Assert.False(Templates.Has("Latecomer"));

            Assets.Add(first);
            Assets.Add(second);

            Assert.Equal("first", Templates.Get("Latecomer").Tag);
        }
        finally
        {
            // Stands in finally, so that the root is put back and the folder goes even after a
            // failed assertion.
            Assets.UseRoot(null);
            folder.Delete(recursive: true);
        }
    }
}
