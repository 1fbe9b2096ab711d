using System.Globalization;

namespace Quorvel.Game.Flow;

/// <summary>
/// "gallery Lesson8" plays the lesson of level 8; the others show panels that wait for a screen of their own.
/// </summary>
public sealed class TutorialExhibits : IExhibitFamily
{
    private const string Lesson = "Lesson";

    public bool Show(string name)
    {
        if (name.StartsWith(Lesson, StringComparison.Ordinal) && int.TryParse(name[Lesson.Length..], CultureInfo.InvariantCulture, out var level))
            Teach(level);
        else if (name == "Conversation")
            Spawn(name).Need<Conversation>().InitConversation(ScriptLocalization.npc_popup_tutorial_mess, ScriptLocalization.msg_let_go)
                .StartConversation(null, null);
        else if (name == "PopupOpenURL") Spawn(name).Need<PopupOpenURL>().ShowPopup(WebPages.Store ?? "", 2, 20, ScriptLocalization.msg_rate_rate_ques);
        else if (name == "PopupNoticeInTrial") Spawn(name).Need<PopupNoticeInTrial>().ShowPopupAircraftNotice(AircraftTypeEnum.VuvOdar);
        else if (name is "PopupFinishTutorial" or "PopupIntroduceTutorial" or "HighlightWings" or "LanguageButtons") _ = Spawn(name);
        else return false;
        return true;
    }

    private static SceneObject Spawn(string name) => Templates.Spawn(name, PopupRoom.Open().Object);

    private static void Teach(int level)
    {
        // The level before: what the lesson gives is not there yet.
        HomeExhibits.PlayUpTo(level - 1);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, level);
        AnticheatCache.SetStatusLevelTutorial([level, 0]);
        // Chests have brought what the first rank asks for.
        HangarShelf.Ships.SetCards((int)AircraftTypeEnum.BataFD, 10, 0, Why_SourceSink.Test, isSilent: true);
        // No server runs in the gallery.
        RemoteConfigManager.Config.levelRequireInternet = level;
        _ = TutorialManager.Create();
        HomeExhibits.Enter(_ => BringOutExploration());
    }

    /// <summary>Only a server would bring this button out.</summary>
    public static void BringOutExploration() =>
        Simple.Center.Instance.Get<SubFeatureTop>()?.btnExploration?.Object.Active = Gates.Exploration.IsOpen;
}

/// <summary>The spotlight on home's Play button.</summary>
public sealed class PopupTutorialExhibit : IExhibit
{
    public void Show()
    {
        HomeExhibits.PlayUpTo(5);
        HomeExhibits.Enter(home => home.GetPopup<PopupTutorial>()!.SetData(home.PopupHome.btnPlay.Object, home.PopupHome.btnPlay.Object.Parent!).ShowPopup());
    }
}

/// <summary>The day's highlights with two offers and a festival.</summary>
public sealed class PopupHighlightContentExhibit : IExhibit
{
    public void Show()
    {
        HomeExhibits.PlayUpTo(12);
        HomeOffers.Offer("x2_gem_shop");
        IAPPackManager.Instance.packSupportGold = [new ItemShop()];
        HomeExhibits.Enter(home =>
        {
            _ = PopupHighlightContent.SetUpConditionOpenPopup();
            PopupHighlightContent.conditionOpenPanels[HighlightContentType.MidAutumn] = () => true;
            home.GetPopup<PopupHighlightContent>()!.ShowPopup();
        });
    }
}
