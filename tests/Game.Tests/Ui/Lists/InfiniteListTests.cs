/*
 * Checks the pooled list with section headers, with refreshed data and with rows of different
 * widths. The lists are opened from markup inside the scroll template, then filled by a Demo or by
 * Show with a fill callback. Assertions read the rows in view, so they cover both the placing and
 * the filling of views.
 */
using Lindro;

namespace Quorvel.Game.Tests.Ui;

public sealed class PlainHeader : SectionData
{
    public override UIInfinityItem Handle(InfiniteList list)
    {
        // The view comes from the list's section pool. Entries use the same template here, so only
        // this text tells a header from an entry.
        var view = list.OutSectionPool();
        view.Object.GetInChildren<Label>()!.Text = "header";
        return view;
    }
}

public sealed class InfiniteListTests : ListTest
{
    public InfiniteListTests() => Templates.Read("TextView", """<Label Size="300,100"><UIHandleItem label="@self"/></Label>""");

    [Fact]
    public void Headers_of_the_template_go_between_the_entries_and_a_small_pool_still_fills_the_view()
    {
        var list = Open<InfiniteList>("""
            <InfiniteList infinityItemPrefab="TextView" sectionPrefab="TextView" poolSize="5" cell="100">
              <sectionData><PlainHeader indicate="3"/><PlainHeader indicate="3"/><PlainHeader indicate="30"/></sectionData>
            </InfiniteList>
            <Demo list="@self"/>
            """);
        World.Run(0.1);
        // A view 940 high touches ten cells of 100, so ten rows must exist although poolSize is 5.
        Assert.Equal(["item 1", "item 2", "item 3", "header", "header", "item 4", "item 5", "item 6", "item 7", "item 8"], Seen(list));
        list.ScrollToEnd();
        // Thirty entries and two headers make 32; the header indicated at 30 has no entry to
        // precede and is left out.
        Assert.Equal(("item 30", 32), (Seen(list)[^1], list.Count));
    }

    [Fact]
    public void An_update_after_scrolling_reaches_the_entries_in_view_and_no_others()
    {
        var list = Open<InfiniteList>("""<InfiniteList infinityItemPrefab="TextView" cell="100"/>""");
        var mark = "old";
        list.Show(Enumerable.Range(0, 100), (Label label, int n) => label.Text = $"{mark} {n}");
        list.ScrollTo(40);
        mark = "new";
        list.UpdateData(0);
        Assert.All(list.Rows, row => Assert.Equal($"new {row.Position}", row.Get<Label>()!.Text));
        Assert.Contains("new 40", Seen(list));
    }

    [Fact]
    public void A_list_across_lays_its_views_out_by_their_own_widths()
    {
        var list =
            Open<InfiniteList>("""<InfiniteList infinityItemPrefab="TextView" useWidgetSize="true" padding="10"/><ScrollView name="view" Way="Across"/>""");
        list.Show([100, 300, 50], (Label label, int width) => label.Size = new(width, 100));
        // Positions are row centres: 100 / 2 = 50, then 100 + 10 + 150 = 260, then 410 + 10 + 25 =
        // 445.
        Assert.Equal([50, 260, 445], list.Rows.Select(row => row.Object.LocalPosition.X));
    }
}
