namespace Quorvel.Game.Tests;

public sealed class NewerTablesTests : GameTest
{
    private readonly Func<string, Task<string?>> _fetch = AutoLoadConfigFile.Fetch;

    public override void Dispose()
    {
        AutoLoadConfigFile.Fetch = _fetch;
        foreach (var key in new[] { "sirializable_set_key", "asset_bundle_enable", "asset_bundle_current_version", "asset_bundle_url" }) Prefs.Delete(key);
        base.Dispose();
    }

    [Theory]
    [InlineData("1,2147483647,1,7,a", "a", 7)]
    [InlineData("1,2147483647,1,7,a\n1,2147483647,1,8,b\n", "b", 8)]
    [InlineData("no\n1,2147483647,1,7,a\n1,x,1,9,b", "a", 7)]
    [InlineData("1,2,1,7,a", "", 0)]
    [InlineData("1,2147483647,1,7,broken", "", 0)]
    [InlineData("1,2147483647,1,7,away", "", 0)]
    public void The_last_fitting_set_is_kept_if_it_can_be_read(string index, string kept, int version)
    {
        var sets = new Dictionary<string, string> { ["a"] = """{"Avatars":[{"ID":1}]}""", ["b"] = """{"Avatars":[{"ID":2}]}""", ["broken"] = "{" };
        AutoLoadConfigFile.IndexAddress = "index";
        AutoLoadConfigFile.Fetch = address => Task.FromResult(address.StartsWith("index?p=", StringComparison.Ordinal) ? index : sets.GetValueOrDefault(address));
        _ = new SceneObject("loader").Add<AutoLoadConfigFile>();
        World.Run(1);
        Assert.Equal(sets.GetValueOrDefault(kept, ""), Prefs.GetText("sirializable_set_key"));
        Assert.Equal((version, kept.Length > 0 ? 1 : -1), (Prefs.GetInt("asset_bundle_current_version"), Prefs.GetInt("asset_bundle_enable", -1)));
    }

    [Fact]
    public void The_games_version_has_a_code() => Assert.Equal(96500, AutoLoadConfigFile.VersionCode("96.5"));
}
