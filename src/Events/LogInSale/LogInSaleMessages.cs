/*
 * Carries the log-in sale's record between server and client. A successful message picks the
 * season's module, gets the sale kept under that season's name and ties the two together before
 * merging the record and announcing it. The update message takes the whole record back, with words
 * on what changed.
 */
using Simple;
using static Quorvel.Game.Events.define;

namespace Quorvel.Game.Events;

/// <summary>The server's copy of one season's log-in sale.</summary>
public sealed class SCEventLogInSale2022 : SCMessage
{
    public LogInSale client;
    public int type;

    public override string GetEvent() => Net.Events.LOG_IN_SALE_2022_EVENT;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        SetClock();
        var kind = (login_event_type)type;
        LogInSaleModule? module = kind switch
        {
            login_event_type.module_of_new_year => Center.Instance.GetOrCreate<WrapperNewYearExpand>(),
            login_event_type.module_of_mid_autumn => Center.Instance.GetOrCreate<WrapperMidAutumnExpand>(),
            _ => null,
        };
        if (module == null) return;

        Center.Instance.By($"{kind}").GetOrCreate<WrapperLogInSale>(out var sale);
        (module.wrapper, sale!.Module) = (sale, module);
        // The saved record is read before the merge, because Sync weighs the server's copy against
        // it by id, code and sequence.
        sale.OnInitialize(kind);
        sale.Sync(client);
        module.CallbackAfterSync();
        sale.CallbackAfterSync();
        sale.OnEnd = () => Messages.Send(LiveEventNews.Closed, module);
        sale.Announce();
        Messages.Send(LiveEventNews.Opened, module);
    }
}

/// <summary>The whole record after a change, and what changed in words.</summary>
public sealed class CSEventLogInSale2022_Update : CSMessage, IEventUpdate
{
    public LogInSale client;
    public string action = "";

    public override string GetEvent() => Net.Events.LOG_IN_SALE_2022_EVENT_UPDATE;
}
