namespace Quorvel.Game.Meta;

/// <summary>Sells a row of the pack table, with the contents that the server has told for it.</summary>
public abstract class RowPopup<T> : PackPopup<T>, ITakesData where T : RowPopup<T>
{
    protected IAPPackInfo? packInfo { get; private set; }

    /// <summary>What it shows and gives.</summary>
    protected List<RewardInfo> rewards { get; private set; } = [];

    protected string productIapUse => packInfo?.ProductID ?? "";

    protected string packIndex => $"{packInfo?.Index ?? -1}";

    protected override long SecondsLeft => packInfo?.ServerInfo?.remainTime ?? 0;

    protected override bool IsOnSale => base.IsOnSale && rewards.Count > 0 && packInfo!.IsActive();

    /// <summary>Takes a row or its number; declines what is not on sale.</summary>
    public bool Take(object? data)
    {
        var row = data is int index ? IAPPackManager.Instance.ListPackInfo.ElementAtOrDefault(index) : data as IAPPackInfo;
        if (row?.IsActive() != true || !PackSeller.HasStore || !CanShow()) return false;
        Bind(row);
        return true;
    }

    protected virtual bool CanShow() => true;

    protected abstract bool Gives(ItemTypeEnum type);

    protected abstract void Setup();

    protected T Bind(IAPPackInfo row)
    {
        (packInfo, rewards) = (row, row.ServerInfo?.rewardInfos.FindAll(reward => Gives(reward)) ?? []);
        View.Price.Show(row.ProductID);
        Setup();
        return Bound();
    }

    /// <summary>Raises the row's own counter in the save.</summary>
    protected void CountPurchase()
    {
        if (packInfo?.Counter is { } counter) AnticheatCache.SetIAPPackBuyNum(counter, AnticheatCache.GetIAPPackBuyNum(counter) + 1);
    }

    protected override void Retire()
    {
        IsSold = true;
        packInfo!.SetReMainTime(-1);
    }
}
