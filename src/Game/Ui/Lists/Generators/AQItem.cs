namespace Quorvel.Game.Ui;

/// <summary>A row or tile that a generator makes, one for each record.</summary>
public class AQItem : Behaviour
{
    public virtual void SetDragScrollView(ScrollView scroll)
    {
        foreach (var handle in Object.GetAll<DragScrollView>(alsoInactive: true)) handle.View = scroll;
    }
}

/// <summary>A record that knows its place in its list.</summary>
public class AQData
{
    [System.Text.Json.Serialization.JsonIgnore]
    public int dataIndex;
}
