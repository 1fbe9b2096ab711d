namespace Quorvel.Game.Combat;

// All that stands between a hit and the hull.
public abstract partial class Aircraft
{
    /// <summary>Shown while the ship recovers from a hit.</summary>
    public SceneObject? shieldReloadObj;
    public SceneObject? shieldActiveSkill;
    public AirCraftUltimateShield? ultimateShield;
    public AircraftShieldItemPowerup? shieldItemPowerup;

    /// <summary>After a hit was warded off; the thing that struck would still be touching in the next step.</summary>
    private const float SecondsOfGrace = 0.4f;

    private const float SecondsToClose = 0.2f;

    private readonly HashSet<object> _shieldHolders = [];
    private readonly HashSet<object> _reloadHolders = [];
    private Routine? IShieldSkill;
    private bool _reloading;
    private double _graceEnds;
    private int _blocksOfBooster, _blocksKept;

    /// <summary>Just hit or just arrived: nothing touches it.</summary>
    public bool aircraftIsReloading
    {
        get => _reloading || _reloadHolders.Count > 0 || Time.Now < _graceEnds;
        set => (_reloading, _graceEnds) = (value, 0);
    }

    /// <summary>A skill makes it untouchable: see <see cref="HoldActiveShield"/>.</summary>
    public bool aircraftUsingActiveShield => _shieldHolders.Count > 0;

    public bool aircraftUsingUltimateShield => ultimateShield is { Object.Active: true };

    public bool HasBubble => shieldItemPowerup is { Object.Active: true };

    public virtual SceneObject? ShieldActiveSkill => shieldActiveSkill;

    public float bonusDamageBulletUltimateShield { get; private set; }

    /// <summary>Seconds after which an ultimate shield that was broken is up again.</summary>
    public float timeActiveUltimateShieldLoop { get; private set; } = 120;

    /// <summary>Hits that will be blocked whole: a booster's, which go with it, before those that the ship keeps.</summary>
    public int cntBlockDamage => _blocksOfBooster + _blocksKept;

    /// <summary>In the order in which they came up; only the first is asked.</summary>
    public List<IShieldPlayer> shieldList { get; } = [];

    public event Action? callBackBlockDame;

    /// <summary>Untouchable until every holder has let go, so a ship's and a wing's shield may overlap.</summary>
    public void HoldActiveShield(object holder) => _shieldHolders.Add(holder);

    public void ReleaseActiveShield(object holder) => _shieldHolders.Remove(holder);

    /// <summary>Counts as reloading until the holder lets go; that ends no protection which it has for another reason.</summary>
    public void HoldReloading(object holder) => _reloadHolders.Add(holder);

    public void ReleaseReloading(object holder) => _reloadHolders.Remove(holder);

    public void DeActiveShieldActiveSkill()
    {
        _shieldHolders.Clear();
        Show(ShieldActiveSkill, false);
        EndSkillShield();
    }

    public void DeactiveShieldReload()
    {
        aircraftIsReloading = false;
        Show(shieldReloadObj, false);
    }

    public virtual void ActivePowerupShield() => Show(shieldItemPowerup?.Object, true);

    public virtual void DeactivePowerupShield() => Show(shieldItemPowerup?.Object, false);

    /// <summary>Takes the next hit.</summary>
    public void ShowUltimateShield() => Show(ultimateShield?.Object, true);

    public virtual void HideUltimateShield()
    {
        StopShootUltimateWeapon();
        Show(ultimateShield?.Object, false);
    }

    public virtual void ShootUltimateWeapon() => ultimateShield?.Shoot();

    public virtual void StopShootUltimateWeapon() => ultimateShield?.StopShoot();

    /// <summary>The next hits are blocked whole, until a booster ends.</summary>
    public void StartBlockDamageNumberTimes(int number) => _blocksOfBooster = number;

    public void StopBlockDamageNumberTimes() => _blocksOfBooster = 0;

    /// <summary>More hits that are blocked, whenever they come.</summary>
    public void KeepBlocks(int number) => _blocksKept += number;

    /// <summary>The shield of its own skill, for the skill's time.</summary>
    protected void UseSkillShield()
    {
        EndSkillShield();
        HoldActiveShield(this);
        if (ShieldActiveSkill is { } shield) Tweens.KillAll(shield);
        ShieldActiveSkill.Light();
        IShieldSkill = Delay(SkillSeconds, EndSkillShield, BattleClock.Skills);
    }

    protected void EndSkillShield()
    {
        IShieldSkill?.Stop();
        ReleaseActiveShield(this);
        if (ShieldActiveSkill is { Active: true }) _ = ShieldActiveSkill.ScaleTo(0, SecondsToClose).WhenDone(() => Show(ShieldActiveSkill, false));
    }

    /// <summary>The ultimate shield, else the bubble, breaks in the ship's place. False when neither is up.</summary>
    internal bool BreakOneHitShield()
    {
        if (aircraftUsingUltimateShield)
        {
            HideUltimateShield();
            _ = playerInitScript.Delay(timeActiveUltimateShieldLoop, () => this.OrNull()?.ShowUltimateShield());
        }
        else if (HasBubble)
        {
            DeactivePowerupShield();
            PUController.Instance.End(powerupName.shield);
        }
        else return false;
        SoundManager.SoundBreakShield();
        _graceEnds = Time.Now + SecondsOfGrace;
        return true;
    }

    private bool UseBlockCharge()
    {
        if (cntBlockDamage < 1) return false;
        Sound.Play("ShieldHit");
        if (_blocksOfBooster > 0) _blocksOfBooster--;
        else _blocksKept--;
        _graceEnds = Time.Now + SecondsOfGrace;
        callBackBlockDame?.Invoke();
        return true;
    }
}
