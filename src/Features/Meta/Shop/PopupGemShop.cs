using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Holds the shop's place in the stack of popups while the shop is raised; itself it is only a purse and the way back.</summary>
public abstract class ShopShell<T> : BasePopup<T> where T : ShopShell<T>
{
    private const int AboveShop = 10;

    private bool _isShowing;

    // Away from home there is no tab bar that would bring the shop.
    private IShopPage? _ownShop;

    protected abstract ResourceType Shows { get; }

    /// <summary>What it says when it goes.</summary>
    protected abstract ResourceType Usual { get; }

    public override void ShowPopup() => Open(base.ShowPopup);

    public override void ShowPopupReplace(bool canBack) => Open(() => base.ShowPopupReplace(canBack));

    public override IEnumerator OnShowPopup()
    {
        _isShowing = true;
        RaiseTo(PopupGemShop.deltaLayer + AboveShop);
        RaiseShop();
        AppearAtOnce();
        yield break;
    }

    public override IEnumerator OnHidePopup()
    {
        Object.Active = false;
        yield break;
    }

    // Also a shell that is closed by force puts the shop back.
    protected override void OnDisable()
    {
        if (_isShowing) LowerShop();
        _isShowing = false;
        base.OnDisable();
    }

    protected virtual void LowerShop()
    {
        Messages.Send(MessageID.ON_HIDE_TAB_SHOP_FROM_CURRENCY_BAR, Usual);
        if ((_ownShop as Behaviour).Alive()) _ownShop!.DeactiveFromCurrencyBar();
    }

    private void RaiseShop()
    {
        Messages.Send(MessageID.ON_SHOW_TAB_SHOP_FROM_CURRENCY_BAR, Shows);
        if (HomeWays.Tabs != null) return;
        _ownShop ??= Object.Parent!.AddChildDisable(Templates.Get(TabNavigator.ShopPage)).Need<IShopPage>();
        TabNavigator.Raise(_ownShop, Shows);
    }

    private void Open(Action show)
    {
        if (PopupStack.Contains(this) && _isShowing)
        {
            PopupStack.ForceCloseAllPopupsAbove(GetType());
            TabNavigator.Turn(TabShopNavigator.Shown, Shows);
            return;
        }

        PopupGemShop.SetLayer();
        show();
    }
}

/// <summary>The shop over any screen, on the page of what the player lacks.</summary>
public sealed class PopupGemShop : ShopShell<PopupGemShop>, ITakesData, IShortageShop
{
    private const int LowestLayer = 23000, HighestLayer = 30000, AboveTop = 300;

    /// <summary>The layer of the raised shop.</summary>
    public static int deltaLayer { get; private set; } = LowestLayer;

    /// <summary>Gems again after every showing.</summary>
    public ResourceType resourceType { get; private set; } = ResourceType.Gem;

    protected override ResourceType Shows => resourceType;

    protected override ResourceType Usual => ResourceType.Gem;

    public static void SetLayer()
    {
        var top = PopupStack.PopupStackCount > 0 ? PopupStack.Peek() as PopupBase : null;
        deltaLayer = Math.Clamp((top?.uiPanel.SortingOrder ?? 0) + AboveTop, LowestLayer, HighestLayer);
    }

    public PopupGemShop SetResourceType(ResourceType type)
    {
        resourceType = type;
        return this;
    }

    public bool Take(object? data)
    {
        SetResourceType(data as ResourceType? ?? Usual);
        return true;
    }

    bool IShortageShop.Sells(ItemTypeEnum item) => item is ItemTypeEnum.Gold or ItemTypeEnum.Gem or ItemTypeEnum.Energy;

    void IShortageShop.SetResourceType(ItemTypeEnum item) =>
        SetResourceType(item switch { ItemTypeEnum.Energy => ResourceType.Energy, ItemTypeEnum.Gold => ResourceType.Gold, _ => Usual });

    protected override void LowerShop()
    {
        base.LowerShop();
        resourceType = Usual;
    }
}

/// <summary>The same for gold.</summary>
public sealed class PopupGoldShop : ShopShell<PopupGoldShop>
{
    protected override ResourceType Shows => ResourceType.Gold;

    protected override ResourceType Usual => ResourceType.Gold;
}
