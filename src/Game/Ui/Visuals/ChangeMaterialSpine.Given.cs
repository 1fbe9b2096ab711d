namespace Quorvel.Game.Ui;

/// <summary>One coat of a hologram.</summary>
[SettingsGroup]
public sealed class HologramMaterial
{
    public Colour Tint = Colour.White;
    public Blend Blend = Blend.Add;

    /// <summary>How much the pictures lose their own colours.</summary>
    public float Whiteness;

    /// <summary>The rig's skin whose pictures it shows.</summary>
    public string Skin = "";
}

/// <summary>Shows its object's rig as a hologram.</summary>
public sealed class ChangeMaterialSpine : Behaviour
{
    public List<HologramMaterial> _hologramMaterials = [];

    private Rig _rig = null!;
    private string _ownSkin = "";

    protected override void OnWake()
    {
        _rig = Object.Need<Rig>();
        _ownSkin = _rig.Skin;
    }

    /// <summary>Puts the coats on, if it has any.</summary>
    public void OnUpdatedMeshAndMaterials()
    {
        if (_hologramMaterials.Count == 0) return;
        _rig.Coats = [.. _hologramMaterials.Select(coat => new Paint(coat.Tint, coat.Blend, coat.Whiteness))];
        _rig.Skin = _hologramMaterials[0].Skin;
    }

    /// <summary>The hologram shows the pictures that the rig came with.</summary>
    public void ChangeMaterial()
    {
        foreach (var coat in _hologramMaterials) coat.Skin = _ownSkin;
        if (_rig.Coats.Length > 0) _rig.Skin = _ownSkin;
    }
}
