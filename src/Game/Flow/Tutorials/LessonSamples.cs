namespace Quorvel.Game.Flow;

/// <summary>Samples in the place of the screens that a lesson is about and the game lacks, so that the lesson can be looked at whole.</summary>
public static class LessonSamples
{
    internal const string Page = """<Panel Size="720,1280"><SamplePage/></Panel>""";

    private const string Entry = "Entry";

    /// <summary>Before home is loaded. Answers the names of the templates that it has made.</summary>
    public static List<string> Fill(int level)
    {
        var screens = level >= Constant.UNLOCK_PILOT ? [NewUserTut.RecruitScreen] : TutorialSheetSource.GetDictionary().GetValueOrDefault(level)?.popupName ?? [];
        List<string> lacking = [.. screens.Distinct().Where(screen => screen != TutorialManager.NeedsNothing && !HomeWays.Has(screen))];
        foreach (var screen in lacking)
        {
            _ = Templates.Read(screen, screen.StartsWith(Entry, StringComparison.Ordinal)
                ? $"""<Use template="HomeIcon"><TutorialButton Names="btn{screen[Entry.Length..]}"/></Use>"""
                : Page);
        }

        return lacking;
    }

    /// <summary>Home finds only entries that are files: the samples are put into its row by hand.</summary>
    public static void PlaceEntries(List<string> samples, PopupHome home)
    {
        // Only a server would bring this button out.
        Simple.Center.Instance.Get<SubFeatureTop>()?.btnExploration?.Object.Active = HomeWays.BestLevel >= Constant.LEVEL_UNLOCK_EXPLORATION;
        var row = home.Object.GetAll<HomeEntries>().First(place => place.Place == HomePlace.Bar);
        foreach (var entry in samples.Where(sample => sample.StartsWith(Entry, StringComparison.Ordinal))) _ = Templates.Spawn(entry, row.Object);
    }
}

/// <summary>An empty page of home's tabs.</summary>
public sealed class SamplePage : Behaviour, ITabNavigator
{
    public void Active() => Object.Active = true;

    public void DeActive() => Object.Active = false;
}

/// <summary>The tab bar, turned to an empty page.</summary>
public sealed class SamplePageExhibit : IExhibit
{
    public void Show()
    {
        HomeExhibits.PlayUpTo(Constant.LEVEL_UNLOCK_GM_CHEST);
        _ = Templates.Read(TabNavigator.ChestPage, LessonSamples.Page);
        HomeExhibits.Enter(home => home.PopupHome.tabNavigator.OnClickBtnChest());
    }
}
