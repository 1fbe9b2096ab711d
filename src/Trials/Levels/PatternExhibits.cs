/*
 * Finds a shot class by the name asked for, mounts it on a simple picture and fires it every 1.6
 * seconds at a still target. Show turns away names that are no usable pattern before it spawns
 * anything; Load then gives the shot its bullet and numbers, which has to happen before the first
 * Shot.
 */
namespace Quorvel.Game.Combat;

/// <summary>Every shot pattern by its class: "gallery BrxSpiralShot" fires it again and again.</summary>
public sealed class PatternExhibits : IExhibitFamily
{
    private const string Picture = "*...*|.*.*.|..*..|.*.*.|*...*";

    /// <summary>
    /// Fields set to 0 by name on shots fired from below. A class without such a field is passed
    /// over silently, so a renamed field would simply stop being set.
    /// </summary>
    private static readonly string[] Directions = ["m_centerAngle", "m_waveCenterAngle", "m_angle"];

    public bool Show(string name)
    {
        var type = typeof(BrxBaseShot).Assembly.GetType($"{typeof(BrxBaseShot).Namespace}.{name}");
        // An unknown name gives null and fails the first test. Classes that have a stand in the
        // weapon range are left to it.
        if (type is not { IsAbstract: false } || !type.IsSubclassOf(typeof(BrxBaseShot)) || WeaponRange.Names.Contains(name)) return false;
        Templates.Spawn("Sky");
        BattleTargets.Player = Place("aircraft1", new Vector2(1.5f, -6));
        var shot = (BrxBaseShot)Activator.CreateInstance(type)!;
        // This one is fired from the bottom of the screen, and so gets a ship's picture, another
        // bullet and a higher speed.
        var fromBelow = shot is VelkorShootSetData;
        _ = Place(fromBelow ? "aircraft1" : "enemy_eye", new Vector2(0, fromBelow ? -5 : 4)).Add(shot);
        Load(shot, fromBelow);
        _ = shot.Repeat(1.6f, shot.Shot);
        shot.Shot();
        return true;
    }

    private static void Load(BrxBaseShot shot, bool fromBelow)
    {
        shot.m_bulletPrefab = Templates.Get(shot switch
        {
            BrxHomingPlayer => "ShotHoming",
            Aircraft12GunController => "ShipSawBouncing",
            CtrMissileWing5OfGrace => "HelperGraceMissile",
            _ => fromBelow ? "ShotMain" : "PatternOrb",
        });
        (shot.m_bulletNum, shot.m_bulletSpeed) = (24, fromBelow ? 8 : 3);
        // Every pattern looks down unless it is told otherwise.
        foreach (var setting in fromBelow ? Directions : []) shot.GetType().GetField(setting)?.SetValue(shot, 0f);
        if (shot is BrxPaintShot painted) (painted.m_paintDataText, painted.m_betweenAngle) = (Picture, 8);
    }

    internal static SceneObject Place(string picture, Vector2 place)
    {
        var thing = new SceneObject(picture) { LocalPosition = place };
        (thing.Add<Sprite>().Name, thing.Get<Sprite>()!.Size) = (picture, new Vector2(1.3f, 0));
        return thing;
    }
}
