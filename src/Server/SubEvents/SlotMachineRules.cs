using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Save;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>Owns the slot machine's tickets and draws its results. The free ticket comes back at fixed hours, and does not pile up.</summary>
public sealed class SlotMachineRules : PassRules
{
    private Settings _settings = null!;
    private long _toldShift;

    /// <summary>Which stretch between two free tickets it is.</summary>
    private long Shift => Server.Now.Ticks / TicksPerShift;

    private long TicksPerShift => _settings.hoursPerTicket * TimeSpan.TicksPerHour;

    /// <summary>All servers give the free ticket at the same hours.</summary>
    private DateTime ShiftStart => new(Shift * TicksPerShift, DateTimeKind.Utc);

    /// <summary>The hour at which it comes tells the day's tickets apart.</summary>
    private string FreeTicket => $"{ShiftStart.Hour}";

    public override IEnumerable<Handler> Handlers()
    {
        _settings = ReadSettings<Settings>();
        _toldShift = Shift;
        return [On<CSArtemisSlotMachineSpin>(Events.ARTEMIS_SLOT_MACHINE_SPIN, Spin)];
    }

    public override void OnPush(EventEntry entry, JsonObject message)
    {
        var hasFree = !Server.Get<BelongingsBook>().Of(entry.Player, Belongings.Spin, ShiftStart).Contains(FreeTicket);
        message[Row.member] = JsonSerializer.SerializeToNode(new EventSlotMachine
        {
            packs = _settings.packs, cards = _settings.cards, remainTime = EventRun.SecondsUntil(entry.Run.PlayEnd, Server.Now),
            tickBuy = entry.State<Tickets>().bought, tickFree = hasFree ? 1 : 0,
            tickFreeTime = hasFree ? 0 : EventRun.SecondsUntil(ShiftStart.AddHours(_settings.hoursPerTicket), Server.Now), freeTicket = FreeTicket,
        }, Wire.Options);
    }

    public override void OnTick()
    {
        if (_toldShift == Shift) return;
        _toldShift = Shift;
        Server.TellEach(player => Push(player));
    }

    public override bool OnPurchase(EventEntry entry, string key)
    {
        if (_settings.packs.Find(pack => pack.key == key) is not { } bought) return false;
        var tickets = entry.State<Tickets>();
        tickets.bought += bought.rewards.AmountOf(ItemTypeEnum.EventTicket);
        entry.Keep(tickets);
        Push(entry.Player);
        return true;
    }

    // The game adds them too, so it needs no word.
    public override void OnGift(EventEntry entry, ItemTypeEnum item, int amount)
    {
        if (item != ItemTypeEnum.EventArtemisTicket) return;
        var tickets = entry.State<Tickets>();
        tickets.bought += amount;
        entry.Keep(tickets);
    }

    private Answer Spin(EventEntry entry, CSArtemisSlotMachineSpin asked)
    {
        var tickets = entry.State<Tickets>();
        if (asked.type == (int)WrapperSlotMachine.DataType.ticket_buy && tickets.bought > 0) tickets.bought--;
        else if (asked.type != (int)WrapperSlotMachine.DataType.ticket_free
            || !Server.Get<BelongingsBook>().Take(entry.Player, Belongings.Spin, FreeTicket, ShiftStart))
            return new SCArtemisSlotMachineSpin { status = SCMessage.ERROR, type = asked.type };
        entry.Keep(tickets);
        Push(entry.Player);
        var drawn = Draw();
        return new SCArtemisSlotMachineSpin { type = asked.type, result = 1 + drawn, cards = _settings.cards.ElementAtOrDefault(drawn) };
    }

    /// <summary>Tickets that were bought and not spent are spun for the player.</summary>
    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        var tickets = entry.State<Tickets>();
        List<RewardInfo> cards = [.. Enumerable.Range(0, tickets.bought)
            .Select(_ => new RewardInfo(ItemTypeEnum.Wing7Card, _settings.cards.ElementAtOrDefault(Draw())))];
        tickets.bought = 0;
        entry.Keep(tickets);
        return cards;
    }

    private int Draw()
    {
        var lot = Server.Luck.Below(_settings.weights.Sum());
        return Array.FindIndex(_settings.weights, weight => (lot -= weight) < 0);
    }

    public sealed class Settings
    {
        public int hoursPerTicket;

        /// <summary>For the results 1 to 7.</summary>
        public int[] weights = [], cards = [];

        public List<ItemShop> packs = [];
    }

    public sealed class Tickets
    {
        public int bought;
    }
}
