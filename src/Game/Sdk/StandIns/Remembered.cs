namespace Quorvel.Game.Sdk;

/// <summary>What a stand-in keeps on this machine: outside the save, so no server ever has a copy.</summary>
internal sealed class Remembered<T>(string file) where T : class, new()
{
    private const string Folder = "StandIns";

    private readonly PerRun<T> _value = new(() => DataSaveLoad.Load<T>(Folder, file) ?? new());

    public T Value => _value.Value;

    public void Change(Action<T> change)
    {
        change(Value);
        DataSaveLoad.Save(Value, Folder, file);
    }
}
