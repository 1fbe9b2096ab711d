namespace Quorvel.Game.Bosses;

/// <summary>
/// What all weapons of the scripted bosses have: a glow while they charge, poses, sounds, and an end with their boss. Any boss may carry them.
/// </summary>
public abstract partial class WeaponPart : Behaviour, IWeapon, IBossPart
{
    /// <summary>The glow of a charge; a weapon with several muzzles has a list.</summary>
    public Particles? effectStep1Gun;
    public Particles[] effectStep1GunList = [];
    [SoundName] public string SoundCharge = "";
    [SoundName] public string SoundFire = "BossAction";

    protected const string Attack1 = "isAttack1", Attack2 = "isAttack2", Attack3 = "isAttack3", Idle = "isIdle";

    protected const float SecondsBetweenTests = 8;

    /// <summary>Its own poses, if it has any.</summary>
    protected Poses[] anim { get; private set; } = [];

    protected virtual Poses[] Animators => anim;

    protected BossAction? Boss => field ??= Object.GetInParent<BossAction>();

    protected bool IsInSecondForm => Boss is { bossDamged: true };

    protected bool MayFire => InPlay && Boss is not { bossFx: true };

    protected override void OnWake() => anim = Get<Poses>() is { } own ? [own] : [];

    protected override void OnDisable() => HideCharge();

    /// <summary>A death may have hidden it.</summary>
    public virtual void OnBossRestart() => Object.Active = true;

    public virtual void CeaseFire()
    {
        StopAll();
        HideCharge();
        foreach (var poses in Animators) poses.Reset();
    }

    protected void Trigger(string name)
    {
        foreach (var poses in Animators) poses.Trigger(name);
    }

    protected void ShowCharge()
    {
        effectStep1Gun.ShowAndPlay();
        foreach (var glow in effectStep1GunList) glow.ShowAndPlay();
        if (SoundCharge.Length > 0) Sound.Play(SoundCharge);
    }

    protected void HideCharge()
    {
        effectStep1Gun.StopAndHide();
        foreach (var glow in effectStep1GunList) glow.StopAndHide();
    }

    protected void Start(params ReadOnlySpan<BrxShotCtrl> guns)
    {
        if (!MayFire || guns.IsEmpty) return;
        if (SoundFire.Length > 0) SoundManager.SoundBossAction(SoundFire);
        foreach (var gun in guns) gun.StartShotRoutine();
    }

    protected virtual void PausePath() => Boss?.M_SplineMove.Pause();

    protected virtual void ResumePath() => Boss?.M_SplineMove.Resume();

    protected static void Park(TweenRotation sweep, float angle = 0)
    {
        sweep.Pause();
        sweep.Object.LocalRotation = angle;
    }
}
