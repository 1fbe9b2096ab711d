namespace Quorvel.Engine;

/// <summary>Cuts the sprites, particles and rigs of its panel to its own area: those whose order lies between its two.</summary>
public sealed class SpriteMask : Widget
{
    /// <summary>The last order behind it, which it leaves whole.</summary>
    public int BackOrder;

    /// <summary>The last order that it cuts.</summary>
    public int FrontOrder = 100;

    internal bool Covers(Drawable drawn) => drawn is not Widget && drawn.Order > BackOrder && drawn.Order <= FrontOrder;
}
