using Lindro;

namespace Quorvel.Game.Meta;

/// <summary>A world's pack, and its place among all of them.</summary>
public sealed record DataItemUnlockWorld(ItemShop itemShop, int index);

/// <summary>One page of the worlds' packs.</summary>
public sealed class ItemUnlockWorld(DataItemUnlockWorld dataItemUnlockWorld) : IHandleItem<InfiniteList>
{
    public static implicit operator ItemUnlockWorld(DataItemUnlockWorld data) => new(data);

    public UIInfinityItem Handle(InfiniteList list)
    {
        var view = list.OutItemPool();
        view.Object.Need<UIItemUnlockWorld>().SetData(dataItemUnlockWorld.itemShop, dataItemUnlockWorld.index);
        return view;
    }
}

/// <summary>The packs of the worlds that the player has reached and not yet taken, side by side.</summary>
public sealed class ElementUnlockWorldPack : ElementTabHotShop2
{
    private const float SecondsToTurn = 0.3f;

    public InfiniteList list = null!;
    public ScrollView springPanel = null!;
    public Button btnNext = null!, btnPrev = null!;

    private Tween? _turning;
    private int _page;

    private int LastPage => list.itemData.Count - 1;

    public void Prev() => TurnTo(_page - 1);

    public void Next() => TurnTo(_page + 1);

    /// <summary>The player has dragged it.</summary>
    public void OnScrolled()
    {
        if (_turning is not { Finished: false }) Mark((int)MathF.Round(springPanel.DragAmount.X * LastPage));
    }

    protected override void OnCreate()
    {
        var size = GameContext.WorldOf(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
        var open = IAPPackManager.Instance.listShopUnlockWord.Take(size).Select((offer, index) => new DataItemUnlockWorld(offer, index))
            .Where(pack => pack.itemShop.buyNum == 1);
        list.itemData = [.. open.Select(pack => (ItemUnlockWorld)pack)];
        btnNext.Object.Active = btnPrev.Object.Active = LastPage > 0;
        Object.Active = LastPage >= 0;
        _turning?.Kill();
        // Whatever else has changed among the offers, the player goes on looking at the same pack.
        var page = Math.Clamp(_page, 0, Math.Max(0, LastPage));
        list.Init(page);
        Mark(page);
    }

    private void Mark(int page)
    {
        _page = Math.Clamp(page, 0, Math.Max(0, LastPage));
        (btnPrev.Usable, btnNext.Usable) = (_page > 0, _page < LastPage);
    }

    private void TurnTo(int page)
    {
        if (LastPage < 1) return;
        Mark(page);
        _turning?.Kill();
        var turn = Tweens.To(() => springPanel.DragAmount, share => springPanel.DragAmount = share, new Vector2(_page / (float)LastPage, 0), SecondsToTurn);
        turn.For(this);
        _turning = turn.Ease(Ease.OutCubic).Real();
    }
}
