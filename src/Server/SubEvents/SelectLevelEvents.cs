using Quorvel.Game.Events;

namespace Quorvel.Server;

/// <summary>The event whose levels could be chosen is not going on, and says so to whoever asks.</summary>
public sealed class SelectLevelEvents : Feature
{
    public override IEnumerable<Handler> Handlers() =>
        [Closed(Events.SELECT_LV_EVENT), Closed(Events.SELECT_LV_EVENT_INFO), Closed(Events.SELECT_LV_EVENT_TICKET)];

    private static Reply<object> Closed(string name) => new(name, (_, _) => new Answer(name, SCSelectLevelAnswer.EVENT_IS_NOT_GOING_ON));
}
