/*
 * Shows the older events in one popup, with a row of tab buttons and one visible page at a time.
 * OnWake indexes the pages by Type, OnEnable puts the buttons of the available events into the
 * row, and shortly after Show picks the first page. Taps, a thrown row that comes to rest and that
 * first choice all go through Show, which hides the old page and fades in the new one. Messages
 * about events that open or close adjust the tabs through OnChange.
 */
namespace Quorvel.Game.Events;

/// <summary>The popup that the older events share: a tab and a page for each that runs.</summary>
public sealed class PopupEvent2020 : BasePopup<PopupEvent2020>, ITakesData
{
    private const float SecondsToFirstPage = 0.02f, SecondsToCentre = 0.12f;

    public List<SubEventBase2020> subEvents = [];
    public ScrollView scroll = null!;
    public Grid grid = null!;

    /// <summary>
    /// Events that ended while their own page was shown. Their tabs stay until Show moves on to
    /// another page.
    /// </summary>
    private readonly HashSet<EData.Type> closed = [];
    private Dictionary<EData.Type, SubEventBase2020> dictSubEvent = [];
    /// <summary>
    /// The page asked for before opening, or none. It goes before the page shown last.
    /// </summary>
    private EData.Type cache;
    private bool _wasThrown;

    public EData.Type currentActive { get; private set; }

    private SubEventBase2020? Page => dictSubEvent.GetValueOrDefault(currentActive);

    protected override void OnWake()
    {
        base.OnWake();
        // Throws if two pages share a Type, and is built only here, so a page's Type must be
        // unique and must not change afterwards.
        dictSubEvent = subEvents.ToDictionary(page => page.Type);
        // Has to be set before Active is called, which reaches the row of tabs through it.
        foreach (var page in subEvents) page.PopupEvent2020 = this;
    }

    protected override void OnEnable()
    {
        var active = EventCenter.AllEventActive;
        foreach (var page in subEvents) page.Active(active.Contains(page.Type));
        Arrange();
        // Chooses the requested event, else the one shown last if it is still available, else the
        // first; with no event at all that yields none, which opens no page.
        Delay(SecondsToFirstPage, () => Show(cache != EData.Type.none ? cache : active.Contains(currentActive) ? currentActive : active.FirstOrDefault()));
        Listen(LiveEventNews.PageOpened, message => OnChange(message.Data, isRunning: true));
        Listen(LiveEventNews.PageClosed, message => OnChange(message.Data, isRunning: false));
    }

    // A row of tabs that was thrown and comes to rest opens the tab in its middle.
    protected override void OnUpdate()
    {
        var isThrown = scroll.Momentum != Vector2.Zero;
        // Acts only in the frame where movement turns into rest, so a row at rest does not keep
        // forcing its middle tab open.
        if (_wasThrown && !isThrown
            && subEvents.Where(page => page.GetHome().Active).MinBy(page => Math.Abs(page.GetHome().Position.X - scroll.Object.Position.X)) is { } middle)
            Show(middle.Type);
        _wasThrown = isThrown;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // A request counts for one opening; the next one without a request returns to the page
        // shown last.
        cache = EData.Type.none;
    }

    public bool Take(object? data)
    {
        // Data of another kind is ignored; the answer depends only on whether some event is
        // available.
        if (data is EData.Type type) SetEvent(type);
        return EventCenter.Exist;
    }

    public PopupEvent2020 SetEvent(EData.Type type)
    {
        cache = type;
        return this;
    }

    public void Show(EData.Type type)
    {
        // A page that is still working cannot be left, and this holds for taps, throws and the
        // first choice alike.
        if (Page?.OnWorking == true || type == currentActive) return;

        foreach (var over in closed) dictSubEvent.GetValueOrDefault(over)?.Active(false);
        closed.Clear();
        Arrange();
        Page?.HideSubPopup();
        // Page looks up currentActive, so it means the old page above this line and the new one
        // below it.
        currentActive = type;
        if (Page != null) Page.ShowSubPopup();
        else if (type != EData.Type.none) Log.Error($"no event with type {type}");
    }

    public void ScrollTo(SceneObject button) => scroll.BringToMiddle(button, SecondsToCentre);

    public override void OnClickBtnBack()
    {
        if (Page?.OnWorking != true) base.OnClickBtnBack();
    }

    private void OnChange(EData.Type type, bool isRunning)
    {
        // The tab of the page on show is not taken away under the player: its end is only noted,
        // and a new start strikes the note out.
        if (type != currentActive) dictSubEvent.GetValueOrDefault(type)?.Active(isRunning);
        else if (isRunning) closed.Remove(type);
        else closed.Add(type);
        Arrange();
    }

    // An event that ends and comes again keeps its place in the row.
    private void Arrange()
    {
        foreach (var page in subEvents.Where(page => page.GetHome().Active)) page.GetHome().SetParent(grid.Object, keepWorldPlace: false);
        grid.Arrange();
        scroll.KeepInside();
    }
}

/// <summary>One event's page, and the button of its tab.</summary>
public abstract class SubEventBase2020 : Behaviour
{
    private const float SecondsToFade = 0.1f;

    public Button btnHome = null!;
    public SceneObject sGlow = null!;
    public Widget? container;

    public PopupEvent2020 PopupEvent2020 { get; set; } = null!;

    public abstract EData.Type Type { get; }

    /// <summary>While it waits for the server's time the player stays on it.</summary>
    public virtual bool OnWorking => EventCenter.IsWaiting;

    public SceneObject GetHome() => btnHome.Object;

    /// <summary>Puts its button into the row of tabs, or takes it back.</summary>
    public void Active(bool isShown)
    {
        // A hidden button goes back under its own page, which keeps it out of the grid's
        // arrangement.
        btnHome.Object.Active = isShown;
        btnHome.Object.SetParent(isShown ? PopupEvent2020.grid.Object : Object, keepWorldPlace: false);
        // Cleared first, so showing a tab that is already shown leaves it with a single action.
        btnHome.Clicked.Clear();
        if (isShown) btnHome.Clicked.Add(() => PopupEvent2020.Show(Type));
    }

    public virtual void ShowSubPopup()
    {
        Object.Active = true;
        Fade(isShown: true);
        PopupEvent2020.ScrollTo(GetHome());
    }

    /// <summary>
    /// The object stays active until the fade is done, otherwise the page would vanish at once.
    /// </summary>
    public virtual void HideSubPopup() => Fade(isShown: false).WhenDone(() => Object.Active = false);

    private Tween Fade(bool isShown)
    {
        // Looked up on the page's own object at the first fade if none was assigned.
        container ??= Object.Need<Widget>();
        (sGlow.Active, btnHome.Selected, container.Alpha) = (isShown, isShown, isShown ? 0 : 1);
        // Stops a fade that is still running, which would otherwise pull the same alpha the other
        // way.
        Tweens.KillAll(container);
        return container.FadeTo(isShown ? 1 : 0, SecondsToFade).Real().For(container);
    }
}

/// <summary>A page that only shows, for the kind that its template names.</summary>
public class SubEvent22_12_2020 : SubEventBase2020
{
    /// <summary>
    /// Serves as the page's key in the popup, so two pages of this class need different kinds.
    /// </summary>
    public EData.Type Kind;

    public override EData.Type Type => Kind;
}

public sealed class SubEventSummer2021 : SubEvent22_12_2020;
