namespace Quorvel.Game.Sdk;

/// <summary>A squad at work, without end and without a battle behind it.</summary>
public sealed partial class HouseClip : Widget
{
    [PictureName] public string Sky = "", Stars = "", Ship = "", Drone = "", Shot = "", DroneShot = "", Enemy = "";

    /// <summary>None for a clip without one.</summary>
    [PictureName] public string Boss = "", BossShot = "";

    public float SecondsBetweenShots = 0.09f;
    public float SecondsBetweenEnemies = 0.3f;

    /// <summary>The boss draws a mark, and strikes there: the squad has left it by then.</summary>
    public bool WarnsOfBlow;

    private float _time = 10;

    public static IReadOnlyList<string> All { get; } = ["HouseClipSwarm", "HouseClipBoss", "HouseClipIce"];

    public bool IsRunning { get; set; } = true;

    protected override void OnUpdate()
    {
        if (IsRunning) _time += Time.RealDelta;
    }
}
