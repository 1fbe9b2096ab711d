namespace Quorvel.Game.Tests.Meta;

public class EngineTests : HangarTest
{
    private const EngineTypeEnum Gun = EngineTypeEnum.MainGunDamage;

    public EngineTests() => CacheGame.SetMaxLevel("Normal", 30);

    [Theory]
    [InlineData(33, EngineWorkshop.Answer.Done, 2)]
    [InlineData(34, EngineWorkshop.Answer.Failed, 1)]
    public void A_star_is_a_chance_and_takes_its_material_and_price_either_way(int roll, EngineWorkshop.Answer answer, int star)
    {
        var (engine, material) = (Add(1, EngineRarity.Rare), Add(1, EngineRarity.Common));
        CacheGame.SetTotalCoinRuvoQB(1000);
        Assert.Equal((34, answer), (EngineWorkshop.ChanceOf(engine, [material]), EngineWorkshop.UpgradeEngine(engine, [material], roll)));
        Assert.Equal((star, 150), (Assert.Single(EngineWorkshop.Owned(Gun)).StarLevel, CacheGame.GetTotalCoin()));

        CacheGame.SetTotalCoinRuvoQB(9000);
        Assert.Equal((EngineWorkshop.Answer.Changed, 9000),
            (EngineWorkshop.UpgradeEngine(EngineWorkshop.Owned(Gun)[0], [material], 0), CacheGame.GetTotalCoin()));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(99)]
    public void A_star_blueprint_is_gone_once_it_was_used(int roll)
    {
        var engine = Add(1, EngineRarity.Rare);
        OrrinCacheGame.SetStarBlueprint([new() { star = 1, quantity = 2 }]);
        CacheGame.SetTotalCoinRuvoQB(9000);
        EngineWorkshop.UpgradeEngine(engine, [new ObscuredStarBlueprint(1, 1)], roll);
        Assert.Equal(1, OrrinCacheGame.GetStarBlueprint().Single(stack => stack.star == 1).quantity);
    }

    [Fact]
    public void Five_of_a_rarity_fuse_an_engine_in_its_place_and_the_way_back_leads_to_the_hangar()
    {
        for (var i = 0; i < 4; i++) Add(i == 1 ? 7 : 1, EngineRarity.Epic);
        Add(1, EngineRarity.Rare);
        OrrinCacheGame.SetRarityBlueprint([new() { rarity = 4, quantity = 3 }]);
        CacheGame.SetTotalGemRuvoQB(300);
        var hangar = Open(HangarType.Aircraft);
        hangar.ClickBtnEngineType1();
        hangar.ClickBtnRightUpgrade();
        var fuse = Top<PopupFuseEngine>();
        foreach (var place in (int[])[0, 1, 2, 3, 3]) fuse.inventory.Items[place].Widget.OnTouch();
        fuse.OnClickBtnFuse();
        Top<PopupConfirmPayEngine>().OnClickBtnConfirm();
        ReuseFunctions.OnVerifyInternetSuccessed();
        Assert.Equal(("1_7_5_2_1 1_1_3_5_1", 0, 1),
            (string.Join(' ', EngineWorkshop.Owned(Gun)), CacheGame.GetTotalGem(), OrrinCacheGame.GetRarityBlueprint()[0].quantity));

        Top<PopupReceivedEngine>(4.5).OnClickBtnBack();
        Assert.Equal((int)EngineRarity.Legendary, Top<PopupSquad>().ChosenItem!.Rarity);
    }

    [Theory]
    [InlineData(0, 0, false, false)]
    [InlineData(1, 0, true, false)]
    [InlineData(4, 0, true, false)]
    [InlineData(4, 1, true, true)]
    [InlineData(5, 0, true, true)]
    public void Star_and_fusion_call_only_with_something_to_give(int spares, int blueprints, bool forStar, bool forFuse)
    {
        var engine = Add(1, EngineRarity.Epic);
        for (var i = 0; i < spares; i++) Add(1, EngineRarity.Epic);
        OrrinCacheGame.SetRarityBlueprint([new() { rarity = (int)EngineRarity.Epic, quantity = blueprints }]);
        Assert.Equal((forStar, forFuse), (EngineWorkshop.HasForStar(engine), EngineWorkshop.HasForFuse(engine)));
    }

    [Fact]
    public void The_best_free_engine_is_fitted_and_other_squads_keep_theirs()
    {
        var (fitted, free, others) = (Add(5, EngineRarity.Rare), Add(1, EngineRarity.Epic), Add(9, EngineRarity.Holy));
        SquadRoster.ToggleEngine(Gun, fitted.Index, 0);
        SquadRoster.ToggleEngine(Gun, others.Index, 1);
        var hangar = Open(HangarType.Aircraft);
        hangar.ClickBtnEngineType1();
        Assert.Equal("UI5_Squad_Btn_Blue", hangar.engineLogic.sBtnOptimize.Sprite);
        hangar.ClickBtnOptimizeEngine();
        Assert.Equal((free.Index, others.Index, "UI5_Squad_Btn_Grey"),
            (CacheGame.GetSquadData(0).EngineOf(Gun), CacheGame.GetSquadData(1).EngineOf(Gun), hangar.engineLogic.sBtnOptimize.Sprite));
    }

    [Fact]
    public void Others_see_the_engines_of_the_squad_that_starts()
    {
        SquadLocks.Open(1);
        for (var squad = 0; squad < 2; squad++)
        {
            CacheGame.SetSquadData(squad, new SquadData { AircraftType = squad + 1 });
            SquadRoster.ToggleEngine(Gun, Add(1, EngineRarity.Rare).Index, squad);
        }
        Assert.Equal(1, PlayerDataUtil.GetPlayerProfileData().chosenEngines![0]);

        var panel = Templates.Spawn("SquadView", Canvas.Create().Object).Need<SquadUI>();
        panel.SetCampainNormalUI(null);
        panel.ClickBtnNext();
        Assert.Equal(2, PlayerDataUtil.GetPlayerProfileData().chosenEngines![0]);
    }

    [Fact]
    public void A_filter_sells_the_spare_ones_once()
    {
        SquadRoster.ToggleEngine(Gun, Add(1, EngineRarity.Common).Index, 0);
        BaseEngine[] cheap = [Add(1, EngineRarity.Common), Add(1, EngineRarity.Rare)];
        Add(2, EngineRarity.Common);
        CacheGame.SetTotalCoinRuvoQB(0);
        PopupRegistry.Current!.GetPopup<PopupArchive>()!.ShowEngineArchive(Gun).ShowPopup();
        var page = Top<PopupArchive>().engineArchive;
        page.starCB.Enable = true;
        page.OnClickBtnEnableSellFeature();
        page.OnClickBtnSell();
        Top<PopupArchiveSellItem>().OnClickBtnConfirm();
        Assert.Equal((0, 500, 2, "1/100"), (EngineWorkshop.Sell(cheap), CacheGame.GetTotalCoin(), EngineWorkshop.Owned(Gun).Count, page.lQuantity.Text));
    }

    [Theory]
    [InlineData(9, EngineRarity.Rare, false)]
    [InlineData(10, EngineRarity.Common, true)]
    [InlineData(1, EngineRarity.Epic, true)]
    public void A_sale_warns_of_an_engine_with_many_stars_or_a_high_rarity(int star, EngineRarity rarity, bool warns)
    {
        Add(star, rarity);
        PopupRegistry.Current!.GetPopup<PopupArchive>()!.ShowEngineArchive(Gun).ShowPopup();
        var page = Top<PopupArchive>().engineArchive;
        page.OnClickBtnEnableSellFeature();
        page.itemGrid.Object.GetInChildren<EngineArchiveItem>()!.OnTouch();
        page.OnClickBtnSell();
        Assert.Equal(warns, Top<PopupArchiveSellItem>().lWarning.Object.Active);
    }

    [Fact]
    public void An_engine_bought_above_the_inventory_is_there_on_the_way_back()
    {
        PopupRegistry.Current!.GetPopup<PopupArchive>()!.ShowEngineArchive(Gun).ShowPopup();
        var page = Top<PopupArchive>().engineArchive;
        PopupRegistry.Current.GetPopup<PopupNotice>()!.ShowPopup2();
        Add(1, EngineRarity.Rare);
        Top<PopupNotice>().OnClickBtnBack();
        _ = Top<PopupArchive>();
        Assert.Equal("1/100", page.lQuantity.Text);

        while (EngineWorkshop.Owned(Gun).Count < OrrinCacheGame.EnginePlaces) Add(2, EngineRarity.Rare);
        page.ShowNewEngines();
        // The weakest makes room, so there are as many as before.
        EngineWorkshop.Receive(new BaseEngine("1", 9, EngineRarity.Holy, Gun), EngineAction.TEST);
        page.ShowNewEngines();
        Assert.Single(page.itemGrid.Object.Children, cell => cell.Need<EngineArchiveItem>().Rarity == EngineRarity.Holy);
    }

    [Fact]
    public void The_hangar_offers_no_engine_of_a_kind_that_was_sold_out_above_it()
    {
        var only = Add(5, EngineRarity.Holy);
        var hangar = Open(HangarType.Aircraft);
        hangar.ClickBtnEngineType1();
        PopupRegistry.Current!.GetPopup<PopupArchive>()!.ShowEngineArchive(Gun).ShowPopup();
        _ = Top<PopupArchive>();
        EngineWorkshop.Sell([only]);
        PopupStack.Peek()!.OnClickBtnBack();
        Assert.Equal(HangarType.Aircraft, Top<PopupSquad>().ChosenItem!.HangarType);
    }

    [Fact]
    public void A_damaged_engine_is_none_and_a_full_inventory_gives_up_its_place_before_a_fitted_one()
    {
        OrrinCacheGame.SyncEngine([.. Enumerable.Range(1, 100).Select(place => $"1_{(place == 3 ? "x" : place == 1 ? "1" : "4")}_1_{place}_1")], Gun);
        SquadRoster.ToggleEngine(Gun, 1, 0);
        Assert.Null(OrrinCacheGame.GetEngineFromList100(Gun, 3));
        Assert.True(OrrinCacheGame.AddEngineToInventory(Gun, "7", 5, EngineRarity.Rare, EngineAction.TEST));
        Assert.False(OrrinCacheGame.AddEngineToInventory(Gun, "7", 5, EngineRarity.Rare, EngineAction.TEST));
        EngineWorkshop.Receive(new BaseEngine("13", 5, EngineRarity.Rare, Gun), EngineAction.TEST);
        Assert.True(IsSaid("Inventory full: the weakest spare engine of this kind was sold.\n + Gold × 410"));
        Assert.Equal(["1", "13", "7"], EngineWorkshop.Owned(Gun).Take(3).Select(engine => engine.ID));

        // The prize itself may be the weakest.
        var (owned, gold) = (string.Join(' ', EngineWorkshop.Owned(Gun)), CacheGame.GetTotalCoin());
        EngineWorkshop.Receive(new BaseEngine("13", 1, EngineRarity.Common, Gun), EngineAction.TEST);
        Assert.Equal((owned, gold + 100), (string.Join(' ', EngineWorkshop.Owned(Gun)), CacheGame.GetTotalCoin()));
    }

    private static BaseEngine Add(int star, EngineRarity rarity)
    {
        OrrinCacheGame.AddEngineToInventory(Gun, "1", star, rarity, EngineAction.TEST);
        return EngineWorkshop.Owned(Gun)[^1];
    }
}
