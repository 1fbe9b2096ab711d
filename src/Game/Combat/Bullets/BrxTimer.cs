namespace Quorvel.Game.Combat;

/// <summary>The clock of all bullets, guns and patterns: it can be paused or freed from slow motion on its own.</summary>
public sealed partial class BrxTimer : BrxSingletonMonoBehavior<BrxTimer>
{
    public const float FIXED_DELTA_TIME_BASE = 1f / 60;

    private readonly List<IBulletClockUser> _users = new(256);
    private double _totalFrames;

    public BrxUtil.TIME deltaTimeType { get; set; }

    public bool pausing { get; private set; }

    /// <summary>Seconds of bullet time in this step; 0 while paused.</summary>
    public float deltaTime => pausing ? 0 : deltaTimeType switch
    {
        BrxUtil.TIME.UNSCALED_DELTA_TIME => Time.RealDelta,
        BrxUtil.TIME.FIXED_DELTA_TIME => FIXED_DELTA_TIME_BASE,
        _ => Time.Delta,
    };

    public float deltaFrameCount => deltaTime / FIXED_DELTA_TIME_BASE;

    /// <summary>Sixtieths of a second since the battle began; swinging fans follow it.</summary>
    public float totalFrameCount => (float)_totalFrames;

    /// <summary>Calls a gun or a pattern in every step until it says that it is done.</summary>
    internal void Serve(IBulletClockUser user)
    {
        if (!_users.Contains(user)) _users.Add(user);
    }

    protected override void OnUpdate()
    {
        var delta = deltaTime;
        _totalFrames += deltaFrameCount;
        var end = _users.Count;
        for (var i = 0; i < end; i++)
            if (!_users[i].Advance(delta)) _users[i] = Idle.One;
        _users.RemoveAll(Idle.IsIdle);
        BrxBulletManager.instance?.UpdateBullets(delta);
    }

    private sealed class Idle : IBulletClockUser
    {
        public static readonly Idle One = new();
        public static readonly Predicate<IBulletClockUser> IsIdle = user => ReferenceEquals(user, One);

        public bool Advance(float seconds) => true;
    }
}

/// <summary>Something that lives by the bullets' clock.</summary>
public interface IBulletClockUser
{
    /// <summary>False when it needs no more calls.</summary>
    bool Advance(float seconds);
}
