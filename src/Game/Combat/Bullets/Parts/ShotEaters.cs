namespace Quorvel.Game.Combat;

/// <summary>Shields and mirrors that feed on the player's shots and answer when they are full: while one is up, it pays to hold fire.</summary>
public static class ShotEaters
{
    private static readonly List<Behaviour> Known = [];

    public static bool AreUp
    {
        get
        {
            foreach (var eater in Known)
                if (eater is { Destroyed: false, InPlay: true }) return true;
            return false;
        }
    }

    /// <summary>Once, in OnWake; it is forgotten when it is destroyed.</summary>
    public static void Join(Behaviour eater)
    {
        Known.RemoveAll(static known => known.Destroyed);
        Known.Add(eater);
    }
}
