namespace Quorvel.Game.Flow;

/// <summary>The popup that pays for videos. Its class is found by itself.</summary>
public interface IVideoOffers : IPopup;

/// <summary>The player's gold, gems and energy above a level's result; what its popups pay is counted up here.</summary>
public sealed partial class CurrencyBarInGame : Behaviour
{
    private const float SecondsPerPiece = 0.003f, LongestCount = 2;
    private const float SecondsToRefresh = 0.25f;
    private const int MostSmallCoins = 10;

    private static CurrencyBarInGame? _instance;

    public Label lGoldNumber = null!, lGemNumber = null!;
    public Label? lEnergy;
    public SceneObject? btnVideoAds;
    public float timeDurationAddEnergy = 0.5f;

    private int _bonus;

    public static CurrencyBarInGame? Instance => _instance.OrNull();

    protected override void OnWake()
    {
        if (Instance != null) Object.Destroy();
        else _instance = this;
    }

    protected override void OnEnable()
    {
        ShowTotals();
        btnVideoAds?.Active = RemoteConfigManager.Config.turn_on_button_special_video_endgame && Gates.Videos.IsOpen;
        foreach (var change in (string[])[MessageID.ON_CHANGE_RESOURCE_GOLD.Name, MessageID.ON_CHANGE_RESOURCE_GEM.Name,
            MessageID.ON_CHANGE_RESOURCE_ENERGY.Name]) Listen(change, _ => ChangeTextResource());
    }

    protected override void OnDisable()
    {
        CurrencyWidget.Saw(ResourceType.Gold, CacheGame.GetTotalCoin() - _bonus);
        CurrencyWidget.Saw(ResourceType.Gem, CacheGame.GetTotalGem());
        if (lEnergy != null) CurrencyWidget.Saw(ResourceType.Energy, CacheGame.GetTotalEnergy());
    }

    /// <summary>Gold that is saved already, but that a result has yet to tell: it comes into the purse with that.</summary>
    public void AwaitBonus(int gold) => _bonus = gold;

    public void ShowBonus()
    {
        var gold = _bonus;
        _bonus = 0;
        if (gold == 0) return;
        PlayCoins(gold);
        Count(lGoldNumber, CacheGame.GetTotalCoin() - gold, gold, SecondsFor(gold));
    }

    public void AddCoinTop(int amount, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS)
    {
        _bonus = 0;
        PlayCoins(amount);
        Count(lGoldNumber, CacheGame.GetTotalCoin(), amount, SecondsFor(amount));
        Purse.Gold.Add(amount, why, where, detail, isSendCS);
    }

    public void AddGemTop(int amount, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS)
    {
        if (amount != 0) SoundManager.SoundGetCoinSmall();
        Count(lGemNumber, CacheGame.GetTotalGem(), amount, SecondsFor(amount));
        Purse.Gems.Add(amount, why, where, detail, isSendCS);
    }

    /// <summary>The totals were changed elsewhere.</summary>
    public void ChangeTextResource() => Delay(SecondsToRefresh, ShowTotals, Clock.Real);

    public void OnClickBtnVideoAds()
    {
        if (PopupStageManager.isWaiting || !SCVersionConfig.isFeatureEnable(CachePvp.sCVersionConfig.videoRewardType)) return;
        if (NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action)) PopupRegistry.Current?.GetPopup<IVideoOffers>()?.ShowPopup();
    }

    public static void PlayCoins(int amount)
    {
        if (amount > MostSmallCoins) SoundManager.SoundGetCoinBig();
        else if (amount != 0) SoundManager.SoundGetCoinSmall();
    }

    private static float SecondsFor(int amount) => MathF.Min(LongestCount, SecondsPerPiece * Math.Abs(amount));

    private void ShowTotals()
    {
        (lGoldNumber.Number, lGemNumber.Number) = (CacheGame.GetTotalCoin() - _bonus, CacheGame.GetTotalGem());
        lEnergy?.Number = CacheGame.GetTotalEnergy();
    }

    private static void Count(Label label, long total, int amount, float seconds)
    {
        Tweens.KillAll(label);
        label.Number = total;
        _ = Tweens.To(() => label.Number, value => label.Number = value, total + amount, seconds).For(label).Real();
    }
}
