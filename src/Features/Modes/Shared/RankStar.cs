namespace Quorvel.Game.Modes;

/// <summary>A ship's rank as a numbered star, in the cells of the side modes' older lists.</summary>
public abstract class RankStar : Behaviour
{
    private const int LastSingleDigit = 9;

    public Picture sIcon = null!, sNumStar = null!;
    public SceneObject sLock = null!;

    protected void ShowRank(int rank, int depth, Vector2 narrow, Vector2 wide)
    {
        sNumStar.Sprite = $"UI5_Hangar_Num_{rank + 1}";
        sNumStar.Object.Parent!.LocalPosition = rank + 1 > LastSingleDigit ? wide : narrow;
        sNumStar.Object.IndexInParent = Math.Clamp(depth, 0, sNumStar.Object.Parent.Children.Count - 1);
    }
}

/// <summary>A ship of the boss assault.</summary>
public sealed class SlotItemAircraftBossAssault : RankStar
{
    public SceneObject sUsed = null!;

    public void ChangeSpriteStar(int rank, int depth, int tier) => ShowRank(rank, depth, new(-1, 1.3f), new(7.5f, 1.3f));
}

/// <summary>A ship of the endless mode, with the time that it still rests.</summary>
public sealed class ItemAircraftEndless : RankStar
{
    public Picture sStar = null!;
    public SceneObject sClock = null!;
    public Label lTime = null!, lLevel = null!;

    public AircraftTypeEnum aircraftTypeEnum { get; private set; }

    public void SetData(AircraftTypeEnum type) => aircraftTypeEnum = type;

    public void ChangeSpriteStar(int rank, int depth, int tier)
    {
        sStar.Sprite = SpriteNameConst.HANGAR_STAR_YELLOW;
        ShowRank(rank, depth, Vector2.Zero, new(8, 0));
    }
}

/// <summary>Remembers the ship of one attempt.</summary>
public sealed class ItemAircraftAttemp : Behaviour
{
    public AircraftTypeEnum aircraftTypeEnum { get; private set; }

    public void SetData(AircraftTypeEnum type) => aircraftTypeEnum = type;
}
