namespace Quorvel.Game.Social;

/// <summary>A popup that asks the server when it is shown, and not when it is only made.</summary>
public abstract class SocialPopup<T> : BasePopup<T> where T : SocialPopup<T>
{
    protected const float ShortToast = 1.5f;

    protected sealed override void OnEnable()
    {
        if (PopupStack.Contains(this)) OnShown();
    }

    protected abstract void OnShown();

    /// <summary>Until it is hidden.</summary>
    protected void Hear<TData>(News<TData> news, Action<TData> handler) => Listen(news, message => handler(message.Data));
}
