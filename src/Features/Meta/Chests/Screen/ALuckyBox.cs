using static Quorvel.Game.Meta.LuckyChestManager;

namespace Quorvel.Game.Meta;

/// <summary>A page of the chest screen. An opening is checked, then paid, drawn and granted in one write, and only then shown.</summary>
public abstract class ALuckyBox : Behaviour
{
    public const string BLUE_SPRITE = "UI5_Btn_New_Shop_Green", YELLOW_SPRITE = "UI5_Shop_Btn_Buy", GRAY_SPRITE = "UI5_Btn_New_Shop_Grey";

    protected const int Ten = ChestPrice.Ten;

    public PanelReward PanelReward { get; set; } = null!;

    /// <summary>Shows the keys and all pages anew.</summary>
    public Action? UpdateNumKey { get; set; }

    public WishListLuckyBox? WishList { get; set; }

    /// <summary>What the last opening brought.</summary>
    public List<IReward> listReward { get; } = [];

    protected abstract ChestKind Kind { get; }

    protected ChestRoll Roll => new(listReward, WishList);

    public abstract void UpdateUI();

    public bool IsCanClick() => Kind.MayOpen();

    public void GetRewardsChest(int n, Action roll, Why_SourceSink why) => Kind.Claim(listReward, n, roll, GetType(), why);

    protected static void ShowPrices(Label one, Label ten, int price) =>
        (one.Text, ten.Text) = (GameContext.FormatNumber(price), GameContext.FormatNumber(Ten * price));

    protected bool Buy(ChestPrice price, Action claim, ChestType chest, int art) => IsCanClick() && Open(price, claim, chest, art);

    protected bool Open(ChestPrice price, Action claim, ChestType chest, int art)
    {
        if (!price.Buy(claim)) return false;

        // A video may outlast the screen.
        if (!InPlay) return true;
        UpdateNumKey?.Invoke();
        PanelReward.InitReward(listReward).ShowAnimOpenChest(chest, null, art);
        return true;
    }
}
