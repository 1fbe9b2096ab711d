namespace Quorvel.Game.Meta;

/// <summary>One of the two wishes of the kind that is shown. Setting or clearing it saves at once.</summary>
public sealed class SlotWishList : Behaviour
{
    private const int Empty = -1;

    public Picture sIcon = null!, sPlus = null!;
    public int indexSlot;

    /// <summary>Ships 0, drones 1, wings 2.</summary>
    public int type { get; set; }

    public int value { get; private set; } = Empty;

    public void LoadData(int card)
    {
        (value, sPlus.Object.Active, sIcon.Object.Active) = (card > 0 ? card : Empty, card < 1, card > 0);
        if (card > 0) sIcon.Sprite = ((ItemTypeEnum)card).GetSpriteNameNoBackGround();
    }

    public void SetData(int card)
    {
        LoadData(card);
        WexoCacheGame.SetItemWishList(type, indexSlot, value);
    }

    public void ClearData() => SetData(Empty);
}
