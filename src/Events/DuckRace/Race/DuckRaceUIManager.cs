namespace DuckRace;

/// <summary>The popups at the river. Rewards, boxes and profiles come from here too: there is no home behind it.</summary>
public sealed class DuckRaceUIManager : UIManagerBase<DuckRaceUIManager>
{
    public PopupInGame popupInGame = null!;

    protected override IPopup BottomPopup => popupInGame;

    public override bool IsFlown => true;

    public static T Popup<T>() where T : class, IPopup => PopupExtension<T>.Popup;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Pools.DestroyAll();
    }
}

/// <summary>The one popup of a class in the race's scene; the next visit makes it anew.</summary>
public static class PopupExtension<T> where T : class, IPopup
{
    private static T? _popup;

    public static SceneObject? popup => DuckRaceUIManager.Instance!.popupPrefabs.GetPopupByType(typeof(T));

    public static T Popup => _popup?.GetGameObject().Alive() == true ? _popup
        : _popup = popup != null ? DuckRaceUIManager.Instance!.GetPopup<T>()! : throw new InvalidOperationException($"There is no template {typeof(T).Name}");
}

/// <summary>Brings the river near or shows all of it. What is on the river keeps its own places.</summary>
public sealed class RaceCamera : Behaviour
{
    private Tween _zoom;

    public void ZoomTo(float factor, float seconds)
    {
        _zoom.Kill();
        _zoom = Object.ScaleTo(factor, seconds).Ease(Ease.InOutCubic);
    }
}

/// <summary>The curtain of water before the river.</summary>
public sealed class LoadingDuckLevel : Behaviour
{
    public SceneObject objLoading = null!, objLoadStart = null!;
    public Rig skeletonAnimation = null!;

    protected override void OnStart()
    {
        objLoadStart.Active = true;
        Run(Open());
    }

    private System.Collections.IEnumerator Open()
    {
        yield return skeletonAnimation.Play("Scroll");
        objLoading.Active = false;
        yield return skeletonAnimation.Play("Open");
        yield return skeletonAnimation.Play("Opened");
        objLoadStart.Active = false;
    }
}
