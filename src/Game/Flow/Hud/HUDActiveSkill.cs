namespace Quorvel.Game.Flow;

/// <summary>The two banners that frame the fight while the super attack lasts. They slide in and pulse by themselves.</summary>
public sealed class HUDActiveSkill : Behaviour
{
    public SceneObject above = null!, below = null!;

    private static HUDActiveSkill? _instance;

    public static HUDActiveSkill? Instance => _instance.OrNull();

    protected override void OnWake()
    {
        _instance = this;
        DeactiveHUD();
    }

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }

    public void ActiveHUD() => (above.Active, below.Active) = (true, true);

    public void DeactiveHUD() => (above.Active, below.Active) = (false, false);
}
