using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A set of mirrors.</summary>
public class MirrorController : Behaviour
{
    public MirrorElementControll[] mirrorElement = [];

    /// <summary>How long a moving mirror stays.</summary>
    public float timeHideMirror = 7;

    public void ShowMirror(int number) => Run(StartShowMirror(number));

    public void HideAllMirror()
    {
        StopAll();
        foreach (var mirror in mirrorElement)
            if (mirror.InPlay) mirror.StartHideMirrorOverride();
    }

    private IEnumerator StartShowMirror(int number)
    {
        yield return null;
        foreach (var mirror in mirrorElement.UpTo(number)) mirror.Object.Active = true;
    }
}

/// <summary>A mirror: it soaks up shots, goes from blue over yellow to red, and then fires back.</summary>
public class MirrorElementControll : Behaviour
{
    public BrxShotCtrl? gun;
    public MirrorController mirrorController = null!;
    public Particles? effect;

    private Vector2 startPosition;
    private PathMover? _path;
    private Poses anim = null!;

    /// <summary>Its charge. Exactly at a limit it keeps the colour it has.</summary>
    public float Count
    {
        get;
        set
        {
            field = value;
            var trigger = value switch { < 40 => "isBlue", > 40 and < 70 => "isYellow", > 70 and < 100 => "isRed", > 100 => "isShoot", _ => null };
            // Under steady fire a pose would begin again and again, and never reach its mark. One that still opens would jump to its full size.
            if (trigger != null && anim.Current?.Name is not ("Mirror_Point" or "Mirror_Open" or "Mirror_Shoot" or "Mirror_Leave")) anim.Trigger(trigger);
        }
    }

    protected override void OnWake()
    {
        (startPosition, _path, anim) = (Object.LocalPosition, Get<PathMover>(), Object.Need<Poses>());
        ShotEaters.Join(this);
    }

    protected override void OnEnable()
    {
        Count = 0;
        if (BossField.OwnerOf(Object, "Boss7")?.isOverride == true) _path?.Pause();
        else
        {
            _path?.FliesToPath = true;
            _path?.Resume();
            _path?.StartMove();
            StartHideMirror();
        }
        anim.Play("Mirror_Point");
        this.After(0.5f, mirror => mirror.anim.Trigger("isPos"));
    }

    public void StartHideMirror() => Run(HideMirror(mirrorController.timeHideMirror));

    public void StartHideMirrorOverride()
    {
        // One that has only just come would open in the middle of leaving, and stay.
        StopAll();
        _ = Run(HideMirror(Time.StepSeconds));
    }

    public void Mirror_Step1() => ChangeAnimToBlue();

    public void Shoot()
    {
        if (InPlay) gun?.StartIfIdle();
        Count = 0;
    }

    public void DeActiveShield()
    {
        _path?.Pause();
        (Object.LocalPosition, Object.Active) = (startPosition, false);
    }

    public void ChangeAnimToBlue() => anim.Trigger("isBlue");

    private IEnumerator HideMirror(float time)
    {
        yield return Wait.Seconds(time);
        anim.Trigger("isDeActive");
    }
}

/// <summary>A mirror's hit area: it takes no damage, it charges.</summary>
public class MirrorCollision : Behaviour
{
    public MirrorElementControll mirrorObj = null!;

    /// <summary>The charge of one hit.</summary>
    public float index = 4;

    protected override void OnTriggerEnter(Contact contact)
    {
        var (tag, shot) = (contact.Tag, contact.Object);
        if (BattleState.GameFinished || BattleState.GameStopping) return;
        if (tag is not ("PlayerBullet" or "PlayerBulletHoming" or "PlayerBulletBurstShot" or "PlayerMissile" or "PlayerBulletStarbomb" or "Wing2SmallBird"
            or "PlayerBulletWindSlash")) return;
        if (tag == "PlayerBulletStarbomb") shot.Get<IExplodesOnTouch>()?.StartExplosive(0);
        Pool_EffectTriggerBullet(shot);
        SoundManager.SoundBullet_Enemy();
        if (tag != "Wing2SmallBird") shot.GetInParent<IShotValue>()?.Despawn();
        if (tag != "PlayerBulletWindSlash") mirrorObj.effect?.Play();
        mirrorObj.Count += index;
    }

    private static void Pool_EffectTriggerBullet(SceneObject bullet)
    {
        if (bullet.ActiveInTree) Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, bullet.Position);
    }
}

/// <summary>Flies its path whenever it is shown, and goes back to its parent when it is hidden.</summary>
public sealed partial class MirrorPosController : Behaviour
{
    private PathMover Path => field ??= Object.Need<PathMover>();

    protected override void OnEnable() => Move();

    protected override void OnDisable()
    {
        Path.Pause();
        Object.LocalPosition = Vector2.Zero;
    }

    public void Move()
    {
        Path.Resume();
        Path.StartMove();
    }
}

public sealed class MirrorControllerNew : MirrorController;

public sealed class MirrorElementControlNew : MirrorElementControll;

public sealed class MirrorCollisionNew : MirrorCollision;
