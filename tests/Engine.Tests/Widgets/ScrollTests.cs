/*
 * Checks how a scroll view follows fingers, the wheel and calls from code, and where its content
 * stands after being filled, hidden, shown or reset. The constructor builds a view 300 high with
 * ten rows of 100, and Row tells where a row stands as seen from the middle of the view. So the
 * first row is at 100 when the list is at its start, and the last is at -100 when it is at its
 * end. Look and TurnDown feed the input and then let the world run, as the engine reads input
 * while it steps.
 */
using System.Numerics;

namespace Quorvel.Engine.Tests;

public class ScrollTests : InterfaceTest
{
    private readonly ScrollView _view;
    private readonly Grid _rows;

    public ScrollTests()
    {
        // Without padding the rows touch the edges of the view, which the numbers in the tests
        // count on.
        _view = Put<ScrollView>(0, 0, 400, 300, set: v => v.Padding = default);
        _rows = Put<Grid>(0, 0, 0, 0, _view.Object, g => g.Cell = new Vector2(400, 100));
        Fill(10);
        // Lets the layout place the rows before a test reads or drags them.
        World.Step();
    }

    [Fact]
    public void Starts_at_the_first_row_and_ends_at_the_last()
    {
        Assert.Equal(0, _view.DragAmount.Y, 3);
        Assert.Equal(100, Row(0).Y, 1);
        _view.DragAmount = new Vector2(0, 1);
        Assert.Equal(-100, Row(9).Y, 1);
    }

    [Fact]
    public void A_drag_on_a_buttons_row_scrolls_and_presses_nothing()
    {
        var taps = 0;
        Put<Button>(0, 0, 400, 90, _rows.Object.Children[1], b => b.Clicked.Add(() => taps++));
        World.Step();
        Swipe(new(0, -50), new(0, 50), letsGo: false);
        // Read while the finger is still down, so it holds only what the drag did, without any
        // glide.
        var moved = Row(0).Y - 100;
        // The finger went 100; up to 30 of that may be lost before the list follows.
        Assert.InRange(moved, 70, 100);
        Release(0, 50);
        Assert.Equal(0, taps);
        World.Run(0.2);
        Assert.True(Row(0).Y - 100 > moved + 20, "It glides on");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)] // Twenty pictures a second.
    [InlineData(5)]
    public void A_quick_swipe_throws_the_list_as_far_however_seldom_the_finger_is_looked_at(int stepsALook)
    {
        // The finger goes 10 a step, 150 in all, however often it is looked at. The number must
        // divide 15, or the loop ends without the look that lifts the finger.
        for (var step = 0; step <= 15; step += stepsALook) Look(isDown: step < 15, new Vector2(0, -75 + step * 10), stepsALook);
        World.Run(2);
        // The drag accounts for at most 150 of this; the rest is the throw.
        Assert.InRange(Row(0).Y - 100, 270, 370);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void A_slider_is_where_the_finger_left_it(int stepsALook)
    {
        var slider = Put<Slider>(0, 400, 400, 40);
        World.Step();
        // Here the number must divide 10, so that the last look lifts the finger at 120.
        for (var step = 0; step <= 10; step += stepsALook) Look(isDown: step < 10, new Vector2(step * 12, 400), stepsALook);
        // The slider reaches from -200 to 200, so 120 is 320 of 400.
        Assert.Equal(0.8f, slider.Value, 0.01f);
    }

    [Fact]
    public void Springs_back_when_dragged_past_the_start()
    {
        Swipe(new(0, 100), new(0, -100), letsGo: false);
        // The finger pulled 200 down, but past the start the list gives way by only 60 to 90.
        Assert.InRange(Row(0).Y, 10, 40);
        Release(0, -100);
        World.Run(1.5);
        Assert.Equal(100, Row(0).Y, 1);
    }

    [Fact]
    public void Brings_a_row_to_the_middle_as_far_as_the_end_allows()
    {
        _view.BringToMiddle(_rows.Object.Children[5]);
        World.Run(0.5);
        Assert.Equal(0, Row(5).Y, 1);
        _view.BringToMiddle(_rows.Object.Children[9], 0);
        // Row 9 would need the list moved by 800, but 1000 of rows in a view of 300 can move by
        // 700 only, so it stops 100 below the middle.
        Assert.Equal(-100, Row(9).Y, 1);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.3f)]
    public void A_row_that_is_brought_to_the_middle_as_the_view_opens_stays_there(float seconds)
    {
        var view = Put<ScrollView>(0, 0, 400, 300, set: v => v.Padding = default);
        var rows = Put<Grid>(0, 0, 0, 0, view.Object, g => g.Cell = new Vector2(400, 100)).Object;
        for (var i = 0; i < 10; i++) Put<Picture>(0, 0, 400, 90, rows);
        // No step has run since the rows were put in, so the call comes before the layout and must
        // outlast it.
        view.BringToMiddle(rows.Children[5], seconds);
        World.Run(0.5);
        Assert.Equal(0, view.Object.ToLocal(rows.Children[5].Position).Y, 1);
    }

    /// <summary>
    /// Three cells of 100 fill the view, so the first one's centre is 100 from the middle, upwards
    /// or to the left.
    /// </summary>
    [Theory]
    [InlineData(ScrollWay.Down, 0, 100)]
    [InlineData(ScrollWay.Across, -100, 0)]
    public void Rows_that_come_later_leave_the_first_in_its_place(ScrollWay way, float x, float y)
    {
        var view = Put<ScrollView>(0, 0, 300, 300, set: v => (v.Way, v.Padding) = (way, default));
        var rows = Put<Grid>(0, 0, 0, 0, view.Object, g => g.PerLine = way == ScrollWay.Down ? 1 : 0).Object;
        World.Step();
        for (var i = 0; i < 10; i++)
        {
            Put<Picture>(0, 0, 90, 90, rows);
            // A step after each picture takes the list from fitting in the view to being longer
            // than it, one layout at a time.
            World.Step();
        }
        World.Run(1);
        Assert.Equal(new Vector2(x, y), view.Object.ToLocal(rows.Children[0].Position));
    }

    [Fact]
    public void A_list_that_is_filled_anew_while_it_is_hidden_begins_with_its_first_row()
    {
        _view.CentresAcross = true;
        _view.DragAmount = new Vector2(0, 1);
        _view.Object.Active = false;
        // Fill adds to the ten rows that are there. The list was left at its end, so without the
        // reset it would not show the first row.
        Fill(5);
        _view.ResetPosition();
        _view.Object.Active = true;
        World.Step();
        Assert.Equal(100, Row(0).Y, 1);
    }

    [Fact]
    public void A_list_that_its_screen_resets_while_it_is_shown_for_the_first_time_begins_with_its_first_row()
    {
        var screen = Put<Panel>(0, 0, 720, 1280).Object;
        screen.Active = false;
        var opener = screen.Add<Opener>();
        // View has to be set before the screen is made active, since Opener uses it in OnEnable.
        var view = opener.View = Put<ScrollView>(0, 0, 400, 300, screen, v => v.Padding = default);
        var rows = Put<Grid>(0, 0, 0, 0, view.Object, g => g.Cell = new Vector2(400, 100)).Object;
        for (var i = 0; i < 10; i++) Put<Picture>(0, 0, 400, 90, rows);
        screen.Active = true;
        World.Step();
        Assert.Equal(100, view.Object.ToLocal(rows.Children[0].Position).Y, 1);
    }

    [Fact]
    public void A_list_on_a_stretched_page_begins_with_its_first_row_when_the_page_appears()
    {
        // The page and the view have no size of their own; they get 500 by 600 from their anchors
        // once laid out. The first row is then at 300 - 50 = 250.
        var page = Put<Panel>(0, 0, 0, 0, Put<Panel>(0, 0, 500, 600).Object, p => (p.Left, p.Right, p.Top, p.Bottom) = (0, 0, 0, 0));
        page.Object.Active = false;
        var view = Put<ScrollView>(0, 0, 0, 0, page.Object, v => (v.Left, v.Right, v.Top, v.Bottom, v.Padding) = (0, 0, 0, 0, default));
        var rows = Put<Grid>(0, 0, 0, 0, view.Object, g => g.Cell = new Vector2(400, 100)).Object;
        for (var i = 0; i < 10; i++) Put<Picture>(0, 0, 400, 90, rows);
        page.Object.Active = true;
        view.ResetPosition();
        World.Step();
        Assert.Equal(250, view.Object.ToLocal(rows.Children[0].Position).Y, 1);
    }

    [Fact]
    public void Stays_put_when_everything_fits()
    {
        // Two rows are left, 200 in a view of 300, so there is nothing to scroll.
        foreach (var row in _rows.Object.Children.Skip(2)) row.Active = false;
        World.Run(1);
        Swipe(new(0, 0), new(0, 100));
        World.Run(1);
        Assert.Equal(100, Row(0).Y, 1);
    }

    [Fact]
    public void The_wheel_turns_the_page_also_above_a_shelf_on_it()
    {
        var shelf = PutShelf(_rows.Object.Children[1]);
        World.Step();
        TurnDown();
        Assert.True(_view.DragAmount.Y > 0.1f, "The page moves on");
        // The shelf lies under the pointer but runs across, so the wheel passes it by and moves
        // the page.
        Assert.Equal(0, shelf.DragAmount.X, 3);
    }

    [Fact]
    public void The_wheel_takes_a_shelf_that_lies_alone_on_to_its_next_pictures()
    {
        // With the page hidden, nothing that runs down is left to take the wheel.
        _view.Object.Active = false;
        var shelf = PutShelf(Screen.Object);
        World.Step();
        TurnDown();
        Assert.True(shelf.DragAmount.X > 0.1f);
    }

    [Fact]
    public void The_wheel_turns_the_list_also_above_its_bar()
    {
        // The bar covers the whole view, so the pointer is above it and it has to pass the wheel
        // on to its view.
        _ = Put<ScrollBar>(0, 0, 400, 300, set: bar => bar.View = _view);
        World.Step();
        TurnDown();
        Assert.True(_view.DragAmount.Y > 0.1f);
    }

    private ScrollView PutShelf(SceneObject under)
    {
        var shelf = Put<ScrollView>(0, 0, 400, 90, under, v => (v.Way, v.Padding) = (ScrollWay.Across, default));
        // Ten pictures of 200 in one line make 2000 in a shelf of 400, enough for the wheel to
        // move.
        var pictures = Put<Grid>(0, 0, 0, 0, shelf.Object, g => (g.Cell, g.PerLine) = (new Vector2(200, 90), 10));
        for (var i = 0; i < 10; i++) Put<Picture>(0, 0, 190, 90, pictures.Object);
        return shelf;
    }

    private static void TurnDown()
    {
        // Puts the pointer at the middle without pressing, as the wheel works on what lies under
        // it.
        Input.FeedTouch(0, false, Vector2.Zero);
        Input.FeedWheel(-1);
        World.Run(1);
    }

    private sealed class Opener : Behaviour
    {
        public ScrollView View = null!;

        protected override void OnEnable() => View.ResetPosition();
    }

    /// <summary>
    /// Feeds the finger once and then runs several steps, as when pictures are drawn more seldom
    /// than the world steps.
    /// </summary>
    private static void Look(bool isDown, Vector2 place, int steps)
    {
        Input.FeedTouch(0, isDown, place);
        World.Run(steps * Time.StepSeconds);
    }

    private Vector2 Row(int number) => _view.Object.ToLocal(_rows.Object.Children[number].Position);

    private void Fill(int rows)
    {
        for (var i = 0; i < rows; i++) Put<Picture>(0, 0, 400, 90, _rows.Object);
    }
}
