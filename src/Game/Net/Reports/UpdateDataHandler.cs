namespace Quorvel.Game.Net;

/// <summary>Sends single values of the profile instead of the whole state.</summary>
public sealed class UpdateDataHandler
{
    private List<DataObject> _listData = [];

    public static UpdateDataHandler Instance { get; } = new();

    public UpdateDataHandler Add(string key, string value)
    {
        CachePvp.sequence++;
        _listData.Add(new DataObject { dataKey = key, value = value });
        return this;
    }

    public void Send()
    {
        var message = new CSUpdateData { listObject = _listData };
        _listData = [];
        message.Send(false);
    }
}

public sealed class CSUpdateData : CSMessage
{
    public List<DataObject> listObject = [];

    /// <summary>So that the server knows which of two copies is newer after it has taken the values in.</summary>
    public int sequence = CachePvp.sequence;

    public override string GetEvent() => Events.UPDATE_DATA;
}
