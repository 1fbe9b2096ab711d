/*
 * Spawns a template's copy by name, and the generic loaders build on that to find a component and
 * set its scale and parent. The tween methods share Play, which runs on the behaviours of one
 * object. The listener methods only pass the delegate on to the button's or tween's list.
 */
namespace Quorvel.Game.Ui;

/// <summary>Makes things from templates, starts their tweens, and listens to widgets.</summary>
public static partial class UIUtils
{
    private const float ScaleOutsideCanvas = 0.01f;

    /// <summary>Templates are found by name, so only the path's last piece counts.</summary>
    public static SceneObject LoadPrefab(string path, bool setActive = true, bool dontDetroyOnLoad = false)
    {
        // "UI/Popups/Notice" gives "Notice"; a path that is empty or only slashes leaves no piece,
        // and the index throws.
        var name = path.Split('/', StringSplitOptions.RemoveEmptyEntries)[^1];
        var copy = Templates.Spawn(name);
        (copy.Name, copy.Active) = (name, setActive);
        if (dontDetroyOnLoad) copy.KeepAcrossScenes();
        return copy;
    }

    public static void LoadPrefab<T>(out T component, string path, bool setActive = true, bool dontDetroyOnLoad = false) where T : Behaviour
    {
        component = LoadPrefab(path, setActive, dontDetroyOnLoad).Need<T>();
        component.Object.LocalScale = Vector2.One;
    }

    /// <summary>Under the scene's canvas; without one it shrinks from pixels to the battle's units.</summary>
    public static void LoadUIPrefab<T>(out T component, string path, bool setActive = true, bool dontDetroyOnLoad = false) where T : Behaviour
    {
        var root = Scenes.Find<Canvas>();
        // Kept across scenes only without a canvas, because otherwise the copy becomes a child of
        // this scene's canvas.
        LoadPrefab(out component, path, setActive, dontDetroyOnLoad && root == null);
        if (root != null) component.Object.SetParent(root.Object);
        // Replaces the scale of one that LoadPrefab has just set; without a canvas, 200 pixels
        // become 2 units.
        component.Object.LocalScale = new Vector2(root != null ? 1 : ScaleOutsideCanvas);
    }

    public static void StartTween<T>(SceneObject go) where T : TweenPart => Play<T>(go, tween => tween.PlayForward());

    public static void RevertTween<T>(SceneObject go) where T : TweenPart => Play<T>(go, tween => tween.PlayReverse());

    public static void RegisterButtonListener(Button button, Action listener) => button.Clicked.Add(listener);

    public static void UnRegisterButtonListener(Button button, Action listener) => button.Clicked.Remove(listener);

    public static void RegisterTweenFinishListener(TweenPart tween, Action listener) => tween.Finished.Add(listener);

    private static void Play<T>(SceneObject go, Action<T> play) where T : TweenPart
    {
        // Takes in types derived from T and several tweens at once; with none, nothing happens.
        foreach (var tween in go.Behaviours.OfType<T>())
        {
            tween.Enabled = true;
            play(tween);
        }
    }
}
