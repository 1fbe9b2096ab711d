/*
 * Lets the player mark up to three things for the next fight and takes them from the stocks when
 * Spend is called. A mark is a 0 or 1 kept in CacheGame. The buttons only flip it, and the total
 * falls in Spend alone. The order of Stocks ties everything together: the buttons, the labels, the
 * glows and the tuple from Spend all go by the same positions.
 */
namespace Quorvel.Game.Meta;

/// <summary>Three things to take into a level: a power-up, a use of the skill, a life.</summary>
public sealed class PopupPowerUp : Behaviour
{
    private const float SecondsOfNotice = 1.6f;

    /// <summary>
    /// Each entry holds functions, not numbers, so every read and write goes straight to CacheGame
    /// and no copy here can grow stale.
    /// </summary>
    private static readonly Stock[] Stocks =
    [
        new(CacheGame.GetTotalItemPowerUp, CacheGame.SetTotalItemPowerUp, () => CacheGame.numItemPowerUpUse, used => CacheGame.numItemPowerUpUse = used,
            "+1  ", "power_up"),
        new(CacheGame.GetTotalItemActiveSkill, CacheGame.SetTotalItemActiveSkill, () => CacheGame.numUsingSkill, used => CacheGame.numUsingSkill = used, "+1 ",
            "ActiveSkill"),
        new(CacheGame.GetTotalItemLife, CacheGame.SetTotalItemLife, () => CacheGame.numLifeUpUse, used => CacheGame.numLifeUpUse = used, "+1 ", "life"),
    ];

    public Label[] counts = [];
    public SceneObject[] glows = [];
    public Label labelNotifiClickItem = null!;

    private Routine? _hiding;

    protected override void OnEnable()
    {
        Listen(MessageID.ON_REWARD_SUCCESSED, _ => ShowStocks());
        SetDataItemStart();
    }

    /// <summary>Says what was chosen, and takes one of each from the stocks. A choice holds for one fight.</summary>
    internal static (bool PowerUp, bool Skill, bool Life) Spend()
    {
        var taken = new bool[Stocks.Length];
        Prefs.Together(() =>
        {
            for (var i = 0; i < Stocks.Length; i++) taken[i] = Stocks[i].Spend();
        });
        return (taken[0], taken[1], taken[2]);
    }

    public void SetDataItemStart()
    {
        labelNotifiClickItem.Object.Active = false;
        // A mark on something the player has run out of is dropped before drawing; otherwise a
        // total of 0 with a mark of 1 would show as -1.
        foreach (var stock in Stocks.Where(stock => stock.Total() < 1)) stock.Use(0);
        ShowStocks();
    }

    public void Button_UseItemPowerUp() => Toggle(Stocks[0]);

    public void Button_UseItemSkill() => Toggle(Stocks[1]);

    public void Button_UseItemLife() => Toggle(Stocks[2]);

    private void Toggle(Stock stock)
    {
        // Without this, the timer of an earlier press would hide the new notice too soon.
        Stop(_hiding);
        var name = LocalizationManager.GetTranslation(stock.Term);
        // Who has none of it learns what it is, too.
        (labelNotifiClickItem.Text, labelNotifiClickItem.Object.Active) = (stock.Total() < 1 ? name.Caption() + "0" : stock.Sign + name, stock.Used() != 1);
        _hiding = Delay(SecondsOfNotice, () => labelNotifiClickItem.Object.Active = false, Clock.Real);
        // The mark flips only after the notice was built from its old value: choosing shows the
        // notice, taking the choice back hides it. With an empty stock the mark is left alone.
        if (stock.Total() >= 1) stock.Use(stock.Used() == 1 ? 0 : 1);
        ShowStocks();
    }

    private void ShowStocks()
    {
        // What is marked counts as gone already: a total of 3 with a mark shows 2 and a glow.
        foreach (var (stock, count, glow) in Stocks.Zip(counts, glows)) (count.Number, glow.Active) = (stock.Total() - stock.Used(), stock.Used() == 1);
    }

    private sealed record Stock(Func<int> Total, Action<int> SetTotal, Func<int> Used, Action<int> Use, string Sign, string Term)
    {
        public bool Spend()
        {
            if (Used() != 1) return false;
            // The mark goes before the stock is tested, so it is used up even when nothing is left
            // to take.
            Use(0);
            if (Total() < 1) return false;
            SetTotal(Total() - 1);
            return true;
        }
    }
}
