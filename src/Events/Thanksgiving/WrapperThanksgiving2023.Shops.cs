using BattlePassSlayer;

namespace Quorvel.Game.Events;

/// <summary>Missions, packs, the pass that goes by thighs, and the collection.</summary>
public sealed partial class WrapperThanksgiving2023 : IMissionReceiver, ICollectPieces, IBattlePassSlayer
{
    private const int ChickenTrade = 0, HotPacks = 4;

    private static float[]? _ratioPiece;

    private CollectionPiecesLogic? _pieces;
    private BattlePassSlayerLogic? _pass;
    private Dictionary<string, int>? missionId;

    public static float[] RatioPiece => _ratioPiece ??= CollectionPiecesLogic.InitRate(UIThanksgivingCollection.SourceCollectedTGV);

    public int Order => 130;

    public List<ThanksgivingMissionSheetSource> sourceMission { get; } = [.. ThanksgivingMissionSheetSource.GetDictionary().Values];

    /// <summary>For each mission 1 when its stage can be claimed.</summary>
    public int[] MissionNotify => [.. Enumerable.Range(0, sourceMission.Count).Select(MissionUpdate)];

    // Counts for red dots.
    public int Mission => MissionNotify.Sum();

    public int Pass => BattlePassSlayerLogic.BattlePassNotify.Sum();

    public int Collector => CollectionPiecesLogic.CollectionNotify.Count(state => state == CollectionPiecesLogic.Ready);

    /// <summary>The one trade that takes chickens can be closed.</summary>
    public int Exchange =>
        GetSourceExchange(ChickenTrade) is var trade && client.chickens >= trade.price && client.exchangeChickenTime![ChickenTrade] < trade.limitBuy ? 1 : 0;

    /// <summary>Packs that cost nothing: those for money would call until all were bought.</summary>
    public int FreeSale => SalePacksFor(EventSale.Free) + Ads;

    private int Ads => SalePacksFor(EventSale.Ads);

    public BattlePassSlayerLogic BattlePassSlayerLogic
    {
        get
        {
            _pass ??= new()
            {
                SetMessage = SetMessage, SaveAndSend = Changed, Source = UI_Thanksgiving_BattlePass.GetSource(),
                KeyPrice = UI_Thanksgiving_BattlePass.GetKeyPrice()
            };
            _pass.DataBattlePass = [client.battlePass];
            return _pass;
        }
    }

    public CollectionPiecesLogic CollectionPiecesLogic
    {
        get
        {
            _pieces ??= new()
            {
                SetMessage = SetMessage, SaveAndSend = Changed, IDCollectionWrapper = nameof(TypeEvent.Thanksgiving),
                RandomPiece = ItemTypeEnum.PieceTGVRandom, Source = UIThanksgivingCollection.SourceCollectedTGV, ListRateCollection = RatioPiece,
            };
            (_pieces.ProgressCollection, _pieces.StageCollection) = (client.progressCollection ?? [], client.stageCollection ?? []);
            return _pieces;
        }
    }

    public Dictionary<string, int> MissionId() => missionId ??= sourceMission.Index().ToDictionary(row => row.Item.name_id, row => row.Index);

    public int MissionUpdate(int index) =>
        client.stageMission![index] is var stage && stage < sourceMission[index].list_Quantity.Length
            && client.progressMission![index] >= sourceMission[index].list_Quantity[stage] ? 1 : 0;

    /// <summary>Not after the end: the server still takes a late record, and would pay for the tiers that missions bring.</summary>
    public void AddMission(MissionReport report)
    {
        if (Available) AddMission(report.Key, report.Value);
    }

    public void AddMission(string key, int value)
    {
        if (client == null || value < 1 || !MissionId().TryGetValue(key, out var i) || i >= client.progressMission!.Length) return;
        var targets = sourceMission[i].list_Quantity;
        if (client.progressMission[i] >= targets.Max() || client.stageMission![i] >= targets.Length) return;
        Changed(
            $"[ progress mission <{key}>: {client.progressMission[i]} "
            + $"=> {client.progressMission[i] = int.CreateSaturating((long)client.progressMission[i] + value)}");
    }

    /// <summary>The caller grants the reward.</summary>
    public void ClaimMission(int index, string nameID) =>
        Changed($"[ stage mission <{nameID}:{index}>: {client.stageMission![index]} => {++client.stageMission[index]}");

    public static SalePackSource GetSourceSalePack(int packIndex) =>
        new(Thanksgiving_SalePackSheetSource.Get(packIndex), Why_SourceSink.ThanksgivingSalePack);

    public static SalePackSource GetSourceTicket(int packIndex) =>
        new(Thanksgiving_TicketPackSheetSource.Get(packIndex), Why_SourceSink.ThanksgivingTicketShop);

    /// <summary>-1 for a pack without a limit.</summary>
    public int GetNumSalePackAvailable(int packIndex) =>
        Thanksgiving_SalePackSheetSource.Get(packIndex).limitBuy is var limit and >= 0 ? limit - client.packSaleTime![packIndex] : -1;

    private int SalePacksFor(string price) =>
        EventSale.Calling(price, Enumerable.Range(0, HotPacks).Where(pack => GetSourceSalePack(pack).keyPrice == price).Sum(GetNumSalePackAvailable));

    public void UpdateSalePack(int packIndex) => Changed($"packSale{packIndex} | {client.packSaleTime![packIndex]} => {++client.packSaleTime[packIndex]} ");

    public static ExchangePackSource GetSourceExchange(int packIndex)
    {
        var row = Thanksgiving_ExchangeSheetSource.Get(packIndex);
        return new(row.codeItem, row.amount, row.data, row.keyPrice, row.limitBuy);
    }

    public void UpdateChargePack(int packIndex) =>
        Changed($"packSale{packIndex} | {client.exchangeChickenTime![packIndex]} => {++client.exchangeChickenTime[packIndex]} ");
}
