namespace Quorvel.Game.Combat;

/// <summary>The sides of a fight that players fly for.</summary>
public sealed class AllPlayerManager : Behaviour
{
    public PlayerInit playerCampaign = null!;

    /// <summary>The partner's side; in play only in a co-op fight.</summary>
    public PlayerInit? playerCoop;

    /// <summary>The one of this level; none outside a level.</summary>
    public static AllPlayerManager? Instance { get; private set; }

    /// <summary>The ship in play on this machine.</summary>
    public static Aircraft? Ship => Instance?.playerCampaign.aircraft.OrNull();

    /// <summary>None outside a co-op fight.</summary>
    public static PlayerInit? Teammate => Instance?.playerCoop is { InPlay: true } side ? side : null;

    protected override void OnWake()
    {
        Instance = this;
        if (playerCoop != null) playerCoop.Object.Active = CoopRelay.IsOn;
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
