using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Three boxes for a player's first purchase, claimed on three days.</summary>
public sealed class WrapperFirstPurchase
    : WrapperBase<FirstPurchaseClient, ObscureFirstPurchaseClient, PopupFirstPurchase, UIEBase, WrapperFirstPurchase, CSFirstPurchase>, IReConnect
{
    public const int AllClaimed = 4;

    /// <summary>Its icon at home.</summary>
    public const string Entry = "FirstPurchase";
    private const int SequenceOfStranger = -2;

    /// <summary>The boxes are there once, and one a day, whichever server counts them.</summary>
    public static readonly OwnParts OwnPart =
        new("first_purchase", typeof(FirstPurchaseClient), nameof(FirstPurchaseClient), nameof(FirstPurchaseClient.boxIndex),
            nameof(FirstPurchaseClient.dayStart));

    public static IReadOnlyList<RewardInfo[]> FIRST_PURCHASE_PACK { get; } =
    [
        [new(ItemTypeEnum.Aircraft6Card, 20), new(ItemTypeEnum.Gem, 50), new(ItemTypeEnum.Gold, 10000)],
        [new(ItemTypeEnum.Aircraft7Card, 50), new(ItemTypeEnum.Gem, 50), new(ItemTypeEnum.Energy, 5000)],
        [new(ItemTypeEnum.RandomEngineBox, 1, "7"), new(ItemTypeEnum.Gem, 100), new(ItemTypeEnum.Gold, 20000)],
    ];

    public static void Close()
    {
        Center.Instance.Remove<WrapperFirstPurchase>();
        HomeOffers.Withdraw(Entry);
    }

    public override void OnInitialize()
    {
        base.OnInitialize();
        client ??= new();
    }

    public override void Initialize(FirstPurchaseClient server)
    {
        base.Initialize(server);
        // The first purchase may have come before this record.
        if (client.boxIndex == 0 && CacheGame.GetUsedInapp() == 1) AddBoxIndex(1);
        TellHome();
    }

    public bool CanClaim(int box) => box is > 0 and < AllClaimed && client.boxIndex == box && client.dayStart != TimeServer.ToDay;

    public void AddBoxIndex(int value)
    {
        client.sequence++;
        client.boxIndex += value;
        Changed($"[ progress boxIndex : {client.boxIndex - value} => {client.boxIndex}");
        Announce();
    }

    public void SetDayCurrent()
    {
        var log = $"[ dayStart : {client.dayStart} => {TimeServer.ToDay}";
        client.dayStart = (int)TimeServer.ToDay;
        Changed(log);
    }

    /// <summary>Counts the box as claimed today, in one write with what grants it.</summary>
    public void Claim(int box, Action grant)
    {
        if (!CanClaim(box)) return;
        Prefs.Together(() =>
        {
            grant();
            client.boxIndex++;
            SetDayCurrent();
            Changed($"pack{box} | {box} => {client.boxIndex} ");
        });
    }

    public void OnReConnect()
    {
        if (client.code != CachePvp.Code) (client.sequence, client.code) = (SequenceOfStranger, CachePvp.Code);
        new CSFirstPurchase().Send(false);
    }

    public void TellHome()
    {
        var box = client.boxIndex;
        if (box < AllClaimed && (box > 0 || IAPCallbackManager.Instance.isReadyReadReceipt)) HomeOffers.Offer(Entry);
        else HomeOffers.Withdraw(Entry);
        HomeOffers.SetDot(Entry, CanClaim(box));
    }

    // The track has no end, and so no days of its own.
    protected override void GetNewDay() { }

    protected override void OnInitComplete() { }

    private void Changed(string log)
    {
        SetMessage(log);
        SaveAndSend(send: true);
        TellHome();
    }
}

/// <summary>The server's record of the three boxes.</summary>
public sealed class SCFirstPurchase : SCEvent<FirstPurchaseClient, WrapperFirstPurchase>
{
    private static readonly PerAccount<SCFirstPurchase?> Last = new(() => null);

    /// <summary>The last good one.</summary>
    public static SCFirstPurchase? sc { get => Last.Value; set => Last.Value = value; }

    public override string GetEvent() => Net.Events.FIRST_PURCHASE;

    public override void OnData()
    {
        sc = status == SUCCESS ? this : null;
        base.OnData();
        if (sc?.client is not { boxIndex: < WrapperFirstPurchase.AllClaimed }) WrapperFirstPurchase.Close();
        Messenger.Send(this);
    }
}

/// <summary>The game's record, and what changed. Without one it asks for the server's.</summary>
public sealed class CSFirstPurchase : CSEvent<FirstPurchaseClient>
{
    public override string GetEvent() => Net.Events.FIRST_PURCHASE_UPDATE;
}
