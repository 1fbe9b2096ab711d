namespace Quorvel.Game.Social;

/// <summary>The chosen portrait's key, or the address of the player's own picture.</summary>
public sealed class CSMyAvatar : CSMessage
{
    public string? currentAvatar;

    public override string GetEvent() => Net.Events.MY_AVATAR;
}

public sealed class CSMyFrame : CSMessage
{
    public int currentFrame;

    public override string GetEvent() => Net.Events.MY_FRAME;
}
