using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A laser that bounces once off a side of the screen. In the gallery the fire key switches it.</summary>
public sealed class BossWorld35LaserReflect : BossDevilOctopusLaserReflect
{
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (DeveloperKeys.IsPressed(GameKey.Fire)) IsShowLaser = !IsShowLaser;
    }
}

/// <summary>Claws that warn and then slash: at the ship, or anywhere in the lower half. They deal the damage of the carrier beside it.</summary>
public sealed class BossWorld35ClawController : Behaviour, IWeapon
{
    public float localScaleFx = 1;
    public BossWorld35ChangeAnim? bossWorld35ChangeAnim;
    public SceneObject fxClawPrefab = null!, fxWarningLeftPrefab = null!, fxWarningRightPrefab = null!;

    private const float FirstTimeScale = 0.7f, Margin = 0.5f;

    private SceneObject fxClawLeft = null!, fxClawRight = null!, fxWarningLeft = null!, fxWarningRight = null!;
    private SceneObject[] _effects = [];
    private float timeScale = FirstTimeScale;

    private static Vector2 AnyPoint => new(Rng.Play.Range(Margin - BossArena.Right, BossArena.Right - Margin), Rng.Play.Range(BossArena.Bottom + Margin, 0));

    protected override void OnWake() =>
        _effects = [fxClawLeft = MakeFx(fxClawPrefab, 45), fxClawRight = MakeFx(fxClawPrefab, -45), fxWarningLeft = MakeFx(fxWarningLeftPrefab, 0),
            fxWarningRight = MakeFx(fxWarningRightPrefab, 0)];

    protected override void OnDisable() => CeaseFire();

    protected override void OnDestroy() => Array.ForEach(_effects, effect => effect.OrNull()?.Destroy());

    public IEnumerator StartSkill3(int numberClaws, float timeScale)
    {
        this.timeScale = timeScale;
        bossWorld35ChangeAnim?.SetTimeScale(0.5f);
        for (var i = 0; i < numberClaws; i++)
        {
            bossWorld35ChangeAnim?.PlayAnimSkill3();
            yield return Wait.Seconds(2.5f / timeScale);
        }

        bossWorld35ChangeAnim?.SetTimeScale(1);
    }

    public IEnumerator ClawLeft() => Strike(isLeft: true, BossAim.Ship);

    public IEnumerator ClawRight() => Strike(isLeft: false, null);

    public IEnumerator ClawLeftBug() => Strike(isLeft: true, null);

    public IEnumerator ClawRightBug() => Strike(isLeft: false, BossAim.Ship);

    public void ChangeSizeFx(SceneObject effect) => effect.LocalScale *= localScaleFx;

    public void CeaseFire()
    {
        StopAll();
        foreach (var effect in _effects) effect.OrNull()?.Active = false;
    }

    private SceneObject MakeFx(SceneObject template, float turn)
    {
        var effect = template.Copy();
        (effect.Active, effect.Rotation) = (false, turn);
        ChangeSizeFx(effect);
        return effect;
    }

    private IEnumerator Strike(bool isLeft, Vector2? target)
    {
        var (place, claw, warning) = (target ?? AnyPoint, isLeft ? fxClawLeft : fxClawRight, isLeft ? fxWarningLeft : fxWarningRight);
        claw.Need<EnemyDamage>().Damage = Object.Need<EnemyDamage>().Damage;
        warning.ShowAt(place);
        yield return Wait.Seconds(0.35f / timeScale);
        warning.Active = false;
        claw.ShowAt(place + new Vector2(isLeft ? -Margin : Margin, Margin));
        SoundManager.SoundBossHadesDagger();
        yield return Wait.Seconds(0.5f);
        claw.Active = false;
    }
}

/// <summary>A sound wave that hurts once, and then clings to the ship for a while.</summary>
public sealed class DanSongAm : Behaviour
{
    public float SecondsToCling = 1.5f;

    private const float SizeOnShip = 1.7f;

    private SceneObject? planeObject;

    protected override void OnEnable() => (planeObject, Object.LocalScale, Object.Need<Shape>().Enabled) = (null, Vector2.One, true);

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag != BattleTags.Ship || planeObject != null) return;
        (planeObject, Object.LocalScale) = (contact.Object, new Vector2(SizeOnShip));
        Get<BrxBullet>()?.StopMoving();
        this.After(SecondsToCling, wave => wave.ReleaseOwnBullet());
    }

    // It follows the ship instead of hanging under it: a ship that is lost must not take a pooled bullet along.
    protected override void OnLateUpdate()
    {
        if (planeObject.Alive()) (Object.Position, Object.Need<Shape>().Enabled) = (planeObject.Position, false);
    }
}

/// <summary>A meteor that is put away when it has fallen out of the screen.</summary>
public sealed class FallingMeteor : Behaviour
{
    protected override void OnUpdate()
    {
        if (Object.Position.Y < BossArena.Bottom - 1) Object.Active = false;
    }

    protected override void OnDisable()
    {
        // It falls with its boss.
        if (BossField.OwnerOf(Object) is { bossFx: true }) Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
    }
}
