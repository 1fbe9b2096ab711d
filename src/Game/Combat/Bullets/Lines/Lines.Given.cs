namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class SimpleLightning
{
    public void DeactiveChainLightning()
    {
        foreach (var bolt in lightnings) bolt.Deactive();
    }
}
