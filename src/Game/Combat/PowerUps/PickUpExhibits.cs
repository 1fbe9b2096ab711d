namespace Quorvel.Game.Combat;

/// <summary>What picking something up looks like, by its kind: "gallery Take-atk", "gallery Take-itemBulletLaserBeam".</summary>
public sealed class PickUpExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (!name.StartsWith("Take-", StringComparison.Ordinal) || !Enum.TryParse<powerupName>(name.AsSpan(5), out var kind)) return false;
        if (BattleStage.Open("Level3", Difficulty.Normal, withPilot: false) == null) return false;
        var side = AllPlayerManager.Instance!.playerCampaign;
        _ = side.Repeat(7, () => PUController.Instance.Execute(kind, side.aircraft!, 0.3f));
        return true;
    }
}
