namespace Quorvel.Game.Ui;

/// <summary>The base of every popup. <typeparamref name="T"/> is the popup's own class, so that calls can be chained.</summary>
public abstract partial class BasePopup<T> : PopupBase where T : BasePopup<T>
{
    public virtual T ShowPopup2()
    {
        ShowPopup();
        return (T)this;
    }

    public virtual T ShowPopupReplace2(bool canBack)
    {
        ShowPopupReplace(canBack);
        return (T)this;
    }

    /// <summary>Told once for this showing, however it ends.</summary>
    public T WhenClosed(Action<PopupAnswer> told)
    {
        TellWhenClosed(told);
        return (T)this;
    }

    /// <summary>Lifts the next showing above a screen that has a layer of its own; back puts it down again.</summary>
    public T SetPanelLayerTemporary(int newLayer)
    {
        RaiseTo(newLayer);
        return (T)this;
    }
}
