namespace Quorvel.Game.Bosses;

/// <summary>Dresses every figure under it: a rig that wears the skin "hand" gets "iron-hand", if its file has one. Its beams burn red.</summary>
public sealed class FigureCoat : Behaviour
{
    public string Coat = "iron";

    /// <summary>What all guns under it fire; none leaves each its own.</summary>
    public SceneObject? Bullets;

    protected override void OnWake()
    {
        foreach (var rig in Object.GetAll<Rig>(alsoInactive: true))
        {
            var skin = rig.Skin.Length > 0 ? $"{Coat}-{rig.Skin}" : Coat;
            if (rig.Figure.Skins.Contains(skin)) rig.Skin = skin;
        }
        foreach (var beam in Object.GetAll<Beam>(alsoInactive: true))
            (beam.Start, beam.Middle, beam.End) = ("beam_start_red", "beam_middle_red", "beam_end_red");
        if (Bullets == null) return;
        foreach (var gun in Object.GetAll<BrxBaseShot>(alsoInactive: true)) gun.m_bulletPrefab = Bullets;
    }
}
