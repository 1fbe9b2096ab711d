/*
 * Animates a panel between the size of its button and a full size given by the caller. Open and
 * Close both go through CoShow, which replaces whatever resize is still running, so either can
 * interrupt the other. The callback at the end of TweenShow finishes the job: it reveals the
 * contents after opening and switches the object off after closing.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>A panel of the map that grows out of its button, first sideways, then downwards.</summary>
public sealed class PanelButtonWorld : Behaviour
{
    private const float Darkness = 0.32f;

    private static readonly Vector2 Collapsed = new(204, 126);

    public Picture sBg = null!;

    /// <summary>Dims the map around it and takes the taps there.</summary>
    public Button outside = null!;

    /// <summary>All that it shows; seen only while it is open.</summary>
    public SceneObject contents = null!;
    public float timeTween = 0.1f;

    private Routine? _grows;

    public bool IsOpen => Object.Active;

    public void Open(float width, float height, Action? opened = null)
    {
        Object.Active = true;
        (sBg.Size, contents.Active, outside.Alpha) = (Collapsed, false, 0);
        Dim(Darkness);
        CoShow(width, height, () =>
        {
            contents.Active = true;
            opened?.Invoke();
        });
    }

    public void Close()
    {
        DeActiveLabel();
        Dim(0);
        if (Object.ActiveInTree) CoShow(Collapsed.X, Collapsed.Y, () => Object.Active = false);
        else Object.Active = false;
    }

    public void DeActiveLabel() => contents.Active = false;

    public void CoShow(float width, float height, Action? callback)
    {
        // Stopping the routine drops its callback too; otherwise a panel reopened while it shrinks
        // would still be switched off by the old Close.
        Stop(_grows);
        Tweens.KillAll(sBg);
        _grows = Run(TweenShow(width, height, callback));
    }

    public IEnumerator TweenShow(float width, float height, Action? callback)
    {
        // Width changes at the present height, then the height follows. Two steps of timeTween
        // last as long as the fade in Dim, 0.2 seconds by default.
        yield return Resize(sBg.Size with { X = width });
        yield return Resize(new Vector2(width, height));
        callback?.Invoke();
    }

    private void Dim(float alpha)
    {
        Tweens.KillAll(outside);
        _ = outside.FadeTo(alpha, 2 * timeTween).Real();
    }

    private Tween Resize(Vector2 size) => Tweens.To(() => sBg.Size, value => sBg.Size = value, size, timeTween).For(sBg).Real();
}
