using QuorvelSDK.CrossPromotion;

namespace Quorvel.Game.Flow;

/// <summary>Loads templates and other content by name, and remembers what it has loaded.</summary>
public sealed partial class LoadAddressableManger : PersistentSingleton<LoadAddressableManger>
{
    private readonly Dictionary<string, object> _dictionaryAsset = [];
    private readonly List<(object Asset, Action Release)> _listLoad = [];

    /// <summary>None, and a line in the log, when there is no such template.</summary>
    public SceneObject? LoadAssetByName(string address) => Templates.Find(address);

    /// <summary>The same object for the same name; what could not be loaded is tried again.</summary>
    public T? LoadAssetByName<T>(string address) where T : class
    {
        if (_dictionaryAsset.TryGetValue(address, out var known)) return (T)known;
        if (Assets.Load<T>(address) is not { } asset) return null;

        _dictionaryAsset[address] = asset;
        _listLoad.Add((asset, () =>
        {
            _dictionaryAsset.Remove(address);
            Assets.Release<T>(address);
        }));
        return asset;
    }

    public void Release(object? asset)
    {
        var index = _listLoad.FindIndex(loaded => loaded.Asset == asset);
        Log.Info(index >= 0 ? "Asset has been released" : "Asset has not been released");
        if (index < 0) return;

        _listLoad[index].Release();
        _listLoad.RemoveAt(index);
    }
}
