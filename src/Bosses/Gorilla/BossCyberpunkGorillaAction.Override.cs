/*
 * Runs the gorilla's set piece from its opening to its return to normal flight. OnOverrideStart
 * poses the boss, shuts off its collider and clears away its older drones; Override1 and Override2
 * then send fists and waves of drones, as the phase's data tell them. Kills come in through
 * CountDroneDestroy, which calls EndOverride at the target. LeaveOverride closes the scene, with a
 * heal and a last drone attack if time ran out. The flag isOverride decides whether kills count
 * and drones may spawn.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

// The set piece: so many drones have to fall, to shots or to its own fists, before the time is up.
public partial class BossCyberpunkGorillaAction
{
    private readonly List<Vector2> listPointDroneMachineInOverride = [];
    private BossCyberpunkGorillaEffectOverride? bossCyberpunkGorillaEffectOverride;
    private int countDroneDestroy;

    /// <summary>Counts only during the set piece, and ends it at the target.</summary>
    public int CountDroneDestroy
    {
        get => countDroneDestroy;
        // The new value is stored and shown before the test, so in phase 2 the step from 19 to 20
        // appears on the panel and then ends the set piece.
        set
        {
            if (!isOverride) return;
            countDroneDestroy = value;
            PanelBossHealbar.Instance?.ChangeCountDrone(value, DronesToDestroy);
            if (value >= DronesToDestroy) EndOverride();
        }
    }

    private int DronesToDestroy => GetNumberPhase() switch { 1 => 15, 2 => 20, _ => 25 };

    public void Override1()
    {
        // The pattern needs at least one value in dataExtra and four in dataExtraBonus, else no
        // fist is sent. The data hold the speed back before the wait, as the call below expects.
        if (GetActionInOverride("Override1") is { dataExtra: [var fists, ..], dataExtraBonus: [var between, var speed, var back, var wait, ..] })
            _ = Run(StartActionOverride1(fists, between, speed, back, wait));
    }

    public void Override2()
    {
        if (GetActionInOverride("Override2") is { dataExtra: [var drones, ..], dataExtraBonus: [var between, ..] })
            _ = Run(StartActionOverride2(drones, between));
    }

    public void SpawnMachineDrone()
    {
        if (!isOverride) return;
        Vector2 screenPosition;
        // Draws again until the point is not in the list, so no two drones get the same point
        // between two clearings of it.
        do screenPosition = BossArena.AnyPoint(1 / 15f, 1, 1 / 15f, 1 / 2f);
        while (listPointDroneMachineInOverride.Contains(screenPosition));
        listPointDroneMachineInOverride.Add(screenPosition);
        SendDrone(screenPosition);
    }

    public void DroneMachineAttackPlayerByEndTime()
    {
        foreach (var drone in listBossCyberpunkGorillaDroneMachines)
            if (drone.InPlay) drone.AttackPlayer();
    }

    protected override void OnNormalStart()
    {
        countDroneDestroy = 0;
        Guard.Show(false);
    }

    protected override void OnOverrideStart() => ChangeAnimToOverride();

    protected override void OnOverrideEnd(bool isByTime)
    {
        // From here on CountDroneDestroy ignores kills and SpawnMachineDrone sends nothing, even
        // if a wave is still being counted out.
        isOverride = false;
        PanelBossHealbar.Instance?.ChangeActiveCountDrone(false);
        PanelBossHealbar.Instance?.ChangeActiveEffectWarning(false);
    }

    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        yield return Wait.Seconds(2);
        ChangeAnimToNormal();
        if (isByTime)
        {
            // The heal runs beside this routine, so it does not lengthen the five seconds before
            // the next path.
            _ = Run(IncreaseHP());
            DroneMachineAttackPlayerByEndTime();
        }
        yield return Wait.Seconds(3);
        SetNextPath();
    }

    private void ChangeAnimToOverride()
    {
        countDroneDestroy = 0;
        if (phase is >= 1 and <= 3) PanelBossHealbar.Instance?.ChangeCountDrone(0, DronesToDestroy);
        // Made at the first set piece of a life and used again after that; OnLifeBegins drops the
        // reference.
        bossCyberpunkGorillaEffectOverride ??= Make(bossCyberpunkGorillaEffectOverridePrefab);
        bossCyberpunkGorillaEffectOverride.PlayEffect();
        SetCollider(false);
        Guard.Show(true);
        fx_Rage?.Play();
        Staging.Roar();
        _ = Glide(new Vector2(0, 4), 1).WhenDone(() =>
        {
            foreach (var fist in Fists.OnFrom(2)) fist.StartTweenScale();
        });
        var drones = BossCyberpunkGorillaDroneCollision.listBossCyberpunkGorillaDroneCollision;
        // The list is shared by all gorillas, hence the test for the owner. Going backwards and
        // checking the count again keeps the index valid even if a Die takes several entries out.
        for (var i = drones.Count - 1; i >= 0; i--)
            if (i < drones.Count && drones[i].bossCyberpunkGorillaAction == this) drones[i].Die();
    }

    private void ChangeAnimToNormal()
    {
        fx_Rage?.Stop();
        foreach (var fist in Fists.OnFrom(2)) fist.Object.Active = false;
    }

    /// <summary>
    /// With a maxHP of 5,000, Heal is given 500 and 50.
    /// </summary>
    private IEnumerator IncreaseHP() => Heal(maxHP / 100 * 10, maxHP / 100);

    private IEnumerator StartActionOverride1(int number, float timeNext, float speedAttack, float speedBack, float timeDelay)
    {
        foreach (var fist in Fists.UpTo(number))
        {
            fist.StartAttackHeavyPunch(speedAttack, speedBack, timeDelay);
            // This wait also follows the last fist: with two fists and one second, the routine
            // ends two seconds after the first punch.
            yield return Wait.Seconds(timeNext);
        }
    }

    private IEnumerator StartActionOverride2(int number, float timeDelay)
    {
        // Points of earlier waves become free again.
        listPointDroneMachineInOverride.Clear();
        for (var i = 0; i < number; i++)
        {
            SpawnMachineDrone();
            yield return Wait.Seconds(timeDelay);
        }
    }
}

/// <summary>The flash across the screen that opens that set piece.</summary>
public sealed class BossCyberpunkGorillaEffectOverride : Behaviour
{
    public Particles? fx_Override;
    public TweenAlpha tweenAlpha = null!;

    public void PlayEffect()
    {
        Object.Light();
        tweenAlpha.Restart();
        SoundManager.SoundDangerous();
        // The particles follow the start of the flash by three quarters of a second.
        _ = Delay(0.75f, () => fx_Override?.Play());
    }
}
