/*
 * Runs cross promotion from a local folder: Download writes a clip and a list into it and starts
 * the promotion, and Show asks for the promotion and returns its player, or null if none came up.
 * The tests follow the cached list through bad entries, showings, versions and installed apps.
 * Waiting times are tested by moving Now, which the wall clock of ServicesTest reads, and not by
 * running the world. The last test checks the two kinds of persistent singleton.
 */
using QuorvelSDK.CrossPromotion;
using Promotions = QuorvelSDK.CrossPromotion.QSDK.CrossPromotion;

namespace Quorvel.Game.Tests;

public sealed class PromotionTests : ServicesTest
{
    /// <summary>
    /// The rows try a name that climbs out of the folder, two absolute links, an empty link, and a
    /// quotation mark that breaks the JSON. Each must leave no cache folder and no download under
    /// way, or the good list could not follow.
    /// </summary>
    [Theory]
    [InlineData("../x", "clip.txt")]
    [InlineData("x", "http://elsewhere.example/clip.txt")]
    [InlineData("x", "file:///etc/hostname")]
    [InlineData("x", "")]
    [InlineData("x\"", "clip.txt")]
    public void A_bad_list_writes_nothing_and_a_good_one_works_afterwards(string name, string link)
    {
        Download(name, link);
        Assert.False(Directory.Exists(Path.Combine(Folder, "cache")) || CrossPromoFlag.IsDownloading);
        Download("Good", "clip.txt");
        Assert.True(CrossPromoFlag.ReadyToShowPromo && File.Exists(CacheController.CachePath + "Fixed/Good.mp4"));
    }

    [Fact]
    public void A_promotion_is_shown_counted_and_held_back_until_a_new_version_renews_it()
    {
        Download("Good", "clip.txt");
        Assert.Equal(new Vector2(868, 483), Show()!.rawImage.Size);
        Tap(Scenes.FindObject("CloseButton")!.Need<Button>());
        // The list sets Capping to 30 and MaxNumberToShow to 2. After 20 seconds nothing is shown,
        // after 31 the second showing comes, and with it the allowance is used up.
        Now = Now.AddSeconds(20);
        Assert.Null(Show());
        Now = Now.AddSeconds(11);
        Assert.NotNull(Show());

        // Loading the same version again must keep the used-up count; version 2 brings back both
        // showings.
        Download("Good", "clip.txt");
        Assert.Equal(0, CacheController.GetCachePromoInfos().Single().MaxNumberToShow);
        Download("Good", "clip.txt", version: "2");
        Assert.Equal(2, CacheController.GetCachePromoInfos().Single().MaxNumberToShow);

        // A promotion for an app that is already installed drops out of the cached list.
        Outside.Services.IsAppInstalled = _ => true;
        Download("Good", "clip.txt", version: "2");
        Assert.Empty(CacheController.GetCachePromoInfos());
    }

    [Fact]
    public void A_cached_path_outside_the_cache_is_never_deleted()
    {
        var precious = Path.Combine(Folder, "precious");
        File.WriteAllText(precious, "");
        // The cached entry names a file two folders above the cache path. The download then
        // replaces that entry, which is when an old clip might be deleted.
        CacheController.WriteJson("quorvel.game.cnf",
            JsonHelper.ToJson([new CrossGameItem { Name = "Good", VideoFixedCache = CacheController.CachePath + "../../precious" }]));
        Download("Good", "clip.txt");
        Assert.True(File.Exists(precious));
    }

    [Fact]
    public void Of_two_singletons_the_first_stays_unless_it_is_humble()
    {
        var (proud, humble) = (Proud.Instance, Humble.Instance);
        World.Step();
        // Second instances are added while the first are alive. Of the Proud pair the newcomer
        // goes, of the Humble pair the older one, and the survivors must also outlast the change
        // of scene.
        var (secondProud, secondHumble) = (new SceneObject().Add<Proud>(), new SceneObject().Add<Humble>());
        World.Step();
        Scenes.Open("Next");
        Assert.Equal((proud, secondHumble, false, false), (Proud.Instance, Humble.Instance, secondProud.Alive(), humble.Alive()));
    }

    private static VideoController? Show()
    {
        Promotions.ShowFixedPromo();
        World.Run(0.1);
        return Scenes.Find<VideoController>();
    }

    private void Download(string name, string link, string version = "1")
    {
        var served = Directory.CreateDirectory(Path.Combine(Folder, "promotions")).FullName;
        File.WriteAllText(Path.Combine(served, "clip.txt"), "HouseClipSwarm 1280 720");
        // With three dollar-free braces apart, {{name}} and its like are filled in here and single
        // braces stay JSON. Nothing is escaped, which is how the row with a quotation mark yields
        // a broken list.
        File.WriteAllText(Path.Combine(served, "test.cnf"),
            $$"""{"Videos":[{"Name":"{{name}}","PackageName":"p","VideoFixedUrl":"{{link}}","Version":"{{version}}","MaxNumberToShow":2,"Capping":30}]}""");
        Promotions.InitCrossPromotion();
        World.Run(0.2);
    }

    private sealed class Proud : QuorvelSDK.CrossPromotion.PersistentSingleton<Proud>;

    private sealed class Humble : PersistentHumbleSingleton<Humble>;
}
