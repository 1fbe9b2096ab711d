namespace Quorvel.Game.Combat;

/// <summary>Once in a save's life: who came with the second or the third drone is given the fourth or the fifth.</summary>
public sealed class BonusWingmanInit : Behaviour
{
    private const string Given = "TrawingmanchoUser";

    protected override void OnStart()
    {
        if (Prefs.GetInt(Given) == 1) return;
        Prefs.Together(() =>
        {
            Prefs.SetInt(Given, 1);
            Give(WingmanTypeEnum.DoubleGalting, toOwnersOf: WingmanTypeEnum.AutoGatlingGun);
            Give(WingmanTypeEnum.HomingMissile, toOwnersOf: WingmanTypeEnum.Lazer);
        });
    }

    private static void Give(WingmanTypeEnum drone, WingmanTypeEnum toOwnersOf)
    {
        if (CacheGame.GetWingManIsUnlocked((int)toOwnersOf) == 1) CacheGame.SetWingManIsUnlocked((int)drone, 1);
    }
}
