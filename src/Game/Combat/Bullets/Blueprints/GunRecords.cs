using System.Globalization;

namespace Quorvel.Game.Combat;

/// <summary>The kinds of gun that grow with a boss's power.</summary>
public enum TypeGun { BP_Gun_Shotgun = 0, BP_Gun_Laser = 1, BP_Gun_Missile = 2, BP_Gun_Random = 3, BP_Gun_Spray = 4, BP_Gun_Circle = 5 }

/// <summary>One number of such a gun: where it begins, what each step of power adds, and its bounds.</summary>
public readonly record struct DataGun(float baseData, float bonusData, float maxData, float minData)
{
    /// <summary>"base,bonus,max,min", or one number that never changes.</summary>
    public static DataGun Parse(string text) => Array.ConvertAll(text.Split(','), part => float.Parse(part, CultureInfo.InvariantCulture)) switch
    {
        [var only] => new(only, 0, only, only),
        [var start, var bonus, var most, var least] => new(start, bonus, most, least),
        _ => throw new FormatException($"\"{text}\" is no number of a gun: write base,bonus,max,min"),
    };
}

/// <summary>One such gun with all its numbers; each kind reads some of them.</summary>
[SettingsGroup]
public sealed class Properties
{
    public TypeGun typeGun;
    public BrxShotCtrl gun = null!;
    public DataGun numberTimeAction, numberBullet, numberBounce, speedBullet, timeDelay, timeLaser, timeCharge, timeChase, rangeSizeGun, timeToExp;

    public Properties()
    {
    }

    public Properties(BrxShotCtrl gun, int type) => (this.gun, typeGun) = (gun, (TypeGun)type);
}
