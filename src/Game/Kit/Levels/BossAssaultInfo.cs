namespace Quorvel.Game.Bosses;

/// <summary>The health that a boss begins a boss assault with.</summary>
public sealed class BossAssaultInfo : Behaviour
{
    public int maxHP;
}
