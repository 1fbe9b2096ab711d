namespace Quorvel.Game.Ui;

public static class BehaviourChains
{
    /// <summary>A chain that ends when the behaviour's object leaves play.</summary>
    public static Chain StartChain(this Behaviour behaviour) => Chain.StartOn(behaviour);
}
