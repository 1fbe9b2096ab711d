namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class WrapperLunar
{
    public override void OnHomeCreated(ButtonEvent button)
    {
        button.PrefixAnimation("lunar_new_year_");
        button.SetSize(ButtonEvent.BIG_W_FIX);
    }

    public void SetClaimBattle(int tier, int advanceOffset = -1)
    {
    }
}
