namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

/// <summary>The kinds of things in a VIP pack.</summary>
public sealed class RewardPopupVip
{
    public List<string> types = [];
}
