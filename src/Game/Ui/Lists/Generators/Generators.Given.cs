namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public abstract partial class AQuorvelLIGenerator<I, D>
{
    /// <summary>Reads one record anew and shows it in its item.</summary>
    public void UpdateElement(I item, D data)
    {
        var place = data.dataIndex;
        if (_listData == null || place < 0 || place >= _listData.Count)
        {
            Log.Error($"[ update scroll element ][ no index : {place} ]");
            return;
        }
        var fresh = _listData[place] = TakeDataByIndex(place) ?? data;
        fresh.dataIndex = place;
        Fill(item, fresh);
    }

    /// <summary>None keeps the record that is there.</summary>
    protected virtual D? TakeDataByIndex(int index) => null;
}
