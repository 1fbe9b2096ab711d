namespace Quorvel.Game.Ui;

/// <summary>A screen with one way on that costs nothing: Enter takes it.</summary>
public interface IConfirm
{
    void Confirm();
}
