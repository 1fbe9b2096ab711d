namespace Quorvel.Engine;

/// <summary>Something that can show a named clip: a rig, a flip-book.</summary>
public interface IPosed
{
    /// <summary>Seconds that one run takes; 0 when it has no such clip.</summary>
    float Show(string clip, bool loops, float speed);
}
