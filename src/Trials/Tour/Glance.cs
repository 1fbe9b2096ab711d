using System.Text.RegularExpressions;
using DuckRace;

namespace Quorvel.Game.Flow;

/// <summary>What a player sees at one moment: which screen it is, and what on it can be touched.</summary>
public sealed partial class Glance
{
    public const string Home = nameof(PopupHome);
    public const string Gallery = "Gallery";

    private const float LeastAlpha = 0.05f;

    private List<ScreenControl>? _controls;
    private List<ShownWidget>? _touchable;

    /// <summary>A stand-in's window, else the kind of fight, else the clan's page, else the popup on top, else the scene.</summary>
    public string Screen { get; } = ServiceWindow.Asking is { } window ? window.GetType().Name
        : TutorialManager.HoldsInput ? "Lesson"
        : PanelNavigateResource.Instance is { IsOpen: true } ? nameof(PanelNavigateResource)
        : IsInFight ? $"{GameContext.modeGamePlay} level"
        : ClanPage?.GetType().Name ?? Top?.GetType().Name ?? Scenes.Current?.Name ?? "";

    public List<ShownWidget> Widgets { get; } = Canvas.Shown();

    /// <summary>What lies behind a popup is read when it has the stage itself.</summary>
    public IEnumerable<ShownWidget> Front
    {
        get
        {
            var top = ServiceWindow.Asking?.Object ?? (Top is PopupHome or PopupInGame ? null : Top?.GetGameObject());
            return Widgets.SkipWhile(shown => top != null && !Lies(shown.Widget.Object, top));
        }
    }

    /// <summary>All that a finger can reach, also by scrolling first.</summary>
    public List<ScreenControl> Controls => _controls ??= [.. Reachable.Select(shown => ScreenControl.Of(shown, Hit)).OfType<ScreenControl>()];

    /// <summary>One of several of which one is chosen.</summary>
    public IEnumerable<ScreenControl> Tabs => Controls.Where(control => control.Widget is TabHandle || (control.Widget is Button
        && control.Widget.Object.Parent?.Children.Select(other => other.Get<Button>()).OfType<Button>().ToArray() is { Length: > 1 } row
        && row.Count(button => button.Selected) == 1));

    /// <summary>The popups and tab pages that the player has before him.</summary>
    public IEnumerable<string> Pages =>
        Controls.SelectMany(control => PagesAround(control.Widget.Object)).Concat(Top is { } top ? [top.GetType().Name] : []).Distinct();

    public static IPopup? Top => PopupStack.PopupStackCount > 0 ? PopupStack.Peek() : null;

    /// <summary>Start screen or lobby. Unlike home's other pages they take turns behind one tab, so ways are learnt for each.</summary>
    public static SubPopupTeamNonStack? ClanPage => Top is PopupHome && PopupTeamGeneral.isEnable && HomeUIManager.Instance?.PopupTeam is PopupTeamGeneral page
        ? Array.Find([page.pLobby, page.pStart], screen => screen.InPlay) : null;

    public static bool IsInFight => ServiceWindow.Asking == null && Top is null or PopupInGame && LevelManager.Instance.Alive();

    /// <summary>The duck swims: taps change its lane, and the race ends by itself.</summary>
    public static bool IsInRace =>
        ServiceWindow.Asking == null && Top is null or PopupInGame && MainSceneDuckRace.Instance is { gameState: not GameState.NotStart, IsHalted: false };

    /// <summary>Every screen that the game has, found by its kind.</summary>
    public static IEnumerable<Type> AllScreens => Classes.All.Where(type => !type.IsAbstract && IsScreen(type));

    /// <summary>A wheel turns: what is shown still waits for an answer.</summary>
    public bool IsLoading => Widgets.Exists(shown => shown.Widget is Picture { Sprite: "loading" } && shown.Alpha > LeastAlpha);

    /// <summary>A number for each thing in view that changes when its look does.</summary>
    public Dictionary<Widget, int> Looks() =>
        Widgets.Where(shown => shown.Alpha > LeastAlpha).ToDictionary(shown => shown.Widget, shown => LookOf(shown.Widget));

    /// <summary>What is written or drawn on it; no time that runs.</summary>
    public static string ContentOf(Widget widget) => widget switch
    {
        Label label => Countdown().Replace(label.Text, ""),
        Button button => $"{button.Sprite}{(button.Usable ? "" : " (dead)")}{(button.Selected ? " (chosen)" : "")}",
        ProgressBar bar => $"{bar.Value}",
        Picture picture => $"{picture.Sprite} {picture.Amount}",
        _ => "",
    };

    /// <summary>What covers the window keeps fingers from all behind it, but for the list whose row it is.</summary>
    private IEnumerable<ShownWidget> Reachable => Widgets.Skip(Widgets.FindLastIndex(shown => shown.TakesTouches && shown.Widget.Object.Rotation == 0
        && shown.Clip.And(shown.Widget.WorldBounds).And(ScreenControl.Window) == ScreenControl.Window && ScreenControl.ListAround(shown.Widget) == null));

    /// <summary>Where a finger lands on it. The canvas would sort all its widgets again for each place that is tried.</summary>
    public Vector2? PlaceOn(Widget widget, Area clip) => ScreenControl.PlaceOn(widget, clip, place =>
    {
        var hit = Hit(place);
        return hit is { LetsTake: true } ? Canvas.Hit(place) : hit;
    });

    private Widget? Hit(Vector2 place) => ShownWidget.TouchedAt(place, _touchable ??= [.. Reachable.Where(shown => shown.TakesTouches)]);

    private static bool Lies(SceneObject? thing, SceneObject under) => thing != null && (thing == under || Lies(thing.Parent, under));

    private static bool IsScreen(Type type) =>
        type.IsAssignableTo(typeof(IPopup)) || type.IsAssignableTo(typeof(ITabNavigator)) || type.IsAssignableTo(typeof(SubPopupTeamNonStack))
        || type.IsAssignableTo(typeof(ServiceWindow)) && type != typeof(AdOverlay);

    private static IEnumerable<string> PagesAround(SceneObject? thing)
    {
        for (; thing != null; thing = thing.Parent)
            foreach (var behaviour in thing.Behaviours)
                if (IsScreen(behaviour.GetType())) yield return behaviour.GetType().Name;
    }

    private static int LookOf(Widget widget)
    {
        // What stands on a button moves when that is squeezed, which tells nothing.
        var place = (widget.Object.GetInParent<Button>() ?? widget).Object.Position;
        return HashCode.Combine(place, widget.Tint, ContentOf(widget));
    }

    [GeneratedRegex(@"\d+(:\d\d)+|\d+ ?[dhms]\b")]
    private static partial Regex Countdown();
}
