using System.Text.Json.Nodes;

namespace Quorvel.Server;

/// <summary>The gift lists are the row's, not the player's: every push carries them as they are now.</summary>
public sealed class GiftListRules : RowRules
{
    public override void OnPush(EventEntry entry, JsonObject message) => message["info"]!["blackPack"] = Row.settings["blackPack"]!.DeepClone();
}
