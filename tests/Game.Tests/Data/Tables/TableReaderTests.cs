/*
 * Writes small tables into a temporary folder, reads them with SerializableSet.Read and compares
 * the rows, which shows the table format by example: ranges, formulas, lists and error places.
 * Each test has a folder of its own, deleted by Dispose, and has to write its files before it
 * calls Read.
 */
namespace Quorvel.Game.Tests.Data;

public sealed class TableReaderTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tables").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_line_with_a_range_stands_for_a_row_at_each_step()
    {
        Write("weights.txt", "double(x) = 2 * x");
        Write("curves.txt", "price(level) = double(level) ^ 2 + 1");
        Write("AirCUpgradeCost", "# prices", "level,gold,gem", "1..3,=price(n),0", "4,5,\"=min(n%3,7)\"");

        var rows = Read().AirCUpgradeCosts;

        Assert.Equal([(1, 5, 0), (2, 17, 0), (3, 37, 0), (4, 5, 1)], rows.Select(row => (row.level, row.gold, row.gem)));
    }

    [Fact]
    public void Names_in_a_key_unfold_like_numbers_and_texts_are_filled_in()
    {
        // Each brace in the key counts in a variable of its own: n for the first, k for the
        // second, m for the third. Hard is n = 2 and so picks Gem, and with k = 1 and m = 3 the
        // value is 10 * 3 + 1 = 13.
        Write("StarChest", "level,TypeGift1,ValueGift1", "{Normal|Hard}_{1..2}_World{3..3},{n:Gold|Gem},=10*m+k");

        var rows = Read().StarChests;

        Assert.Equal(
            [("Normal_1_World3", "Gold", 13), ("Normal_2_World3", "Gold", 23), ("Hard_1_World3", "Gem", 13), ("Hard_2_World3", "Gem", 23)],
            rows.Select(row => (row.level, row.TypeGift1, row.ValueGift1)));
    }

    [Fact]
    public void Lists_are_joined_by_semicolons_and_columns_left_out_are_empty()
    {
        // A formula may stand inside a list. Omitted columns become an empty text or an empty
        // array, not null.
        Write("DataEnemyNew", "ID,hp,name", "E01,40;=20*4,\"Scout, small\"");

        var row = Assert.Single(Read().DataEnemyNews);

        Assert.Equal([40L, 80L], row.hp);
        Assert.Equal(("Scout, small", "", 0), (row.name, row.crashType, row.damageHit.Length));
    }

    [Theory]
    [InlineData("level,gold,coins", "1,2,3", "AirCUpgradeCost.csv(1)")] // no such column
    [InlineData("level,gold", "1,much", "AirCUpgradeCost.csv(2)")]
    [InlineData("level,gold", "1,=2*(", "AirCUpgradeCost.csv(2)")]
    [InlineData("level,gold", "1,\"=min(3,2,1)\"", "AirCUpgradeCost.csv(2)")]
    public void A_faulty_table_names_its_file_and_line(string head, string line, string place)
    {
        Write("AirCUpgradeCost", head, line);
        var fault = Assert.Throws<FormatException>(Read);
        Assert.Contains(place, fault.Message);
    }

    [Fact]
    public void A_set_with_a_key_twice_changes_no_store()
    {
        var before = AvatarSheetSource.GetDictionary();
        // The frames are valid, but the avatars repeat a key, so the whole set has to be refused.
        var set = new SerializableSet { Avatars = [new() { ID = 1 }, new() { ID = 1 }], Frames = [new() { ID = 9 }] };

        Assert.ThrowsAny<Exception>(() => Deserializer.Deserialize(set));

        Assert.Same(before, AvatarSheetSource.GetDictionary());
    }

    private SerializableSet Read() => SerializableSet.Read(_folder);

    /// <summary>
    /// A name without a dot is a table and gets ".csv"; the formula files bring their own ending.
    /// </summary>
    private void Write(string table, params string[] lines) =>
        File.WriteAllLines(Path.Combine(_folder, table.Contains('.') ? table : table + ".csv"), lines);
}
