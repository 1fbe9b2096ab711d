/*
 * Runs Saturn's hands while they are thrown and keeps the health they share. Begin comes first in
 * a life and makes the warnings that the other methods use. SplitFromBoss drops the hands out of
 * view, FallToGround brings them down one after the other, and RestoreHands puts them back whole.
 * HandsCollision passes hits on either hand to the shared currentHp and updates both bars.
 */
using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossBigSaturn;

/// <summary>Saturn's two hands. They share their health, leave the body, and crash down on the ship's column and its mirror.</summary>
public sealed class HandsController : Behaviour
{
    public BossSaturnAction bossSaturn = null!;
    public Shape colliderHandLeft = null!, colliderHandRight = null!;
    public int percentHpToBoss = 10;
    public float timeDelayFall = 1.2f, timeDurationFall = 0.3f, timeBetween = 1;

    /// <summary>At this share of their health or less every hit calls <see cref="activeAction"/>.</summary>
    public float rateHealthToActive;

    public EventCalls activeAction = new();
    public Sprite leftHandSpr = null!, rightHandSpr = null!, shieldLeftHand = null!, shieldRightHand = null!;
    public Particles fx_leftHandExp = null!, fx_rightHandExp = null!;

    /// <summary>Nothing hurts them.</summary>
    public bool isDefend;

    private const float RadiusOfBlast = 1.5f;

    private Particles _leftWarning = null!, _rightWarning = null!;
    private ShieldFlash _flash;
    /// <summary>
    /// The damage taken, not the health left, so currentHp follows maxHp when the boss's maximum
    /// changes.
    /// </summary>
    private long _lost;

    /// <summary>
    /// A whole-number share: a boss of 5000 with 10 per cent gives hands of 500.
    /// </summary>
    public long maxHp => bossSaturn.maxHP * percentHpToBoss / 100;

    public long currentHp
    {
        get => maxHp - _lost;
        // Setting 450 of 500 stores 50 lost. Nothing is clamped, so a hard hit can take currentHp
        // below zero.
        set => _lost = maxHp - value;
    }

    public bool IsShielded => isDefend || bossSaturn.isOverDrive;

    protected override void OnUpdate()
    {
        _flash.Show(shieldLeftHand);
        _flash.Show(shieldRightHand);
    }

    /// <summary>For a new life of the boss.</summary>
    public void Begin()
    {
        (_leftWarning, _rightWarning, _flash) = (bossSaturn.Make(bossSaturn.fxWarningPrefab), bossSaturn.Make(bossSaturn.fxWarningPrefab), default);
        // Comes after the warnings are made, because DestroyHands hides them.
        RestoreHands();
    }

    public void SplitFromBoss()
    {
        // Nobody is warned of their way down; what hurts is their crash.
        SetCollierHand(false);
        Drop(leftHandSpr.Object);
        Drop(rightHandSpr.Object);
    }

    public void FallToGround()
    {
        SetCollierHand(false);
        // A side of 1 takes the ship's column, -1 its mirror across the middle. By default the
        // left hand starts after 1 s, the right after 2.
        _ = Run(Fall(leftHandSpr, _leftWarning, fx_leftHandExp, side: 1, wait: 1));
        _ = Run(Fall(rightHandSpr, _rightWarning, fx_rightHandExp, side: -1, wait: timeBetween + 1));
    }

    public void SetCollierHand(bool state) => (colliderHandLeft.Enabled, colliderHandRight.Enabled) = (state, state);

    /// <summary>Back on the body, and whole.</summary>
    public void RestoreHands()
    {
        // Must come first: it stops falls that would go on moving and hiding the hands, and it
        // turns the colliders off, which Attach turns on again.
        DestroyHands();
        Attach();
        (leftHandSpr.IsHidden, rightHandSpr.IsHidden, _lost) = (false, false, 0);
    }

    /// <summary>Back on the body, as they are.</summary>
    public void Attach()
    {
        bossSaturn.Attach(leftHandSpr.Object);
        bossSaturn.Attach(rightHandSpr.Object);
        SetCollierHand(true);
    }

    public void DestroyHands()
    {
        StopAll();
        _leftWarning.StopAndHide();
        // The coroutine that would hide the warnings has just been stopped, so it is done here.
        _rightWarning.StopAndHide();
        (leftHandSpr.IsHidden, rightHandSpr.IsHidden) = (true, true);
        SetCollierHand(false);
    }

    public void ActiveShield(float duration)
    {
        if (IsShielded) _flash.Begin(duration);
    }

    private void Drop(SceneObject hand)
    {
        bossSaturn.Detach(hand);
        // Straight down for half a second, keeping the column. FallToGround later lifts the hand
        // to height 10 above its mark.
        _ = hand.MoveTo(hand.Position with { Y = -10 }, 0.5f);
    }

    private IEnumerator Fall(Sprite hand, Particles warning, Particles blast, int side, float wait)
    {
        yield return Wait.Seconds(wait);
        // The ship's place is read when this hand's warning begins, so the second hand mirrors
        // where the ship is by then. With the default times the ship has 1.5 s to get away.
        var mark = warning.Object.Position = TemplateRunner.Ship * new Vector2(side, 1);
        hand.Object.Position = mark with { Y = 10 };
        warning.ShowAndPlay();
        yield return Wait.Seconds(timeDelayFall);
        _ = hand.Object.MoveTo(mark + Vector2.UnitY, timeDurationFall);
        yield return Wait.Seconds(timeDurationFall);
        blast.ShowAndPlay();
        SoundManager.SoundBossExplode();
        // The strike is tested once, at the landing, around the point one unit above the mark
        // where the hand stops.
        if (KillZone.Touches(mark + Vector2.UnitY, RadiusOfBlast)) KillZone.Strike();
        warning.StopAndHide();
        hand.IsHidden = true;
    }
}

/// <summary>The hit side of a hand.</summary>
public sealed class HandsCollision : BossCollision
{
    public HandsController handsObject = null!;
    public EnemyHPbar barHpLeft = null!, barHpRight = null!;

    protected override bool RepelsShots => handsObject.bossSaturn.isOverDrive;

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        var hands = handsObject;
        if (!IsOpen) return;

        // A shielded hit costs nothing and only lights the shields of both hands.
        if (hands.IsShielded)
        {
            hands.ActiveShield(1);
            return;
        }

        hands.currentHp -= BeforeTakeDamage(damage);
        barHpLeft.ChangeHPBar(hands.currentHp, hands.maxHp);
        barHpRight.ChangeHPBar(hands.currentHp, hands.maxHp);
        // With a rate of 0.3 and 500 health, hits that leave 150 or less call the action, again
        // and again.
        if (hands.rateHealthToActive * hands.maxHp >= hands.currentHp) hands.activeAction.Invoke();
        AfterTakeDamage(damage, fromServer);
    }
}

/// <summary>Marks the figure of the hands.</summary>
public sealed class HandsChangeAnim : Behaviour;
