namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public abstract partial class Wing
{
    public void ChangePowerSecondGunAirCraft(float amount) => Squad.AcObject.ChangeSecondWeaponPowerPercent(amount);

    /// <summary>Each power's name with that of its value before bonuses.</summary>
    public Dictionary<string, string> GetDictPower() => new() { [nameof(mainWeaponPower)] = nameof(mainWeaponPowerBase) };

    public List<string> GetListPower() => [nameof(mainWeaponPower)];
}

public abstract partial class Wingman
{
    public void ChangeTimeActiveUltimateShieldAirCraft(float time) => Ship.ChangeTimeActiveUltimateShield(time);

    public void ChangeBonusDamageBulletUltimateShield(float amount) => Ship.ChangeBonusDamageBulletUltimateShield(amount);

    /// <summary>Gathers the support that the call without arguments gives the ship.</summary>
    public void ChangeAttackSpeedMainGunAirCraft(float amount, float time) =>
        _shipSpeedSupport = (_shipSpeedSupport.Share + amount, _shipSpeedSupport.Seconds + time);

    public void ChangeAttackSpeedMainGunAirCraft() => Ship.ChangeMainWeaponSpeedGunPercentTimer(_shipSpeedSupport.Share, _shipSpeedSupport.Seconds);

    public void ScoreBoost(float amount) => playerInitScript.ChangeScorePercentBonus(scoreBonusPercent = amount);

    /// <summary>0.25 cuts a quarter off the gun's rests.</summary>
    public void ChangeMainWeaponSpeedGunPercentForever(float amount) => ChangePace(MathF.Min(amount, 1 - FastestLastingPace - _haste), cutsRests: true);

    /// <summary>Each power's name with that of its value before bonuses.</summary>
    public Dictionary<string, string> GetDictPower() => GetListPower().ToDictionary(name => name, _ => nameof(mainWeaponPowerBase));

    public List<string> GetListPower() => [nameof(mainWeaponPower), nameof(mainWeaponPowerExtra)];
}

public sealed partial class PlayerInit
{
    public void ChangeScorePercentBonus(float amount) => ScorePercentBonus += amount;

    public void InitLife(int amount)
    {
        Life += amount;
        PanelUITop.Instance?.topInfoCampaign.SetTextLife(Life);
    }

    public void ChangeNumberLife(int amount)
    {
        if (amount > 0 && BattleState.IsAgainstPlayers) return;
        var before = Life;
        InitLife(amount);
        Log.Info($"Lives {before} -> {Life}");
    }

    public void AddAircraftHp(float amount) => aircraft?.GrowHealth((int)amount);
}

public sealed partial class PlayerController
{
    /// <summary>The partner was struck, and has so many lives left.</summary>
    public void PlayerCoopDie(int life)
    {
        if (_side.aircraft is not { } ship) return;
        if (life > 0)
        {
            Pool_EffectPlayerDieOneLife();
            return;
        }
        PlayerStopShoot();
        ship.ShowShip(false);
        Pool_EffectPlayerDieAllLife();
        _ = Delay(1, () => Object.Active = false, Clock.Real);
    }

    /// <summary>The ship is the player's at once, behind a shield.</summary>
    public void PlayerBackupInit()
    {
        DisableTweenShield();
        Release(_side.aircraft!);
        Shield(_side.aircraft!, SecondsOfBackupShield);
    }
}
