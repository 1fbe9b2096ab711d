namespace Quorvel.Game.Bosses;

/// <summary>A rack of rockets that can only show where they would fly.</summary>
public sealed class BossStoneGuardianRocketController : Behaviour
{
    public BossStoneGuardianRocketElement[] bossStoneGuardianRocketElements = [];
}

/// <summary>One rocket of the rack, with its warning line.</summary>
public sealed partial class BossStoneGuardianRocketElement : Behaviour
{
    public LineDrawer lineWarning = null!;

    public float speed { get; private set; }

    public Vector2 pointStart { get; private set; }

    public Vector2 pointEnd { get; private set; }

    public void SetSpeed(float speed) => this.speed = speed;

    public void ActiveLineWarning(Vector2 pointStart, Vector2 pointEnd)
    {
        (this.pointStart, this.pointEnd) = (pointStart, pointEnd);
        lineWarning.Show(pointStart, pointEnd);
    }
}
