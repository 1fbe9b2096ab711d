namespace Quorvel.Game.Combat;

// What ranks bring, and what makes a drone stronger or faster for a time.
public abstract partial class Wingman
{
    private const float FastestPace = 0.12f;
    private const float FastestLastingPace = 0.2f;
    private const float LongestRevengeShare = 0.88f;

    private (float Share, float Seconds) _overCharge, _revenge, _shipSpeedSupport;
    private float _haste;
    private bool _cutsRests;
    private int _boosts;

    /// <summary>A revenge is running.</summary>
    public bool isDelay { get; private set; }

    public float goldBonusPercent { get; private set; }
    public float scoreBonusPercent { get; private set; }

    /// <summary>Below 1 it is faster; beams and blades wait this share of their times. A revenge counts here only for a gun.</summary>
    public float mainWeaponSpeedGunPercent => MathF.Max(FastestPace, 1 - _haste - (mainWeaponBrxShotCtrl == null ? 0 : RevengeShare));

    /// <summary>The share by which a running revenge shortens the weapon's rest.</summary>
    protected float RevengeShare => isDelay ? MathF.Min(_revenge.Share, LongestRevengeShare) : 0;

    private Aircraft Ship => Squad.AcObject;

    /// <summary>Gives itself and its squad what its rank brings.</summary>
    public void InitDataByRank()
    {
        InitOwnDataByRank();
        foreach (var bonus in Earned().Where(bonus => bonus.Kind == RankBonusKind.WingPower)) ChangeBonusDamageForWing(bonus.Amount);
        ReloadData();
    }

    /// <summary>Its squad has a new ship, which gets what the old one had of it. The drone itself keeps all it has.</summary>
    public void ReloadData()
    {
        foreach (var bonus in Earned().Where(bonus => bonus.IsForShip)) GiveToShip(bonus);
    }

    public void ChangePercentPowerForDrone_OverChange(float percent, float time) => _overCharge = (_overCharge.Share + percent, _overCharge.Seconds + time);

    public void ChangePercentSpeedForDrone_Revenge(float amount, float time) => _revenge = (_revenge.Share + amount, _revenge.Seconds + time);

    public void SupportFire_ChangePowerDrone(float amount) => ChangeMainWeaponPowerPercent(amount);

    public void SupplyPower_ChangePowerSecondGunAircraft(float amount) => Ship.ChangeSecondWeaponPowerPercent(amount);

    public void ChangeMainGunAircraftPowerPercent(float amount) => Ship.ChangeMainWeaponPowerPercent(amount);

    public void HiddenPower_ChangePowerSkillAircraft(float amount) => Ship.ChangeActiveSkillPowerPercent(amount);

    public void FastCooldown_ChangeUsingSkillCountDownTime(float seconds) => Ship.ChangeUsingSkillCountdownTime(seconds);

    public void ChangeEmergencyRepairAircraftPercent(float amount) => Ship.ChangeEmergencyRepairPercent(amount);

    public void ChangeBonusDamageForWing(float amount) => Squad.WingObject?.ChangePowerPercent(amount);

    public void GoldSurge(float amount) => playerInitScript.ChangeCoinPercentBonus(goldBonusPercent = amount, Object.Name);

    /// <summary>0.25 fires a quarter more often; a negative amount takes that back.</summary>
    public void ChangeSpeedMainGun(float amount) => ChangePace(amount, cutsRests: false);

    public void ChangeSpeedMainGunTimer(float amount, float time)
    {
        ChangeSpeedMainGun(amount);
        _ = playerInitScript.Delay(time, () => ChangeSpeedMainGun(-amount), BattleClock.Skills);
    }

    /// <summary>The ship used its skill.</summary>
    public void OverCharge_ChangePowerDrone() => Boost(_overCharge.Seconds, Clock.Game, ChangeMainWeaponPowerPercent, _overCharge.Share);

    /// <summary>The ship was hit. One at a time.</summary>
    public void Revenge()
    {
        if (!isDelay) Boost(_revenge.Seconds, BattleClock.Skills, SwitchRevenge, 1);
    }

    /// <summary>Its squad flies for the first time; one that is never called in earns no coins.</summary>
    internal void BringCoins()
    {
        foreach (var bonus in Earned().Where(bonus => bonus.Kind == RankBonusKind.Gold)) GoldSurge(bonus.Amount);
    }

    /// <summary>The part of its rank that nobody else gains by; a hologram of it takes only this.</summary>
    internal void InitOwnDataByRank()
    {
        foreach (var bonus in Earned().Where(bonus => !bonus.IsForShip && bonus.Kind is not (RankBonusKind.WingPower or RankBonusKind.Gold))) Take(bonus);
        ShowRank();
    }

    /// <summary>A bonus for itself; a type with kinds of its own takes those first.</summary>
    protected virtual void Take(RankBonus bonus)
    {
        switch (bonus.Kind)
        {
            case RankBonusKind.OwnPower: SupportFire_ChangePowerDrone(bonus.Amount); break;
            case RankBonusKind.OwnFireRate: ChangeSpeedMainGun(bonus.Amount); break;
            case RankBonusKind.OverCharge: ChangePercentPowerForDrone_OverChange(bonus.Amount, bonus.Seconds); break;
            case RankBonusKind.Revenge: ChangePercentSpeedForDrone_Revenge(bonus.Amount, bonus.Seconds); break;
            default: throw new ArgumentException($"{bonus.Kind} is no bonus for {wingmanType}", nameof(bonus));
        }
    }

    /// <summary>For those whose weapon takes another form at some rank.</summary>
    protected virtual void ShowRank()
    {
    }

    /// <summary>Its speed changed, or a revenge began or ended.</summary>
    protected virtual void RefreshPace()
    {
        var pace = mainWeaponSpeedGunPercent;
        if (mainWeaponBrxShotCtrl != null) mainWeaponBrxShotCtrl.FireRate = isDelay || _cutsRests ? 1 / pace : 2 - pace;
        if (mainWeaponExtra != null) mainWeaponExtra.FireRate = isDelay || _cutsRests ? 1 / pace : 1;
    }

    private IEnumerable<RankBonus> Earned() => RankBonuses.Where(bonus => HasSkillRank(bonus.Rank));

    private void GiveToShip(RankBonus bonus)
    {
        switch (bonus.Kind)
        {
            case RankBonusKind.MainPower: ChangeMainGunAircraftPowerPercent(bonus.Amount); break;
            case RankBonusKind.SecondPower: SupplyPower_ChangePowerSecondGunAircraft(bonus.Amount); break;
            case RankBonusKind.SkillPower: HiddenPower_ChangePowerSkillAircraft(bonus.Amount); break;
            case RankBonusKind.SkillCooldown: FastCooldown_ChangeUsingSkillCountDownTime(-bonus.Amount); break;
            case RankBonusKind.EmergencyRepair: ChangeEmergencyRepairAircraftPercent(bonus.Amount); break;
            default: Ship.Apply(bonus); break;
        }
    }

    // From the first hit on, what speeds up the gun for good cuts its rests, which is a little more.
    private void SwitchRevenge(float direction)
    {
        isDelay = direction > 0;
        ChangePace(0, cutsRests: true);
    }

    private void ChangePace(float haste, bool cutsRests)
    {
        _haste += haste;
        _cutsRests = cutsRests;
        RefreshPace();
    }

    // Ends also when another squad flies by then, so it hangs on the side and not on the drone.
    private void Boost(float seconds, Clock clock, Action<float> change, float amount)
    {
        change(amount);
        _boosts++;
        ShowBoost();
        _ = playerInitScript.Delay(seconds, () =>
        {
            change(-amount);
            _boosts--;
            ShowBoost();
        }, clock);
    }

    private void ShowBoost()
    {
        if (effectDrone.Alive()) effectDrone.Active = _boosts > 0;
    }
}
