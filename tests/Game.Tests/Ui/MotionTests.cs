/*
 * Checks moving and adapting parts of the interface: entrances, page turns, fades, sprite films,
 * tips, tickers and draw orders. Most tests build a small object from markup with Make, run the
 * world for a set time and compare where things stand. Many of them interrupt a motion halfway,
 * because a part must come to rest in its laid-out place and not where it was caught. The screen
 * shape is shared by all tests, so it is put back after each one.
 */
using System.Numerics;
using OrrinLibs;

namespace Quorvel.Game.Tests.Ui;

public sealed class MotionTests : InterfaceTest
{
    public override void Dispose()
    {
        // The shape is static and would otherwise leak from the screen test into whatever runs
        // next.
        ScreenShape.Use(ScreenShape.Window);
        base.Dispose();
    }

    [Theory]
    [InlineData("""<EffectOpenPopup/>""")]
    [InlineData("""<EffectOpenPopup effectType="MoveUp"/>""")]
    [InlineData("""<Slide effectType="MoveLeft" delayTime="0.05"/>""")]
    [InlineData("""<AdvanceSlide type="MoveUp MoveRight"/>""")]
    [InlineData("""<AdvanceScale/>""")]
    public void An_entrance_that_is_broken_off_plays_again_and_ends_at_rest(string entrance)
    {
        var thing = Make($"""<Picture Size="100,100" Left="20">{entrance}</Picture>""");
        for (var round = 0; round < 2; round++)
        {
            // Switching off and on in the second round breaks off an entrance that has run for
            // only 0.1 seconds. If the halfway place were taken for the resting place, the end
            // would drift with each round.
            thing.Active = false;
            thing.Active = true;
            World.Run(0.1);
            Assert.NotEqual((new(-290, 0), Vector2.One), (thing.LocalPosition, thing.LocalScale));
        }
        World.Run(1);
        // On a canvas 720 wide the left edge is -360, so Left 20 and half the width of 100 put the
        // centre at -290.
        Assert.Equal((new(-290, 0), Vector2.One, 20), (thing.LocalPosition, thing.LocalScale, thing.Need<Picture>().Left));
    }

    [Theory]
    [InlineData(0.2, true)]
    [InlineData(0.5, false)]
    public void A_page_that_is_turned_to_while_a_part_still_slides_in_has_it_in_its_place(double after, bool leavesAgain)
    {
        var part = Make("""<Object><Picture name="part" Size="100,100" at="50,0"><Slide effectType="MoveRight" delayTime="0.1"/></Picture></Object>""")
            .Child("part")!;
        World.Run(after);
        PageTurn.Play(part, side: 1);
        World.Run(0.1);
        // The tuple assigns from left to right, so the part is switched off and then on, which
        // starts its entrance again in the middle of the page turn.
        if (leavesAgain) (part.Active, part.Active) = (false, true);
        World.Run(1);
        Assert.Equal((new(50, 0), 1), (part.LocalPosition, part.Need<Picture>().Alpha));
    }

    [Fact]
    public void Mixed_effects_run_together_and_stay_at_rest_once_they_are_killed()
    {
        var thing =
            Make("""<Object><SlideInSlideOut range="80,0"/><Object name="zoom"><ZoomInZoomOut/></Object><Object name="mix"><Mix eff="@root @zoom"/>"""
                + """</Object></Object>""");
        var mix = thing.Child("mix")!.Need<Mix>();
        Assert.Equal(2.6f, mix.Get().Duration, 0.001f);
        // Both effects take their starting values as soon as the mix is fetched, before any time
        // has run.
        Assert.Equal((80, 0), (thing.LocalPosition.X, thing.Child("zoom")!.LocalScale.X));
        World.Run(0.1);
        mix.OnKill();
        // This ends 2.4 seconds after the start, inside the 2.6 that the mix lasts, so an effect
        // that was still running would not yet be at rest.
        World.Run(2.3);
        Assert.Equal((0, 1), (thing.LocalPosition.X, thing.Child("zoom")!.LocalScale.X));
    }

    [Fact]
    public void A_forced_fade_starts_over_and_leaves_a_panels_stage_alone()
    {
        var panel = Make("""<Panel><FadeEffectPanel inTime="1"/></Panel>""").Need<Panel>();
        var effect = panel.Get<FadeEffectPanel>()!;
        Chain.Start().Play(effect.FadeInImmediate);
        Assert.Equal(0, panel.Alpha);
        World.Run(1.1);
        // The forced fade runs for its full second, but the stage stays Out: forcing the picture
        // does not count as the panel having entered.
        Assert.Equal((1, EffectStage.Out), (panel.Alpha, effect.effectStage));
        Chain.Start().Play(effect.FadeOutImmediate);
        World.Run(0.3);
        Assert.False(panel.Object.Active);
    }

    [Fact]
    public void Pictures_play_on_in_a_pause_while_a_growing_panel_waits()
    {
        var film = Make("""<Picture><UISpriteAnimation2 prefix="hit_" loop="2" frameRate="0.1" disableAfterFinished="true"/></Picture>""").Need<Picture>();
        var panel = Make("""<Picture Size="400,200"><Extend sBG="@self" content="@text" fromX="10" fromY="10"/><Label name="text"/></Picture>""");
        // World time stands still in this block. The film must reach its end and switch itself
        // off, while the panel stays at its starting size of 10 by 10 until the block is left.
        using (Time.Slow(0))
        {
            World.Run(0.55);
            Assert.Equal("hit_1", film.Sprite);
            World.Run(0.4);
            Assert.Equal((false, new(10, 10)), (film.Object.Active, panel.Need<Picture>().Size));
        }
        World.Run(1.2);
        Assert.Equal((true, new(400, 200)), (panel.Child("text")!.Active, panel.Need<Picture>().Size));
    }

    /// <summary>
    /// The limit is exclusive: a swipe of exactly 20 springs back to 0, and 21 moves on to the next
    /// page at -735.
    /// </summary>
    [Theory]
    [InlineData(20, 0)]
    [InlineData(21, -735)]
    public void A_swipe_of_more_than_twenty_turns_the_page(int swipe, float page)
    {
        var pages = Make("""<Object><Panel name="ContentScroll" Size="720,400" StopsTouches="true"/><ScrollSnap/></Object>""");
        foreach (var (down, x) in new[] { (true, 0), (false, -swipe) })
        {
            Input.FeedTouch(0, down, new Vector2(x, 0));
            World.Step();
        }
        World.Run(0.6);
        Assert.Equal(page, pages.LocalPosition.X);
    }

    /// <summary>
    /// The view follows the safe height at a width of 720: 2250 * 720 / 1080 = 1500. A very tall
    /// screen is capped, so 3200 gives 1562 and not 1600. A wide one keeps 1280 high and widens
    /// instead: 1280 * 1000 / 1450 gives 882. The pinned object follows the full height, as in 2340
    /// * 720 / 1080 / 2 = 780.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 1920, 720, 1280, 1, 640)]
    [InlineData(1080, 2340, 2250, 720, 1500, 0.938f, 780)]
    [InlineData(1440, 3200, 3200, 720, 1562, 0.938f, 780)]
    [InlineData(1000, 1450, 1450, 882, 1280, 1.11f, 522)]
    public void The_interface_adapts_to_the_screen(int width, int height, int safeTop, int viewWidth, int viewHeight, float popupScale, int pinnedY)
    {
        ScreenShape.Use(new ScreenShape(new(width, height), safeTop));
        var view = Make("<Panel><UIViewportControl/></Panel>").Need<Panel>();
        var (popup, pinned) = (Make("<Object><ScalePopup/></Object>"), Make("""<Object><UIAnchorCustom side="Top"/></Object>"""));
        var bar = Make("""<Picture Size="100,100" Top="0"><CheckAnchorIphoneX/></Picture>""");
        World.Run(0.1);
        Assert.Equal((new(viewWidth, viewHeight), popupScale, pinnedY), (view.Size, popup.LocalScale.X, pinned.LocalPosition.Y));
        // The bar's centre is 640 - 50 = 590 when it touches the top, and 60 lower where the safe
        // area ends below the screen's edge.
        Assert.Equal(safeTop < height ? 530 : 590, bar.LocalPosition.Y);
    }

    /// <summary>
    /// The text stands 50 below its target, as from -100 to -150. At -500 there is no room
    /// underneath, so it goes 50 above and the background is turned over.
    /// </summary>
    [Theory]
    [InlineData(120, -100, 155, -150, -1)]
    [InlineData(-300, -500, -310, -450, 1)]
    [InlineData(0, -400, 35, -450, -1)]
    public void A_tip_stands_beside_its_target_within_the_screen(float x, float y, float textX, float textY, float flip)
    {
        var tip = PanelTooltipInfo.Instance!.SetLocalPosition(x, y);
        Assert.Equal((new(textX, textY), flip), (tip.lDesInfo.Object.LocalPosition, tip.sBG.LocalScale.Y));
    }

    [Fact]
    public void A_box_that_is_tapped_from_its_own_change_stays_as_it_is()
    {
        var box = Templates.Spawn("CheckBox", Room.Object).Need<UICheckBox>();
        // The handler clicks the box again while the first change is still being reported. That
        // inner click has to be ignored, or the box would flip straight back.
        box.onChange += _ => box.Click();
        Tap(box);
        Assert.Equal((true, true), (box.Enable, box.icon!.Active));
    }

    [Fact]
    public void A_tap_on_the_words_beside_a_box_sets_it()
    {
        var box = Templates.Spawn("CheckBox", Room.Object).Need<UICheckBox>();
        box.words = new Label { Size = new Vector2(200, 40) };
        new SceneObject("words", Room.Object) { LocalPosition = new Vector2(140, 0) }.Add(box.words);
        World.Step();
        foreach (var isDown in new[] { true, false })
        {
            Input.FeedTouch(0, isDown, box.words.Object.Position + new Vector2(90, 0));
            World.Step();
        }
        Assert.True(box.Enable);
    }

    [Fact]
    public void News_run_half_a_second_a_character_and_more_news_join_them()
    {
        var ticker = ButtonTextRunning.Instance;
        ticker.SetData("0123456789", isRunning: false, startX: 360, timePassed: 0, url: "");
        World.Run(2);
        // Ten characters last 5 seconds, and the joined text of 14, with its space, lasts 7. The
        // ticker therefore still runs at 6.8 seconds and is empty at 7.2.
        ticker.SetData("abc", isRunning: true, startX: 360, timePassed: 0, url: "");
        World.Run(4.8);
        Assert.Equal(("0123456789 abc", true), (ticker.currentText, ticker.Strip.Active));
        World.Run(0.4);
        Assert.Equal(("", false), (ticker.currentText, ticker.Strip.Active));
    }

    [Fact]
    public void News_that_are_cut_short_are_remembered_where_they_stood()
    {
        var ticker = ButtonTextRunning.Instance;
        ticker.SetData("0123456789", isRunning: false, startX: 360, timePassed: 1, url: "");
        World.Run(2);
        // The place is read before the object is destroyed, since destroying it is what hands
        // text, place and time to the popup manager. The time includes the second that had already
        // passed: 1 + 2 = 3.
        var place = ticker.currentPositionX;
        ticker.Object.DestroyNow();
        var (text, start, seconds) = PopupManager.Instance.RunningText!.Value;
        Assert.Equal(("0123456789", place, 3), (text, start, MathF.Round(seconds)));
    }

    [Fact]
    public void Rigs_and_masks_rise_with_their_popup_and_the_picture_stays_the_same()
    {
        var popup = Make("""
            <Panel SortingOrder="10">
              <Object scale="80"><Rig Sheet="WaspRig" Order="2"/></Object>
              <SpriteMask Size="40,40" BackOrder="1" FrontOrder="2"/>
              <Picture Size="50,50" Depth="5"/>
            </Panel>
            """);
        ILayerManager[] managers = [new UIPanelLayerManager(), new SpriteMaskLayerManager(), new SpineLayerManager()];
        foreach (var manager in managers) manager.Init(popup);
        var before = Drawn();
        LayerManager.SetLayer(managers, 100);
        // All orders rise by 90, from 2 to 92 and from 1 to 91, so the rig stays within the mask's
        // range and the drawing is unchanged.
        Assert.Equal((92, 91), (popup.GetInChildren<Rig>()!.Order, popup.GetInChildren<SpriteMask>()!.BackOrder));
        Assert.Equal(before, Drawn());
        // This proves the comparison can fail: with a front order below the rig's the mask no
        // longer covers it, and the drawing differs.
        popup.GetInChildren<SpriteMask>()!.FrontOrder = 0;
        Assert.NotEqual(before, Drawn());

        static object[] Drawn()
        {
            var list = new DrawList();
            list.Build();
            return [.. list.Vertices, .. list.Batches];
        }
    }

    [Fact]
    public void Limits_tell_which_values_will_not_do()
    {
        var range = new MinMaxRangeAttribute(0, 10);
        // Both ends of the range are allowed; 11 lies beyond it, and 6 to 5 is refused because its
        // ends are reversed.
        Assert.Equal([true, false, false], new MinMax[] { new(0, 10), new(5, 11), new(6, 5) }.Select(value => range.Complaint(value) == null));
        // 5 combines the bits 1 and 4 and is accepted, while 16 is refused.
        Assert.Equal([true, false], new[] { 5, 16 }.Select(value => new EDFlagAttribute().Complaint((AdvanceSlide.Type)value) == null));
    }

    private SceneObject Make(string xml) => Templates.Read("Moving", xml).Copy(Room.Object);
}
