/*
 * Checks when ContentBuild runs a piece of work again, what Sweep removes, and how progress is
 * counted. Each test works in its own temporary folder, which Dispose deletes. New ContentBuild
 * objects stand for later runs, so what they know of earlier ones must come from the disk.
 */
namespace Quorvel.Content.Tests;

public sealed class ContentBuildTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose() => Directory.Delete(_root, true);

    [Fact]
    public void Only_what_changed_is_made_again_and_leftovers_go()
    {
        var (source, result) = (Path.Combine(_root, "a.txt"), Path.Combine(_root, "a.out"));
        File.WriteAllText(source, "one");
        Assert.Equal(1, Build());
        Assert.Equal(0, Build());

        File.WriteAllText(source, "two");
        Assert.Equal(1, Build());

        // The source is the same, but a missing result must be enough to make it again.
        File.Delete(result);
        Assert.Equal(1, Build());

        // This build made nothing before it swept, so the result belongs to no work and has to go.
        new ContentBuild(_root).Sweep();
        Assert.False(File.Exists(result));

        int Build()
        {
            var build = new ContentBuild(_root);
            build.Make("a", [source], () =>
            {
                File.Copy(source, result, true);
                return [result];
            });
            build.Sweep();
            return build.Made;
        }
    }

    [Fact]
    public void It_knows_how_much_is_there()
    {
        var build = new ContentBuild(_root);
        build.Expect(3);
        build.Expect(1);
        build.Make("a", [], () => []);

        // Expectations add up: one piece made of 3 + 1 is 25 percent.
        Assert.Equal(25, build.Share);
    }

    [Fact]
    public void A_project_that_moved_keeps_what_it_built()
    {
        var (before, after) = (Path.Combine(_root, "before"), Path.Combine(_root, "after"));
        Assert.Equal(1, Build(before));
        Directory.Move(before, after);
        // The root differs, so 0 is only possible if the full path plays no part in what is
        // remembered.
        Assert.Equal(0, Build(after));

        static int Build(string root)
        {
            var build = new ContentBuild(root);
            build.Make("a", [], () =>
            {
                File.WriteAllText(Path.Combine(root, "a.out"), "made");
                return [Path.Combine(root, "a.out")];
            });
            return build.Made;
        }
    }
}
