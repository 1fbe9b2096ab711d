namespace Quorvel.Game.Combat;

/// <summary>Curves until it has turned so far, then curls back twice as sharply. Its pause comes again and again.</summary>
public sealed class BrxBulletReverse : BrxBulletEnemy
{
    private (float MaxAngle, float SecondsBetweenPauses, bool Reversed) _curve;

    protected override void OnEnable()
    {
        base.OnEnable();
        _curve = default;
    }

    public void SetAccelAngleAndTime(float maxAngle, float timeNextPause) => (_curve.MaxAngle, _curve.SecondsBetweenPauses) = (maxAngle, timeNextPause);

    private protected override bool Pauses()
    {
        if (Now.Age < Now.PauseTo) return base.Pauses();
        Now.PauseFrom += _curve.SecondsBetweenPauses;
        Now.PauseTo += _curve.SecondsBetweenPauses;
        return false;
    }

    private protected override float GatherSpeed(float dt) => 0;

    private protected override float Steer(float heading, float dt)
    {
        var turned = Angles.Difference(Now.BaseAngle + Now.Angle, heading);
        if (!_curve.Reversed && (_curve.MaxAngle >= 0 ? turned >= _curve.MaxAngle : turned <= _curve.MaxAngle))
            (_curve.Reversed, Now.Turn) = (true, Now.Turn * -2);
        return heading + Now.Turn * dt;
    }
}

/// <summary>Leaves every pause heading for the ship, and does not bounce.</summary>
public abstract class ReaimingBullet : BrxBulletEnemyNew
{
    private bool _rested;

    private protected override bool Bounces => false;

    protected override void OnEnable()
    {
        base.OnEnable();
        _rested = false;
    }

    private protected override void WhilePaused() => _rested = true;

    private protected override float Steer(float heading, float dt)
    {
        if (!_rested) return base.Steer(heading, dt);
        _rested = false;
        SetOutAgain();
        return base.Steer(BattleTargets.Player is { } ship ? BrxUtil.GetAngleFromTwoPosition(Object, ship, Now.Axis) : heading, dt);
    }

    private protected virtual void SetOutAgain()
    {
    }
}

/// <summary>Pauses twice: when its pattern says, and at two seconds.</summary>
public sealed class BulletSkill2Boss39Controller : ReaimingBullet
{
    private protected override bool Pauses() => Now.PauseTo > Now.PauseFrom && (base.Pauses() || Now.Age is >= 2 and < 2.5f);
}

/// <summary>Sets out squashed, waits for a time of its own, and stretches as it darts at the ship.</summary>
public sealed class BulletSkill4Boss37Controller : ReaimingBullet
{
    public bool isRandomResumeTime = true;

    private const float LongestExtraPause = 4;

    public override void Shot(BrxBaseShot shot, in BulletAim aim)
    {
        if (shooting) return;
        base.Shot(shot, aim);
        InitStep2();
    }

    private protected override void SetOutAgain() => Object.ScaleTo(1, 0.5f);

    private void InitStep2()
    {
        if (isRandomResumeTime) Now.PauseTo += Rng.Play.Range(0, LongestExtraPause);
        Object.LocalScale = new Vector2(1, 0.4f);
    }
}

/// <summary>Bounces off the walls a number of times, and may fire a gun at each bounce.</summary>
public sealed class BulletBounchController : BrxBulletEnemy
{
    public int numBounce = 100;

    /// <summary>The tags of upright and of level walls.</summary>
    public string tagBounchVertical = "";
    public string tagBounchHorizontal = "";
    public bool isShootGunWhenBounce;
    public BrxShotCtrl? gun;
    [SoundName] public string soundBounce = "";

    private int _left;

    protected override void OnEnable()
    {
        base.OnEnable();
        _left = numBounce;
        ReflectWalls.Raise();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag.Length == 0 || (contact.Tag != tagBounchVertical && contact.Tag != tagBounchHorizontal)) return;
        if (_left-- == 0)
        {
            Release();
            return;
        }
        if (isShootGunWhenBounce)
        {
            gun?.StartIfIdle();
            SoundManager.SoundBossHadesBlade();
        }
        else if (soundBounce.Length > 0) SoundManager.SoundBullet(soundBounce);
        Object.Rotation = contact.Tag == tagBounchVertical ? -Object.Rotation : 180 - Object.Rotation;
    }
}
