namespace Quorvel.Game.Combat;

/// <summary>A protective area: enemy bullets that enter it vanish.</summary>
public sealed class DestroyBulletEnemy : Behaviour
{
    public float delayDestroy;

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag is not ("EnemyBullet" or "BulletEnemyDestroyByWing" or "BulletEnemyUndestroy")) return;
        Note(contact);
        if (delayDestroy <= 0) Strike(contact.Object);
        else StrikeLater(contact.Object);
    }

    internal static void Note(Contact contact)
    {
        if (contact.Tag == "EnemyBullet") Log.Info("Wing2SmallBird Trigger EnemyBullet");
        else if (contact.Tag == "BulletEnemyDestroyByWing") Log.Info("Wing2SmallBird Trigger BulletEnemyDestroyByWing");
    }

    private static void Strike(SceneObject shot)
    {
        if (shot.Tag == "BulletEnemyUndestroy") shot.Get<ICountsHits>()?.TakeDamage();
        else shot.GetInParent<BrxBullet>()?.Release();
    }

    private void StrikeLater(SceneObject shot)
    {
        // A bullet that went home meanwhile and was fired again is spared.
        var flight = new Held(shot.GetInParent<BrxBullet>()?.Object ?? shot);
        _ = Tweens.Later(delayDestroy, () =>
        {
            if (flight.Object != null) Strike(shot);
        }, Clock.Real);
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
    public SceneObject? fx_Bullet;

    protected override void OnEnable()
    {
        fx_Bullet.Light();
        _ = Delay(time, Leave);
    }

    private void Leave() => Object.GetInParent<BrxBullet>()?.Release();
}

/// <summary>A bullet that is heard when it comes into play, or when this part is switched off.</summary>
public sealed class PlaySoundBullet : Behaviour
{
    public TypePlaySound typePlaySound;
    [SoundName] public string audioClip = "";
    public float timeDelay;

    public enum TypePlaySound { None, Enable, Disable }

    protected override void OnEnable() => PlayIf(TypePlaySound.Enable);

    protected override void OnDisable() => PlayIf(TypePlaySound.Disable);

    private void PlayIf(TypePlaySound moment)
    {
        if (typePlaySound == moment && audioClip.Length > 0) _ = Delay(timeDelay, Play);
    }

    private void Play() => SoundManager.SoundBullet(audioClip);
}

/// <summary>A picture that keeps its angle however its bullet turns.</summary>
public sealed class RotationBullet : Behaviour
{
    public SceneObject? bulletChild;

    private float _atStart;

    protected override void OnEnable() => _atStart = Object.Rotation;

    protected override void OnLateUpdate()
    {
        var picture = bulletChild ?? (Object.Children.Count > 0 ? Object.Children[0] : null);
        if (picture != null) picture.Rotation = -_atStart;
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
