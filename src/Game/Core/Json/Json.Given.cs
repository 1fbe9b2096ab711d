namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public sealed partial class JSONObject
{
    /// <summary>A new object inside; <see cref="Next"/> leads back out of it.</summary>
    public JSONObject AddObject(string key) => Enter(key, CreateObject());

    public JSONObject AddObject()
    {
        var child = CreateObject();
        ToList().Add(child);
        child._parent = this;
        return child;
    }

    public JSONObject AddList(string key) => Enter(key, CreateList());

    public JSONObject RemoveItem(string key)
    {
        ToDictionary().Remove(key);
        return this;
    }

    public JSONObject ClearItem()
    {
        ToDictionary().Clear();
        return this;
    }
}
