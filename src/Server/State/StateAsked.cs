using System.Text.Json;

namespace Quorvel.Server;

/// <summary>A state of the game with its number; what was not sent is not touched.</summary>
public class StateAsked
{
    public Player? player;
    public int sequence;
    public JsonElement clientData;
    public Purse? accountInfo;

    public sealed class Purse
    {
        public int gold;
        public int gem;
        public int energy;
    }
}
