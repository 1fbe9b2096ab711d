/*
 * Drives the exhibit of developer tools through its buttons and checks what each brings about in
 * the log or in the scene. The constructor shows the exhibit and lets it settle before each case;
 * Press then finds a button by its label and taps it, and World.Run gives the effect time to
 * appear or to end.
 */
using QuorvelSDK.CrossPromotion;

namespace Quorvel.Game.Tests.Core;

public sealed class DevExhibitTests : ServicesTest
{
    public DevExhibitTests()
    {
        new DevToolsExhibit().Show();
        World.Run(2);
    }

    [Theory]
    [InlineData("GenObject", " ========== 1")]
    [InlineData("Example", "Parallel End!")]
    [InlineData("Profiler stats", "Available stats:\n")]
    public void A_probe_answers_in_the_log(string button, string line)
    {
        Press(button);
        World.Run(12);

        Assert.Contains(Logged, logged => logged.Contains(line));
    }

    [Fact]
    public void A_keyed_call_is_heard_and_answered_by_name()
    {
        // Fetched before the press, so that the test holds the very spark that must be active at
        // 0.5 and inactive again by 1.5.
        var spark = ObjectPoolManager_Morvane.instance!.GetUsableSparkParticle();

        Press("Keyed call");
        World.Run(0.5);
        Assert.True(spark.Active);
        World.Run(1);
        Assert.False(spark.Active);
    }

    [Fact]
    public void A_badge_swells_in_under_the_canvas_and_a_tap_sends_it_back()
    {
        Press("Badge");
        World.Run(1);
        var badge = Scenes.FindObject("DevBadge")!;
        // A scale of 1 means that the swelling has finished.
        Assert.Equal((Scenes.Find<Canvas>()!.Object, 1f), (badge.Parent, badge.LocalScale.X));
        Tap(badge.GetInChildren<Button>()!);
        World.Run(1);
        Assert.False(badge.Alive());
    }

    [Theory]
    [InlineData(PromoType.Fixed)]
    [InlineData(PromoType.Float)]
    public void A_promotion_comes_and_goes_by_its_buttons(PromoType type)
    {
        bool IsSeen() => PromoCanvasCreator.Initiate().GetAll<VideoController>().Any(video => video.promoType == type && video.rawImage.InPlay);
        var promo = Scenes.Find<PromoTest>()!;
        // Both cases must start with nothing in view, or the press could not be shown to bring the
        // promotion.
        promo.HideFloat();
        Assert.False(IsSeen());

        Press($"Show{type}");
        World.Run(1);
        Assert.True(IsSeen());

        // Raises the click itself instead of going through Tap.
        Named($"Hide{type}").Clicked.Invoke();
        World.Run(1);
        Assert.False(IsSeen());
    }

    /// <summary>
    /// Single throws unless exactly one button bears the label, so labels under "buttons" must be
    /// unique.
    /// </summary>
    private static Button Named(string name) =>
        Scenes.FindObject("buttons")!.GetAll<Button>().Single(button => button.Object.GetInChildren<Label>()!.Text == name);

    private static void Press(string name) => Tap(Named(name));
}
