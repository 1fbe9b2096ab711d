namespace Quorvel.Game.Net;

/// <summary>The server's copy of the player, on its way to the screen that takes it over.</summary>
public sealed class DataSync
{
    public string? token { get; set; }

    public Player? player { get; set; }

    public ClientData? clientData { get; set; }
}

/// <summary>One value of the profile that changed.</summary>
public sealed class DataObject
{
    public string? dataKey;
    public string? value;
}
