namespace Quorvel.Game.Core;

/// <summary>Lets a thing that is no button click like one.</summary>
public sealed class SoundYarrokm : Behaviour
{
    public float volume = 1;
    public float pitch = 1;

    public bool canPlay => Enabled && Get<Button>() is not { Enabled: false };

    public void OnClick() => SoundManager.SoundClickButton();
}
