/*
 * Puts pick-ups on show outside normal play. PickUpExhibits opens a battle stage and keeps
 * spawning one kind just above the ship, while PickUpsExhibit lays out a still grid. Both get
 * their templates from PUController.TemplateOf.
 */
namespace Quorvel.Game.Combat;

/// <summary>What picking something up looks like, by its kind: "gallery Take-atk", "gallery Take-itemBulletLaserBeam".</summary>
public sealed class PickUpExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        // TryParse minds the case and also takes a number, so Take-20 means atk.
        if (!name.StartsWith("Take-", StringComparison.Ordinal) || !Enum.TryParse<powerupName>(name.AsSpan(5), out var kind)) return false;
        if (BattleStage.Open("Level3", Difficulty.Normal, withPilot: false) == null) return false;
        var side = AllPlayerManager.Instance!.playerCampaign;
        _ = side.Repeat(7, () => BattlePools.ItemPool.Spawn(Templates.Get(PUController.TemplateOf(kind)), side.aircraft!.Object.Position + Vector2.UnitY));
        return true;
    }
}

/// <summary>"gallery PickUps": one item of every kind, standing still.</summary>
public sealed class PickUpsExhibit : IExhibit
{
    private const int Columns = 6;

    public void Show()
    {
        _ = Templates.Spawn("Sky");
        foreach (var kind in Enum.GetValues<powerupName>())
        {
            var item = Templates.Spawn(PUController.TemplateOf(kind));
            item.Need<ItemController>().Enabled = false;
            // Six to a row: atk (20) gets column 2 and row 3, thus x -0.7 and y 0.9.
            item.Position = new Vector2((int)kind % Columns * 1.4f - 3.5f, 6.3f - (int)kind / Columns * 1.8f);
        }
    }
}
