using Kit = Quorvel.Game.Kit;

namespace Tarnwell;

// The older kit's pieces, as far as they differ from the newer ones. Those that don't differ serve both kits.

/// <summary>Goes exactly as far as the finger, and may follow it out of the field.</summary>
public sealed partial class TwlPlayerController : Kit.TwlPlayerController
{
    protected override float RelativeScale => 1;

    protected override bool TouchKeepsToField => false;
}

/// <summary>Tells the older level of the last life.</summary>
public sealed class TwlPlayerHealth : Kit.TwlPlayerHealth
{
    protected override void EndLevel()
    {
        if (LevelManagerCore.Instance is not { } level) Log.Info("GameOver and NullReferenceException");
        else if (level.GameState == GameStateType.Playing) level.GameState = GameStateType.GameOver;
    }
}

/// <summary>Also ends in the dead zone.</summary>
public sealed class TwlBullet : Kit.TwlBullet
{
    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.DeadZone) Release();
    }
}

/// <summary>Takes the power of the kit's own bullets, and lets them burst.</summary>
public sealed class EnemyHit : Kit.EnemyHit
{
    protected override void TakeBullet(SceneObject bullet)
    {
        if (bullet.Get<Kit.TwlBullet>() is not { } shot) return;
        m_BaseEnemy.OnTakeDamage(shot.power);
        shot.Explosion();
    }
}

/// <summary>Shows only the ship's numbers.</summary>
public sealed class HUDManager : Kit.HUDManager
{
    protected override void FollowLevel() { }
}

/// <summary>Stands still unless it is told a speed, and carries no waves.</summary>
public sealed class OffsetScroller : Kit.OffsetScroller
{
    public OffsetScroller() => scrollSpeed = 0;

    protected override bool CarriesWaves => false;
}

/// <summary>Something that lies on the ground and passes with it.</summary>
public sealed class GroundManager : Behaviour
{
    public OffsetScroller backGroundScroller = null!;

    protected override void OnUpdate() => Object.Position -= new Vector2(0, Time.Delta * backGroundScroller.GetSpeed());
}

/// <summary>Shows no beam that lies almost flat, and tells of a touch only from its second frame.</summary>
public sealed class ReflectiveLaser : Kit.ReflectiveLaser
{
    public const float MIN_ANGLE = 15;

    protected override bool TellsFirstTouch => false;

    protected override bool IsHidden(float angle) => angle % 180 is < MIN_ANGLE or > 180 - MIN_ANGLE;
}

/// <summary>Turns its picture over as soon as the tilt changes sides.</summary>
public sealed class PlaneSpineCtrl : Kit.PlaneSpineCtrl
{
    protected override bool MirrorsAtOnce => true;
}

/// <summary>Banks more gently, at the slightest speed, and can't be switched off.</summary>
public sealed class PlaneState : Kit.PlaneState
{
    public float goTo0Speed = 10, minSpeed = 0.005f;

    public PlaneState() => inclinationPerSpeed = 0.005f;

    protected override bool IsOn => true;

    protected override float LeastWay => minSpeed * Time.Delta;

    protected override float Return => goTo0Speed;
}
