/*
 * Checks how list generators turn records into scene items and what happens to the items when the
 * records change. NumberShelf builds its records from a count and shows each record's index, while
 * WordGenerator supplies the data, the items and the filling itself. The tests run the generators
 * several times with different data, because reuse, hiding and scroll position only show from the
 * second run on.
 */
namespace Quorvel.Game.Tests.Ui;

public sealed class NumberShelf : AQuorvelLIGenerator<AQItem, AQData>
{
    public int? Records;

    /// <summary>
    /// The records come out of TakeData blank, so the number shown proves that the generator has
    /// set dataIndex before it calls Fill.
    /// </summary>
    protected override void Fill(AQItem item, AQData data) => item.Get<Label>()!.Number = data.dataIndex;

    protected override List<AQData>? TakeData() => Records is { } count ? [.. Enumerable.Range(0, count).Select(_ => new AQData())] : null;
}

public sealed class WordGenerator : GeneratorBehaviour<string, Label>, IFilter<string, Label>, ICreator<Label>, ILoader<List<string>>
{
    public string Words = "";

    public void Fill(string data, Label item) => item.Text = data;

    public Label Get() => Object.AddChild().Add<Label>();

    public List<string> Load() => [.. Words.Split(' ')];
}

public sealed class GeneratorTests : ListTest
{
    public GeneratorTests() => Templates.Read("ShelfItem", """<Label Size="600,100"><AQItem/></Label>""");

    [Fact]
    public void Items_are_made_once_and_spare_ones_hidden()
    {
        var shelf = Shelf();
        // Made never falls: two records after five leave three hidden spares, and null data hides
        // all five without removing them.
        foreach (var (records, shown, made) in new (int?, int, int)[] { (3, 3, 3), (5, 5, 5), (2, 2, 5), (null, 0, 5) })
        {
            shelf.Records = records;
            shelf.Generate();
            Assert.Equal(Enumerable.Range(0, shown), shelf.scroll.Rows.GetAll<Label>().Select(label => (int)label.Number));
            Assert.Equal(made, shelf.scroll.Rows.Children.Count);
        }
    }

    [Fact]
    public void Only_Generate_goes_back_to_the_start()
    {
        var shelf = Shelf();
        shelf.Records = 40;
        shelf.Generate();
        World.Run(0.1);
        shelf.scroll.DragAmount = new(0, 0.5f);
        shelf.ReGenerate();
        Assert.Equal(0.5f, shelf.scroll.DragAmount.Y, 0.01f);
        shelf.Generate();
        Assert.Equal(0, shelf.scroll.DragAmount.Y, 0.01f);
    }

    [Fact]
    public void The_list_that_is_shown_takes_over_the_items_of_a_shared_pool()
    {
        var pool = new SceneObject().Add<PoolItem>();
        pool.prefabs = Templates.Get("ShelfItem").Need<AQItem>();
        var (first, second) = (Shelf(), Shelf());
        (first.poolItem, first.Records, second.Enabled, second.poolItem, second.Records) = (pool, 4, false, pool, 3);
        first.Generate();
        // The second list is switched on only after the first has filled itself. It then takes all
        // four items, although its three records need one fewer.
        second.Enabled = true;
        second.Generate();
        Assert.Equal((0, 4), (first.scroll.Rows.Children.Count, second.scroll.Rows.Children.Count));
    }

    [Fact]
    public void Rows_beyond_the_records_keep_what_they_showed()
    {
        var generator = Room.Object.AddChild().Add<WordGenerator>();
        foreach (var words in new[] { "a b c", "x y" })
        {
            generator.Words = words;
            generator.LoadData();
            generator.CreateItem();
            generator.Generate();
        }
        // The second load has two words for three labels, so only the first two are overwritten
        // and "c" stays.
        Assert.Equal(["x", "y", "c"], generator.items.Select(label => label.Text));
    }

    private NumberShelf Shelf() => Open<NumberShelf>("""
        <NumberShelf itemPrefabs="ShelfItem" scroll="@view" grid="@grid"/>
        <ScrollView name="view"><Grid name="grid" Cell="600,100"/></ScrollView>
        """);
}
