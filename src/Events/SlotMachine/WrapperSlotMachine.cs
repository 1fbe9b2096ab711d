namespace Quorvel.Game.Events;

/// <summary>The slot machine as the server has it for this player.</summary>
public sealed class EventSlotMachine
{
    public List<ItemShop> packs = [];
    public long remainTime;

    /// <summary>Seconds until the next free ticket; 0 while one is held.</summary>
    public long tickFreeTime;

    public int tickFree, tickBuy;

    /// <summary>Wing cards for the results 1 to 7.</summary>
    public int[]? cards;

    /// <summary>Which of the day's free tickets it is, among the player's <see cref="Belongings"/>: no other server gives it again.</summary>
    public string? freeTicket;
}

/// <summary>Spends a ticket on a spin. The server draws, and the cards are the player's before the reels have turned.</summary>
public sealed class WrapperSlotMachine(EventSlotMachine record) : SubEventWrapper<EventSlotMachine, EventSlotMachineHighLight>(record)
{
    private Action<int, RewardInfo?>? _onResult;

    public enum DataType { ticket_free = 1, ticket_buy = 2 }

    public Action<long>? OnCountDownToGetNextTicket { get; set; }

    public override EData.Type Type => EData.Type.slot_machine;

    public override long RemainTime { get => info.remainTime; protected set => info.remainTime = value; }

    public bool MailsTheRest => true;

    public override int Notices => info.tickFree;

    public bool HasTicket => info.tickFree > 0 || info.tickBuy > 0;

    protected override CountDownType Countdown => CountDownType.SlotMachine;

    public override void Init()
    {
        base.Init();
        var clocks = TimeCountdownManager.Instance;
        clocks.InitCountDown(CountDownType.SlotMachineNextTicket, info.tickFreeTime);
        clocks.AddCountDown(CountDownType.SlotMachineNextTicket, info.tickFreeTime < 1 ? null : TickTicket);
    }

    public override void Send() => OpenClaims.Ask(new CSArtemisSlotMachineSpin { type = dataType }, $"{dataType}",
        dataType == (int)DataType.ticket_free && info.freeTicket is { } ticket ? [$"{Belongings.Spin} {ticket}"] : []);

    /// <summary>The free ticket goes first. The call gets the result and its prize; no prize for a result that the machine does not know.</summary>
    public void Spin(Action<int, RewardInfo?> onResult)
    {
        _onResult = onResult;
        if (info.tickFree >= 1) Ask((int)DataType.ticket_free, machine => machine.tickFree = 0);
        else Ask((int)DataType.ticket_buy, machine => machine.tickBuy--);
    }

    public void AddTickets(int amount)
    {
        info.tickBuy += amount;
        Messages.Send(LiveEventNews.PageOpened, Type);
    }

    public void OnAnswer(SCArtemisSlotMachineSpin answer)
    {
        var told = _onResult;
        _onResult = null;
        if (TakeAnswer(answer)) told?.Invoke(answer.result, answer.Prize);
    }

    private void TickTicket(long seconds)
    {
        info.tickFreeTime = seconds;
        OnCountDownToGetNextTicket?.Invoke(seconds);
        if (seconds < 1) TimeCountdownManager.Instance.RemoveCountdown(CountDownType.SlotMachineNextTicket);
    }
}

/// <summary>Tickets from a mail or a code. While there is no machine they are worth nothing.</summary>
public sealed class SlotMachineRewards : IRewardKinds
{
    public IEnumerable<RewardKind> Kinds => [new(ItemTypeEnum.EventArtemisTicket) { Grant = Take }];

    private static bool Take(RewardGrant given)
    {
        if (EventCenter.Get<WrapperSlotMachine>(EData.Type.slot_machine) is not { Available: true } machine) return false;
        machine.AddTickets(given.Amount);
        return true;
    }
}

public sealed class SCArtemisSlotMachineInfo : SCMessage
{
    public EventSlotMachine? info;

    public override string GetEvent() => Net.Events.ARTEMIS_SLOT_MACHINE_INFO;

    public override void OnData()
    {
        if (status != SUCCESS || info == null) return;
        SetClock();
        new WrapperSlotMachine(info).Register();
    }
}

public sealed class CSArtemisSlotMachineSpin : CSMessage
{
    public int type;

    public override string GetEvent() => Net.Events.ARTEMIS_SLOT_MACHINE_SPIN;
}

public sealed class SCArtemisSlotMachineSpin : SCMessage
{
    public int type, result;

    /// <summary>What the result is worth. The machine that says it too may have gone.</summary>
    public int? cards;

    internal RewardInfo? Prize =>
        (cards ?? Machine?.info.cards?.ElementAtOrDefault(result - 1)) is > 0 and var amount ? new(ItemTypeEnum.Wing7Card, amount) : null;

    private static WrapperSlotMachine? Machine => EventCenter.Get<WrapperSlotMachine>(EData.Type.slot_machine);

    public override string GetEvent() => Net.Events.ARTEMIS_SLOT_MACHINE_SPIN;

    public override void OnData()
    {
        OpenClaims.Settle(this, $"{type}", () =>
        {
            if (Prize is { } prize) new BaseCollector().Claim(new[] { prize }, GetType(), Where_SourceSink.Event, Why_SourceSink.Event);
        });
        Machine?.OnAnswer(this);
    }
}
