namespace Quorvel.Game.Kit;

/// <summary>Tells how fast the ground below the battle passes, in units a second.</summary>
public interface ICanGetSpeed
{
    float GetSpeed();
}

/// <summary>A wave with a place on the ground: it scrolls down with it and starts at the top of the screen.</summary>
public sealed class PointWave : WaveManager
{
    /// <summary>Where the screen ends, for all point waves.</summary>
    public static float topCamera = View.Height / 2;

    /// <summary>The scrolling background names itself here.</summary>
    public static ICanGetSpeed? speedProvider;

    /// <summary>How fast it comes when the ground stands still and the level waits for nothing else.</summary>
    private const float LeastSpeed = 2;

    protected override void OnUpdate()
    {
        if (State == WaveState.Stopped) return;
        var speed = speedProvider is Behaviour { Destroyed: true } ? 0 : speedProvider?.GetSpeed() ?? 0;
        if (speed <= 0 && State == WaveState.NotStarted && LevelManager.Instance is { State: LevelState.Started, passAllSequenceWave: true })
            speed = LeastSpeed;
        Object.Position -= new Vector2(0, Time.Delta * speed);
        if (Object.Position.Y < topCamera && State == WaveState.NotStarted) StartWave();
    }

    public override void EndWave()
    {
        base.EndWave();
        LevelManager.Instance?.EndPointWave(this);
    }
}
