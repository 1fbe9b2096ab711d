namespace Quorvel.Game.Combat;

/// <summary>What a pilot's forte adds to a hit.</summary>
public static class PilotForte
{
    private const int FarDistance = 13;

    private static readonly int FirstHitPercent = Whole(1, 0), NearPercent = Whole(2, 0), FarPercent = Whole(3, 0);
    private static readonly float KillPercent = PilotItem.DataForte[4][0];
    private static readonly int EnemiesOfDuel = Whole(5, 0), DuelPercent = Whole(5, 1);
    private static readonly int EnemiesAStep = Whole(6, 0), PercentAStep = Whole(6, 1), MostCrowdPercent = Whole(6, 2);

    public static bool KillsOutright() => Rng.Play.Range(0f, 100f) <= KillPercent;

    /// <summary>The first-hit bonus is used up by the ship's own guns only.</summary>
    public static long Bonus(BulletDataBase damage, Vector2 target, int enemiesInView, ref bool firstHit)
    {
        var power = damage.powerBase;
        var distance = (long)MathF.Round(Vector2.Distance(damage.startPos, target));
        switch (damage.typeForte)
        {
            case BulletDataBase.TypeForte.Forte0 or BulletDataBase.TypeForte.Forte7: return power * damage.percentPowerForte / 100;
            case BulletDataBase.TypeForte.Forte1 when firstHit && IsShipGun(damage.typeGunPlayer):
                firstHit = false;
                return power * FirstHitPercent / 100;
            case BulletDataBase.TypeForte.Forte2: return power * NearPercent / 100 / Math.Max(1, distance);
            case BulletDataBase.TypeForte.Forte3: return power * FarPercent / 100 * Math.Min(FarDistance, distance) / FarDistance;
            case BulletDataBase.TypeForte.Forte5: return enemiesInView == EnemiesOfDuel ? power * DuelPercent / 100 : 0;
            case BulletDataBase.TypeForte.Forte6: return power * Math.Min(enemiesInView / EnemiesAStep * PercentAStep, MostCrowdPercent) / 100;
            default: return 0;
        }
    }

    private static int Whole(int forte, int place) => (int)PilotItem.DataForte[forte][place];

    private static bool IsShipGun(TypeGunPlayerShotBulletHell gun) => gun is TypeGunPlayerShotBulletHell.AircraftMainPower
        or TypeGunPlayerShotBulletHell.AircraftSecondPower or TypeGunPlayerShotBulletHell.ActiveSkillGunPower or TypeGunPlayerShotBulletHell.AutoSkillPower;
}

/// <summary>Shares of damage that the chosen power-ups and the engines of the squad in play add.</summary>
public static class DamageBonus
{
    public static float ToNormalEnemy { get; set; }

    public static float ToBoss { get; set; }

    public static float Against(bool boss) => boss
        ? ToBoss + (Squad.current?.engineItem?.percentBonusDamageToBoss ?? 0)
        : ToNormalEnemy + (Squad.current?.engineItem?.percentBonusDamageToNormalEnemy ?? 0);
}
