namespace Quorvel.Game.Events;

/// <summary>One thing that a gift box may hold, and its weight in the draw.</summary>
[SettingsGroup]
public sealed class GiftBoxPrize
{
    public float ratio;
    public ItemTypeEnum key;
    public int amount;
    public string data = "";
}

/// <summary>The widgets of the piece "SeasonGiftSheet", and what its box holds.</summary>
public sealed class SeasonGiftFace : Behaviour
{
    public Label lTopDes = null!, lOpenChest_1 = null!, lOpenChest_10 = null!, lHeld = null!;
    public Button One = null!, Ten = null!;
    public Picture sChest = null!;
    public Picture[] Signs = [];
    public UIItemAdapter[] Shelf = [];
    public GiftBoxPrize[] Prizes = [];
    [PictureName] public string Currency = "cookie", Box = "box_gift";
}

/// <summary>Turns what is collected beyond the last tier into gift boxes, one or ten at a time. It sits beside a <see cref="SeasonGiftFace"/>.</summary>
public abstract class SeasonGiftBox<W> : SeasonView<W> where W : class, ISeasonPass
{
    private const int Ten = 10;

    private SeasonGiftFace _face = null!;

    protected ChestSource chestSource { get; } = new();

    protected abstract int Price { get; }

    /// <summary>What the player is shown of the box.</summary>
    protected virtual IReadOnlyList<RewardInfo> Contents => [.. _face.Prizes.Select(prize => new RewardInfo(prize.key, prize.amount, prize.data))];

    /// <summary>The grant is logged with "open_1_chest" or "open_10_chest".</summary>
    protected virtual bool LogsCount => false;

    protected override void OnWake()
    {
        _face = Object.Need<SeasonGiftFace>();
        _face.One.Clicked.Add(Open1Chest);
        _face.Ten.Clicked.Add(Open10Chest);
        _face.sChest.Sprite = _face.Box;
        foreach (var sign in _face.Signs) sign.Sprite = _face.Currency;
        chestSource.sources =
            [.. _face.Prizes.Select(prize => new KeyValueSource
            {
                ratio = prize.ratio, source = new RewardInfoSource { key = prize.key, amount = prize.amount, data = prize.data }
            })];
    }

    public override void OnEvent(W season)
    {
        _face.lTopDes.Text = ScriptLocalization.xmas_redundant_cookies_can_buy_more_chest
            .Replace("%{currency}", LocalizationManager.GetTranslation(season.CurrencyTerm).Stressed()).Replace("%{chest}", ScriptLocalization.gift_box);
        (_face.lOpenChest_1.Text, _face.lOpenChest_10.Text, _face.lHeld.Text) = (GameContext.FormatNumber(Price), GameContext.FormatNumber(Ten * Price),
            GameContext.FormatNumber(season.Surplus));
        _face.Shelf.Show(Contents);
    }

    public void Open1Chest() => Open(1);

    public void Open10Chest() => Open(Ten);

    /// <summary>Takes the price of so many boxes, and counts them for its achievement.</summary>
    protected abstract void Pay(W season, int boxes, string reason);

    protected virtual IReadOnlyList<IReward> Draw(W season, int boxes) => chestSource.GetRandom(boxes);

    protected void Claim(IReadOnlyList<IReward>? rewards, string detail = "")
    {
        if (rewards is { Count: > 0 }) this.ClaimManyReward(rewards, Why_SourceSink.Event, Where_SourceSink.EventBattlePassOpenChest, detail);
        else EventScreens.Refuse(ScriptLocalization.error, 1.8f);
    }

    private void Open(int boxes)
    {
        if (!PackSeller.MayBuy(NetworkUtil.notify_type.network_error) || EventScreens.TellsEnd(wrapper)) return;

        var reason = $"open_{boxes}_chest";
        if (wrapper.Surplus < boxes * Price) Notifier.Tell(ScriptLocalization.not_enough_currency, clickSuccess: true, 2);
        else Prefs.Together(() =>
        {
            Pay(wrapper, boxes, reason);
            Claim(Draw(wrapper, boxes), LogsCount ? reason : "");
        });
    }
}
