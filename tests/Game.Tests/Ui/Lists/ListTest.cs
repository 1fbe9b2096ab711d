using System.Numerics;

namespace Quorvel.Game.Tests.Ui;

/// <summary>Shows its numbers; in an uneven list a number is also the height of its row.</summary>
public sealed class NumberList : RecordList<int, RecordRow>
{
    protected override void Fill(RecordRow row, int record, int index)
    {
        row.Object.GetInChildren<Label>()!.Number = record;
        if (HasUnevenRows) row.Body!.Size = new Vector2(600, record);
    }
}

/// <summary>A list 940 high in the middle of the screen.</summary>
public abstract class ListTest : InterfaceTest
{
    protected ListTest() =>
        Templates.Read("NumberRow", """<Button tag="listItem" Size="600,94" ClickSound=""><RecordRow/><Label name="text" Size="200,40"/></Button>""");

    protected T Open<T>(string list, bool shown = true) where T : class
    {
        var made = Templates.Read("TestList",
            $"""<Panel active="{(shown ? "true" : "false")}" Size="720,988"><Use template="ScrollList">{list}</Use></Panel>""").Copy(Room.Object);
        return made.GetInChildren<T>(alsoInactive: true)!;
    }

    protected static ScrollView ViewOf(Behaviour list) => list.Object.GetInChildren<ScrollView>(alsoInactive: true)!;

    /// <summary>The first text of each row that can be seen, from the top down.</summary>
    protected static string[] Seen(PooledList list) =>
        [.. list.Rows.Where(row => ViewOf(list).ClipArea.Grown(new Vector2(-0.002f)).Touches(row.Body!.WorldBounds))
            .OrderByDescending(row => row.Object.Position.Y).Select(row => row.Object.GetInChildren<Label>()!.Text)];

    protected static void Drag(float by)
    {
        for (var i = 0; i <= 10; i++)
        {
            Input.FeedTouch(0, true, new Vector2(0, by * (i / 10f - 0.5f)));
            World.Step();
        }
        Input.FeedTouch(0, false, new Vector2(0, by / 2));
        World.Step();
    }
}
