using System.Collections;
using SecondTemplate = GAME_ZIZUR._7Zelto.Scripts.BossTemplate;

namespace Quorvel.Game.Bosses;

/// <summary>What the second set of bosses shares: a late warning, a path of its level's choice, and attacks that come again and again.</summary>
public abstract partial class SecondBoss : SecondTemplate
{
    /// <summary>The head, of a figure in two pieces.</summary>
    public Rig? Head;

    public override void EffectHit() => Flash(SecondsOfBlend, HitEffectBlend);

    /// <summary>Flies somewhere off its path.</summary>
    public Tween FlyTo(Vector2 place, float seconds) => Glide(place, seconds);

    /// <summary>An attack now, and the next one after so many seconds, until its next phase begins.</summary>
    protected static IEnumerator Every(float seconds, Action attack)
    {
        while (true)
        {
            attack();
            yield return Wait.Seconds(seconds);
        }
    }

    protected override void Flash(float seconds, float whiteness)
    {
        base.Flash(seconds, whiteness);
        Head?.Flash(seconds, whiteness);
    }
}

/// <summary>The hit side of the second set: the hit that empties its health only flashes, and the next one is its end.</summary>
public abstract class SecondCollision : BossCollisionBase
{
    protected SecondCollision() => (TestsBeforeDamage, DiesInDeadZone, SecondsToBurst) = (true, true, 0.8f);

    /// <summary>Nothing reaches one that fades in, no bomb either.</summary>
    protected override bool RefusesHit() => base.RefusesHit() || !IsOpen;
}

/// <summary>A weapon whose attack may fall into that of another: their boss flies on after the last of them.</summary>
public abstract class SharingWeapon : WeaponPart
{
    protected override void PausePath() => Boss?.Halt(true);

    protected override void ResumePath() => Boss?.Halt(false);
}

/// <summary>One attack: it may stop its boss, fires a group of guns for a while, and lets the boss fly on.</summary>
public abstract class TimedAttack(float secondsToFire, float secondsToStop, bool holdsPath = true, bool glowsOn = false) : SharingWeapon
{
    public BrxShotCtrl[] listGunCtrlUse = [];

    public void Step1()
    {
        if (holdsPath) PausePath();
        ShowCharge();
        Pose();
        _ = Run(Step2());
    }

    protected virtual void Pose() { }

    private IEnumerator Step2()
    {
        yield return Wait.Seconds(secondsToFire);
        if (!glowsOn) HideCharge();
        Start(listGunCtrlUse);
        yield return Wait.Seconds(secondsToStop);
        Step3();
    }

    private void Step3()
    {
        if (holdsPath) ResumePath();
        listGunCtrlUse.StopAll();
        HideCharge();
    }
}

/// <summary>A weapon with several groups of guns, of which an attack uses one.</summary>
public abstract class GroupAttack : SharingWeapon
{
    public List<TypeGunEnemy> listTypeGun = [];

    /// <summary>Which group fires now.</summary>
    protected int valueChoose { get; set; }

    protected BrxShotCtrl[] listGunCtrlUse { get; private set; } = [];

    /// <summary>Any group but the last one used, in an earlier life too. Its first life never begins with the first.</summary>
    protected void GetTypeGunToShoot()
    {
        if (listTypeGun.Count > 1) valueChoose = (valueChoose + Rng.Play.Range(1, listTypeGun.Count)) % listTypeGun.Count;
        Take(valueChoose);
    }

    protected void Take(int group) => listGunCtrlUse = listTypeGun[group].oneTypeGun;

    protected void Fire() => Start(listGunCtrlUse);

    protected void StopGuns() => listGunCtrlUse.StopAll();
}
