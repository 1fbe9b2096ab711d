namespace Quorvel.Game.Ui;

/// <summary>
/// A wheel, a chest or an egg that shows what the player has already. While the top popup holds one that runs, the purse keeps the secret; a show that holds
/// the stage needs none.
/// </summary>
public interface IPrizeShow
{
    bool IsRunning { get; }

    static bool IsOn => PopupStack.PopupStackCount > 0 && PopupStack.Peek()?.GetGameObject().GetInChildren<IPrizeShow>() is { IsRunning: true };
}
