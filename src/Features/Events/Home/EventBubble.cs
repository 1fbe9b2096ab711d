/*
 * Cycles through the available events that want a bubble. Init subscribes to the news of opened
 * and closed events and gathers the list; each Next moves on by one event, whose Handle answers by
 * calling Show with a picture and a tap action. The event is also kept in _shown for the red dot,
 * which is checked again each second. EventNews applies the same test, Calls, to all events for
 * the dot of the tab.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The small picture at home that shows the running events one after the other.</summary>
public sealed class EventBubble : Behaviour, IBubble
{
    public List<ITweenEffect> tweenEffects = [];
    public Picture uiIcon = null!;

    /// <summary>Only for the event that it shows: a tap leads nowhere else.</summary>
    public SceneObject Dot = null!;

    private List<IBubbleItem<EventBubble>> _ls = [];
    private IEWrapper? _shown;
    private int _index;
    private Action? onClick;

    protected override void OnEnable() => Repeat(1, LookForNews, clock: Clock.Real);

    public void Init()
    {
        // Ends earlier subscriptions, so that a repeated Init does not add to them.
        Dispose();
        Messages.Add(LiveEventNews.Opened, OnNewEvent);
        Messages.Add(LiveEventNews.Closed, OnEventClosed);
        _ls = [.. Center.Instance.All<IBubbleItem<EventBubble>>().Where(item => item is { Available: true, isShowBubble: true })];
        ShowIfAny();
    }

    public void Dispose()
    {
        Messages.Remove(LiveEventNews.Opened, OnNewEvent);
        Messages.Remove(LiveEventNews.Closed, OnEventClosed);
    }

    public Tween? Next(out Action? kill)
    {
        var effect = tweenEffects[0];
        // The effects rotate, [a, b, c] to [b, c, a], even when there is no event to show.
        tweenEffects = [.. tweenEffects.Skip(1), effect];
        kill = null;
        if (_ls.Count == 0) return null;

        // After the last of three events _index is 3 and returns to 0; a closed event can also
        // leave it past the end.
        if (_index >= _ls.Count) _index = 0;
        var next = _ls[_index++];
        next.Handle(this);
        _shown = next as IEWrapper;
        LookForNews();
        kill = effect.OnKill;
        return Tweens.Sequence().Call(ShowIfAny).Append(effect.Get());
    }

    /// <summary>The picture keeps its shape inside the bubble.</summary>
    public void Show(string picture, Action open) => (uiIcon.Sprite, onClick) = (picture.Length > 0 ? picture : "menu_event", open);

    public void OnClick()
    {
        if (!HomeWays.IsOn(HomeWays.Switches.btnEvent) || !Gates.Events.Asks()) return;
        if (!PopupStageManager.isWaiting && HomeWays.IsOnline()) onClick?.Invoke();
    }

    private void LookForNews() => Dot.Active = EventNews.Calls(_shown);

    private void ShowIfAny() => Object.ReActive(_ls.Count > 0);

    private void OnNewEvent(Message<IEWrapper> message)
    {
        // Initialize sends Opened again for an event that is already listed.
        if (message.Data is IBubbleItem<EventBubble> { isShowBubble: true } item && !_ls.Contains(item)) _ls.Add(item);
    }

    private void OnEventClosed(Message<IEWrapper> message)
    {
        if (message.Data is not IBubbleItem<EventBubble> item) return;

        _ls.Remove(item);
        ShowIfAny();
    }
}

/// <summary>Lights the red dot of the Event tab while something waits in any event.</summary>
public sealed class EventNews : Behaviour
{
    /// <summary>What is still locked calls nobody.</summary>
    internal static bool Calls(IEWrapper? wrapper) =>
        wrapper is { Available: true, Notices: > 0 } && Gates.Events.IsOpen;

    protected override void OnEnable() => Repeat(1, Look, clock: Clock.Real);

    private static void Look() => HomeOffers.SetDot("Event", Center.Instance.All<IEWrapper>().Any(Calls));
}
