/*
 * Runs a crew of bots that mends the ship while its health is below the maximum, and fires while
 * it is full. OnUpdate compares the ship's health with isHealer and sends the bots to their other
 * place when the two differ; a routine of its own mends or fires on each tick. EndAction clears
 * _ship, which keeps OnUpdate idle until the next StartAction.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A crew of bots: they mend a hurt ship, and fire beside a whole one.</summary>
public sealed class Aircraft11AtomicBlasterBotHealer : Behaviour
{
    public Aircraft11AtomicBlasterBotChild[] aircraft11AtomicBlasterBotChild = [];
    public BrxShotCtrl[] brxShotCtrls = [];

    private const int TicksToFullHealth = 100;

    private Aircraft? _ship;

    public bool isHealer { get; private set; }

    private bool ShipIsHurt => _ship!.CurrentHP < _ship.maxHP;

    protected override void OnUpdate()
    {
        if (_ship == null) return;

        // Asked before the test below, which returns early as long as the health calls for no
        // change.
        if (!_ship.MayFire) CeaseFire();
        // StartAction sets isHealer whatever the health, so beside a whole ship the bots turn to
        // firing at the first update.
        if (isHealer == ShipIsHurt) return;

        isHealer = ShipIsHurt;
        foreach (var bot in aircraft11AtomicBlasterBotChild)
        {
            if (isHealer) bot.MoveToHealer();
            else bot.MoveToDamage();
        }
    }

    public void StartAction(float duration, float healRate, Aircraft aircraft)
    {
        // Ends an earlier run first, or two routines would mend at the same time.
        EndAction();
        (_ship, isHealer) = (aircraft, true);
        foreach (var bot in aircraft11AtomicBlasterBotChild)
        {
            bot.Object.Active = true;
            bot.PlayAnimHealer();
            // Begins early enough to be done with the duration: of 10 seconds with a tween of 0.5,
            // at 9.5.
            _ = DelayWith(duration - bot.tweenScale.Duration, bot, Shrink);
        }

        // Both counts are cut to whole numbers: 10 seconds at a rate of 1.5 give 6 ticks, and a
        // maxHP of 1250 gives 12 a tick. Below 100 the repair is 0.
        _ = Run(IEHealing((int)(duration / healRate), Wait.Seconds(healRate), (int)aircraft.maxHP / TicksToFullHealth));
    }

    private static void Shrink(Aircraft11AtomicBlasterBotChild bot) => bot.tweenScale.PlayReverse();

    public void EndAction()
    {
        StopAll();
        CeaseFire();
        _ship = null;
        foreach (var bot in aircraft11AtomicBlasterBotChild) bot.Object.Show(false);
    }

    private void CeaseFire()
    {
        foreach (var gun in brxShotCtrls) gun.CeaseFire();
    }

    // Each tick fires one burst, which a hit on the ship doesn't cut short.
    private IEnumerator IEHealing(int ticks, Wait tick, int hpRepair)
    {
        for (var i = 0; i < ticks; i++)
        {
            // The flag follows the health only in OnUpdate, so a tick that comes between a change
            // and that update does nothing.
            if (isHealer && ShipIsHurt) _ship!.ChangeHpCurrent(hpRepair);
            else if (!isHealer && !ShipIsHurt && _ship!.MayFire)
                foreach (var gun in brxShotCtrls) gun.StartIfIdle();
            yield return tick;
        }
    }
}

/// <summary>One bot, with a place to mend from and a place to fire from.</summary>
public sealed partial class Aircraft11AtomicBlasterBotChild : Behaviour
{
    public Poses anim = null!;
    public TweenScale tweenScale = null!;
    public SceneObject fx_Healer = null!;
    public Vector2 pointHealer;
    public Vector2 pointDamage;

    /// <summary>Seconds between its two places.</summary>
    public float speed = 0.25f;

    private Vector2 _goal;

    /// <summary>
    /// The whole way over the seconds gives the pace: 2 units in 0.25 seconds are 8 a second. A bot
    /// called back half-way needs only half the time.
    /// </summary>
    protected override void OnUpdate() =>
        Object.LocalPosition = Fu.MoveTowards(Object.LocalPosition, _goal, Vector2.Distance(pointHealer, pointDamage) / speed * Time.Delta);

    /// <summary>
    /// Sets the bot down at its place at once; MoveToHealer alone would let it slide there from
    /// where the last run left it.
    /// </summary>
    public void PlayAnimHealer()
    {
        ResetTriggerAnim();
        MoveToHealer();
        Object.LocalPosition = _goal;
    }

    public void MoveToHealer()
    {
        ChangeAnimToHealer();
        _goal = pointHealer;
    }

    public void MoveToDamage()
    {
        ChangeAnimToDamage();
        _goal = pointDamage;
    }

    private void ResetTriggerAnim() => anim.Reset();

    private void ChangeAnimToHealer() => Show(fights: false);

    private void ChangeAnimToDamage() => Show(fights: true);

    private void Show(bool fights)
    {
        fx_Healer.Show(!fights);
        anim.SetFlag("isDamage", fights);
    }
}
