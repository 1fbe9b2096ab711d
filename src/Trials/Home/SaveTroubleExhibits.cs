namespace Quorvel.Game.Flow;

/// <summary>"SaveInUse", "SaveBegunAnew" and so on show each trouble.</summary>
public sealed class SaveTroubleExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (!name.StartsWith("Save", StringComparison.Ordinal) || !Enum.TryParse<PrefsTrouble>(name[4..], out var trouble)) return false;
        SaveTroubleScene.Before(new GameStart().Open, trouble);
        return true;
    }
}
