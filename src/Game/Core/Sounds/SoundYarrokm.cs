namespace Quorvel.Game.Core;

/// <summary>Lets a thing that is no button click like one.</summary>
public sealed partial class SoundYarrokm : Behaviour
{
    public float volume = 1;
    public float pitch = 1;
}
