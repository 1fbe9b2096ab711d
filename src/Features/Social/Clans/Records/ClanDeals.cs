namespace Quorvel.Game.Social;

/// <summary>What the clan's server pays or takes: asked for until it has answered, and settled once.</summary>
internal static class ClanDeals
{
    private const string Topics = "clan ";

    public static void Ask(string topic, CSMessage request) => OpenRequests.Ask(Topics + topic, request);

    /// <summary>How many of these topics still wait for their answers.</summary>
    public static int CountOf(string topics) => OpenRequests.CountOf(Topics + topics);

    /// <summary>False when nobody waits for this answer.</summary>
    public static bool Close(string topic) => OpenRequests.Close(Topics + topic);

    /// <summary>The clan's shop tells its medals too.</summary>
    public sealed class Matter : IOpenMatter
    {
        public bool IsOpen => OpenRequests.CountOf(Topics) > 0;

        public CSMessage AskForState() => new CSMyShop();
    }
}
