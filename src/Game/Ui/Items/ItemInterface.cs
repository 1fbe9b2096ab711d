namespace Quorvel.Game.Ui;

/// <summary>One cell of an inventory. Every setter answers the cell, so that calls chain.</summary>
public sealed class ItemInterface : BaseItemInterface
{
    public Picture sIcon = null!, sStar = null!;
    public UISpriteAnimation2 sFrameAnim = null!;
    public Label lLevel = null!, lStar = null!;

    public override void LoadUI(IItemData item) => item.ToUI(this);

    /// <summary>Nothing but the icon is left.</summary>
    public ItemInterface Reset()
    {
        (lLevel.Object.Active, lStar.Object.Parent!.Active, sFrameAnim.Object.Active) = (false, false, false);
        return SetStarColor(1, 1, 1, 1);
    }

    public ItemInterface SetIcon(string sprite)
    {
        sIcon.Sprite = sprite;
        return this;
    }

    public ItemInterface SetLevel(int level)
    {
        (lLevel.Number, lLevel.Object.Active) = (level, true);
        return this;
    }

    public ItemInterface SetStar(int star, string sprite)
    {
        (lStar.Number, sStar.Sprite, lStar.Object.Parent!.Active) = (star, sprite, true);
        return this;
    }

    public ItemInterface SetStarColor(float red, float green, float blue, float alpha)
    {
        sStar.Tint = new Colour(red, green, blue, alpha);
        return this;
    }

    /// <summary>A common engine has no frame.</summary>
    public ItemInterface SetEngineRarity(int rarity)
    {
        sFrameAnim.ShowEngineFrame(rarity);
        return this;
    }
}
