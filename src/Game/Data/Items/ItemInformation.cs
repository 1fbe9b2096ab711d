namespace Quorvel.Game.Data;

/// <summary>Credits a claimed amount of an event's item: item number, amount, popup it came from, place, reason.</summary>
public delegate void ItemClaim(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why);

/// <summary>How an item is called, looks and is credited.</summary>
public sealed class ItemInformation
{
    public string key_name = "";
    public string key_description = "";
    public string sprite_name = "";

    /// <summary>None for what the reward code credits itself.</summary>
    public ItemClaim? actionClaim;

    /// <summary>Somebody is there to take it in.</summary>
    public Func<bool> IsKept = () => true;

    public bool isReplaceDescription;
    public string keyDes = "";
    public string valueDes = "";
    public bool isReplaceName;
    public string keyName = "";
    public string valueName = "";
}
