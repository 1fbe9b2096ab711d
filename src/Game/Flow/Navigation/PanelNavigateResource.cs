/*
 * Opens a popup for one resource: OpenNavigate takes the living panel, fills its header from the
 * module, puts its frame at the pointer and shows a row per place. A row's click runs the place's
 * action and closes the popup. SetPosition has to come before ShowPopup, whose flight to the
 * middle starts wherever the frame then stands.
 */
namespace Quorvel.Game.Flow;

/// <summary>Names a resource and lists the places where it is earned; each row leads there.</summary>
public sealed class PanelNavigateResource : Behaviour
{
    private const float SecondsToMiddle = 0.15f;
    private const float RoomAroundRows = 290;

    private static PanelNavigateResource? _instance;

    public NavigateResourceModule module = null!;
    public SceneObject element = null!;
    public Grid grid = null!;

    /// <summary>All that shows, and the frame that flies in.</summary>
    public SceneObject screen = null!;

    public Picture main = null!, icon = null!;
    public Label lDes = null!, lName = null!;

    /// <summary>How far above or below the middle the frame may set off.</summary>
    public float limitHeight = 420;

    private readonly List<ElementDirector> _listElement = [];
    /// <summary>
    /// Read once on waking, before any opening can raise the panel, so that a later opening without
    /// the shop gets this order back.
    /// </summary>
    private int? _usualOrder;

    public static PanelNavigateResource? Instance => _instance.OrNull();

    public ResourceType resourceType { get; private set; }

    public bool IsOpen => screen.Active;

    public static void OpenNavigate(ResourceType type)
    {
        // Without a living panel the request ends here silently; a resource without sources is
        // logged instead.
        if (Instance?.SetResourceType(type) is not { } panel) return;

        if (panel.IsContainResource()) panel.SetPosition().ShowPopup();
        else Log.Error("Không tồn tại navigate của resource này!!!");
    }

    public PanelNavigateResource SetResourceType(ResourceType type)
    {
        resourceType = type;
        if (module.SourcesOf(type) is { Name.Length: > 0 } header)
        {
            lDes.Term = header.Description;
            lName.Term = header.Name;
            lName.Tint = header.Colour;
            icon.Sprite = header.Icon;
        }
        return this;
    }

    public bool IsContainResource() => module.SourcesOf(resourceType) != null;

    /// <summary>It comes from where the finger is.</summary>
    public PanelNavigateResource SetPosition()
    {
        // Only the height is limited: with 420, a pointer at 600 starts the frame at 420.
        main.Object.LocalPosition = Input.Pointer with { Y = Math.Clamp(Input.Pointer.Y, -limitHeight, limitHeight) };
        return this;
    }

    public void ShowPopup()
    {
        // The raised shop has a purse that leads here.
        Object.Need<Panel>().SortingOrder = IShopPage.Shown?.RaisedLayer ?? _usualOrder;
        screen.Active = true;
        var places = module.PlacesOf(resourceType);
        while (_listElement.Count < places.Count) _listElement.Add(element.Copy(grid.Object).Need<ElementDirector>());
        // Rows are kept between openings and only added. After five places, an opening with two
        // hides the last three, and Zip below leaves those unset.
        for (var i = 0; i < _listElement.Count; i++) _listElement[i].Object.Active = i < places.Count;
        foreach (var (row, place) in _listElement.Zip(places)) row.Set(() => Go(place)).Set(place.Term, place.Picture);

        // Arranging follows the switching of rows and precedes the reading of the grid's height,
        // which sizes the frame.
        grid.Arrange();
        main.Size = main.Size with { Y = grid.Size.Y + RoomAroundRows };
        main.Object.MoveLocalTo(Vector2.Zero, SecondsToMiddle).Ease(Ease.Linear).Real();
    }

    public void HidePopup() => screen.Active = false;

    protected override void OnWake() => (_instance, _usualOrder) = (this, Object.Need<Panel>().SortingOrder);

    protected override void OnDestroy()
    {
        // A panel that woke later may have taken the place already; it must stay registered.
        if (_instance == this) _instance = null;
    }

    private void Go(NavigateResourceModule.Place place)
    {
        if (place.Clicks) SoundManager.PlayClickButton();
        place.Action.Invoke();
        HidePopup();
    }
}
