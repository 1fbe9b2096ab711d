/*
 * Checks which widget a finger reaches and when a touch counts as a tap, a drag or typing. The
 * tests place widgets by centre and size, mostly let buttons write a label into a shared list
 * through Note, then play touches and compare that list with the expected labels. The order of
 * placing matters, because among equals the later widget lies on top. Many rules depend on elapsed
 * time, so the seconds passed to World.Run between taps belong to what is tested.
 */
using System.Numerics;

namespace Quorvel.Engine.Tests;

public class TouchTests : InterfaceTest
{
    /// <summary>
    /// Collects what the handlers report, in order; xUnit builds a new instance for each test case,
    /// so it starts empty.
    /// </summary>
    private readonly List<string> _taps = [];

    /// <summary>
    /// The first tap passes through the plain picture and the button with TakesTaps off and reaches
    /// "above". The second is held by the picture with StopsTouches, so the list keeps its single
    /// entry.
    /// </summary>
    [Fact]
    public void Only_what_lies_on_top_is_touched()
    {
        Note(Put<Button>(0, 0, 200, 80), "below");
        Note(Put<Button>(0, 0, 200, 80), "above");
        Put<Picture>(0, 0, 300, 300);
        Note(Put<Button>(0, 0, 200, 80, set: button => button.TakesTaps = false), "only a picture");
        Tap(0, 0);
        Put<Picture>(0, 0, 300, 300, set: dim => dim.StopsTouches = true);
        Tap(0, 0);
        Assert.Equal(["above"], _taps);
    }

    /// <summary>
    /// The button reaches to x = 200, so 198 lies inside by 2; shrinking by little more than one
    /// percent already leaves the finger outside the scaled button, and the release must count all
    /// the same.
    /// </summary>
    [Fact]
    public void A_tap_on_the_rim_counts_though_the_button_shrinks_under_it()
    {
        Note(Put<Button>(0, 0, 400, 80), "rim");
        Press(198, 0);
        World.Run(0.1);
        Release(198, 0);
        Assert.Equal(["rim"], _taps);
    }

    /// <summary>
    /// SortingOrder 10 on the popup beats Depth 50 outside it, and inside the popup Depth 1 beats
    /// the sibling that was placed later.
    /// </summary>
    [Fact]
    public void Depth_and_sorting_order_go_before_the_place_in_the_tree()
    {
        var popup = Put<Panel>(0, 0, 400, 400, set: p => p.SortingOrder = 10);
        Note(Put<Button>(0, 0, 200, 80, popup.Object, b => b.Depth = 1), "popup");
        Note(Put<Button>(0, 0, 200, 80, popup.Object), "behind in popup");
        Note(Put<Button>(0, 0, 200, 80, set: b => b.Depth = 50), "screen");
        Tap(0, 0);
        Assert.Equal(["popup"], _taps);
    }

    /// <summary>
    /// The list shows y from -100 to 100 and the row spans 70 to 170. A tap at 130 is on the row
    /// but beyond the clip, one at 90 is inside both, and with Alpha 0 the same spot adds nothing.
    /// </summary>
    [Fact]
    public void Nothing_is_touched_outside_the_clip_or_while_it_cannot_be_seen()
    {
        var list = Put<Panel>(0, 0, 200, 200, set: p => p.Clips = true);
        Note(Put<Button>(0, 120, 100, 100, list.Object), "row");
        Tap(0, 130);
        Assert.Empty(_taps);
        Tap(0, 90);
        Assert.Equal(["row"], _taps);
        list.Alpha = 0;
        Tap(0, 90);
        Assert.Single(_taps);
    }

    /// <summary>
    /// The second Press moves the finger already down to x = 300, past the button's edge at 100;
    /// IsPressed drops at once, before the release.
    /// </summary>
    [Fact]
    public void A_finger_that_leaves_the_button_does_not_press_it()
    {
        var button = Note(Put<Button>(0, 0, 200, 80), "button");
        Press(0, 0);
        Assert.True(button.IsPressed);
        Press(300, 0);
        Assert.False(button.IsPressed);
        Release(300, 0);
        Assert.Empty(_taps);
    }

    /// <summary>
    /// The button reaches only 12 from its centre, so a tap at 30 counts 18 beyond its edge.
    /// </summary>
    [Fact]
    public void A_small_button_has_a_touch_area_for_a_finger()
    {
        Note(Put<Button>(0, 0, 24, 24), "close");
        Tap(30, 0);
        Assert.Equal(["close"], _taps);
    }

    /// <summary>
    /// The rows span y 22 to 58 and -18 to 18, the small button x 88 to 112 and y 48 to 72. Each
    /// point lies on the button named and near another one, whose widened touch area must give way;
    /// (0, 34) is 16 above the lower row, which was placed later.
    /// </summary>
    [Theory]
    [InlineData(0, 34, "upper row")]
    [InlineData(0, 4, "lower row")]
    [InlineData(102, 52, "close")]
    public void It_takes_no_finger_from_the_button_beside_it(float x, float y, string touched)
    {
        Put<Picture>(0, 0, 400, 400, set: back => back.StopsTouches = true);
        Note(Put<Button>(0, 40, 200, 36), "upper row");
        Note(Put<Button>(0, 0, 200, 36), "lower row");
        Note(Put<Button>(100, 60, 24, 24), "close");
        Tap(x, y);
        Assert.Equal([touched], _taps);
    }

    /// <summary>
    /// The clip ends at y = 100 and "help" begins at 103. At 90 the visible strip of the row wins
    /// over the widened area of "help", though that lies on top; at 105 the row is clipped away and
    /// "help" is hit itself.
    /// </summary>
    [Fact]
    public void Nor_from_a_row_that_is_scrolled_half_under_it()
    {
        var list = Put<Panel>(0, 0, 200, 200, set: p => p.Clips = true);
        Note(Put<Button>(0, 120, 200, 100, list.Object), "row");
        Note(Put<Button>(0, 115, 24, 24), "help");
        Tap(0, 90);
        Tap(0, 105);
        Assert.Equal(["row", "help"], _taps);
    }

    /// <summary>
    /// The button ends at -40 and TouchBelow moves that edge to -60, so -58 counts and -62 does
    /// not. The tap at 58 shows that nothing is added above.
    /// </summary>
    [Fact]
    public void A_tap_on_the_name_below_a_sign_counts()
    {
        Note(Put<Button>(0, 0, 80, 80, set: b => b.TouchBelow = 20), "mail");
        Tap(0, -58);
        Tap(0, -62);
        Tap(0, 58);
        Assert.Equal(["mail"], _taps);
    }

    [Fact]
    public void Handlers_run_in_order_and_can_be_taken_away_and_given_back()
    {
        var button = Note(Note(Put<Button>(0, 0, 200, 80), "first"), "second");
        // Copied before Replace, so the two handlers can be put back whatever becomes of the list
        // they came from.
        var handlers = button.Clicked.Handlers.ToArray();
        button.Clicked.Replace([() => _taps.Add("lesson")]);
        Tap(0, 0);
        button.Clicked.Replace(handlers);
        Tap(0, 0);
        Assert.Equal(["lesson", "first", "second"], _taps);
    }

    /// <summary>
    /// With Usable off a tap runs Refused in place of Clicked, so "buy" stays out of the list.
    /// </summary>
    [Fact]
    public void A_disabled_button_only_refuses()
    {
        var button = Note(Put<Button>(0, 0, 200, 80, set: b => b.Usable = false), "buy");
        button.Refused.Add(() => _taps.Add("too poor"));
        Tap(0, 0);
        Assert.Equal(["too poor"], _taps);
    }

    /// <summary>
    /// Finger 1 goes down and up on the right button while the first finger holds the left one.
    /// Each change is followed by a step so that it is seen as a touch of its own, and the first
    /// finger's release still counts.
    /// </summary>
    [Fact]
    public void A_second_finger_starts_nothing()
    {
        Note(Put<Button>(-100, 0, 100, 80), "left");
        Note(Put<Button>(100, 0, 100, 80), "right");
        Press(-100, 0);
        Input.FeedTouch(1, true, new Vector2(100, 0));
        World.Step();
        Input.FeedTouch(1, false, new Vector2(100, 0));
        World.Step();
        Release(-100, 0);
        Assert.Equal(["left"], _taps);
    }

    /// <summary>
    /// The button is switched off in the middle of a press and the finger lifts meanwhile. It must
    /// come back at full scale, without a late click.
    /// </summary>
    [Fact]
    public void A_pressed_button_that_goes_away_lets_the_finger_go()
    {
        var button = Note(Put<Button>(0, 0, 200, 80), "gone");
        Press(0, 0);
        World.Run(0.1);
        button.Object.Active = false;
        Release(0, 0);
        button.Object.Active = true;
        Assert.Empty(_taps);
        Assert.Equal(Vector2.One, button.Object.LocalScale);
    }

    /// <summary>
    /// The first tap removes the upper button, and the next two, 0.15 seconds apart, land on the
    /// lower one and are swallowed. After the last of them 0.15 + 0.05 = 0.2 seconds pass, and from
    /// then on both quick taps count.
    /// </summary>
    [Fact]
    public void The_rest_of_a_double_or_triple_tap_does_not_press_what_has_come_under_the_finger()
    {
        var (below, taps) = (Put<Button>(0, 0, 100, 100), 0);
        below.Clicked.Add(() => taps++);
        var above = Put<Button>(0, 0, 100, 100);
        above.Clicked.Add(() => above.Object.Active = false);
        for (var tap = 0; tap < 3; tap++)
        {
            Tap(0, 0);
            World.Run(0.15);
        }
        Assert.Equal(0, taps);
        // Who goes on tapping gets on all the same.
        World.Run(0.05);
        Tap(0, 0);
        Tap(0, 0);
        Assert.Equal(2, taps);
    }

    /// <summary>
    /// An ignored tap starts the wait again: with 0.6, 0.5, 0.5 the last tap comes 1.6 seconds
    /// after the claim vanished and still does nothing, while a single pause of 1.1 is enough.
    /// After an ignored tap 0.5 is too short and 0.7 long enough.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0.6 }, "")]         // a calm second click
    [InlineData(new[] { 0.6, 0.5, 0.5 }, "")] // and one after the other
    [InlineData(new[] { 1.1 }, "buys")]
    [InlineData(new[] { 0.6, 0.7 }, "buys")] // who meant it tries again
    public void A_tap_meant_for_what_stood_there_before_decides_nothing(double[] pauses, string done)
    {
        Note(Put<Button>(20, 0, 100, 100, set: button => button.Decides = true), "buys");
        var claim = Put<Button>(0, 0, 100, 100);
        claim.Clicked.Add(() => claim.Object.Active = false);
        Tap(0, 0);
        foreach (var pause in pauses)
        {
            World.Run(pause);
            Tap(4, 0);
        }
        Assert.Equal(done, string.Concat(_taps));
    }

    /// <summary>
    /// The button appears where the swipe ended, so the end of a drag counts like an earlier tap
    /// there: 0.4 seconds later a tap is ignored, a further second later it is taken.
    /// </summary>
    [Fact]
    public void Nor_does_a_finger_that_has_just_steered_there()
    {
        Swipe(new(-200, -300), new(0, 0));
        Note(Put<Button>(0, 0, 100, 100, set: button => button.Decides = true), "buys");
        World.Run(0.4);
        Tap(10, 0);
        Assert.Empty(_taps);
        World.Run(1);
        Tap(10, 0);
        Assert.Equal(["buys"], _taps);
    }

    /// <summary>
    /// The tap far away in between does not clear the memory of the first place, so the third tap,
    /// 0.6 seconds after the claim went, is still ignored.
    /// </summary>
    [Fact]
    public void Nor_does_one_of_two_thumbs_that_take_turns()
    {
        Note(Put<Button>(20, 0, 100, 100, set: button => button.Decides = true), "buys");
        var claim = Put<Button>(0, 0, 100, 100);
        claim.Clicked.Add(() => claim.Object.Active = false);
        Tap(0, 0);
        World.Run(0.3);
        Tap(-200, -200);
        World.Run(0.3);
        Tap(4, 0);
        Assert.Empty(_taps);
    }

    /// <summary>
    /// No earlier touch stood where these buttons came, so the wait of Decides does not apply,
    /// neither to repeated taps nor to a change to the neighbour.
    /// </summary>
    [Fact]
    public void But_what_stood_there_already_is_pressed_as_quickly_as_one_likes()
    {
        Note(Put<Button>(0, 0, 100, 100, set: button => button.Decides = true), "buys");
        Note(Put<Button>(100, 0, 100, 100, set: button => button.Decides = true), "next");
        for (var tap = 0; tap < 3; tap++) Tap(0, 0);
        Tap(100, 0);
        Assert.Equal(["buys", "buys", "buys", "next"], _taps);
    }

    /// <summary>
    /// With TakesDoubleTaps off the second tap, 0.15 seconds after the first, is dropped; after a
    /// further 0.35 seconds a tap counts in both cases.
    /// </summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void A_double_tap_counts_twice_unless_the_button_would_take_back_what_it_did(bool takesBoth, int taps)
    {
        Note(Put<Button>(0, 0, 100, 100, set: b => b.TakesDoubleTaps = takesBoth), "equip");
        Tap(0, 0);
        World.Run(0.15);
        Tap(0, 0);
        Assert.Equal(taps, _taps.Count);
        World.Run(0.35);
        Tap(0, 0);
        Assert.Equal(taps + 1, _taps.Count);
    }

    /// <summary>
    /// With ArrangesItself off the three cells stay on one spot. Under a Grid the wait for what
    /// comes up beneath the finger does not hold, so taps without a pause leave 2, 1 and then 0
    /// cells.
    /// </summary>
    [Fact]
    public void Quick_taps_at_one_place_pick_one_cell_of_a_grid_after_the_other()
    {
        var grid = Put<Grid>(0, 0, 100, 100, set: cells => cells.ArrangesItself = false);
        for (var i = 0; i < 3; i++)
        {
            var cell = Put<Button>(0, 0, 100, 100, under: grid.Object);
            cell.Clicked.Add(() => cell.Object.Active = false);
        }
        for (var taps = 1; taps <= 3; taps++)
        {
            Tap(0, 0);
            Assert.Equal(3 - taps, grid.Object.Children.Count(cell => cell.Active));
        }
    }

    /// <summary>
    /// The second tap on the same tab must not switch it off, and the pages follow their toggles
    /// through Shows.
    /// </summary>
    [Fact]
    public void A_group_of_toggles_has_one_on()
    {
        var pages = new[] { new SceneObject("ships"), new SceneObject("drones") };
        var tabs = pages.Select((page, i) => Put<Toggle>(i * 200, 0, 180, 80, set: t => (t.Group, t.Shows, t.On) = ("tabs", page, i == 0))).ToArray();
        Assert.Equal([true, false], pages.Select(p => p.Active));
        Tap(200, 0);
        Tap(200, 0);
        Assert.Equal([false, true], tabs.Select(t => t.On));
        Assert.Equal([false, true], pages.Select(p => p.Active));
    }

    /// <summary>
    /// The first "9" finds no focused field. Then "a" is refused, the backspace removes "2", and
    /// "1345" fills the four places, so "678" is dropped. The tap elsewhere submits once and ends
    /// the focus, which loses the last "9".
    /// </summary>
    [Fact]
    public void Typing_goes_to_the_tapped_field_until_it_is_left()
    {
        var field = Put<TextInput>(0, 0, 300, 60, set: f => (f.MostCharacters, f.Accepts) = (4, InputKind.Number));
        field.Submitted.Add(() => _taps.Add(field.Text));
        Type("9");
        Tap(0, 0);
        Type("1a2\b345678");
        Tap(0, 400);
        Type("9");
        Assert.Equal("1345", field.Text);
        Assert.Equal(["1345"], _taps);
    }

    /// <summary>
    /// Enter reports the text so far, adds no line break and keeps the focus, so "b" follows "a".
    /// The label holds a single line, and the field hands it only the tail that fits, which is why
    /// it ends in "mend" without being cut itself.
    /// </summary>
    [Fact]
    public void A_field_for_line_after_line_hears_only_Enter_keeps_the_keys_and_shows_the_end_of_a_long_text()
    {
        var label = Put<Label>(0, 0, 200, 40, set: l => (l.Fit, l.MostLines) = (TextFit.Cut, 1));
        var field = Put<TextInput>(0, 0, 300, 60, set: f => (f.MostCharacters, f.TypedLabel) = (200, label));
        field.Entered.Add(() => _taps.Add(field.Text));
        field.Focus();
        Type("a\nb\n" + new string('m', 60) + "end");
        Tap(0, 400);
        Assert.Equal(["a", "ab"], _taps);
        Assert.EndsWith("mend", label.Text);
        Assert.False(label.IsCut);
    }

    /// <summary>
    /// The slot spans 150 to 250 both ways, so the first drop lands in it and the second, at x =
    /// -200, does not. LandedIn is null at once, but the way home takes time, hence the half
    /// second.
    /// </summary>
    [Fact]
    public void A_thing_is_dragged_into_an_area_or_flies_home()
    {
        var item = Put<DragItem>(0, 0, 80, 80);
        var slot = Put<DropArea>(200, 200, 100, 100);
        slot.Taken.Add(() => _taps.Add("slot"));
        Swipe(new(0, 0), new(200, 180));
        Assert.Same(item, slot.Last);
        Swipe(new(0, 0), new(-200, 180));
        Assert.Null(item.LandedIn);
        World.Run(0.5);
        Assert.Equal(Vector2.Zero, item.Object.LocalPosition);
        Assert.Equal(["slot"], _taps);
    }

    /// <summary>
    /// Returns the button so that calls can be nested; two of them add two handlers in the order
    /// they ran.
    /// </summary>
    private Button Note(Button button, string text)
    {
        button.Clicked.Add(() => _taps.Add(text));
        return button;
    }

    /// <summary>
    /// The step lets the focused field take the text before the test goes on.
    /// </summary>
    private static void Type(string text)
    {
        Input.FeedText(text);
        World.Step();
    }
}
