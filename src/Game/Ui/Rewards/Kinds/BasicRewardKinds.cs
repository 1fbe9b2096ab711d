using static Quorvel.Game.Ui.ItemTypeEnum;
using static Quorvel.Game.Ui.RewardKind;

namespace Quorvel.Game.Ui;

/// <summary>What the save itself keeps: currencies, cards, keys, boosters. And the looks of kinds that the catalogues leave out.</summary>
public sealed class BasicRewardKinds : IRewardKinds
{
    public IEnumerable<RewardKind> Kinds => [.. Currencies, .. Cards, .. Keys, .. PowerUps, .. Boosters, .. OnlyShown, .. Unlisted];

    private static RewardKind[] Currencies =>
    [
        Kept(Gold, AddGold),
        Kept(Gem, AddGems),
        Kept(Energy, g => Purse.Energy.Add(g.Amount, g.Why, g.Where, g.Detail, tellsServer: false)),
        Kept(PowerUp, g => CacheGame.SetTotalItemPowerUp(g.Onto(CacheGame.GetTotalItemPowerUp()))),
        Kept(EMP, g => CacheGame.SetTotalItemActiveSkill(g.Onto(CacheGame.GetTotalItemActiveSkill()))),
        Kept(Life, g => CacheGame.SetTotalItemLife(g.Onto(CacheGame.GetTotalItemLife()))),
        Kept(VipPoint, AddVipPoints),
        Kept(TicketLuckyWheel, g => OrrinCacheGame.AddSpinTickets(g.Amount, g.Why, g.Where, true, g.Detail)),
        Kept(ResourceTrialMode, g => Purse.TrialCoins.Add(g.Amount, g.Why, g.Where, g.Detail)),
        Kept(InfinityPack, _ => CacheGame.SetBuyInfinityPack(1)),
        Kept(PremiumPack, _ => StartPremiumPack()),
    ];

    private static RewardKind[] Cards =>
    [
        Kept(AircraftGeneralCard,
            g => OrrinCacheGame.SetZizurShipGeneralCards(g.Onto(OrrinCacheGame.GetZizurShipGeneralCards()), g.Why, g.Where, true, true, g.Detail)),
        Kept(DroneGeneralCard,
            g => OrrinCacheGame.SetWingmanGeneralCards(g.Onto(OrrinCacheGame.GetWingmanGeneralCards()), g.Why, g.Where, true, true, g.Detail)),
        Kept(WingGeneralCard, g => OrrinCacheGame.SetWingGeneralCards(g.Onto(OrrinCacheGame.GetWingGeneralCards()), g.Why, g.Where, true, true, g.Detail)),
        .. CardManager.AllCard.Select(card => Kept(card, g => AddCards(HangarUnit.OfCard(card)!.Value, g))),
        .. CardBoxes.Types.Select(box => Kept(box, g => CardBoxes.Keep(box, g))),
    ];

    private static RewardKind[] Keys =>
    [
        Key(KeyMystic, KeyOpenLuckyBox.mysticChest, Currency_SourceSink.KeyMystic),
        Key(KeyEngine, KeyOpenLuckyBox.engineChest, Currency_SourceSink.KeyEngine),
        Key(KeyGolden, KeyOpenLuckyBox.goldenChest, Currency_SourceSink.KeyGolden),
        Key(DiamondChest, KeyOpenLuckyBox.diamondChest, Currency_SourceSink.DiamondChest),
    ];

    private static RewardKind[] PowerUps =>
    [
        Stock(ItemPowerAtkUp, powerupName.atkUp),
        Stock(ItemPowerSpeedUp, powerupName.spdUp),
        Stock(ItemPowerGoldUp, powerupName.goldUp),
        Stock(ItemPowerShieldUp, powerupName.shield) with { NameTerm = "item_name_shield_up" },
        Stock(ItemPowerHPUp, powerupName.hpUp),
        Stock(ItemPowerCDRUp, powerupName.cdrUp),
        Stock(ItemPowerExtraHeart, powerupName.heart),
        Stock(ItemPowerDefUp, powerupName.defUp),
        Stock(ItemPowerMinionDefDown, powerupName.minionDefDown) with { Sprite = "ItemsBuff_EDebuffA" },
        Stock(ItemPowerMinibossDefDown, powerupName.minionBossDefDown) with { Sprite = "ItemsBuff_EDebuffB" },
        Stock(ItemPowerBossDefDown, powerupName.bossDefDown) with { Sprite = "ItemsBuff_EDebuffC" },
    ];

    private static RewardKind[] Boosters =>
    [
        Kept(CardATKup, g => OrrinCacheGame.AddBoosterTimer(BoosterType.ATKup, g.Amount)),
        Kept(CardSPDup, g => OrrinCacheGame.AddBoosterTimer(BoosterType.SPDup, g.Amount)),
        Kept(CardCDRup, g => OrrinCacheGame.AddBoosterTimer(BoosterType.CDRup, g.Amount)),
        Kept(CardHPup, g => OrrinCacheGame.AddBoosterTimer(BoosterType.HPup, g.Amount)),
        Kept(CardX2Gold, g => PelloCacheGame.SetX2GoldTimeEnd(g.Amount, append: true)),
        Kept(CardX2Energy, g => PelloCacheGame.SetX2EnergyTimeEnd(g.Amount, append: true)),
        Kept(CardX2Gem, g => PelloCacheGame.SetX2GemTimeEnd(g.Amount, append: true)),
        Kept(CardX2Card, g => PelloCacheGame.SetX2CardTimeEnd(g.Amount, append: true)),
        Kept(CardUnlimitedGold, g => PelloCacheGame.SetUnlimitedGoldEnd(g.Amount, append: true)),
        Kept(SmallBoosterBox, g => AddBoosters(3 * g.Amount)),
        Kept(NormalBoosterBox, g => AddBoosters(6 * g.Amount)),
        Kept(BigBoosterBox, g => AddBoosters(12 * g.Amount)),
    ];

    private static IEnumerable<RewardKind> OnlyShown => ((RewardKind[])
    [
        new(ClanMedal), new(EventCurrency) { Sprite = "box_gift" }, new(EventTicket) { Sprite = "ticket_slots" }, new(EndlessPoint), new(WeeklyMedal),
        new(_7DaysScore),
        new(RandomRune), new(MightRune), new(DimensionRune), new(RealityRune), new(IntelligentRune), new(EternalRune), new(SpiritRune),
        Look(WhatIf, "box_gift", "surprise"),
        Look(ItemEventUnknow, "box_gift", "surprise"),
        Look(BoxAds, "menu_video", "video_box"),
        Look(SpecialItemLNY2023, "UI5_item_red_envelope", "surprise"),
        Look(TotalKey, "icon_Xkey", "keys"),
        Look(TotalCard, "card_R", "cards"),
        Look(ItemPowerAircraftSkillDuration, "point_damage_skill", "ship_skill_time") with { DescriptionTerm = null },
        Look(ItemPowerWingSkillDuration, "point_equipment", "wing_skill_time") with { DescriptionTerm = null },
    ]).Select(kind => kind with { IsOnlyShown = true });

    // These become something else when they are claimed; lists of prizes show them as they are.
    private static RewardKind[] Unlisted =>
    [
        Look(ItemTypeEnum.Aircraft, null, "ship"), Look(ItemTypeEnum.Drone, null, "drone"), Look(ItemTypeEnum.Wing, null, "wing"),
        Look(ItemTypeEnum.Engine, "icon_engine_all2", "engine") with { DescriptionTerm = "info_item_engine" },
        Look(RandomEngineChestRate, "chest_engine", "engine_chest"),
        Look(Avatar, "avatar_0", "portrait"),
        Look(Frame, "avatar_frame_1", "portrait_frame"),
        Look(ItemTypeEnum.Pilot, "menu_pilot", "any_pilot"),
        new(RandomPilot) { Sprite = "menu_pilot", NameTerm = "item_random_pilot", DescriptionTerm = "item_info_any_pilot" },
        new(Random3StarPilot) { Sprite = "card_Pilot_R" },
        new(ItemRandomMaterial) { Sprite = "box_gift", NameTerm = "item_name_random_material" },
        Piece(PieceCollection), Piece(PieceHLWRandom), Piece(PieceTGVRandom),
    ];

    private static RewardKind Look(ItemTypeEnum type, string? sprite, string term) =>
        new(type) { Sprite = sprite, NameTerm = $"item_name_{term}", DescriptionTerm = $"item_info_{term}" };

    private static RewardKind Piece(ItemTypeEnum type) => new(type) { Sprite = "picture_piece", NameTerm = "item_piece", DescriptionTerm = "item_piece_info" };

    private static RewardKind Key(ItemTypeEnum type, KeyOpenLuckyBox box, Currency_SourceSink currency) =>
        Kept(type, g => WexoCacheGame.AddKeyOpenLuckyBox(box, g.Amount, g.Why, g.Where, currency, g.Detail + "Change_Key"));

    private static RewardKind Stock(ItemTypeEnum type, powerupName powerUp) => Kept(type, g => PUDataAdapter.AddPuOutgame(powerUp, 1, g.Amount));

    /// <summary>The Thanksgiving packs pay in many small sums.</summary>
    private static void AddGold(RewardGrant g)
    {
        if (g.Why == Why_SourceSink.ThanksgivingSalePack) Purse.GatherGold(g.Amount, g.Why, g.Where, g.Detail);
        else if (CurrencyBarInGame.Instance is { } bar) bar.AddCoinTop(g.Onto(Purse.Gold.Held) - Purse.Gold.Held, g.Why, g.Where, g.Detail, false);
        else Purse.Gold.Add(g.Amount, g.Why, g.Where, g.Detail, tellsServer: false);
    }

    private static void AddGems(RewardGrant g)
    {
        if (CurrencyBarInGame.Instance is { } bar) bar.AddGemTop(g.Onto(Purse.Gems.Held) - Purse.Gems.Held, g.Why, g.Where, g.Detail, false);
        else Purse.Gems.Add(g.Amount, g.Why, g.Where, g.Detail, tellsServer: false);
    }

    private static void AddVipPoints(RewardGrant g)
    {
        var before = CachePvp.myVipPoint;
        CachePvp.myVipPoint = g.Onto(before);
        LogServerManager.LogResource(FlowType_SourceSink.Source, g.Why, g.Where, Currency_SourceSink.VipPoint, g.Amount, g.Detail, before,
            CachePvp.myVipPoint);
    }

    private static void AddCards(HangarUnit unit, RewardGrant g)
    {
        var (number, name) = (unit.Number, $"{unit.Type}");
        if (unit.Kind == ItemTypeEnum.Aircraft)
            OrrinCacheGame.SetZizurShipCards(number, g.Onto(OrrinCacheGame.GetZizurShipCards(number)), g.Why, g.Where, name, true, true, g.Detail);
        else if (unit.Kind == ItemTypeEnum.Drone)
            OrrinCacheGame.SetWingmanCards(number, g.Onto(OrrinCacheGame.GetWingmanCards(number)), g.Why, g.Where, name, true, true, g.Detail);
        else OrrinCacheGame.SetWingCards(number, g.Onto(OrrinCacheGame.GetWingCards(number)), g.Why, g.Where, name, true, true, g.Detail);
    }

    private static void AddBoosters(int count)
    {
        for (var i = 0; i < count; i++) OrrinCacheGame.AddBooster((BoosterType)Rng.Play.Range(0, (int)BoosterType.HPup + 1), 1);
    }

    private static void StartPremiumPack()
    {
        OrrinCacheGame.SetAlreadyPurchasePremiumPack(1);
        OrrinCacheGame.SetPremiumPackExpiredTime(WallClock.Now.AddDays(GameContext.EXPIRED_TIME_PREMIUM_PACK));
    }
}
