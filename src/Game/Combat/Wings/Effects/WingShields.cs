/*
 * Protects the ship in four ways, each set up in Begin and taken back in End. WingImmunity holds
 * the ship's active shield; the crystal and the hit counter join Ship.shieldList and take hits
 * through TakeDamage; the growth shield is handed to the ship as growthShieldPlayer and decides in
 * StackDamage how much of a hit passes. The last two also hold the active shield once they are
 * used up.
 */
namespace Quorvel.Game.Combat;

public interface IShieldWing
{
    int HpShield { get; }
}

public interface IDamageCapWing
{
    /// <summary>The share of its health that the ship may lose during the skill.</summary>
    float HPMaxLostRatio { get; }
}

/// <summary>Nothing touches the ship.</summary>
public sealed class WingImmunity : WingEffect
{
    /// <summary>
    /// The hold is taken in this object's name, so the same object has to release it.
    /// </summary>
    protected override void Begin() => Ship.HoldActiveShield(this);

    protected override void End() => Ship.ReleaseActiveShield(this);
}

/// <summary>A crystal that takes the ship's hits until its own points are gone.</summary>
public sealed partial class Wing11ShieldController : WingEffect<IShieldWing>, IShieldPlayer
{
    /// <summary>Of hits closer together than this only the first counts.</summary>
    public float timeInterval = 0.4f;
    public Sprite? Crystal;

    /// <summary>
    /// The moment until which hits that aren't lethal are ignored. StartShield sets it to 0, so the
    /// first hit counts.
    /// </summary>
    private double _nextHit;

    public bool Available => IsOn;
    public int powerShield => Numbers.HpShield;
    public bool IsDelayTakeDamage => Time.Now < _nextHit;

    public int ShieldHP
    {
        get;
        private set
        {
            // Never goes below zero, and each change is passed on to the panel if there is one, so
            // setting 0 in End also empties the bar.
            field = Math.Max(0, value);
            if (TopInfo is not { } panel) return;
            panel.CacheShieldWing = field;
            panel.SetShieldBarAircraft(Ship.CurrentHP, Ship.maxHP);
        }
    }

    public void BreakShield() => Stop();

    public void TakeDamage(float damage, float atkType = 1, bool isDieImmediately = false)
    {
        // A damage of -1 or less is a mark for a killing hit, not an amount. It ignores the pause
        // between hits and breaks the crystal whatever its points.
        var isLethal = damage <= -1 || isDieImmediately;
        if (!isLethal && IsDelayTakeDamage) return;
        // Damage 100 against a defence of 100 gives 50; a reduction of 0.5 halves that to 25, so
        // 30 points become 5.
        var left = isLethal ? -1 : ShieldHP - (int)(damage * damage / (Ship.def + damage) * (1 - Math.Clamp(Ship.reductionDamageRatio, 0, 1)) * atkType);
        (ShieldHP, _nextHit) = (left, Time.Now + timeInterval);
        Crystal?.Flash();
        // Tests the raw result, as ShieldHP is already held at zero. A hit that leaves exactly 0
        // doesn't break the crystal; the next one that takes a point does.
        if (left >= 0) return;
        SoundManager.SoundBreakShield();
        BreakShield();
    }

    protected override void Begin() => StartShield();

    protected override void End()
    {
        _ = Ship.shieldList.Remove(this);
        ShieldHP = 0;
    }

    private void StartShield()
    {
        Ship.shieldList.Add(this);
        (ShieldHP, _nextHit) = (powerShield, 0);
    }
}

/// <summary>Swallows a number of hits, whatever their size; when it goes, the ship is untouchable for a moment.</summary>
public sealed class Wing24Shield : WingEffect, IShieldPlayer
{
    public int Hits = 1;
    public SceneObject fx_shield = null!;

    private const float SecondsOfGrace = 0.5f;

    private Routine? _grace;

    public int numHitBlock { get; private set; }
    public int countHit { get; private set; }
    public bool Available => countHit < numHitBlock;

    public void TakeDamage(float damage, float atkType = 1, bool isDieImmediately = false)
    {
        // The size of the hit plays no part: with Hits at 3, the third one breaks the shield.
        if (++countHit >= numHitBlock) BreakShield();
    }

    protected override void Begin() => StartShield(Hits);

    protected override void End() => BreakShield();

    private void StartShield(int hits)
    {
        (numHitBlock, countHit, fx_shield.Active) = (hits, 0, true);
        Ship.shieldList.Add(this);
    }

    /// <summary>
    /// Reached from the last hit and from End, so it may run twice in one use; the second run
    /// starts the moment of grace again.
    /// </summary>
    private void BreakShield()
    {
        // Kept for the delayed release, which must free the same ship that was held.
        var ship = Ship;
        (numHitBlock, countHit) = (0, 0);
        Hide(fx_shield);
        _ = ship.shieldList.Remove(this);
        // Without this the timer of an earlier break would release the new hold too soon.
        _grace?.Stop();
        ship.HoldActiveShield(this);
        _grace = Wing.playerInitScript.Delay(SecondsOfGrace, () => ship.ReleaseActiveShield(this));
    }
}

/// <summary>Lets damage through up to a share of the ship's health, and nothing after that.</summary>
public sealed class Wing15GrowthShield : WingEffect<IDamageCapWing>, IGrowthShieldPlayer
{
    /// <summary>Shown once the ship is untouchable.</summary>
    public SceneObject fx_shield = null!;

    /// <summary>At each hit that it counts.</summary>
    public Particles fx_grow = null!;

    private const int Lethal = -1;

    private Aircraft _aircraft = null!;
    private float _maxHPLimitPercent;
    /// <summary>
    /// Health when the counting began. The cap is a share of this, so later damage or healing
    /// doesn't move it.
    /// </summary>
    private int _curHPSquad;

    public int damageCache { get; private set; }

    public bool IsStartStack
    {
        get;
        // Any assignment, true or false, starts the count from zero and reads the ship's health,
        // so SetData must have run before.
        set
        {
            (field, damageCache, _curHPSquad) = (value, 0, (int)_aircraft.CurrentHP);
            if (value) TopInfo?.SetStackDamage(0, Cap);
        }
    }

    private float Cap => _maxHPLimitPercent * _curHPSquad;

    public Wing15GrowthShield SetData(float share, Aircraft ship)
    {
        (damageCache, _maxHPLimitPercent, _aircraft) = (0, share, ship);
        return this;
    }

    /// <summary>
    /// Returns the part of the hit that passes. With a cap of 300 and 250 already counted, a hit of
    /// 100 makes 350, so 50 passes and the ship becomes untouchable. A total of exactly 300 still
    /// passes whole.
    /// </summary>
    public int StackDamage(int damage)
    {
        if (!IsStartStack || _aircraft.aircraftUsingActiveShield) return damage;
        damageCache += damage;
        fx_grow.Play();
        TopInfo?.SetStackDamage(damageCache, MathF.Max(Cap, damageCache));
        if (damage != Lethal && damageCache <= Cap) return damage;
        ActiveShield();
        return (damage == Lethal ? 0 : damage) + (int)Cap - damageCache;
    }

    public void ActiveShield() => Protect(true);

    public void HideShield()
    {
        IsStartStack = false;
        Protect(false);
    }

    protected override void Begin()
    {
        // The ship keeps this reference after End; with IsStartStack false, StackDamage hands hits
        // back unchanged.
        Ship.growthShieldPlayer = SetData(Numbers.HPMaxLostRatio, Ship);
        IsStartStack = true;
    }

    protected override void End() => HideShield();

    private void Protect(bool on)
    {
        if (on) _aircraft.HoldActiveShield(this);
        else _aircraft.ReleaseActiveShield(this);
        fx_shield.Active = on;
        TopInfo?.HideStackDamage();
        TopInfo?.SetImmune(on);
    }
}
