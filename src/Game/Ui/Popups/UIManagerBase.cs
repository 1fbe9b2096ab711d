namespace Quorvel.Game.Ui;

/// <summary>A scene's popup registry that can be reached by its own class.</summary>
public abstract class UIManagerBase<T> : PopupRegistry where T : UIManagerBase<T>
{
    private static T? _instance;

    public static T? Instance => _instance.OrNull();

    protected override void OnWake()
    {
        _instance = (T)this;
        base.OnWake();
    }

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
        base.OnDestroy();
    }
}
