/*
 * Shows the gold, gem and energy tracks of IAPPackManager in a tab each. Bind runs when the popup
 * takes its data and again when pack data arrives, and passes the tiers to the tabs. A tab draws
 * itself on being enabled or on getting different tiers while in play; a purchase redraws its
 * tiers, and a claim recounts the claimed total. Tiers stay in the order free, 10, 50, and their
 * index is the tier number that Buy uses.
 */
using Lindro;

namespace Quorvel.Game.Meta;

/// <summary>Shows the three boss-slayer tracks, a tab each.</summary>
public sealed class PopupBossSlayerPack : BasePopup<PopupBossSlayerPack>, ITakesData
{
    public PopupBossSlayerPackTab tabGold = null!, tabGem = null!, tabEnergy = null!;

    protected override void OnEnable() => Listen(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER, _ => Bind());

    public bool Take(object? data) => Bind();

    public PopupBossSlayerPack SetDataTabGold(ItemShop free, ItemShop tier10, ItemShop tier50) => Set(tabGold, free, tier10, tier50);

    public PopupBossSlayerPack SetDataTabGem(ItemShop free, ItemShop tier10, ItemShop tier50) => Set(tabGem, free, tier10, tier50);

    public PopupBossSlayerPack SetDataTabEnergy(ItemShop free, ItemShop tier10, ItemShop tier50) => Set(tabEnergy, free, tier10, tier50);

    protected override void OnTapBeside() => OnClickBtnBack();

    private bool Bind()
    {
        // Unless all three tracks have exactly three tiers, no tab is touched, and Take hands the
        // false on to its caller.
        if (IAPPackManager.Instance is not { packSupportGold: [_, _, _] gold, packSupportGem: [_, _, _] gems, packSupportEnergy: [_, _, _] energy })
            return false;
        SetDataTabGold(gold[0], gold[1], gold[2]).SetDataTabGem(gems[0], gems[1], gems[2]).SetDataTabEnergy(energy[0], energy[1], energy[2]);
        return true;
    }

    private PopupBossSlayerPack Set(PopupBossSlayerPackTab tab, ItemShop free, ItemShop tier10, ItemShop tier50)
    {
        tab.SetItemShop(free, tier10, tier50);
        return this;
    }
}

/// <summary>One track: its totals, the buttons of its two paid tiers, and a row for each milestone.</summary>
public sealed class PopupBossSlayerPackTab : Behaviour
{
    private const float SecondsOfCounting = 0.5f;

    public SceneObject btnPrice10 = null!, btnPrice50 = null!, lActive10 = null!, lActive50 = null!;
    public Label lPrice10 = null!, lPrice50 = null!, lResUpto = null!, lResClaimed = null!;
    public SceneObject? sNotice;
    public InfiniteList list = null!;

    private ItemShop[] _tiers = [];
    private int _cacheClaimed;
    private Tween? _countingUpTo, _countingClaimed;

    protected override void OnEnable()
    {
        // The message's data is ignored, so a claim in any track makes this tab recount its own.
        Listen(BossSlayerTracks.ClaimedInTab, _ => UpdateItemShop());
        Show();
    }

    public void SetItemShop(ItemShop free, ItemShop tier10, ItemShop tier50)
    {
        var isNew = !_tiers.SequenceEqual([free, tier10, tier50]);
        _tiers = [free, tier10, tier50];
        ShowNotice();
        if (isNew && InPlay) Show(staysInPlace: true);
    }

    public void OnClickBuy10() => Buy(1);

    public void OnClickBuy50() => Buy(2);

    private void Buy(int tier)
    {
        // A buyNum of 1 means still for sale; ElementAtOrDefault covers a tap before any tiers
        // have come.
        if (!PackSeller.MayBuy() || _tiers.ElementAtOrDefault(tier) is not { buyNum: 1 } offer) return;
        SoundManager.PlayClickButton();
        StoreOrder.Place(this, (_, _) => OnPurchaseSucceed(tier), offer.productID, $"{IAPCallbackManager.WherePurchase.boss_slayer_pack}_{offer.key}", "",
            offer.key);
    }

    private void OnPurchaseSucceed(int tier)
    {
        // Booked first, because ShowTiers reads buyNum for buttons and locks. The tier is looked
        // up by index now, so tiers that were replaced while the store was open are the ones
        // marked.
        _tiers[tier].BuyForGood();
        ShowTiers();
        Messages.Send(MessageID.ON_UPDATE_NOTICE_SHOP, BossSlayerTracks.HasAnyReward());
    }

    private void Show(bool staysInPlace = false)
    {
        ShowTiers(staysInPlace);
        GetNumberResourceUpto();
        GetNumberResourceClaimed(fromBeginning: true);
    }

    private void ShowTiers(bool staysInPlace = false)
    {
        // The array is empty until SetItemShop has run; this also shields the Min and the indexes
        // in InitDataInfinityList.
        if (_tiers is not [_, var tier10, var tier50]) return;
        (btnPrice10.Active, btnPrice50.Active) = (tier10.buyNum == 1 && PackSeller.HasStore, tier50.buyNum == 1 && PackSeller.HasStore);
        (lActive10.Active, lPrice10.Text) = (tier10.buyNum != 1, YarroUtils.GetIapLocalizedPrice(tier10.productID));
        (lActive50.Active, lPrice50.Text) = (tier50.buyNum != 1, YarroUtils.GetIapLocalizedPrice(tier50.productID));
        ShowNotice();
        InitDataInfinityList(staysInPlace);
    }

    private void ShowNotice() => sNotice?.Active = BossSlayerTracks.HasReward(_tiers);

    private void UpdateItemShop()
    {
        ShowNotice();
        GetNumberResourceClaimed(fromBeginning: false);
    }

    private void InitDataInfinityList(bool staysInPlace)
    {
        var (count, isBought10, isBought50) = (_tiers.Min(tier => tier.rewards.Count), _tiers[1].buyNum == 0, _tiers[2].buyNum == 0);
        list.itemData.Clear();
        for (var i = 0; i < count; i++)
        {
            // With 16 milestones, index 4 needs world 9, index 5 world 10, and the last, 15, world
            // 29 instead of 30, since ReachedWorld stops at 29.
            var isFar = BossSlayerTracks.ReachedWorld < BossSlayerTracks.WorldOf(i, count);
            // The declared type calls the implicit conversion; with var there would be no level to
            // set. A far milestone locks all its tiers, and a paid one stays locked until bought.
            ItemBossSlayerPack item = new DataItemBossSlayerPack(_tiers[0].rewards[i], _tiers[1].rewards[i], _tiers[2].rewards[i], isBought10, isBought50,
                isFar, isFar || !isBought10, isFar || !isBought50);
            item.level = i;
            list.itemData.Add(item);
        }
        if (staysInPlace) list.UpdateData();
        else list.Init();
    }

    private void GetNumberResourceUpto()
    {
        _countingUpTo?.Kill();
        _countingUpTo = Count(lResUpto, 0, Sum(_ => true));
    }

    private void GetNumberResourceClaimed(bool fromBeginning)
    {
        var claimed = Sum(reward => reward.data == BossSlayerTracks.Claimed);
        // Stopped first, or two tweens would write to the same label. The cache holds the target,
        // not the number shown: after 300, a claim worth 200 counts from 300 to 500 even if the
        // label was still on its way.
        _countingClaimed?.Kill();
        (_countingClaimed, _cacheClaimed) = (Count(lResClaimed, fromBeginning ? 0 : _cacheClaimed, claimed), claimed);
    }

    private int Sum(Func<RewardInfo, bool> counts) => _tiers.SelectMany(tier => tier.rewards).Where(counts).Sum(reward => reward.rewardAmount);

    private static Tween Count(Label label, int from, int to) => label.DOUILabelInt(from, to, SecondsOfCounting, number => GameContext.FormatNumber(number));
}
