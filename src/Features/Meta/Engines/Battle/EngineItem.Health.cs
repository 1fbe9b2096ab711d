/*
 * Gives and takes back the engine effects that hang on the ship's health, keeping their amounts
 * and stacks in one Moments record. LoadDataStart fills that record by way of LoadShipPassive and
 * LoadSquadPassive; the calls for lost health then spend it through Take or Stack, so an amount is
 * not given twice and stacks stop at their limit. A ship must be loaded first, as these calls act
 * on _ship.
 */
namespace Quorvel.Game.Meta;

// The effects that follow the ship's health: while it is whole, with each tenth that it loses, and below its half.
public sealed partial class EngineItem
{
    public const int MostStacks = 5;

    private Moments _moments;

    /// <summary>A ship is whole when its engines are loaded.</summary>
    public void IncreaseAircraftDamageMainWeaponWhenFullHp(Aircraft ship, float amount) => ship.ChangeMainWeaponPowerPercent(_moments.WholeDamage = amount);

    public void IncreaseAircraftAttackSpeedWhenFullHp(Aircraft ship, float amount) =>
        ship.ChangeMainWeaponSpeedGunPercentForever(_moments.WholeSpeed = amount);

    public void IncreaseCoinKillEnemyWhenFullHP(float amount) => _ship.playerInitScript.ChangeCoinPercentBonus(_moments.WholeCoins = amount, "Engine");

    public void DecreaseBonusWhenDie()
    {
        // The negative of what was given undoes it, and Take leaves zero behind: with 0.2 given,
        // the first call passes -0.2 and a second changes nothing.
        RaiseDamage(-Take(ref _moments.WholeDamage));
        RaiseSpeed(-Take(ref _moments.WholeSpeed));
        _ship.playerInitScript.EndCoinPercentBonus(Take(ref _moments.WholeCoins), "Engine");
    }

    public void IncreaseAircraftDamageMainWeaponWhenDie(int tenths) => RaiseDamage(_moments.DamageAStack * Stack(ref _moments.DamageStacks, tenths));

    public void IncreaseAircraftAttackSpeedMainWeaponWhenDie(int tenths) => RaiseSpeed(_moments.SpeedAStack * Stack(ref _moments.SpeedStacks, tenths));

    public void IncreaseAircraftDamageMainWeaponWhenLowLife() => RaiseDamage(Take(ref _moments.LowDamage));

    public void IncreaseAircraftAttackSpeedWhenLowLife() => RaiseSpeed(Take(ref _moments.LowSpeed));

    private void RaiseDamage(float share)
    {
        if (share != 0) _ship.ChangeMainWeaponPowerPercent(share);
    }

    private void RaiseSpeed(float share)
    {
        if (share != 0) _ship.ChangeMainWeaponSpeedGunPercentForever(share);
    }

    /// <summary>What counts once.</summary>
    private static float Take(ref float share)
    {
        var taken = share;
        share = 0;
        return taken;
    }

    private static int Stack(ref int stacks, int more)
    {
        // Answers just the stacks that still fit: with 3 held and 4 more offered, 2 are added and
        // returned, and the next call returns 0, which raises nothing.
        more = Math.Min(more, MostStacks - stacks);
        stacks += more;
        return more;
    }

    private struct Moments
    {
        public float WholeDamage, WholeSpeed, WholeCoins, DamageAStack, SpeedAStack, LowDamage, LowSpeed;
        public int DamageStacks, SpeedStacks;
    }
}
