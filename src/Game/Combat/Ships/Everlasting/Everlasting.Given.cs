namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Aircraft16Everlasting
{
    /// <summary>The powers of its ring and of its waves are no gun's.</summary>
    public override List<string> GetListPower() => [.. base.GetListPower().Except([Auto1, Skill1])];
}
