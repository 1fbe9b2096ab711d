/*
 * Runs a boss that fights in two shapes: in normal play it poses and fires by its table of
 * actions, and in the override it shrinks to nothing while a helper object attacks in its place.
 * OnLifeBegins has to run first, since it fills the pools of claws and strikes, makes the helper
 * and hands the front its claw callback. Most normal attacks start a pose and act a moment later.
 * In the override each order raises the step counter, passes the attack to the helper and checks
 * for the end, and LeaveOverride swaps the two back.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Krampus: lightning, claws and strikes by his table. In his set piece he shrinks away and three small copies fight for him.</summary>
public sealed class BossChristmasKrampusAction : LoopingOverrideBoss
{
    public BossChristmasKrampusAnimController bossChristmasKrampusAnimController = null!;
    public BossChristmasKrampusCloakController bossChristmasKrampusCloakController = null!;
    public BossChristmasKrampusClawController bossChristmasKrampusClawControllerPrefab = null!;
    public BossChristmasKrampusLightningStrikeController bossChristmasKrampusLightningStrikeControllerPrefab = null!;
    public BossChristmasKrampusMiniController bossChristmasKrampusMiniControllerPrefab = null!;
    public TweenScale tweenScale = null!;
    public Particles? fx_ThaCau;
    public float percentHPminiBoss = 10;

    private const int Blows = 5;
    private static readonly Vector2 Stand = new(0, 3), Store = new(0, -15);
    private static readonly RunnerRules OwnRules = new()
    {
        EntersAtThreshold = true, HasAssaultGate = false, KeepsLevelEvents = true, SecondsBeforeOverride = SecondsBeforeRound
    };

    private KrampusBlow[] listBossChristmasKrampusClawController = [], listBossChristmasKrampusLightningStrikeController = [];
    private BrxShotCtrl[] _guns = [];

    public BossChristmasKrampusMiniController bossChristmasKrampusMiniController { get; private set; } = null!;

    protected override RunnerRules Rules => OwnRules;

    private BossChristmasKrampusAnimController Front => bossChristmasKrampusAnimController;

    private BossChristmasKrampusMiniController Children => bossChristmasKrampusMiniController;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        // A life that ended during the override leaves the scale at zero, so it is put back here.
        tweenScale.Object.LocalScale = Vector2.One;
        _guns = [.. Object.GetAll<BrxShotCtrl>(alsoInactive: true)];
        listBossChristmasKrampusClawController = [.. Enumerable.Range(0, Blows).Select(_ => this.Make(bossChristmasKrampusClawControllerPrefab, Store))];
        listBossChristmasKrampusLightningStrikeController = [.. Enumerable.Range(0, Blows)
            .Select(_ => this.Make(bossChristmasKrampusLightningStrikeControllerPrefab, Store))];
        bossChristmasKrampusMiniController = this.Make(bossChristmasKrampusMiniControllerPrefab, Stand);
        Children.bossChristmasKrampusAction = this;
        // StartClaw only plays the pose; the claw itself comes through this callback, one for each
        // call.
        Front.actionCao = () => Strike(listBossChristmasKrampusClawController);
    }

    public void LightningChain()
    {
        Front.PlayAnimHaMieng();
        this.After(0.4f, boss => boss.ShootGunInAction(nameof(LightningChain)));
    }

    public void LightningBall()
    {
        Front.PlayAnimHaMieng();
        this.After(0.4f, boss => boss.ShootGunInAction(nameof(LightningBall)));
    }

    public void FallingLightningBall()
    {
        if (!bossChristmasKrampusCloakController.InPlay) return;
        bossChristmasKrampusCloakController.PlayAnimAttack();
        this.After(0.5f, boss => boss.ShootGunInAction(nameof(FallingLightningBall)));
    }

    public void Claw() => _ = Run(StartClaw());

    public void LightningStrike()
    {
        Front.PlayAnimThaCau();
        this.After(0.35f, boss => boss.Run(boss.StartLightningStrike()));
    }

    public void LightningChainOverride() => Order(() => Children.ShootLightningChain());

    public void LightningBallOverride() => Order(() => Children.ShootLightningBall());

    public void FallingLightningBallOverride() => Order(() => Children.ShootFallingLightningBall());

    public void LingtningLaserOverride() => Order(() => Children.ShootLaser(phase));

    public void ChangeToOverride()
    {
        fx_ThaCau.StopAndHide();
        // The rest of a volley would come out of thin air.
        _guns.StopAll();
        _ = Glide(Stand, 1.5f);
        SetCollider(false);
        SoundManager.SoundTeleport();
        tweenScale.Play(Vector2.One, Vector2.Zero);
        _ = Delay(tweenScale.Duration + 0.5f, () =>
        {
            Children.Object.ShowAt(Stand);
            // The product is taken in double and the cast drops the fraction: 10 percent of 12345
            // is 1234.5, so the helper gets 1234.
            Children.SetData((long)(percentHPminiBoss * (double)maxHP / 100));
        });
    }

    protected override void OnOverrideStart() => ChangeToOverride();

    protected override void OnNormalStart()
    {
        // A strike that was cut short has not run its own closing lines, so glow and poses are put
        // right here as well.
        fx_ThaCau.StopAndHide();
        Front.CloseAnimHaMieng();
        Front.CloseAnimThaCau();
        if (!M_SplineMove.Moving) SetNextPath();
    }

    /// <summary>
    /// This is no iterator: growing back, hiding the helper and the roar happen at the call itself,
    /// before the base routine takes its first step.
    /// </summary>
    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        tweenScale.Play(Vector2.Zero, Vector2.One);
        Children.Object.Active = false;
        Get<BossStaging>()?.Roar();
        return base.LeaveOverride(isByTime);
    }

    /// <summary>
    /// Takes the first idle blow of the pool and aims it at the ship, or at the origin when there
    /// is no ship. With all five in use the blow is dropped.
    /// </summary>
    private static void Strike(KrampusBlow[] blows) => Array.Find(blows, blow => !blow.Object.Active)?.StartAt(BossAim.Ship ?? default);

    private void Order(Action attack)
    {
        dem++;
        attack();
        CheckEndOverride(dem);
    }

    private IEnumerator StartClaw()
    {
        // The phase must hold an entry of this name, with the count in dataExtra and the pause in
        // dataExtraBonus. A count of 3 and a pause of 0.6 pose at 0, 0.6 and 1.2 seconds.
        var entry = GetActionInPhase(nameof(Claw))!;
        for (var i = 0; i < entry.dataExtra[0]; i++)
        {
            Front.PlayAnimCao();
            yield return Wait.Seconds(entry.dataExtraBonus[0]);
        }
    }

    private IEnumerator StartLightningStrike()
    {
        fx_ThaCau.ShowAndPlay();
        var entry = GetActionInPhase(nameof(LightningStrike))!;
        for (var i = 0; i < entry.dataExtra[0]; i++)
        {
            Strike(listBossChristmasKrampusLightningStrikeController);
            yield return Wait.Seconds(entry.dataExtraBonus[0]);
        }

        // A pause follows the last strike too, so three strikes 0.6 seconds apart keep the glow on
        // for 1.8 seconds.
        fx_ThaCau.StopAndHide();
        Front.CloseAnimThaCau();
    }
}

public sealed class BossChristmasKrampusCollision : TierCollision;
