namespace Quorvel.Game.Core;

public sealed partial class JSONObject
{
    /// <summary>To a list; answers the list, so that calls chain.</summary>
    public JSONObject AddItem(object? value)
    {
        ToList().Add(Wrap(value));
        return this;
    }

    /// <summary>Back to the container that made this one; once only.</summary>
    public JSONObject Next()
    {
        var parent = _parent ?? throw new KeyNotFoundException("This value was not made by a container");
        _parent = null;
        return parent;
    }

    private static JSONObject? Wrap(object? value) => value is null or JSONObject ? (JSONObject?)value : new JSONObject(value);
}
