namespace Quorvel.Game.Ui;

/// <summary>One cell of an inventory. Every setter answers the cell, so that calls chain.</summary>
public sealed partial class ItemInterface : BaseItemInterface
{
    /// <summary>A portrait fills its cell, where a thing leaves a margin.</summary>
    public const float ScaleOfPortrait = 1.16f;

    private const string PlainBackground = "icon_BG";

    public Picture sIcon = null!, sStar = null!, sBG = null!, sNation = null!;
    public UISpriteAnimation2 sFrameAnim = null!;

    /// <summary>Those of star and squad are shown and hidden with what they hang under.</summary>
    public Label lLevel = null!, lStar = null!, lSquad = null!, lCountdown = null!;

    public SceneObject goCover = null!, goBanned = null!, goRepairing = null!, goLocked = null!;

    public override void LoadUI(IItemData item) => item.ToUI(this);

    /// <summary>Nothing but the icon is left.</summary>
    public ItemInterface Reset()
    {
        (lLevel.Object.Active, lStar.Object.Parent!.Active, sFrameAnim.Object.Active) = (false, false, false);
        lCountdown.Object.Active = sNation.Object.Active = goCover.Active = goRepairing.Active = goBanned.Active = goLocked.Active = false;
        sBG.Sprite = PlainBackground;
        return SetSquad(0).SetStarColor(1, 1, 1, 1);
    }

    public ItemInterface SetIcon(string sprite, float scale = 1)
    {
        (sIcon.Sprite, sIcon.Object.LocalScale) = (sprite, new Vector2(scale));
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

    public ItemInterface SetPilotRarity(int rarity)
    {
        if (rarity < 0) return this;
        (sFrameAnim.Object.Active, sBG.Sprite) = (true, PilotAvatar.BackgroundOf(rarity));
        sFrameAnim.Play(PilotAvatar.FrameOf(rarity));
        return this;
    }

    public ItemInterface SetPilotNation(PilotData pilot)
    {
        (lLevel.Object.Active, sNation.Object.Active, sNation.Sprite) = (true, true, PilotAvatar.FlagOf(pilot.nation()));
        return this;
    }

    public ItemInterface SetSquad(int squad)
    {
        (lSquad.Number, lSquad.Object.Parent!.Active) = (squad, squad >= 1);
        return this;
    }
}
