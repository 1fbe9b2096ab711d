namespace Quorvel.Game.Core;

/// <summary>Behaviours of which the game has one.</summary>
public static class OnlyOnes
{
    /// <summary>Takes the place that is still free. False for a second one, which goes at once.</summary>
    public static bool IsFirst<T>(this T self, ref T? place) where T : Behaviour
    {
        var isFirst = !place.Alive();
        if (isFirst) place = self;
        else self.Destroy();
        return isFirst;
    }
}
