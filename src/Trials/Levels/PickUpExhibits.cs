namespace Quorvel.Game.Combat;

/// <summary>What picking something up looks like, by its kind: "gallery Take-atk", "gallery Take-itemBulletLaserBeam".</summary>
public sealed class PickUpExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (!name.StartsWith("Take-", StringComparison.Ordinal) || !Enum.TryParse<powerupName>(name.AsSpan(5), out var kind)) return false;
        if (BattleStage.Open("Level3", Difficulty.Normal, withPilot: false) == null) return false;
        var side = AllPlayerManager.Instance!.playerCampaign;
        _ = side.Repeat(7, () => BattlePools.ItemPool.Spawn(Templates.Get(PUController.TemplateOf(kind)), side.aircraft!.Object.Position + Vector2.UnitY));
        return true;
    }
}

/// <summary>"gallery PickUps": one item of every kind, standing still, and below them the higher levels of those that have any.</summary>
public sealed class PickUpsExhibit : IExhibit
{
    private const int Columns = 6;

    private int _shown;

    public void Show()
    {
        _ = Templates.Spawn("Sky");
        foreach (var kind in Enum.GetValues<powerupName>()) Place(kind, level: 1);
        _shown = (_shown + Columns - 1) / Columns * Columns;
        foreach (var kind in (powerupName[])[powerupName.atk, powerupName.spd, powerupName.bulletLine])
            for (var level = 2; level <= 3; level++) Place(kind, level);
    }

    private void Place(powerupName kind, int level)
    {
        var item = PowerupItemController.Spawn(Templates.Get(PUController.TemplateOf(kind)), level,
            new Vector2(_shown % Columns * 1.4f - 3.5f, 6.8f - _shown / Columns * 1.65f));
        item.Need<ItemController>().Enabled = false;
        _shown++;
    }
}
