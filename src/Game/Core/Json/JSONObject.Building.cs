namespace Quorvel.Game.Core;

public sealed partial class JSONObject
{
    /// <summary>To a list; answers the list, so that calls chain.</summary>
    public JSONObject AddItem(object? value)
    {
        ToList().Add(Wrap(value));
        return this;
    }

    private static JSONObject? Wrap(object? value) => value is null or JSONObject ? (JSONObject?)value : new JSONObject(value);
}
