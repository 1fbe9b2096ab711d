/*
 * Lets the boss strike through a shadow that is spawned once per restart and then only shown and
 * hidden. OnBossRestart must run before Step1 or CeaseFire, since both rely on the shadow it
 * stores. The path stays paused from Step1 to Step3, about 4 seconds.
 */
#pragma warning disable CS8981 // Templates and old levels know the shadow by these names.
using System.Collections;

namespace GAME_ZIZUR._7Zelto.Spines.Shadow;

/// <summary>Conjures a shadow of its boss above the ship, while the boss holds still.</summary>
public sealed class SpawnAction : SharingWeapon
{
    public SceneObject shadowPrefab = null!;

    private static readonly Vector2 AboveShip = new(0, 2);

    private shadowaction shadow = null!;

    public void Step1()
    {
        PausePath();
        _ = Run(Step2());
    }

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        shadow = Boss!.SpawnPart(shadowPrefab, Vector2.Zero).Need<shadowaction>();
        shadow.Object.Active = false;
    }

    public override void CeaseFire()
    {
        base.CeaseFire();
        // It falls with its boss.
        if (Boss is { bossFx: true } && shadow.Object.Active) Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, shadow.Object.Position);
    }

    private IEnumerator Step2()
    {
        yield return Wait.Seconds(0.5f);
        // Without a player the shadow stays hidden, and the check before Attack guards that case.
        // It is placed once and does not follow the ship.
        if (!shadow.Object.Active && BattleTargets.Player is { } player) (shadow.Object.Position, shadow.Object.Active) = (player.Position + AboveShip, true);
        yield return Wait.Seconds(0.5f);
        if (shadow.InPlay) shadow.Attack();
        yield return Wait.Seconds(3);
        Step3();
    }

    private void Step3()
    {
        shadow.Object.Active = false;
        ResumePath();
    }
}

/// <summary>The shadow: it strikes once.</summary>
public sealed class shadowaction : Behaviour
{
    public animshadow changanim = null!;

    /// <summary>
    /// Hiding may cut a strike short, so each showing begins again from idle.
    /// </summary>
    protected override void OnEnable() => changanim.PlayAnimIdle();

    public void Attack() => changanim.PlayAnimAttack5Start();
}
