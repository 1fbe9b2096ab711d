/*
 * Feeds the numbers 1 to 10,000 to a table whose rows are filled from the number alone.
 */
namespace Quorvel.Game.Ui;

/// <summary>Ten thousand numbered rows, for the gallery and the benchmark.</summary>
public sealed class NumberedList : RecordList<int, NumberedRow>
{
    public static NumberedList Open(SceneObject parent)
    {
        var list = Templates.Spawn("LongListShow", parent).GetInChildren<NumberedList>()!;
        list.InitTableView(Enumerable.Range(1, 10_000));
        return list;
    }

    /// <summary>
    /// Scores fall as numbers rise: row 1 gets 10,000 * 37 = 370,000 and row 10,000 gets 37.
    /// </summary>
    protected override void Fill(NumberedRow row, int number, int index)
    {
        (row.Number.Number, row.Score.Number) = (number, (10_001 - number) * 37);
        row.Icon.Sprite = number % 3 == 0 ? "icon_gem" : "icon_gold";
    }
}

public sealed class NumberedRow : RecordRow
{
    public Picture Icon = null!;
    public Label Number = null!, Score = null!;
}
