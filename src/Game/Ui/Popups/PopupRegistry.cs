namespace Quorvel.Game.Ui;

/// <summary>A scene's popups: one of each class, made when it is first asked for and kept for its next opening.</summary>
public abstract partial class PopupRegistry : Behaviour
{
    /// <summary>Whoever looks at a popup again and again never waits for it twice.</summary>
    private const double SecondsKept = 300;

    private static readonly List<PopupRegistry> Open = [];

    private readonly Dictionary<Type, IPopup> _popups = [];
    private readonly Dictionary<Type, double> _lastUses = [];

    /// <summary>None makes one on this object.</summary>
    public PopupPrefabs popupPrefabs = null!;

    /// <summary>None makes one below this object.</summary>
    public FadePool fadePool = null!;

    /// <summary>None in a scene that takes no invitations.</summary>
    public InvitationButtons? onlineManager;

    /// <summary>The one whose popups are shown now: home before a level before all others.</summary>
    public static PopupRegistry? Current => Open.Count > 0 ? Open[0] : null;

    /// <summary>Its stack is never meant to be empty.</summary>
    public bool HasBottom { get; private set; }

    /// <summary>The smallest comes first when several are there.</summary>
    protected virtual int Rank => 3;

    /// <summary>The popup that lies under all others in this scene; none leaves the stack empty.</summary>
    protected virtual IPopup? BottomPopup => null;

    /// <summary>Somebody flies behind the popups and must see at once when they go.</summary>
    public virtual bool IsFlown => false;

    /// <summary>The scene's one popup of that class; none when it has no template.</summary>
    public IPopup? GetPopup(Type type)
    {
        _lastUses[type] = Time.RealNow;
        if (_popups.TryGetValue(type, out var known) && known.GetGameObject().Alive()) return known;
        if (popupPrefabs.GetPopupByType(type) is not { } template) return null;
        // A popup waits switched off until it is shown; one that slides in, beside the screen.
        var made = template.Copy(popupPrefabs.Object, template.LocalPosition);
        made.Active = false;
        if (made.Get<IPopup>() is not { } popup)
        {
            Log.Error($"The template {type.Name} holds no popup");
            return null;
        }
        return _popups[type] = popup;
    }

    /// <summary>An interface or a base class stands for the feature's popup that answers it.</summary>
    public T? GetPopup<T>() where T : class, IPopup => Answer<T>.Type is { } type ? (T?)GetPopup(type) : null;

    public bool IsActivePopup<T>() where T : class, IPopup => TryGetIfExist<T>(out var popup) && popup.GetGameObject().ActiveInTree;

    public bool TryGetIfExist<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? popup) where T : class, IPopup
    {
        popup = Answer<T>.Type is { } type ? _popups.GetValueOrDefault(type) as T : null;
        return popup != null;
    }

    /// <summary>Destroys one popup that was closed long ago; it is made again when it is asked for. False when there is none.</summary>
    protected bool LetGoOfOne()
    {
        foreach (var (type, popup) in _popups)
        {
            if (IsInUse(popup)) _lastUses[type] = Time.RealNow;
            if (Time.RealNow - _lastUses[type] >= SecondsKept) return LetGo(type, popup);
        }
        return false;
    }

    protected override void OnWake()
    {
        popupPrefabs ??= Object.GetOrAdd<PopupPrefabs>();
        fadePool ??= Object.Get<FadePool>() ?? Object.AddChild("Backgrounds").Add<FadePool>();
        _ = Templates.Get("LiftingDark").Copy(fadePool.Object);
        Open.Add(this);
        Open.Sort((a, b) => a.Rank.CompareTo(b.Rank));
        PopupStack.ClearImmediate();
        PopupStackNext.ClearImmediate();
        var bottom = BottomPopup;
        HasBottom = bottom != null;
        if (bottom != null) PopupStack.Push(_popups[bottom.GetType()] = bottom);
        PopupStageManager.StartWith(bottom?.GetType());
        LocalizationManager.LanguageChanged += LetGoOfClosed;
    }

    protected override void OnDestroy()
    {
        LocalizationManager.LanguageChanged -= LetGoOfClosed;
        Open.Remove(this);
        PopupRewardItem.PushingOnHide = null;
        PopupStack.ClearImmediate();
        PopupStackNext.ClearImmediate();
        PopupStageManager.StartWith(PopupStageManager.Waiting);
    }

    private static bool IsInUse(IPopup popup) => popup.GetGameObject().ActiveInTree || PopupStack.Contains(popup) || PopupStackNext.Contains(popup);

    /// <summary>Texts that were put together when a popup was made would stay in the old language.</summary>
    private void LetGoOfClosed()
    {
        foreach (var (type, popup) in _popups.Where(made => !IsInUse(made.Value)).ToArray()) LetGo(type, popup);
    }

    private bool LetGo(Type type, IPopup popup)
    {
        popup.GetGameObject().Destroy();
        popupPrefabs.Forget(type);
        return _popups.Remove(type);
    }

    private static class Answer<T>
    {
        public static readonly Type? Type = typeof(T).IsAbstract ? Classes.That<T>().FirstOrDefault() : typeof(T);
    }
}
