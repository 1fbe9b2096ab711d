namespace Quorvel.Game.Flow;

/// <summary>"SaveInUse", "SaveBegunAnew" and so on show each trouble, "SaveMoved" the question whose it is.</summary>
public sealed class SaveTroubleExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        var isMoved = name == "SaveMoved";
        if (!name.StartsWith("Save", StringComparison.Ordinal) || (!Enum.TryParse<PrefsTrouble>(name[4..], out var trouble) && !isMoved)) return false;
        SaveTroubleScene.Before(new GameStart().Open, trouble, isMoved);
        return true;
    }
}
