namespace Quorvel.Game.Ui;

/// <summary>Where a scene keeps its toast and popups that are known by name only.</summary>
public sealed class PopupManagerYarro : Behaviour
{
    private static PopupManagerYarro? _instance;

    public bool readyShowNotifi = true;
    public SceneObject? notifiToast;

    public static PopupManagerYarro? Instance => _instance.OrNull();

    public Dictionary<string, SceneObject> popupsDictionary { get; } = [];

    protected override void OnWake()
    {
        if (_instance.Alive()) Destroy();
        else _instance = this;
    }
}
