using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>A turning wheel while the server is asked. The player may give up waiting.</summary>
public sealed class PopupLoading : BasePopup<PopupLoading>
{
    private const float UsualDim = 0.6f;

    private float _alpha = UsualDim;

    /// <summary>How dark it is behind the next showing.</summary>
    public PopupLoading Alpha(float alpha)
    {
        _alpha = alpha;
        return this;
    }

    public override IEnumerator OnShowPopup()
    {
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, _alpha));
        _alpha = UsualDim;
    }
}

/// <summary>Puts a waiting sign just before the panel that it hangs under, and its sparks before the sign.</summary>
public sealed class LoadingYarrokm : Behaviour
{
    public Panel? parentPanel, myPanel;
    public Drawable? anim;
    public Particles[] particles = [];

    protected override void OnStart()
    {
        if (parentPanel == null || myPanel == null) return;

        var depth = (parentPanel.SortingOrder ?? parentPanel.Depth) + 1;
        (myPanel.Depth, myPanel.SortingOrder) = (depth, depth);
        if (anim != null) anim.Order = depth;
        foreach (var sparks in particles) sparks.Order = depth + 1;
    }
}
