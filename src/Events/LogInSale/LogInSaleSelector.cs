using static Quorvel.Game.Events.define;

namespace Quorvel.Game.Events;

/// <summary>Opens the page of the sale's current day, and from the seventh day on the last one.</summary>
public class LogInSaleSelector : TabSelector
{
    public login_event_type typeEvent;
    public ITab[] days = [];

    protected override void OnEnable()
    {
        if (WrapperLogInSale.Of(typeEvent)?.client is { } sale) defaultTab = days[Math.Clamp((int)(TimeServer.ToDay - sale.dayStart), 0, days.Length - 1)];
        base.OnEnable();
    }
}
