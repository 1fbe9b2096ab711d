namespace Quorvel.Game.Flow;

/// <summary>One player of a match at the top of the screen; the match fills it.</summary>
public sealed class PvpInfoUITop : Behaviour
{
    public Picture uiAvatar = null!, flag = null!, sVipIcon = null!;
    public Picture[] aircrafs = [];

    /// <summary>Crosses out a player who has left.</summary>
    public SceneObject quit = null!;
}
