using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Something that takes a hit in the ship's place.</summary>
public interface IShieldPlayer
{
    bool Available { get; }

    void TakeDamage(float damage, bool isDieImmediately);
}

public abstract partial class Aircraft
{
    /// <summary>Armour: small hits are dampened more than big ones.</summary>
    public int def = 100;

    private float _health;
    private bool _repaired;
    private Routine? _healing;

    public float hpMaxBonusPercent { get; private set; } = 1;
    public float emergencyRepairPercent { get; private set; }
    public float reductionDamageRatio { get; set; }
    public int cntBlockDamage { get; private set; }

    /// <summary>In the order in which they came up.</summary>
    public List<IShieldPlayer> shieldList { get; } = [];

    public event Action? callBackWhenTakeDamage;

    public event Action? callBackBlockDame;

    public float maxHP => MathF.Round(MathF.Truncate(_row.Health) * hpMaxBonusPercent * _tutorialFactor);

    private float _tutorialFactor = 1;

    public float CurrentHP
    {
        get => _health;
        private set
        {
            _health = Math.Clamp(value, 0, maxHP);
            if (_health <= 0) _healing?.Stop();
            else if (_health <= 0.4f * maxHP && emergencyRepairPercent > 0 && !_repaired) BeginEmergencyRepair();
            playerInitScript.TellHealth(this);
        }
    }

    public void SetHpStart() => CurrentHP = maxHP;

    public void ChangeHpCurrent(int value) => CurrentHP = _health + value;

    public void ChangeHpMaxBonusPercent(float amount)
    {
        hpMaxBonusPercent += amount;
        SetHpStart();
    }

    /// <summary>The first flight can't be lost.</summary>
    internal void MakeSafeForTutorial()
    {
        _tutorialFactor = 100;
        SetHpStart();
    }

    /// <summary>Heals a share of the full health over so many seconds.</summary>
    public void StartRecoverHP(float percent, int seconds)
    {
        _healing?.Stop();
        if (seconds > 0) _healing = Run(Heal((int)(maxHP * percent) / seconds, seconds));
    }

    public void StartBlockDamageNumberTimes(int number) => cntBlockDamage = number;

    /// <summary>A hit. -1 kills outright, unless something takes it in the ship's place.</summary>
    public virtual void TakeDamage(float damage, bool isDieImmediately = false)
    {
        if (TakenByOthers(damage, isDieImmediately)) return;
        if (damage <= -1 || isDieImmediately) LoseHealth(playerInitScript.InTutorial ? 0 : _health);
        else LoseHealth(HealthLost(damage));
        callBackWhenTakeDamage?.Invoke();
        playerInitScript.playerControllerScript.PlayerDie();
    }

    /// <summary>What a hit costs after armour, difficulty and reductions.</summary>
    public int HealthLost(float damage) => damage <= 0 ? 0 :
        (int)(BattleState.DamageFactor * (damage * damage / (def + damage)) * (1 - Math.Clamp(reductionDamageRatio, 0, 1)));

    public void RevivalData()
    {
        ShowShip(true);
        _repaired = false;
        isSupperAttack = false;
        SetHpStart();
        aircraftIsReloading = true;
        StopActiveSkill();
    }

    /// <summary>Ends all that runs on the ship; a dead one also vanishes.</summary>
    public void AircraftResetSkill(bool byDie = false)
    {
        if (byDie)
        {
            ShowShip(false);
            ResetShootPowerupSuperAttack();
            StopShootMainWeapon();
            StopShootSecondWeapon();
        }
        StopActiveSkill();
        Sound.Stop("AirCraftSkill");
    }

    public void DeactiveShieldReload()
    {
        aircraftIsReloading = false;
        if (shieldReloadObj.Alive()) shieldReloadObj.Active = false;
    }

    internal bool IsShown => Hull.Enabled;

    internal void ShowShip(bool shown)
    {
        Hull.Enabled = shown;
        if (spr != null) spr.Enabled = shown;
        // Flames and core go with the hull.
        if (_look != null) _look.Object.Active = shown;
    }

    private bool TakenByOthers(float damage, bool isDieImmediately)
    {
        if (cntBlockDamage > 0)
        {
            Sound.Play("ShieldHit");
            cntBlockDamage--;
            aircraftIsReloading = true;
            callBackBlockDame?.Invoke();
            _ = Delay(0.4f, DeactiveShieldReload);
            return true;
        }
        if (shieldList.Count == 0 || !shieldList[0].Available) return false;
        Sound.Play("ShieldHit");
        shieldList[0].TakeDamage(damage, isDieImmediately);
        return true;
    }

    private void LoseHealth(float amount)
    {
        BattleState.HitsTaken++;
        if (amount >= _health) BattleState.Untouched = false;
        // The first flight shows hits, but can't end with one.
        CurrentHP = playerInitScript.InTutorial ? _health - _health / 50 : _health - amount;
    }

    private void BeginEmergencyRepair()
    {
        _repaired = true;
        _healing?.Stop();
        _healing = Run(Heal((int)(maxHP * emergencyRepairPercent) / 10, 10));
    }

    private IEnumerator Heal(int amount, int times)
    {
        for (var i = 0; i < times; i++)
        {
            ChangeHpCurrent(amount);
            yield return Wait.Seconds(1);
        }
    }
}
