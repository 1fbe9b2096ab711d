/*
 * Feeds AutoLoadConfigFile with table sets from memory and checks which of them it saves and when
 * they take effect. Offer replaces the static Fetch, so the index and the sets in Sets are
 * answered without a network. The outcome is read from Prefs, CachePvp and AvatarSheetSource, and
 * ConfigLoaderInit.UseSavedSet plays the next start. Fetch and the tables are shared by the whole
 * process, so Dispose restores both.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Quorvel.Game.Tests;

public sealed class NewerTablesTests : GameTest
{
    /// <summary>
    /// Has to stand above Sets: static fields are initialised in textual order, and building the
    /// sets reads this one.
    /// </summary>
    private static readonly SerializableSet Own = SerializableSet.Read(Deserializer.TableFolder);

    /// <summary>
    /// The first two are complete sets with one avatar each. The others each break one rule: a key
    /// given twice, tables missing, a column missing from one row, and text that is no JSON.
    /// </summary>
    private static readonly Dictionary<string, string> Sets = new()
    {
        ["a"] = WithAvatars("""[{"ID":77,"hp":0.5}]"""),
        ["b"] = WithAvatars("""[{"ID":78}]"""),
        ["twice"] = WithAvatars("""[{"ID":1},{"ID":1}]"""),
        ["partial"] = """{"Avatars":[{"ID":1}]}""",
        ["older"] = Changed(set => set["DataCoefficientEnemys"]![0]!.AsObject().Remove("blow")),
        ["broken"] = "{",
    };

    private readonly Func<string, Task<string?>> _fetch = AutoLoadConfigFile.Fetch;

    public override void Dispose()
    {
        AutoLoadConfigFile.Fetch = _fetch;
        Deserializer.Deserialize(Own);
        base.Dispose();
    }

    /// <summary>
    /// The fourth field of an index line is the version that gets stored, the fifth the address of
    /// the set, and an optional sixth its SHA-256. HASH becomes the hash of set "a", so it fits in
    /// the second case and rules out "b" in the third. Unreadable lines are passed over, and "away"
    /// has no answer.
    /// </summary>
    [Theory]
    [InlineData("1,2147483647,1,7,a\n1,2147483647,1,8,b\n", "b", 8)]
    [InlineData("no\n1,2147483647,1,7,a,HASH\n1,x,1,9,b", "a", 7)]
    [InlineData("1,2147483647,1,7,b,HASH", "", 1)]
    [InlineData("1,2,1,7,a", "", 1)]
    [InlineData("1,2147483647,1,7,broken\n1,2147483647,1,7,partial\n1,2147483647,1,7,older\n1,2147483647,1,7,twice\n1,2147483647,1,7,away", "", 1)]
    public void The_last_fitting_set_is_kept_if_the_game_could_run_on_it(string index, string kept, int version)
    {
        Offer(index.Replace("HASH", Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Sets["a"])))), answersAfter: Task.CompletedTask);
        AwaitEnd(new SceneObject("loader").Add<AutoLoadConfigFile>());
        // If nothing is kept, both sides are empty, the version stays 1 and the switch below is
        // -1.
        Assert.True(Sets.GetValueOrDefault(kept, "") == Prefs.GetText("sirializable_set_key"));
        Assert.Equal((version, kept.Length > 0 ? 1 : -1), (CachePvp.assetBundleCurrentVersion, CachePvp.assetBundleEnable));
    }

    [Fact]
    public void A_set_that_comes_when_the_first_scene_is_long_gone_counts_from_the_next_start()
    {
        // Holds back the answer until the scene has changed, which makes the set arrive late.
        var answer = new TaskCompletionSource();
        Offer("1,2147483647,1,7,a", answer.Task);
        _ = Scenes.Load("LoadStart");
        World.Run(1);
        _ = Scenes.Open("Test");
        World.Run(1);
        answer.SetResult();
        Assert.True(SpinWait.SpinUntil(() => { World.Step(); return CachePvp.assetBundleEnable == 1; }, TimeSpan.FromSeconds(20)));
        // The late set is saved but not applied, so tables do not change under a running game.
        Assert.DoesNotContain(77, AvatarSheetSource.GetDictionary().Keys);
        ConfigLoaderInit.UseSavedSet();
        Assert.Equal(0.5f, AvatarSheetSource.Get(77).hp);
    }

    [Theory]
    [InlineData("partial")]
    [InlineData("older")]
    public void A_saved_set_that_lacks_a_table_or_a_column_is_forgotten(string saved)
    {
        var first = AvatarSheetSource.Get(12);
        Prefs.SetText("sirializable_set_key", Sets[saved]);
        CachePvp.assetBundleEnable = 1;
        ConfigLoaderInit.UseSavedSet();
        // The same row object shows that the stores were not replaced, not even by equal data.
        Assert.Same(first, AvatarSheetSource.Get(12));
        Assert.Empty(Prefs.GetText("sirializable_set_key"));
    }

    [Fact]
    public void The_games_version_has_a_code() => Assert.Equal(96500, AutoLoadConfigFile.VersionCode("96.5"));

    /// <summary>
    /// A completed task answers at once, a pending one delays index and sets alike. An unknown
    /// address gives null.
    /// </summary>
    private static void Offer(string index, Task answersAfter)
    {
        CachePvp.assetBundleUrl = "index";
        AutoLoadConfigFile.Fetch = async address =>
        {
            await answersAfter.ConfigureAwait(false);
            return address.StartsWith("index?p=", StringComparison.Ordinal) ? index : Sets.GetValueOrDefault(address);
        };
    }

    private static void AwaitEnd(Behaviour loader) =>
        Assert.True(SpinWait.SpinUntil(() => { World.Step(); return loader.Object.Destroyed; }, TimeSpan.FromSeconds(20)));

    /// <summary>Columns that a row leaves out are those of the first portrait.</summary>
    private static string WithAvatars(string rows) => Changed(set =>
    {
        var usual = set["Avatars"]![0]!.AsObject();
        // TryAdd keeps the values a row brings, so {"ID":77,"hp":0.5} only gains the other
        // columns. Values are cloned because a JsonNode can have only one parent.
        var all = JsonNode.Parse(rows)!.AsArray();
        foreach (var row in all)
            foreach (var (column, value) in usual) row!.AsObject().TryAdd(column, value?.DeepClone());
        set["Avatars"] = all;
    });

    private static string Changed(Action<JsonNode> change)
    {
        // Works on a freshly parsed copy, so Own stays whole for Dispose.
        var set = JsonNode.Parse(Own.ToJson())!;
        change(set);
        return set.ToJsonString();
    }
}
