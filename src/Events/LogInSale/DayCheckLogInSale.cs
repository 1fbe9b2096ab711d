using Simple;
using static Quorvel.Game.Events.define;

namespace Quorvel.Game.Events;

/// <summary>
/// One day's button of the log-in sale: grey until the day has come, with a dot while its free pack waits, ticked when all its packs are taken.
/// </summary>
public sealed class DayCheckLogInSale : SimpleBehaviour
{
    private static readonly Colour NotYet = new(0.6015625f, 0.6015625f, 0.6015625f);

    public login_event_type typeEvent;
    public int dayIndex;
    public PackContainerSource containerSource = null!;
    public SceneObject tick = null!, Dot = null!;
    public Picture sbg = null!;
    public Label Day = null!;

    private int total => containerSource.packs.Sum(pack => pack.Limit);

    protected override void OnEnable()
    {
        Day.Text = DayText.Of(dayIndex + 1);
        Messenger.Subscribe<login_event_type, WrapperLogInSale?>(Show);
        Show(typeEvent, WrapperLogInSale.Of(typeEvent));
    }

    protected override void OnDisable() => Messenger.UnSubscribe<login_event_type, WrapperLogInSale?>(Show);

    private void Show(login_event_type type, WrapperLogInSale? sale)
    {
        if (sale != null && type == typeEvent)
            (tick.Active, Dot.Active, sbg.Tint) = (sale.TakenOn(dayIndex).Sum() >= total, sale.HasFree(dayIndex),
                sale.HasOpened(dayIndex) ? Colour.White : NotYet);
    }
}
