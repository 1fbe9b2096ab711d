namespace Quorvel.Game.Combat;

/// <summary>
/// "gallery Ship7 --strip a.png --seconds 24": a ship's guns, skill, auto skill and super attack at the range. "Ship7X" is of the highest rank, "Ship7-X2" of
/// any that one names, "Ship20XX" a merged ship's second form.
/// </summary>
public sealed class ShipExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (!name.StartsWith("Ship", StringComparison.Ordinal)) return false;
        var parts = name[4..].Split('-');
        var isGrown = parts[0].EndsWith('X');
        if (!int.TryParse(parts[0].TrimEnd('X'), out var type) || !OneShip.Types.Contains((AircraftTypeEnum)type)) return false;

        var rank = parts[0].EndsWith("XX", StringComparison.Ordinal) ? Rank.X6 + 1 : isGrown ? Rank.X6 : Rank.S;
        if (parts.Length > 1 && !Enum.TryParse(parts[1], out rank)) return false;
        var ship = new OneShip((AircraftTypeEnum)type, rank, isGrown ? 420 : parts.Length > 1 ? 105 : 20).OpenRange();
        var side = ship.playerInitScript;
        _ = side.Delay(5.4f, ship.UseActiveSkill);
        _ = side.Delay(13.9f, () => OneShip.FireAutoSkill(ship));
        _ = side.Delay(21.6f, ship.ShootPowerupSuperAttack);
        _ = side.Delay(29.6f, ship.StopShootPowerupSuperAttack);
        return true;
    }
}

/// <summary>"gallery SpareWeapons": the auto skill, the carrier bullet and the flying bomb that no ship has yet.</summary>
public sealed class SpareWeaponsExhibit : IExhibit
{
    public void Show()
    {
        var ship = new OneShip(AircraftTypeEnum.Delta7Interceptor, Rank.C, 1).OpenRange();
        var spares = Templates.Spawn("SpareWeapons", ship.Object);
        var skill = spares.Need<Aircraft27AutoSkill>();
        skill.InitData((Aircraft24Delta7Interceptor)ship, ofTeammate: false);
        foreach (var shot in spares.GetAll<VelkorShootSetData>(alsoInactive: true))
            shot.FireFor(ship.playerInitScript, TypePlaneShot.Aircraft, TypeGunPlayerShotBulletHell.AutoSkillPower);
        _ = ship.playerInitScript.Delay(3, () =>
        {
            ship.MainGunRests = true;
            skill.ActiveAutoSkill(Vector2.Zero, byDie: false);
            spares.Child("carrier")!.Need<BrxShotCtrl>().StartIfIdle();
            spares.Child("bomb")!.Need<Aircraft23Ki84HayateBomb>().StartShoot(new Vector2(-2, -1), duration: 5, speed: 8, ship);
        });
    }
}

/// <summary>"gallery TowerGuardian": the Guardian of the highest rank with the escort that it has in the tower.</summary>
public sealed class TowerGuardianExhibit : IExhibit
{
    public void Show() => ((Aircraft21Guardian)new OneShip(AircraftTypeEnum.Guardian, Rank.X6, 40).OpenRange()).AircraftAction();
}
