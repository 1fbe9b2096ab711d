namespace Quorvel.Game.Ui;

/// <summary>Greys or darkens the pictures of an entry that is locked or claimed.</summary>
public sealed class UIBlender : Behaviour
{
    public Picture[] Sprites = [];

    /// <summary>None gives them back their own look.</summary>
    public void Blend(Material? material)
    {
        foreach (var sprite in Sprites) sprite.Material = material;
    }
}
