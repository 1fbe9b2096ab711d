namespace Quorvel.Game.Combat;

/// <summary>The sides of a fight that players fly for.</summary>
public sealed class AllPlayerManager : Behaviour
{
    public PlayerInit playerCampaign = null!;

    /// <summary>The one of this level; none outside a level.</summary>
    public static AllPlayerManager? Instance { get; private set; }

    /// <summary>The ship in play on this machine.</summary>
    public static Aircraft? Ship => Instance?.playerCampaign.aircraft.OrNull();

    protected override void OnWake() => Instance = this;

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
