namespace Quorvel.Game.Modes;

/// <summary>A mode's tile in the hub. It is there while the game has the popup that it opens.</summary>
public sealed class HubTile : Behaviour
{
    /// <summary>Empty for a tile that is always there.</summary>
    [TemplateName] public string Opens = "";

    public bool Exists => Opens.Length == 0 || HomeWays.Has(Opens);

    /// <summary>For a mode that asks for nothing but the server.</summary>
    public void Open()
    {
        if (Presses.MayAct()) HomeWays.Replace(Opens, canBack: true);
    }
}

/// <summary>The hub was opened. The server does not answer.</summary>
public sealed class CSExpendsion : CSMessage
{
    public override string GetEvent() => Net.Events.EXPANDSION;
}
