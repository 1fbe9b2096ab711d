/*
 * Checks the record list that shows long data through a small set of reused rows. Each test opens
 * a NumberList from markup, fills it through InitTableView or SetOriginalData, moves it and
 * compares the visible texts with the records expected there. Rows are 94 high in a view of 940,
 * so ten fit exactly, and most expected positions follow from that. Row positions and record
 * numbers differ once headers are present.
 */
namespace Quorvel.Game.Tests.Ui;

public sealed class RecordListTests : ListTest
{
    private NumberList Numbers(string settings = "", bool shown = true) =>
        Open<NumberList>($"""<NumberList itemPrefab="NumberRow" enableLog="false" {settings}/>""", shown);

    [Fact]
    public void Ten_thousand_records_live_in_twenty_rows_whatever_moves_the_list()
    {
        var list = Numbers();
        list.InitTableView(Enumerable.Range(0, 10_000));
        Assert.Equal(("0", 20), (Seen(list)[0], list.poolSize));

        // Dragging, the wheel and a tap on the scroll bar reach the list by different routes, and
        // each must leave the visible rows matching the records.
        Action[] ways = [() => Drag(800), () => Input.FeedWheel(-3), () => Tap(list.Object.GetInChildren<ScrollBar>()!)];
        foreach (var move in ways)
        {
            var before = list.FirstInView;
            move();
            World.Run(0.5);
            Assert.True(list.FirstInView > before);
            Assert.Equal(Enumerable.Range(list.FirstInView, list.LastInView - list.FirstInView + 1).Select(n => $"{n:N0}"), Seen(list));
        }
        // The tap lands on the middle of the bar, which puts the list halfway: (10,000 - 10) / 2 =
        // 4,995.
        Assert.InRange(list.FirstInView, 4990, 5000);
        list.ScrollToEnd();
        Assert.Equal(("9,999", true, 20), (Seen(list)[^1], list.IsAtEnd, list.table.Children.Count));
    }

    [Fact]
    public void A_mark_beside_the_list_shows_how_far_down_it_is_while_it_moves()
    {
        var list =
            Open<NumberList>(
                """<NumberList itemPrefab="NumberRow" enableLog="false" scrollIndicator="@rail/mark"/><Use template="ScrollMark" name="rail"/>""");
        list.InitTableView(Enumerable.Range(0, 100));
        Drag(800);
        World.Step();
        Assert.Equal(0.25f, list.scrollIndicator!.Object.Need<Picture>().Alpha, 0.01f);
        World.Run(5);
        Assert.InRange(list.scrollCursor, 5, 90);
        Assert.Equal(0, list.scrollIndicator.Object.Need<Picture>().Alpha);
        // The mark travels the view's 940 over 100 records, which is 9.4 down for each record.
        Assert.Equal(-9.4f * list.scrollCursor, list.scrollIndicator.Object.LocalPosition.Y, 0.01f);
    }

    [Fact]
    public void A_row_that_finds_itself_out_of_view_makes_the_list_follow()
    {
        var list = Numbers();
        list.InitTableView(Enumerable.Range(0, 500), start: 3);
        var first = list.FirstInView;
        // The table is moved by 100 row heights behind the scroll view's back, so the list learns
        // of it only when the row checks its own visibility.
        list.table.LocalPosition += new System.Numerics.Vector2(0, 94 * 100);
        list.RowAt(3)!.CheckVisibilty();
        Assert.Equal($"{first + 100}", Seen(list)[0]);
        list.RepositionList();
        Assert.Equal($"{first}", Seen(list)[0]);
    }

    [Fact]
    public void Scrolling_allocates_nothing()
    {
        var list = Numbers();
        list.InitTableView(Enumerable.Range(0, 10_000));
        // The first spin lets buffers and rows reach their final size, so the second one measures
        // steady scrolling alone.
        Spin();
        var (row, before) = (list.FirstInView, GC.GetAllocatedBytesForCurrentThread());
        Spin();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Without this a list that stood still would also pass with zero bytes.
        Assert.True(list.FirstInView > row + 100);

        static void Spin()
        {
            for (var i = 0; i < 100; i++)
            {
                Input.FeedWheel(-1);
                World.Step();
            }
        }
    }

    [Fact]
    public void Headers_stand_before_their_records_through_every_refresh_and_taps_name_the_record()
    {
        var list = Numbers();
        var clicked = new List<int>();
        list.InfiniteItemIsClickedEvent += clicked.Add;
        list.InitTableView(Enumerable.Range(0, 12), [0, 5, 10, 12]);
        list.RefreshTableView();

        // Headers go before records 0, 5 and 10. Each earlier header pushes the next one down a
        // row, giving 0, 5 + 1 and 10 + 2. The 12 equals the record count and gets no header, and
        // the refresh must not insert any twice.
        Assert.Equal([0, 6, 12], list.sectionsIndices);
        Assert.Equal(["Section 0", "0", "1", "2", "3", "4", "Section 1", "5", "6"], Seen(list)[..9]);
        Assert.All(Enumerable.Range(0, 12), record => Assert.Equal(record, list.GetRealIndexForItem(list.GetJumpIndexForItem(record))));
        Tap(list.RowAt(8)!.Body!);
        using (PopupStageManager.Lock()) Tap(list.RowAt(2)!.Body!);
        // Row 8 has two headers above it and so reports record 6. The tap on row 2 falls under the
        // lock and reports nothing.
        Assert.Equal([6], clicked);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_start_position_is_first_in_view_also_when_the_list_was_filled_hidden(bool shown)
    {
        var list = Numbers(shown: shown);
        list.SetOriginalData(Enumerable.Range(0, 100));
        list.JumpTo30();
        list.Object.Parent!.Active = true;
        World.Run(0.4);
        // The row's centre lies half its height, 47, below the upper edge, so record 30 is flush
        // with the top. A list filled while hidden has to reach this place after its panel is
        // activated.
        Assert.Equal(ViewOf(list).Room.Max.Y - 47, ViewOf(list).Object.ToLocal(list.RowAt(30)!.Object.Position).Y, 0.1f);
    }

    [Fact]
    public void Uneven_rows_keep_their_gap_and_nothing_jumps_when_those_above_are_measured()
    {
        var list = Numbers("""HasUnevenRows="true" padding="20" """);
        list.InitTableView(Enumerable.Range(0, 500).Select(i => 40 + i % 7 * 30));
        list.ScrollToEnd();
        World.Run(0.1);
        Assert.True(list.IsAtEnd);

        // Heights run from 40 to 220 and are known only once a row is filled. Going up from the
        // end brings in unmeasured rows, and each step of 50 must move the visible row by exactly
        // 50, whatever the newcomers turn out to measure.
        for (var i = 0; i < 200; i++)
        {
            var (view, row) = (ViewOf(list), list.RowAt(list.FirstInView)!);
            var before = row.Object.Position.Y * View.CanvasPerUnit;
            view.PutContentAt(view.Rows.LocalPosition with { Y = view.Rows.LocalPosition.Y - 50 });
            Assert.Equal(before - 50, row.Object.Position.Y * View.CanvasPerUnit, 0.1f);
        }
        Assert.All(list.Rows.Zip(list.Rows.Skip(1)), pair =>
            Assert.Equal(20, (pair.First.Body!.WorldBounds.Min.Y - pair.Second.Body!.WorldBounds.Max.Y) * View.CanvasPerUnit, 0.1f));
    }

    [Fact]
    public void New_records_leave_the_list_where_it_stands_unless_it_has_shrunk_away()
    {
        var list = Numbers();
        list.InitTableView(Enumerable.Range(0, 100), start: 50);
        var first = list.FirstInView;
        list.UpdateTableView(Enumerable.Range(100, 120));
        // The position is kept by index, not by value: the same first index now holds a number 100
        // higher.
        Assert.Equal($"{100 + first}", Seen(list)[0]);
        list.UpdateTableView([1, 2]);
        Assert.Equal(["1", "2"], Seen(list));
    }

    [Fact]
    public void An_answer_that_never_comes_ends_as_no_connection_and_can_be_asked_for_again()
    {
        var list = Numbers();
        list.InitTableView([1, 2]);
        list.Status!.Retried.Add(() => list.InitTableView([]));
        list.ShowLoading();
        Assert.Equal((0, true), (list.Rows.Count, list.Status.Loading!.ActiveInTree));
        // Sixteen seconds without data are enough for the loading look to give way to the retry
        // button, whose handler then answers with an empty list.
        World.Run(16);
        Tap(list.Status.Retry!);
        Assert.Equal((true, false), (list.Status.Empty.ActiveInTree, list.Status.NoConnection!.ActiveInTree));
    }
}
