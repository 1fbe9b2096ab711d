namespace Quorvel.Game.Core;

/// <summary>Gives a popup or a page at home its own music for as long as it is shown.</summary>
public sealed class ScreenMusic : Behaviour
{
    public string Track = "";

    protected override void OnEnable() => SoundManager.PlayScreenBG(Track);

    protected override void OnDisable() => SoundManager.LeaveScreenBG(Track);
}
