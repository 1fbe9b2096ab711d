namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public partial class ModeRules
{
    /// <summary>As the statistics spell it; none stands for the road of the campaign.</summary>
    public virtual string? LoggedAs => "unknow";

    /// <summary>
    /// For a PLAY button without preparation: pays the play, and names the level. None when there is no play left, or the mode needs its preparation.
    /// </summary>
    public virtual string? TakePlay() => null;
}
