namespace Quorvel.Game.Kit;

/// <summary>Something that a scene has one of. The one created last counts; a destroyed one is searched again.</summary>
public abstract class TwlSingleton<T> : Behaviour where T : TwlSingleton<T>
{
    private static T? _instance;

    /// <summary>None when no loaded scene has an active one.</summary>
    public static T? Instance
    {
        get => _instance.Alive() ? _instance : _instance = Scenes.Find<T>();
        protected set => _instance = value;
    }

    protected override void OnWake() => _instance = (T)this;

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }
}
