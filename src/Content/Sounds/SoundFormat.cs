namespace Quorvel.Content.Sounds;

/// <summary>The one format of all sounds.</summary>
public static class SoundFormat
{
    public const int Rate = 44100;

    public static int Samples(float seconds) => (int)MathF.Round(seconds * Rate);
}
