using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Three boxes for a player's first purchase, claimed on three days.</summary>
public sealed class WrapperFirstPurchase : IReConnect
{
    public const int AllClaimed = 4;

    private const string Entry = "FirstPurchase";
    private const int SequenceOfStranger = -2;

    public static IReadOnlyList<RewardInfo[]> FIRST_PURCHASE_PACK { get; } =
    [
        [new(ItemTypeEnum.Aircraft6Card, 20), new(ItemTypeEnum.Gem, 50), new(ItemTypeEnum.Gold, 10000)],
        [new(ItemTypeEnum.Aircraft7Card, 50), new(ItemTypeEnum.Gem, 50), new(ItemTypeEnum.Energy, 5000)],
        [new(ItemTypeEnum.RandomEngineBox, 1, "7"), new(ItemTypeEnum.Gem, 100), new(ItemTypeEnum.Gold, 20000)],
    ];

    /// <summary>Read from the save each time, so that a restored save or a write taken back counts at once.</summary>
    public ObscureFirstPurchaseClient Data =>
        (ObscureFirstPurchaseClient)(StoredJson.Read<FirstPurchaseClient>(nameof(FirstPurchaseClient), AntiCheat.GetString(nameof(FirstPurchaseClient))) ?? new()).ToOCEvent();

    public static void Close()
    {
        Center.Instance.Remove<WrapperFirstPurchase>();
        HomeOffers.Withdraw(Entry);
    }

    public bool CanClaim(int box) => Data is var data && box is > 0 and < AllClaimed && data.boxIndex == box && data.dayStart != TimeServer.ToDay;

    /// <summary>The server's record counts when it is another's or further; else it is told the game's.</summary>
    public void Init(FirstPurchaseClient told)
    {
        var own = Data;
        if (own.id != told.id || own.code != told.code || told.sequence > own.sequence || told.forceUpdate) Save(told);
        else if (own.sequence > told.sequence) Send("[sync from client]");
        // The first purchase may have come before this record.
        if (Data.boxIndex == 0 && CacheGame.GetUsedInapp() == 1) AddBoxIndex(1);
        TellHome();
    }

    public void AddBoxIndex(int value)
    {
        Change($"[ progress boxIndex : {Data.boxIndex} => {Data.boxIndex + value}", data => data.boxIndex += value);
        Messenger.Send(this);
    }

    public void SetDayCurrent() => Change($"[ dayStart : {Data.dayStart} => {TimeServer.ToDay}", data => data.dayStart = (int)TimeServer.ToDay);

    /// <summary>Counts the box as claimed today, in one write with what grants it.</summary>
    public void Claim(int box, Action grant)
    {
        if (!CanClaim(box)) return;
        Prefs.Together(() =>
        {
            grant();
            Change($"pack{box} | {box} => {box + 1} ", data => data.boxIndex++);
            SetDayCurrent();
        });
    }

    public void OnReConnect()
    {
        if (Data is var data && data.code != CachePvp.Code)
        {
            (data.sequence, data.code) = (SequenceOfStranger, CachePvp.Code);
            Save(data.ToCEvent());
        }
        new CSFirstPurchase().Send(false);
    }

    public void TellHome()
    {
        var box = Data.boxIndex;
        if (box < AllClaimed && (box > 0 || IAPCallbackManager.Instance.isReadyReadReceipt)) HomeOffers.Offer(Entry);
        else HomeOffers.Withdraw(Entry);
        HomeOffers.SetDot(Entry, CanClaim(box));
    }

    private static void Save(CEvent record) => AntiCheat.SetString(nameof(FirstPurchaseClient), StoredJson.Write((FirstPurchaseClient)record));

    private void Send(string action) => new CSFirstPurchase { action = action, client = (FirstPurchaseClient)Data.ToCEvent() }.Send(false);

    // The server hears of it a step later, when the write that it belongs to is on the disk.
    private void Change(string log, Action<ObscureFirstPurchaseClient> change)
    {
        var data = Data;
        change(data);
        data.sequence++;
        Save(data.ToCEvent());
        World.Post(() => Send(log));
        TellHome();
    }
}

/// <summary>The server's record of the three boxes.</summary>
public sealed class SCFirstPurchase : SCMessage
{
    public FirstPurchaseClient? client;

    /// <summary>The last good one.</summary>
    public static SCFirstPurchase? sc { get; private set; }

    public override string GetEvent() => Net.Events.FIRST_PURCHASE;

    public override void OnData()
    {
        sc = status == SUCCESS ? this : null;
        if (sc != null && timeServer > 0) TimeServer.totalSeconds = timeServer / 1000;
        if (sc?.client is { } told) Center.Instance.GetOrCreate<WrapperFirstPurchase>()!.Init(told);
        if (sc?.client is not { boxIndex: < WrapperFirstPurchase.AllClaimed }) WrapperFirstPurchase.Close();
        Messenger.Send(this);
    }
}

/// <summary>The game's record, and what changed. Without one it asks for the server's.</summary>
public sealed class CSFirstPurchase : CSMessage
{
    public string? action;
    public FirstPurchaseClient? client;

    public override string GetEvent() => Net.Events.FIRST_PURCHASE_UPDATE;
}

/// <summary>A new day may have freed the next box.</summary>
public sealed class FirstPurchaseDot : IStartupSource
{
    public void Enqueue(HomeUIManager home) => Center.Instance.Get<WrapperFirstPurchase>()?.TellHome();
}
