using System.Collections;

namespace Quorvel.Game.Combat;

public abstract partial class Aircraft
{
    /// <summary>Armour: small hits are dampened more than big ones.</summary>
    public int def = 100;

    private const float ShareOfEmergency = 0.4f;
    private const int SecondsOfRepair = 10;
    public const float ShareOfLowHealth = 0.5f;
    public const float ShareThatAngers = 0.1f;
    private const int HitsOfTutorial = 50;

    private float _health;
    private float? _maxOfEvent;
    private float _damageCache;
    private bool _lostFullHealthBonus;
    private (bool Repaired, bool WasLow) _life;
    private Routine? _repair;
    private Routine? _recovery;

    public int HPLevel { get; private set; }
    public float hpMaxBonusPercent { get; private set; } = 1;
    public int hpMaxBonusValue { get; private set; }
    public float emergencyRepairPercent { get; private set; }
    public bool HasUsedEmergencyRepair => _life.Repaired;
    public float reductionDamageRatio { get; set; }

    /// <summary>The wing's shield that swallows damage while it gathers.</summary>
    public IGrowthShieldPlayer? growthShieldPlayer { get; set; }

    public event Action? callBackWhenTakeDamage;

    public float maxHP => _maxOfEvent ?? MathF.Round(LoadHpData() * hpMaxBonusPercent) + hpMaxBonusValue;

    public float CurrentHP
    {
        get => _health;
        set
        {
            // An event may give more than the most; a heal must not take that away.
            _health = Math.Clamp(value, 0, MathF.Max(maxHP, _health));
            if (_health <= 0) StopHealing();
            else if (_health <= ShareOfEmergency * maxHP) BeginEmergencyRepair();
            ChangeUIHPBar();
        }
    }

    public bool IsShown { get; private set; } = true;

    public void ChangeUIHPBar() => playerInitScript.TellHealth(this);

    public virtual void SetHpStart()
    {
        if (_maxOfEvent == null) CurrentHP = maxHP;
    }

    /// <summary>From now on an event says how much health there is: no table, no bonus, no refill, no repair.</summary>
    internal void TakeHealthOfEvent(float most, float now)
    {
        (_maxOfEvent, _health) = (most, now);
        ChangeUIHPBar();
    }

    public virtual void ChangeHpCurrent(int value)
    {
        if (IsShown) CurrentHP = _health + value;
    }

    public virtual void AddHpLevel(int amount)
    {
        HPLevel = RowNumber(HPLevel + amount);
        SetHpStart();
    }

    public virtual void ChangeHpMaxBonusPercent(float amount)
    {
        hpMaxBonusPercent += amount;
        SetHpStart();
    }

    /// <summary>Adds so much room for health, and heals all. As a factor one found life would make a ship immortal.</summary>
    public virtual void ChangeHpMaxBonusValue(int value)
    {
        hpMaxBonusValue += value;
        SetHpStart();
    }

    public virtual void ChangeEmergencyRepairPercent(float amount) => emergencyRepairPercent = MathF.Max(0, emergencyRepairPercent + amount);

    /// <summary>Heals a share of the full health over so many seconds.</summary>
    public void StartRecoverHP(float percent, int timeRecover)
    {
        if (timeRecover <= 0) return;
        StopRecoverHP();
        _recovery = Run(Heal(percent, timeRecover));
    }

    public void StopRecoverHP() => _recovery?.Stop();

    /// <summary>A hit that has got through; whatever may be dodged or warded off calls <see cref="Hurt(float, bool)"/>. -1 kills outright.</summary>
    public virtual void TakeDamage(float damage, float atkType = 1, bool fromServer = false, bool isDieImmediately = false, bool isDieSkipShield = false)
    {
        if (!IsShown) return;
        if (isDieSkipShield) LoseHealth(_health);
        else if (UseBlockCharge() || TakenByShield(damage, atkType, isDieImmediately)) return;
        else if (damage <= -1 || isDieImmediately) TakeLethalHit();
        else if (damage == 0) LoseHealth(playerInitScript.InTutorial ? _health / HitsOfTutorial : 0);
        else TakePlainHit(damage, atkType);
        // A touch that does no harm is felt, but sets nothing off.
        if (damage != 0 || isDieImmediately || isDieSkipShield) callBackWhenTakeDamage?.Invoke();
        playerInitScript.playerControllerScript.PlayerDie();
    }

    /// <summary>What a hit costs after armour, difficulty and reductions.</summary>
    public int HealthLost(float damage, float atkType = 1) => damage <= 0 ? 0 :
        (int)(BattleState.DamageFactor * (damage * damage / (def + damage)) * (1 - Math.Clamp(reductionDamageRatio, 0, 1)) * atkType);

    public void RevivalData()
    {
        ShowShip(true);
        _life = default;
        ResetShootPowerupSuperAttack();
        SetHpStart();
        aircraftIsReloading = true;
        (Object.Rotation, Object.LocalScale) = (0, Vector2.One);
        _laserBeam?.FinishTweenShootLaser();
        StopActiveSkill();
        Squad.WingObject?.StopActiveSkill();
    }

    /// <summary>The revival that an event offers; its own ship may come back in another way.</summary>
    public virtual void RevivalInEvent() => RevivalData();

    /// <summary>Ends all that runs on the ship; a dead one also vanishes.</summary>
    public void AircraftResetSkill(bool byDie = false)
    {
        if (byDie)
        {
            ShowShip(false);
            ResetShootPowerupSuperAttack();
            HoldFire();
            StopFoundGuns();
            DeactivePowerupShield();
            DeActiveShieldActiveSkill();
        }
        _laserBeam?.FinishShootLaserImmediate();
        StopActiveSkill();
        StopTimeScaleSkill();
        Squad.WingObject?.StopActiveSkill();
        if (playerInitScript.IsTeammate) return;
        PanelUITop.Instance?.HideUiPoweupItem(powerupName.itemBulletLaserBeam);
        SoundManager.StopSoundAirCraftSkill();
        SoundManager.StopSoundWingSkill();
    }

    internal void ShowShip(bool shown)
    {
        IsShown = shown;
        // A partner's ship is hit on the partner's machine.
        Hull.Enabled = shown && !playerInitScript.IsTeammate;
        if (spr != null) spr.Enabled = shown;
        // Flames and core go with the hull.
        if (_look != null) _look.Object.Active = shown;
    }

    private int LoadHpData() => WithStars(RowOf(HPLevel).Health);

    private bool TakenByShield(float damage, float atkType, bool isDieImmediately)
    {
        if (!_lostFullHealthBonus) Squad.engineItem?.DecreaseBonusWhenDie();
        _lostFullHealthBonus = true;
        Vibration.Play();
        if (shieldList is not [{ Available: true } shield, ..]) return false;
        Sound.Play("ShieldHit");
        ShakeCamera.Small();
        shield.TakeDamage(damage, atkType, isDieImmediately);
        return true;
    }

    private void TakeLethalHit()
    {
        // The first flight shows hits, but can't end with one.
        if (playerInitScript.InTutorial) LoseHealth(_health / HitsOfTutorial);
        else if (growthShieldPlayer is { IsStartStack: true } shield) LoseHealth(shield.StackDamage(-1) is >= 0 and var rest ? rest : _health);
        else LoseHealth(_health);
    }

    private void TakePlainHit(float damage, float atkType)
    {
        var lost = HealthLost(damage, atkType);
        LoseHealth(growthShieldPlayer is { IsStartStack: true } shield ? shield.StackDamage(lost) : lost);
        _damageCache += damage;
        if (_damageCache / maxHP <= ShareThatAngers) return;
        var steps = (int)(_damageCache / maxHP / ShareThatAngers);
        _damageCache = 0;
        Squad.engineItem?.IncreaseAircraftDamageMainWeaponWhenDie(steps);
        Squad.engineItem?.IncreaseAircraftAttackSpeedMainWeaponWhenDie(steps);
    }

    private void LoseHealth(float amount)
    {
        BattleState.HitsTaken++;
        BattleState.LastHitBy = (_met?.GetInParent<BrxBullet>()?.Object ?? _met)?.Name;
        BattleState.HullsLost += amount / maxHP;
        BattleState.Untouched = false;
        CurrentHP = _health - amount;
        if (_life.WasLow || _health <= 0 || _health / maxHP > ShareOfLowHealth) return;
        _life.WasLow = true;
        Squad.engineItem?.IncreaseAircraftDamageMainWeaponWhenLowLife();
        Squad.engineItem?.IncreaseAircraftAttackSpeedWhenLowLife();
    }

    private void BeginEmergencyRepair()
    {
        if (emergencyRepairPercent <= 0 || _life.Repaired || _maxOfEvent != null) return;
        _life.Repaired = true;
        if (InPlay) _repair = Run(Heal(emergencyRepairPercent, SecondsOfRepair));
    }

    private void StopHealing()
    {
        _repair?.Stop();
        StopRecoverHP();
    }

    private IEnumerator Heal(float share, int seconds)
    {
        var amount = (int)(maxHP * share) / seconds;
        for (var i = 0; i < seconds; i++)
        {
            ChangeHpCurrent(amount);
            yield return Wait.Seconds(1);
        }
    }
}
