namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupChatWorld
{
    /// <summary>Lines cannot be liked: a template that binds such a button gets no error, and no effect.</summary>
    public void PressButtonLike() { }
}

public partial class InfiniteListChatWorldPopulator
{
    internal bool IsMoving => Scroll.Momentum != Vector2.Zero;
}
