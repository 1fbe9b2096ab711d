namespace Quorvel.Game.Flow;

/// <summary>A place on the campaign map: shows one level, and another one when the page is turned.</summary>
public sealed class LevelNode : Behaviour
{
    /// <summary>Those of the normal difficulty that have a small chest beside them. Saves know the order.</summary>
    public static readonly int[] levelMiniChest = [4, 7, 11, 14, 18, 21, 25, 28, 32, 35, 39, 42];

    public Picture bgNode = null!;
    public LevelItemObj levelObject = null!;

    /// <summary>Burns behind a boss that was beaten.</summary>
    public Picture fxLevelBoss = null!;

    /// <summary>Stands beside some levels of the normal difficulty.</summary>
    public MiniChestLevelCaimPaign miniChestClone = null!;

    /// <summary>Stands beside the third and the last level of a world.</summary>
    public LevelExtra levelExtra = null!;

    private float _size;
    private SceneObject? _embers;

    public int Level => levelObject.numLevel;

    /// <summary>The level that the node itself was given last.</summary>
    public int LevelTest { get; private set; }

    protected override void OnWake() => SetLevelItemObject(levelObject);

    public void SetLevelItemObject(LevelItemObj button) => (levelObject, button.node) = (button, this);

    public void SetLevel(int level, int highest)
    {
        ChangeModeUI(level, highest);
        if (IsBoss(level) && level < highest) PlayFxLevelBoss();
        else DespawnFxLevel();
        miniChestClone.Object.LocalPosition = IsBoss(level) ? new Vector2(98, 10) : new Vector2(68, -4);
        miniChestClone.SetLevel(level);
    }

    public void ChangeModeUI(int level, int highest)
    {
        levelObject.SetLevel(LevelTest = level, highest);
        ShowFrame(level, highest);
        if (!(levelExtra.Object.Active = LevelExtra.Follows(level))) return;
        levelExtra.Object.LocalPosition = IsBoss(level) ? new Vector2(-146, -8) : new Vector2(-72, 112);
        levelExtra.SetLevel(level, highest);
    }

    public void ReloadData() => levelObject.ReloadData(Level);

    public void PlayFxLevelBoss()
    {
        (fxLevelBoss.Object.Active, fxLevelBoss.Tint) = (true, GlowOf(GameContext.DIFFICULT_CAMPAIGN).WithAlpha(0.8f));
        RankParticles.Despawn(_embers);
        _embers = RankParticles.Instance.Spawn(GameContext.DIFFICULT_CAMPAIGN, fxLevelBoss.Object)?.Object;
    }

    public void DespawnFxLevel() => fxLevelBoss.Object.Active = false;

    public static Colour GlowOf(string difficulty) =>
        Colour.Parse(difficulty switch { GameContext.DIFFICULT_NOMAL => "FFE9A8", GameContext.DIFFICULT_HARD => "FF9B3A", _ => "FF4A5A" });

    public static bool IsBoss(int level) => level % GameContext.LevelsInWorld == 0;

    private void ShowFrame(int level, int highest)
    {
        if (_size == 0) _size = bgNode.Size.X;
        var boss = IsBoss(level);
        bgNode.Sprite = $"UI5_SelectLevel_Note_{GameContext.DIFFICULT_CAMPAIGN}{(boss ? "_Boss" : "")}";
        bgNode.Alpha = level > highest ? LevelItemObj.LockedAlpha : 1;
        bgNode.Size = new Vector2(boss ? _size * 1.4f : _size);
    }
}
