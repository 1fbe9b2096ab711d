namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class WrapperLogin7
{
    public override void OnHomeCreated(ButtonEvent button)
    {
        button.PrefixAnimation("new_year_");
        button.SetSize(ButtonEvent.BIG_W_FIX);
    }
}
