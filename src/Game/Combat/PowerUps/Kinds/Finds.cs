using System.Globalization;

namespace Quorvel.Game.Combat;

// What the player keeps after the level: it all goes into the loot, which the top panel shows and the bank saves.

public sealed class PuGem() : PUBase(powerupName.gem)
{
    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        PUController.Pool_EffectTriggerGem(airCraft.Object);
        SoundManager.SoundGetCoinSmall();
        Loot.TakeGems(1, position);
    }
}

public sealed class PuCoin() : PUBase(powerupName.coin)
{
    private PuMonoCoinData data => Carried<PuMonoCoinData>();

    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        PUController.Pool_EffectTriggerCoin(airCraft.Object);
        Loot.Add(ItemTypeEnum.Gold, data.Worth, position);
    }
}

/// <summary>Something rare, with the sound and the glitter of a find.</summary>
public abstract class PuFind(powerupName name, Action take) : PUBase(name)
{
    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        ShowFind(airCraft);
        take();
    }

    protected static void TakeCard(string kind, int type) => Loot.TakeCard(Enum.Parse<ItemTypeEnum>(KeptText.Of(kind, type, "Card")));
}

public sealed class PuEnergy() : PuFind(powerupName.energy, () => Loot.TakeEnergy());

public sealed class PuCardAircraft() : PuFind(powerupName.cardAircraft, () => TakeCard("Aircraft", (int)PuMonoAircraftCardData.GetRandomAircraftCard()));

public sealed class PuCardDrone() : PuFind(powerupName.cardDrone, () => TakeCard("Drone", (int)PuMonoDroneCardData.GetRandomWingmanCard()));

public sealed class PuCardWing() : PuFind(powerupName.cardWing, () => TakeCard("Wing", (int)PuMonoWingCardData.GetRandomWingCard()));

/// <summary>What an event drops in numbers, a medal every second: a find's jingle each time would drown the fight and its music.</summary>
public abstract class PuMedal(powerupName name, Action take) : PUBase(name)
{
    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        SoundManager.SoundGetMedal();
        PUController.Pool_EffectTriggerItem(airCraft.Object);
        take();
    }
}

public sealed class PuItemEvents() : PuMedal(powerupName.itemEvents, () => ModeRules.Now.TakeEventItems(1));

public sealed class PuItemEventWeekly() : PuMedal(powerupName.itemEventWeekly, () => Loot.Add(ItemTypeEnum.WeeklyMedal, 1));

public sealed class PuItemZeziRuvuzedCard() : PuFind(powerupName.zeziRuvuzedCard, Take)
{
    private static void Take()
    {
        if (IZeziCards.Running is not { } cards) return;
        cards.CountDrop();
        Loot.Add(ItemTypeEnum.CardZeziRuvuzed, 1);
    }
}

// Eggs and chickens glitter without a sound.

public sealed class PuItemChicken() : PUBase(powerupName.itemChicken)
{
    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        PUController.Pool_EffectTriggerItem(airCraft.Object);
        Loot.Things.Add(new RewardInfo(ItemTypeEnum.Chicken, 1));
    }
}

public sealed class PuItemEgg() : PUBase(powerupName.itemEgg)
{
    private PuMonoEgg data => Carried<PuMonoEgg>();

    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        PUController.Pool_EffectTriggerItem(airCraft.Object);
        Loot.Things.Add(new RewardInfo(ItemTypeEnum.Egg, 1, data.data.ToString(CultureInfo.InvariantCulture)));
    }
}

public sealed class PuEngineItem() : PUBase(powerupName.engineItem)
{
    private PuMonoEngineItemData data => Carried<PuMonoEngineItemData>();

    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        ShowFind(airCraft);
        Loot.TakeEngine(new BaseEngine(data.engineID, data.starLevel, data.engineRarity, data.engineType));
    }
}

/// <summary>A sock is kept at once, however the level ends.</summary>
public sealed class PuItemGiftSock() : PUBase(powerupName.itemGiftSock)
{
    private PuMonoGiftSockData data => Carried<PuMonoGiftSockData>();

    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        ShowFind(airCraft);
        CacheGame.Event.shockType = data.sockRare;
        foreach (var keeper in Simple.Center.Instance.All<IKeepsSocks>()) keeper.TakeSock(data.sockRare);
    }
}

/// <summary>An event whose socks are found in levels; it registers in the locator.</summary>
public interface IKeepsSocks
{
    /// <summary>One sock was picked up.</summary>
    void TakeSock(TypeGiftEvent sort);
}

/// <summary>The mode that runs a clock hears of it through <see cref="PUController.Taken"/>.</summary>
public sealed class PuItemTimers() : PUBase(powerupName.itemTimer)
{
    public override void Execute(Aircraft airCraft, Vector2 position) => ShowFind(airCraft);
}

/// <summary>A box that a video opens after the level. The server may want it opened at once instead.</summary>
public sealed class PuItemBoxAds() : PUBase(powerupName.itemBoxAds)
{
    private const int OpensAtOnce = 1, OpensAfterLevel = 2;

    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        PUController.Pool_EffectTriggerItem(airCraft.Object);
        if (RemoteConfigManager.Config.testBoxAds == OpensAtOnce) PopupRegistry.Current?.GetPopup<IFoundBox>()?.ShowInFlight();
        if (RemoteConfigManager.Config.testBoxAds == OpensAfterLevel) PUController.Instance.listBoxAds.Add(new RewardInfo(ItemTypeEnum.BoxAds, 1));
        LogServerManager.LogResource(FlowType_SourceSink.Source, Why_SourceSink.DropInGame, Where_SourceSink.InGame, Currency_SourceSink.BoxAdsCollect, 1, "",
            0, 1);
    }
}
