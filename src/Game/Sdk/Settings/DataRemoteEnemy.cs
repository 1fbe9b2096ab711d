namespace Quorvel.Game.Sdk;

/// <summary>How much more a meteor takes, by difficulty and in endless play.</summary>
public sealed class DataRemoteEnemy : Behaviour
{
    public float HP_Normal = 1, HP_Hard = 2, HP_Hell = 5, HP_Noel = 1;

    public static DataRemoteEnemy? Instance { get; private set; }

    protected override void OnWake() => Instance ??= this;

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
