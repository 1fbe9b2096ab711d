namespace Quorvel.Game.Ui;

/// <summary>The effects of a climb, which rewards name by their number alone.</summary>
public static class ClimbEffects
{
    /// <summary>Up to here they help; the others hinder.</summary>
    public const int LastBuff = 20;

    public static ItemTypeEnum KindOf(long idBuff) => idBuff > LastBuff ? ItemTypeEnum.ItemDeBuffClimbRandom : ItemTypeEnum.ItemBuffClimb;
}
