/*
 * Carries the anniversary's records between server and game. Each SC message drops any status but
 * SUCCESS, gets the event from Anniversary4th.At with the server's time and stores only records
 * that are not null, so a missing one leaves the earlier state alone. SCAnniversary4th then also
 * starts the event and announces it. Each CS message wraps one record that has changed.
 */
using Quorvel.Game.Events;
using Simple;

namespace Mp.Pvp;

/// <summary>The server's copy of the anniversary, and what it offers.</summary>
public sealed class SCAnniversary4th : SCMessage
{
    public Anniversary4thClient? anniversary4ThClient;
    public Anniversary4thServer? anniversary4ThServer;

    public override string GetEvent() => Quorvel.Game.Net.Events.ANNIVERSARY_4TH;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        var party = Anniversary4th.At(timeServer);
        if (anniversary4ThClient != null) party.SetDataAnniClient(anniversary4ThClient);
        if (anniversary4ThServer != null) party.server = anniversary4ThServer;
        // Both records are stored before Init and the two notices, because subscribers such as the
        // shop and the login page read client and server from the party as soon as it is sent.
        party.Init();
        Messages.Send(LiveEventNews.Opened, party);
        Messenger.Send(party);
    }
}

public sealed class SCAnniversary4thBack30 : SCMessage
{
    public Anniversary4thBack30? anniversary4thBack30;

    public override string GetEvent() => Quorvel.Game.Net.Events.ANNIVERSARY_4TH_BACK30;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        var party = Anniversary4th.At(timeServer);
        if (anniversary4thBack30 != null) party.SetDataAnni30(anniversary4thBack30);
    }
}

public sealed class SCAnniversary4thGrateful : SCMessage
{
    public Anniversary4thGrateful? anniversary4thGrateful;

    public override string GetEvent() => Quorvel.Game.Net.Events.ANNIVERSARY_4TH_GRATEFUL;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        var party = Anniversary4th.At(timeServer);
        if (anniversary4thGrateful != null) party.SetDataAnniGrateful(anniversary4thGrateful);
    }
}

/// <summary>
/// The parameter has the plain type, so a caller that passes the obscured working copy has it
/// converted on the way in.
/// </summary>
public sealed class CSUpdateAnniversary4th(Anniversary4thClient record) : CSMessage, IEventRecord
{
    public Anniversary4thClient anniversary4ThClient = record;

    public override string GetEvent() => Quorvel.Game.Net.Events.UPDATE_ANNIVERSARY_4TH;
}

public sealed class CSUpdateAnniversary4thBack30(Anniversary4thBack30 record) : CSMessage, IEventUpdate
{
    public Anniversary4thBack30 anniversary4ThBack30 = record;

    public override string GetEvent() => Quorvel.Game.Net.Events.UPDATE_ANNIVERSARY_4TH_BACK30;
}

public sealed class CSUpdateAnniversary4thGrateful(Anniversary4thGrateful record) : CSMessage, IEventUpdate
{
    public Anniversary4thGrateful anniversary4ThGrateful = record;

    public override string GetEvent() => Quorvel.Game.Net.Events.UPDATE_ANNIVERSARY_4TH_GRATEFUL;
}
