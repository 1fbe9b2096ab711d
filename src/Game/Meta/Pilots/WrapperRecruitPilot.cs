namespace Quorvel.Game.Meta;

/// <summary>Which pilots come when some pilot is given.</summary>
public static class WrapperRecruitPilot
{
    /// <summary>Any of that star, each as likely; 0 when there is none.</summary>
    public static int GetRwByStarBasic(int star) => GachaPilotSheetSource.GetDictionary().Values.Where(row => row.star == star).Select(row => row.id).GetRandom();

    /// <summary>Any at all; good ones are rare.</summary>
    public static int GetRandomPilot()
    {
        var rows = GachaPilotSheetSource.GetDictionary().Values;
        return rows.Select(row => row.id).GetRandomByWeight(rows.Select(row => row.rate), out _);
    }
}
