/*
 * Runs a cycle of shield and counterattack between a bug's hit side and its shield object. A loop
 * on the enemy activates the shield and books its drop; while that object is active the bug is
 * spared, and shots that touch it can add to Count. Count's setter picks the pose and, past 100,
 * books the answer, which fires the bug's guns and empties the charge. IsBusy holds back poses and
 * further answers while an answer or a drop is under way.
 */
namespace Quorvel.Game.Combat;

/// <summary>The hit side of a bug that raises a shield again and again, and answers with its guns when the shield has swallowed too much.</summary>
public abstract class CounterBugControl : EnemyCollision
{
    public ShieldCollision shield = null!;

    public bool isShield => shield.Object.Active;

    /// <summary>
    /// Covers the 0.25 s of the drop too, since the shield's object goes inactive only at its end.
    /// </summary>
    protected override bool IsSpared => base.IsSpared || isShield;

    protected override void OnEnable()
    {
        base.OnEnable();
        shield.Object.Active = false;
        shield.Count = 0;
    }

    public void Shoot() => enemyObj.FireGuns();

    public void Change_Atk_To_Idle() => enemyObj.Pose("isIdle");

    /// <summary>
    /// Keep secondsUp plus the 0.25 s drop below secondsOfRound: 4.25 s out of 7 s leave the bug
    /// open for 2.75 s.
    /// </summary>
    protected void RaiseAgainAndAgain(float secondsUp, float secondsOfRound) => enemyObj.LoopOnce(nameof(CounterBugControl), secondsOfRound, () =>
    {
        enemyObj.Pose("isShield");
        shield.Object.Active = true;
        Sound.Play("ShieldUp");
        _ = Delay(secondsUp, shield.Drop);
    });
}

public sealed class CounterBugShieldControl : CounterBugControl
{
    public float timeActiveShield = 4, timeShieldLoop = 7;

    public void ActiveShieldLoop() => RaiseAgainAndAgain(timeActiveShield, timeShieldLoop);
}

public sealed class CounterBugShieldNewTool : CounterBugControl
{
    public void ActiveShieldLoop(float timeActiveShield, float timeLoop) => RaiseAgainAndAgain(timeActiveShield, timeLoop);
}

public sealed class CounterBugNewTool : NewTool<CounterBugShieldNewTool>
{
    [EnemyAction] public void ActiveShieldLoop(float timeActiveShield, float timeLoop) => Trick.ActiveShieldLoop(timeActiveShield, timeLoop);
}

/// <summary>Swallows the player's shots and charges with them: blue, yellow, red, and then the answer.</summary>
public class ShieldCollision : Behaviour
{
    public Poses anim = null!;
    public Particles effect = null!;

    /// <summary>The charge of one shot, and what fades in each second without one.</summary>
    public float hitIndex = 1.5f, index = 10;

    private const float Yellow = 40, Red = 70, Full = 100, SecondsToAnswer = 0.3f, SecondsToDrop = 0.25f;

    private Life _now;

    public float Count
    {
        get => _now.Charge;
        set
        {
            _now.Charge = value;
            // At exactly 40, 70 or 100 the charge is kept but the pose stays. From 0, at 1.5 a
            // shot and without fading, shot 27 gives 40.5 and yellow, shot 47 gives 70.5 and red,
            // and shot 67 gives 100.5 and the answer.
            if (_now.IsBusy || value is Yellow or Red or Full) return;
            anim.Trigger(value > Full ? "isShoot" : value > Red ? "isRed" : value > Yellow ? "isYellow" : "isBlue");
            if (value < Full) return;
            _now.IsBusy = true;
            _ = Delay(SecondsToAnswer, ShieldShoot);
        }
    }

    private CounterBugControl enemyObj => field ??= Object.GetInParent<CounterBugControl>()!;

    protected override void OnWake() => ShotEaters.Join(this);

    /// <summary>
    /// Clears the IsBusy and Drops left by the last drop; with them still set, the shield would
    /// charge but not answer.
    /// </summary>
    protected override void OnEnable()
    {
        // What it has swallowed stays in it until its bug dies.
        _now = new Life { Charge = Count };
        _ = Repeat(1, Fade);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (BattleState.GameFinished || BattleState.GameStopping) return;
        if (contact.Tag is not ("PlayerBulletHoming" or "Wing2SmallBird" or "PlayerBulletBurstShot" or "PlayerBulletWindSlash" or "PlayerBullet"
            or "PlayerMissile"
            or "PlayerBulletStarbomb")) return;
        var charges = contact.Tag != "PlayerBulletHoming";
        // Homing shots add no charge, yet they too hold off the next fade.
        _now.WasHit = true;
        Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, contact.Object.Position);
        SoundManager.SoundBullet_Enemy();
        if (contact.Tag == "PlayerBulletStarbomb") contact.Object.Get<IExplodesOnTouch>()?.StartExplosive(0);
        contact.Object.GetInParent<IShotValue>()?.Despawn();
        if (!charges) return;
        effect.Play();
        Count += hitIndex;
    }

    public void ShieldShoot()
    {
        enemyObj.Shoot();
        ChangeAnimBlue();
    }

    public void ChangeAnimBlue()
    {
        // Must come before Count = 0, whose setter shows blue only when not busy; a shield already
        // dropping stays busy and keeps its drop pose.
        _now.IsBusy = _now.Drops;
        Count = 0;
    }

    public void DeActiveShield()
    {
        Object.Active = false;
        enemyObj.Change_Atk_To_Idle();
    }

    internal void Drop()
    {
        _now.IsBusy = _now.Drops = true;
        anim.Trigger("isDeActive");
        _ = anim.Object.ScaleTo(0, SecondsToDrop).Ease(Ease.InBack);
        _ = Delay(SecondsToDrop, DeActiveShield);
    }

    private void Fade()
    {
        // Leaves a charge below 2 alone: 25 fades to 15, 5 and 0, but the 1.5 of a single shot
        // stays.
        if (!_now.WasHit && Count >= 2) Count = MathF.Max(0, Count - index);
        _now.WasHit = false;
    }

    private struct Life
    {
        public float Charge;
        public bool WasHit, IsBusy, Drops;
    }
}

public sealed class CounterBugShieldCollisionNewTool : ShieldCollision;
