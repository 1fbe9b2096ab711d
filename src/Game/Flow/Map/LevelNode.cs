namespace Quorvel.Game.Flow;

/// <summary>A place on the campaign map: shows one level, and another one when the page is turned.</summary>
public sealed class LevelNode : Behaviour
{
    private const int LevelsInWorld = 7;

    public Picture bgNode = null!;
    public LevelItemObj levelObject = null!;

    /// <summary>Burns behind a boss that was beaten.</summary>
    public Picture fxLevelBoss = null!;

    /// <summary>Stands beside some levels of the normal difficulty.</summary>
    public MiniChestLevelCaimPaign miniChestClone = null!;

    private float _size;

    public int Level => levelObject.numLevel;

    public void SetLevel(int level, int highest)
    {
        levelObject.SetLevel(level, highest);
        ShowFrame(level, highest);
        fxLevelBoss.Object.Active = IsBoss(level) && level < highest;
        miniChestClone.Object.LocalPosition = IsBoss(level) ? new Vector2(128, -24) : new Vector2(68, 50);
        miniChestClone.SetLevel(level, highest);
    }

    public void ChangeModeUI(int level, int highest)
    {
        levelObject.SetLevel(level, highest);
        ShowFrame(level, highest);
    }

    public void DespawnFxLevel() => fxLevelBoss.Object.Active = false;

    public static bool IsBoss(int level) => level % LevelsInWorld == 0;

    private void ShowFrame(int level, int highest)
    {
        if (_size == 0) _size = bgNode.Size.X;
        var boss = IsBoss(level);
        bgNode.Sprite = level > highest ? boss ? "node_boss_locked" : "node_locked"
            : level == highest && !boss ? "node_current"
            : $"UI5_SelectLevel_Note_{GameContext.DIFFICULT_CAMPAIGN}{(boss ? "_Boss" : "")}";
        bgNode.Size = new Vector2(boss ? _size * 1.4f : _size);
    }
}
