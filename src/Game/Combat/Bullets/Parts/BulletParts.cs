namespace Quorvel.Game.Combat;

/// <summary>A protective area: enemy bullets that enter it vanish.</summary>
public sealed class DestroyBulletEnemy : Behaviour
{
    public float delayDestroy;

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag is not ("EnemyBullet" or "BulletEnemyDestroyByWing")) return;
        if (contact.Object.GetInParent<BrxBullet>() is not { } bullet) return;
        // A bullet that went home meanwhile and was fired again is spared.
        var flight = new Held(bullet.Object);
        if (delayDestroy <= 0) bullet.Release();
        else _ = Tweens.Later(delayDestroy, () => flight.Object?.Get<BrxBullet>()?.Release(), Clock.Real);
    }
}

/// <summary>A bullet that is harmless until a time has passed.</summary>
public sealed class BulletActiveByTime : Behaviour
{
    public float timeDelay = 1;
    public Shape? collider2D;

    protected override void OnEnable()
    {
        if (collider2D == null) return;
        collider2D.Enabled = false;
        _ = Delay(timeDelay, Arm);
    }

    private void Arm() => collider2D!.Enabled = true;
}

/// <summary>A bullet that goes home after a time.</summary>
public sealed class BulletDeActiveByTime : Behaviour
{
    public float time = 0.75f;

    protected override void OnEnable() => Delay(time, Leave);

    private void Leave() => Object.GetInParent<BrxBullet>()?.Release();
}

/// <summary>A bullet that is heard when it comes into play.</summary>
public sealed class PlaySoundBullet : Behaviour
{
    public string audioClip = "";
    public float timeDelay;

    protected override void OnEnable() => Delay(timeDelay, Play);

    private void Play() => Sound.Play(audioClip);
}

/// <summary>A picture that turns against its bullet.</summary>
public sealed class RotationBullet : Behaviour
{
    public SceneObject? bulletChild;

    protected override void OnUpdate()
    {
        var picture = bulletChild ?? (Object.Children.Count > 0 ? Object.Children[0] : null);
        if (picture != null) picture.Rotation = -Object.Rotation;
    }
}

/// <summary>Aims fans anew each time the object appears.</summary>
public sealed class RandomAngleShootBullet : Behaviour
{
    public float minAngle;
    public float maxAngle;
    public BrxNwayShot[] listGunShotBullet = [];

    protected override void OnEnable()
    {
        foreach (var shot in listGunShotBullet) shot.m_centerAngle = Rng.Play.Range(minAngle, maxAngle);
    }
}

/// <summary>One set of guns of an enemy; it picks one of its sets.</summary>
[SettingsGroup]
public sealed class TypeGunEnemy
{
    public BrxShotCtrl[] oneTypeGun = [];
}

/// <summary>One step of a boss's action: a gun, its sound and the rest after it.</summary>
[SettingsGroup]
public sealed class BulletData
{
    public BrxShotCtrl? bulletInfo;
    public string soundBullet = "";
    public float timeNextShoot;
}
