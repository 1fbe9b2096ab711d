namespace Quorvel.Game.Flow;

/// <summary>A question in a level whose two answers are only noted.</summary>
public sealed class PopupNotifiInGame : Behaviour
{
    public void BtnSuccess() => Log.Info("Click btn success");

    public void BtnCancel() => Log.Info("Click btn cancle");
}
