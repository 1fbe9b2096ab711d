using System.Globalization;

namespace Quorvel.Game.Flow;

/// <summary>Home and its screens as a player sees them after some levels: "gallery HomeMap2Hard" is the map at world 2, "gallery HomeLevel15" home at level
/// 15.
/// Pieces of the name: Map, Chests, Prepare, Hangar, Settings, Worlds, Options, Gold, Models, Full, Ghost, Christmas, Lunar, Summer, Developer; a world or
/// Level and its number; a difficulty; a language.</summary>
public sealed class HomeExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (!name.StartsWith("Home", StringComparison.Ordinal) || (name != "Home" && HomeWays.Has(name))) return false;

        var number = int.TryParse(string.Concat(name.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture, out var named) ? named : name.Contains("Full")
            ? 9 : 1;
        PlayUpTo(name.Contains("Level") ? number : GameContext.LevelsInWorld * (number - 1) + 5,
            name.Contains("Hard") ? GameContext.DIFFICULT_HARD : name.Contains("Hell") ? GameContext.DIFFICULT_HELL : GameContext.DIFFICULT_NOMAL);
        if (Language.All.FirstOrDefault(language => name.Contains(language.Name, StringComparison.Ordinal)) is { } spoken)
            LocalizationManager.CurrentLanguage = spoken.Name;
        if (Array.Find((string[])["Ghost", "Christmas", "Lunar", "Summer"], name.Contains) is { } season)
            RemoteConfigManager.Config.homeDecorate = $"{season.ToLowerInvariant()}|01/01/2001 00:00:00|01/01/2101 00:00:00";
        if (name.Contains("Developer")) TestMode.Mode = 1;
        Enter(home => Open(name, home));
        return true;
    }

    /// <summary>Loads home and acts when it is there.</summary>
    public static void Enter(Action<HomeUIManager> then)
    {
        _ = Scenes.Load("Home");
        World.Post(() => Chain.StartLasting().Wait(0.1f).Call(() => then(HomeUIManager.Instance!)));
    }

    /// <summary>That level is next; most stars of the levels before are earned, and its lesson is over, so that it covers no screen.</summary>
    public static void PlayUpTo(int next, string difficulty = GameContext.DIFFICULT_NOMAL)
    {
        if (difficulty != GameContext.DIFFICULT_NOMAL) CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 36);
        CacheGame.SetMaxLevel(difficulty, next);
        CacheGame.SetDifficultCampaign(difficulty);
        AnticheatCache.SetStatusLevelTutorial([CacheGame.GetMaxLevel3Difficult(), 1]);
        for (var level = 1; level < next; level++)
            for (var star = 1; star <= 3; star++)
                CacheGame.SetNumStarLevel(level, star, star < 3 || level % 3 != 0 ? 1 : 0, difficulty, GameContext.LevelCampaignMode.Normal);
        CacheGame.SetZizurShipIsUnlocked((int)AircraftTypeEnum.BataFD, 1);
        CacheGame.SetWingManIsUnlocked((int)WingmanTypeEnum.GatlingGun, 1);
        CacheGame.SetZizurShipLevel((int)AircraftTypeEnum.BataFD, 12);
        CacheGame.SetSquadData(0,
            new SquadData
            {
                AircraftType = (int)AircraftTypeEnum.BataFD, LeftDroneType = next > 2 ? 1 : 0, RightDroneType = next > 7 ? 4 : 0, WingType = next > 14 ? 1 : 0
            });
        if (next > 7) CacheGame.SetWingManIsUnlocked(4, 1);
        if (next > 14) CacheGame.SetWingIsUnlocked(1, 1);
        Purse.Gold.Become(12500);
        Purse.Gems.Become(80);
        Purse.Energy.Become(340);
    }

    private static void Open(string name, HomeUIManager home)
    {
        if (name.Contains("Full")) FullHome.Fill(home.PopupHome);
        if (name.Contains("Models")) Templates.Spawn("HomeShipModels", home.PopupHome.Object);
        if (name.Contains("Options")) Meta.OfferExhibits.Tell();
        if (name.Contains("Options")) home.PopupHome.OnClickBtnSubFeature();
        if (name.Contains("Gold")) PanelNavigateResource.OpenNavigate(ResourceType.Gold);
        if (name.Contains("Map") || name.Contains("Worlds") || name.Contains("Chests")) home.PopupHome.OnClickBtnCampaign();
        if (name.Contains("Prepare")) CacheGame.SetTotalItemPowerUp(2);
        if (name.Contains("Prepare"))
            home.GetPopup<PopupSelectLevelHome>()!.ClickLevelItemObj(default, default, CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN));
        if (name.Contains("Hangar")) home.PopupHome.OnClickBtnAirCraft();
        if (name.Contains("Settings")) HomeWays.Show(nameof(PopupSetting));
        if (name.Contains("Chests"))
            Chain.StartLasting().Wait(0.5f).Call(() => home.GetPopup<PopupSelectLevelHome>()!.Object.GetInChildren<StarChestManager>()!.OnClickBtnChest());
        if (name.Contains("Worlds")) Chain.StartLasting().Wait(0.5f).Call(() => home.GetPopup<PopupSelectLevelHome>()!.panelWorld.OnClickShowGrid());
    }
}
