namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ItemContentTeamMail
{
    public void SetData(int index)
    {
        (id, sprite.Sprite) = (index, index == 0 ? ACTIVE : DEACTIVE);
        if (Titles.ElementAtOrDefault(index) is { } title) lStatus.Term = title;
    }
}
