namespace Quorvel.Game.Events;

/// <summary>The weekly event as its shop sees it.</summary>
public interface IWeeklyPacks
{
    IReadOnlyList<string> listKeyIAP { get; }

    /// <summary>The medals of each product.</summary>
    IReadOnlyList<int> listNumberIAP { get; }

    void Add(int medals, Why_SourceSink why, Where_SourceSink where, string detail);
}

/// <summary>Sells the weekly event's medals.</summary>
public sealed class UIEWeeklyShop : SimpleBehaviour, ICastReward
{
    public List<UIWeeklyPackElement> element = [];

    protected override void OnEnable()
    {
        var week = Simple.Center.Instance.All<IWeeklyPacks>().FirstOrDefault();
        foreach (var row in element)
        {
            row.Object.Active = week != null && row.index < Math.Min(week.listKeyIAP.Count, week.listNumberIAP.Count);
            if (row.Object.Active) Bind(row, week!, week!.listKeyIAP[row.index], week.listNumberIAP[row.index]);
        }
    }

    private void Bind(UIWeeklyPackElement row, IWeeklyPacks week, string product, int medals)
    {
        var sale = new EventSale(product, Grant)
        {
            Event = week as IEWrapper, Order = ($"{IAPCallbackManager.WherePurchase.event_pack}_weekly", "weekly_event", product, $"{product}_Event_Weekly"),
        };
        (row.lAmount.Text, row.onClickBuyProduct) = (GameContext.FormatNumber(medals), () => sale.Buy());
        sale.Show(null, row.sBuy);

        void Grant(SaleReceipt receipt)
        {
            receipt.Claim(new[] { new RewardInfo(ItemTypeEnum.WeeklyMedal, medals) }, Why_SourceSink.WeeklyMission, Where_SourceSink.Event,
                isAutoClaim: false);
            week.Add(medals, Why_SourceSink.WeeklyEvent, Where_SourceSink.Shop, product);
        }
    }
}

/// <summary>One pack of medals; its shop fills it and sells it.</summary>
public sealed class UIWeeklyPackElement : Behaviour
{
    public int index;
    public Label lAmount = null!;
    public Picture sBuy = null!;

    public Action? onClickBuyProduct { get; set; }

    public void OnClick() => onClickBuyProduct?.Invoke();
}

/// <summary>A pack of the seven days that shows what its template holds, and sells nothing.</summary>
public sealed class UIAccumulationPack : SimpleBehaviour;
