/*
 * Asks the server for the card stock, shows it on the tiles and runs the two countdowns that lead
 * to free refreshes. Show puts up one of three looks: the wheel, the stock or the offline notice.
 * AskForShop and OnResetShop stop the clocks and turn the wheel; an answer reaches ReloadShop,
 * which stores the shop, fills the page and starts the clocks again. A paid refresh passes through
 * OfferReset and MayReset, while a timed one goes straight to OnResetShop.
 */
namespace Quorvel.Game.Meta;

/// <summary>The shop's second page: the server's stock of the day and of the week, and their refreshes.</summary>
public sealed class TabCardShop : Behaviour, ITabNavigator
{
    private const float SecondsOfToast = 1.5f;

    public ElementCardShop[] elementRandomCards = [];
    public SceneObject fxLoading = null!, content = null!, Offline = null!;
    public Label lDayTime = null!, lWeekTime = null!, lDayReset = null!, lWeekReset = null!, lDayPrice = null!, lWeekPrice = null!;
    public Picture sBtnDayReset = null!, sBtnWeekReset = null!;

    private TimeCountdownManager _clocks = null!;
    private ShopCard _shop = new();
    private double _patientUntil;

    protected override void OnEnable()
    {
        _clocks = TimeCountdownManager.Instance;
        Listen(SCShopCard.News, OnRandomShopCard);
        Listen(SCShopCardReset.News, OnResetShopCard);
        // A failed deal asks for the stock again, since OnResetShop has already put the wheel in
        // its place.
        Listen(CardShopDeals.Failed, _ => AskForShop());
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => AskForMissing());
        AskForShop();
    }

    protected override void OnUpdate()
    {
        // A refresh sets no deadline of its own, so an old one may long have passed; the IsWaiting
        // check keeps the notice away while a deal is open.
        if (fxLoading.Active && !CardShopDeals.Current.IsWaiting && Time.RealNow > _patientUntil) Show(Offline);
    }

    protected override void OnDisable()
    {
        fxLoading.Active = false;
        StopClocks();
    }

    public static void Refuse(string text) => Notifier.Tell(text, clickSuccess: false, SecondsOfToast);

    public void Active() => Object.Active = true;

    public void DeActive() => Object.Active = false;

    public void AskForShop()
    {
        // Without a line the wheel turns only long enough to show that it tried.
        _patientUntil = Time.RealNow + (NetManager.Instance.IsOnline ? CardShopDeals.SecondsOfPatience : 1);
        StopClocks();
        Show(fxLoading);
        new CSShopCard().Send(false);
    }

    /// <summary>
    /// SCShopCard.OnData sends this news only for a success with a shop in it, so the shop is not
    /// null here; the same holds for a refresh.
    /// </summary>
    public void OnRandomShopCard(Message<SCShopCard> message) => ReloadShop(message.Data.shop!);

    public void OnResetShopCard(Message<SCShopCardReset> message) => ReloadShop(message.Data.shop!);

    public void ReloadShop(ShopCard shop)
    {
        _shop = shop;
        Show(content);
        (lDayPrice.Text, lWeekPrice.Text, lDayReset.Text, lWeekReset.Text) = ($"{shop.dayPrice}", $"{shop.weekPrice}", $"{shop.dayResetCount}",
            $"{shop.weekResetCount}");
        (sBtnDayReset.Sprite, sBtnWeekReset.Sprite) = (LookOf(shop.dayResetCount), LookOf(shop.weekResetCount));
        CountDown(CountDownType.ShopCardDayReset, shop.dayResetTime, lDayTime, ShopCard.Daily);
        CountDown(CountDownType.ShopCardWeekReset, shop.weekResetTime, lWeekTime, ShopCard.Weekly);
        for (var i = 0; i < elementRandomCards.Length; i++)
        {
            // Spare tiles are hidden, and items beyond the last tile are not shown: 6 tiles and 4
            // items leave 2 tiles off.
            elementRandomCards[i].Object.Active = i < shop.cardItems.Count;
            if (i < shop.cardItems.Count) elementRandomCards[i].CreateItem(shop.cardItems[i]);
        }
    }

    public void OnClickBtnResetDay() => OfferReset(ShopCard.Daily);

    public void OnClickBtnResetWeek() => OfferReset(ShopCard.Weekly);

    private static string LookOf(int resetsLeft) => resetsLeft < 1 ? SpriteNameConst.DISABLE_BUTTON_SPR_1 : SpriteNameConst.ENABLE_BUTTON_SPR_1;

    /// <summary>The line that kept the stock away is back.</summary>
    private void AskForMissing()
    {
        if (!content.Active) AskForShop();
    }

    private void Show(SceneObject look) => (fxLoading.Active, content.Active, Offline.Active) = (look == fxLoading, look == content, look == Offline);

    private void CountDown(CountDownType clock, long seconds, Label label, int type)
    {
        Write(seconds);
        _clocks.InitCountDown(clock, seconds);
        // At the end of a period OnResetShop removes both clocks, this one included; they start
        // again when ReloadShop gets an answer.
        _clocks.AddCountDown(clock, left =>
        {
            Write(left);
            if (left >= 1) return;
            // While another request is open it asks again in a second.
            if (CardShopDeals.Current.IsWaiting) _clocks.InitCountDown(clock, 1);
            else OnResetShop(type, isResetByTime: true);
        });

        void Write(long left) => label.Text = ScriptLocalization.reset_in.WithTime(left);
    }

    private void StopClocks()
    {
        _clocks.RemoveCountdown(CountDownType.ShopCardDayReset);
        _clocks.RemoveCountdown(CountDownType.ShopCardWeekReset);
    }

    private void OfferReset(int type)
    {
        if (PopupStageManager.isWaiting || !MayReset(type)) return;
        PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.msg_are_you_sure).SetBtnCancel(null, autoClose: true)
            .SetBtnOK(() =>
            {
                // Gems, refreshes and the line may have changed while the popup was open, so all
                // is checked again. The gem check in front makes a shortage end silently here
                // instead of reaching the not-enough-gems notice in MayReset.
                if (InPlay && CacheGame.GetTotalGem() >= _shop.PriceOf(type) && MayReset(type)) OnResetShop(type, isResetByTime: false);
            }, autoClose: true).SetPrice(_shop.PriceOf(type));
    }

    /// <summary>
    /// Used-up refreshes are told before missing gems, and an open deal refuses without a message.
    /// </summary>
    private bool MayReset(int type)
    {
        if (_shop.ResetsLeft(type) < 1) Refuse(ScriptLocalization.msg_have_used_reset);
        else if (CacheGame.GetTotalGem() < _shop.PriceOf(type)) ReuseFunctions.NotEnoughGem();
        else return !CardShopDeals.Current.IsWaiting && HomeWays.IsOnline();
        return false;
    }

    private void OnResetShop(int type, bool isResetByTime)
    {
        StopClocks();
        Show(fxLoading);
        CardShopDeals.Current.Reset(type, isFree: isResetByTime);
    }
}
