namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public abstract partial class ClanWarMemberInfo
{
    public const int MEMBER = 0;
}
