namespace Quorvel.Game.Ui;

/// <summary>A pack on offer: its picture, what is in it, its price, and a sale and a clock where it has them.</summary>
public sealed class PackTile : Behaviour
{
    public Label Title = null!;
    public Picture Art = null!;
    public List<UIItemAdapter> Contents = [];
    public Button Buy = null!;
    public Picture PriceIcon = null!;
    public Label Price = null!;
    public Label Sale = null!, OldPrice = null!;
    public TimeLeft Clock = null!;

    private Action? _buy;

    protected override void OnWake()
    {
        Clock.Ended.Add(() => Close(ScriptLocalization.pack_ended));
        Buy.Clicked.Add(() =>
        {
            if (!PopupStageManager.isWaiting) _buy?.Invoke();
        });
    }

    /// <summary>Comes first: it takes away the sale and the clock of the pack before.</summary>
    public PackTile Show(string title, string picture, IReadOnlyList<object> contents)
    {
        (Title.Text, Art.Sprite, Buy.Usable, _buy) = (title, picture, true, null);
        for (var i = 0; i < Contents.Count; i++)
        {
            Contents[i].Object.Active = i < contents.Count;
            if (i < contents.Count) Contents[i].Create(contents[i]);
        }
        Sale.Object.Parent!.Active = OldPrice.Object.Active = Clock.Object.Active = false;
        return this;
    }

    /// <param name="price">As it is to be read.</param>
    /// <param name="icon">The currency's picture; empty for the store's prices.</param>
    /// <param name="buy">What a tap on the price does.</param>
    public PackTile Costs(string price, string icon, Action buy)
    {
        (Price.Text, PriceIcon.Sprite, PriceIcon.Object.Active, _buy) = (price, icon, icon.Length > 0, buy);
        return this;
    }

    public PackTile OnSale(int percent, string oldPrice)
    {
        (Sale.Text, OldPrice.Text) = ($"-{percent}%", oldPrice);
        Sale.Object.Parent!.Active = OldPrice.Object.Active = true;
        return this;
    }

    /// <param name="second">Of the server's clock; from then on it cannot be bought.</param>
    public PackTile EndsAt(long second)
    {
        Clock.CountTo(second);
        Clock.Object.Active = true;
        return Clock.SecondsLeft > 0 ? this : Close(ScriptLocalization.pack_ended);
    }

    public PackTile SoldOut() => Close(ScriptLocalization.sold_out);

    private PackTile Close(string why)
    {
        Price.Text = why;
        Buy.Usable = PriceIcon.Object.Active = OldPrice.Object.Active = Sale.Object.Parent!.Active = false;
        return this;
    }
}
