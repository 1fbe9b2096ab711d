using System.Collections;
using Quorvel.Game.Events;

namespace Quorvel.Game.Meta;

/// <summary>What the info bar shows for an item of one tier, and what its two outer buttons do.</summary>
public abstract class HangarTier(ShelfItemGenerator list)
{
    protected const string CardSprite = SpriteNameConst.SPECIFIC_CARD;

    public abstract int Number { get; }

    protected ShelfItemGenerator List { get; } = list;

    protected HangarShelf Shelf => List.Shelf;

    public abstract string FrameOf(Rank rank);

    /// <summary>Nothing but a tap is missing to own it.</summary>
    public abstract bool CanOpen(int type);

    public virtual void LoadInfoBar(HangarInfoBar bar, HangarItem cell, SquadData squad)
    {
        var (type, rank) = (cell.EnumType, cell.StarNumber.ToRank());
        var highestLevel = Shelf.HighestLevelAt(rank);
        bar.ActiveNoneEngineUI().ShowLeftNotify(false).ShowRightNotify(false).SetNameADW(Shelf.NameOf(type))
            .SetLevelADW(cell.Level, highestLevel, showEffect: false).SetStar(cell.StarNumber.ToStarString(), HangarValue.StarSprite);
        Shelf.Pick<Func<HangarItem, HangarInfoBar>>(bar.LoadAircraftSkills, bar.LoadDroneSkills, bar.LoadWingSkills)(cell);

        // Told of a new rank, the cell still shows the one before.
        if (rank >= Shelf.HighestRankOfTier(Number) || HangarUpgrade.HasHighestRank(Shelf, type)) bar.BtnLeftMaxUI();
        else
        {
            var (held, needed) = (Shelf.CardsToEvolve(type), Shelf.PriceOfNextRank(type).Cards);
            bar.ShowLeftNotify(HangarUpgrade.CanEvolve(Shelf, type))
                .BtnLeftNormalUI(ScriptLocalization.evolve, AmountText.OutOf(held, needed), CardSprite, cell.IsUnlocked);
            bar.sBtnLeftBG.ShowWaiting(held < needed);
        }

        if (!cell.IsUnlocked)
        {
            ShowLocked(bar.BtnTryUI(), cell);
            return;
        }

        bar.ShowEquipped(Shelf.MemberOf(squad, List.droneType) == type);
        if (cell.Level < highestLevel && Shelf.PriceOfNextLevel(type) is { Amount: > 0 } price) ShowPrice(bar, ScriptLocalization.upgrade, price);
        else bar.BtnRightMaxUI(ScriptLocalization.label_max);
    }

    public void ClickBtnUpgradeLeft(HangarItem cell)
    {
        if (List.IsTournament) Refuse(ScriptLocalization.noti_reach_max_rank);
        else if (!Shelf.IsOwned(cell.EnumType))
            Refuse(Shelf.Pick(ScriptLocalization.notifi_unlock_aircraft_first, ScriptLocalization.notifi_unlock_wingman_first,
                ScriptLocalization.notifi_unlock_wing_first));
        else if (HangarUpgrade.HasHighestRank(Shelf, cell.EnumType)) Refuse(ScriptLocalization.noti_reach_max_rank);
        else PopupRegistry.Current?.GetPopup<PopupEvolve>()?.On(rank => cell.ShowRank(Shelf, rank)).Set(Shelf, cell.EnumType).ShowPopup();
    }

    public virtual void ClickBtnUpgradeRight(HangarItem cell, HangarInfoBar bar)
    {
        if (NeedsServer && !HomeWays.IsOnline()) return;
        if (List.IsTournament) Refuse(ScriptLocalization.noti_reach_max_rank);
        else if (Shelf.IsOwned(cell.EnumType)) UpgradeItem(cell, bar);
        else ClickLocked(cell, bar);
    }

    protected virtual bool NeedsServer => true;

    protected abstract void ShowLocked(HangarInfoBar bar, HangarItem cell);

    protected abstract void ClickLocked(HangarItem cell, HangarInfoBar bar);

    protected abstract void OnShortage(int type, HangarPrice price);

    protected virtual void OnUpgraded(int type) { }

    protected void Reload(HangarInfoBar bar, HangarItem cell) => LoadInfoBar(bar, cell, CacheGame.LoadSquadData(List.squadIndex, List.OpenFrom));

    /// <summary>A pack that has what is missing is offered, if one is on sale.</summary>
    protected static void OfferPackOrTell(HangarPrice price)
    {
        if (PopupSquadLogic.GetUpgradePack(price.Currency != ItemTypeEnum.Energy, "big", "upgrade") is { } pack)
            PopupSquadLogic.ShowUpgradePack(pack, price.Currency);
        else price.TellShortage();
    }

    protected static void ShowPrice(HangarInfoBar bar, string caption, HangarPrice price) =>
        bar.ShowRightNotify(price.IsAffordable).BtnRightNormalUI(caption, price.Text, price.Picture);

    protected static void Refuse(string text, float seconds = 2) => Notifier.Tell(text, clickSuccess: false, seconds);

    private void UpgradeItem(HangarItem cell, HangarInfoBar bar)
    {
        var type = cell.EnumType;
        var answer = HangarUpgrade.Upgrade(Shelf, type);
        if (answer == HangarUpgrade.Answer.HighestLevel)
            Refuse(HangarUpgrade.HasHighestRank(Shelf, type) ? ScriptLocalization.noti_reach_max_rank : ScriptLocalization.title_evolve_max_upgrade);
        else if (answer == HangarUpgrade.Answer.TooLittle) OnShortage(type, Shelf.PriceOfNextLevel(type));
        if (answer != HangarUpgrade.Answer.Done) return;

        Sound.Play("Upgrade");
        Reload(bar, cell.SetLevel(Shelf.LevelOf(type)));
        var (highest, price) = (Shelf.HighestLevelOf(type), Shelf.PriceOfNextLevel(type));
        if (cell.Level < highest) bar.OnChangeLevel(cell.Level, highest, price.Text, price.Picture);
        else bar.SetLevelADW(cell.Level, highest, showEffect: true);
        OnUpgraded(type);
    }
}

/// <summary>Those that are opened by an event, a level, videos, cards or gems. How their upgrades go is told to the offers.</summary>
public sealed class FirstTier(ShelfItemGenerator list) : HangarTier(list)
{
    private const int LevelOfFirstUpgrade = 2;

    private Routine? _countTime;

    public override int Number => 1;

    /// <summary>The lesson on upgrades goes on without a server.</summary>
    protected override bool NeedsServer => Shelf != HangarShelf.Ships || TutorialManager.Instance?.CheckLevelTutorial() == false;

    public override string FrameOf(Rank rank) => PopupSquadLogic.PlainFrame;

    public override bool CanOpen(int type) => HangarUpgrade.IsEarned(Shelf, type);

    public override void LoadInfoBar(HangarInfoBar bar, HangarItem cell, SquadData squad)
    {
        _countTime?.Stop();
        base.LoadInfoBar(bar, cell, squad);
    }

    protected override void ShowLocked(HangarInfoBar bar, HangarItem cell)
    {
        var (type, row) = (cell.EnumType, Shelf.UnlockOf(cell.EnumType));
        bar.ShowRightNotify(CanOpen(type));
        switch (HangarUpgrade.WayTo(Shelf, type))
        {
            case UnlockWay.Event: bar.BtnRightMaxUI(ScriptLocalization.label_unlock_by_event); break;
            case UnlockWay.Level: bar.BtnRightMaxUI(Gate.OnceWon(row.Level).Words); break;
            case UnlockWay.Videos: _countTime = List.Run(CountTimeNextAds(bar, type)); break;
            case UnlockWay.Cards:
                bar.BtnRightNormalUI(ScriptLocalization.unlock, AmountText.OutOf(Shelf.CardsOf(type).Own, row.Cards), CardSprite)
                    .sBtnRightBG.ShowWaiting(!CanOpen(type));
                break;
            case UnlockWay.Gems: ShowPrice(bar, ScriptLocalization.unlock, HangarPrice.Gems(row.Gems)); break;
            default: bar.BtnRightNormalUI(ScriptLocalization.free, "", ""); break;
        }
    }

    protected override void ClickLocked(HangarItem cell, HangarInfoBar bar)
    {
        var type = cell.EnumType;
        var way = HangarUpgrade.WayTo(Shelf, type);
        if (way == UnlockWay.Event) Refuse(ScriptLocalization.label_unlock_by_event);
        else if (way == UnlockWay.Level) Refuse(Gate.OnceWon(Shelf.UnlockOf(type).Level).Words);
        else if (way == UnlockWay.Videos) ShowVideo(type, () => CallBackFinishVideoAds(type, cell, bar));
        else if (way == UnlockWay.Gems && SevenDayLogin.DayOf(Shelf.UnitOf(type)) is > 0 and var day) AskBeforeGift(day, cell, bar);
        else Open(cell, bar, way);
    }

    // A newcomer's first great purchase would be what he gets for nothing some days later.
    private void AskBeforeGift(int day, HangarItem cell, HangarInfoBar bar) =>
        GemQuestion.Ask($"[FFE27A]{ScriptLocalization.title_seven_day_login}\n{DayText.Of(day)}[-]\n{ScriptLocalization.msg_gift_soon}",
            Shelf.UnlockOf(cell.EnumType).Gems, () => Open(cell, bar, UnlockWay.Gems));

    private void Open(HangarItem cell, HangarInfoBar bar, UnlockWay way)
    {
        if (HangarUpgrade.Unlock(Shelf, cell.EnumType) == HangarUpgrade.Answer.Done) Celebrate(cell, bar);
        else if (way == UnlockWay.Cards) Refuse(ScriptLocalization.msg_unlock_by_card);
        else ReuseFunctions.NotEnoughGem();
    }

    protected override void OnShortage(int type, HangarPrice price)
    {
        var lacksGems = price.Currency == ItemTypeEnum.Gem;
        if (lacksGems && Shelf == HangarShelf.Ships && HomeWays.BestLevel == LevelOfFirstUpgrade) return;
        var mayGetPack = Shelf.Pick(true, false, !lacksGems);
        HangarOffers.FellShort(Shelf, type, mayGetPack ? () => OfferPackOrTell(price) : price.TellShortage);
    }

    protected override void OnUpgraded(int type) => HangarOffers.Upgraded(Shelf, type);

    private IEnumerator CountTimeNextAds(HangarInfoBar bar, int type)
    {
        while (Shelf.Videos.SecondsToNext(type) is > 0 and var seconds)
        {
            bar.BtnRightCountdownAdsTime(ScriptLocalization.label_next_ads, seconds.ToTime("DD:", "hh:mm:ss"));
            yield return Wait.RealSeconds(1);
        }
        bar.BtnRightNormalUI(ScriptLocalization.unlock, AmountText.OutOf(Shelf.Videos.Watched(type), Shelf.UnlockOf(type).Videos), HangarInfoBar.VideoSprite);
    }

    private void ShowVideo(int type, Action paid)
    {
        if (Shelf.Videos.SecondsToNext(type) > 0) Refuse(ScriptLocalization.notifi_comeback_tomorrow);
        else _ = QvAdsManager.Instance.Offer(Shelf.Pick(LocationClickVideo.Video_Unlock_Aircraft, LocationClickVideo.Video_Unlock_Drone,
            LocationClickVideo.Video_Unlock_Wing),
            Shelf.Pick(LocationClickInterstitial.Video_Unlock_Aircraft, LocationClickInterstitial.Video_Unlock_Drone,
                LocationClickInterstitial.Video_Unlock_Wing), paid);
    }

    // The video counts also when the list has gone or its cell shows another by now.
    private void CallBackFinishVideoAds(int type, HangarItem cell, HangarInfoBar bar)
    {
        HangarUpgrade.CountVideo(Shelf, type);
        if (!List.InPlay || cell.EnumType != type) return;
        if (Shelf.IsOwned(type)) Celebrate(cell, bar);
        else Reload(bar, cell);
    }

    private void Celebrate(HangarItem cell, HangarInfoBar bar)
    {
        Reload(bar, cell.SetLock(false));
        PopupRegistry.Current?.GetPopup<PopupEvolveSuccess>()?.Show(Shelf, cell.EnumType, cell.StarNumber, PopupEvolveSuccess.CongraType.NewItem);
    }
}

/// <summary>Those that the lab makes.</summary>
public sealed class SecondTier(ShelfItemGenerator list) : HangarTier(list)
{
    public override int Number => 2;

    public override string FrameOf(Rank rank) => rank <= Rank.X6 ? SpriteNameConst.TIER2_BG_ACTIVE : SpriteNameConst.GOLD_BG_ACTIVE;

    public override bool CanOpen(int type) => TierLab.PriceOf(Shelf).IsAffordable && TierLab.IsReadyFor(Shelf, type);

    /// <summary>Who is not that far yet is told so, and may still look at the recipe or upgrade what was a gift.</summary>
    public override void ClickBtnUpgradeRight(HangarItem cell, HangarInfoBar bar)
    {
        Gates.SecondTier.Asks();
        base.ClickBtnUpgradeRight(cell, bar);
    }

    protected override void ShowLocked(HangarInfoBar bar, HangarItem cell)
    {
        var price = TierLab.PriceOf(Shelf);
        bar.BtnRightNormalUI(ScriptLocalization.merge, price.Text, price.Picture).ShowRightNotify(CanOpen(cell.EnumType));
    }

    protected override void ClickLocked(HangarItem cell, HangarInfoBar bar) =>
        PopupRegistry.Current?.GetPopup<PopupLabTier2>()?.Set(Shelf, cell.EnumType).ShowPopup();

    protected override void OnShortage(int type, HangarPrice price)
    {
        if (price.Currency == ItemTypeEnum.Energy) OfferPackOrTell(price);
        else if (price.Currency == ItemTypeEnum.Gold && Shelf == HangarShelf.Drones) ReuseFunctions.NotEnoughResource();
        else price.TellShortage();
    }
}
