namespace Quorvel.Game.Flow;

/// <summary>Home and its screens as a player sees them after some levels: "gallery HomeMap2Hard" is the map at world 2. Parts: Map, Chests, Prepare, Hangar, Settings, Worlds; a world; a difficulty; a language.</summary>
public sealed class HomeExhibits : IExhibitFamily
{
    private const int LevelsInWorld = 7;

    public bool Show(string name)
    {
        if (!name.StartsWith("Home", StringComparison.Ordinal) || name is "HomeStage" or "HomeSquad" or "HomePurse" or "HomeTabs" or "HomeTab") return false;
        var world = name.FirstOrDefault(char.IsDigit) is var digit and not '\0' ? digit - '0' : 1;
        PlayUpTo(world, name.Contains("Hard") ? GameContext.DIFFICULT_HARD : name.Contains("Hell") ? GameContext.DIFFICULT_HELL : GameContext.DIFFICULT_NOMAL);
        if (Language.All.FirstOrDefault(language => name.Contains(language.Name, StringComparison.Ordinal)) is { } spoken) LocalizationManager.CurrentLanguage = spoken.Name;
        _ = Scenes.Load("Home");
        World.Post(() => Chain.StartLasting().Wait(0.1f).Call(() => Open(name)));
        return true;
    }

    private static void Open(string name)
    {
        var home = HomeUIManager.Instance!;
        if (name.Contains("Map") || name.Contains("Worlds") || name.Contains("Chests")) home.PopupHome.OnClickBtnCampaign();
        if (name.Contains("Prepare")) home.PopupHome.OnClickBtnPlay();
        if (name.Contains("Hangar")) home.PopupHome.OnClickBtnAirCraft();
        if (name.Contains("Settings")) home.PopupHome.OnClickBtnSettings();
        if (name.Contains("Chests")) Chain.StartLasting().Wait(0.5f).Call(() => home.GetPopup<PopupStarChest>()!.SetDataStar(ChangeDifficultCampaign.World).ShowPopup());
        if (name.Contains("Worlds")) Chain.StartLasting().Wait(0.5f).Call(() => home.GetPopup<PopupSelectLevelHome>()!.panelWorld.OnClickShowGrid());
    }

    /// <summary>The fifth level of the world is next; most stars of the levels before are earned.</summary>
    private static void PlayUpTo(int world, string difficulty)
    {
        var next = LevelsInWorld * (world - 1) + 5;
        if (difficulty != GameContext.DIFFICULT_NOMAL) CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 36);
        CacheGame.SetMaxLevel(difficulty, next);
        CacheGame.SetDifficultCampaign(difficulty);
        for (var level = 1; level < next; level++)
            for (var star = 1; star <= 3; star++) CacheGame.SetNumStarLevel(level, star, star < 3 || level % 3 != 0 ? 1 : 0, difficulty, GameContext.LevelCampaignMode.Normal);
        CacheGame.SetZizurShipIsUnlocked((int)AircraftTypeEnum.BataFD, 1);
        CacheGame.SetWingManIsUnlocked((int)WingmanTypeEnum.GatlingGun, 1);
        CacheGame.SetZizurShipLevel((int)AircraftTypeEnum.BataFD, 12);
        CacheGame.SetSquadData(0, new SquadData { AircraftType = (int)AircraftTypeEnum.BataFD, LeftDroneType = (int)WingmanTypeEnum.GatlingGun });
        foreach (var step in new[] { "Hangar", "Drone", "Hard" }) Prefs.SetInt("FirstSteps_" + step, 1);
        CacheGame.SetTotalCoin(12500, default, default);
        CacheGame.SetTotalGem(80, default, default);
        CacheGame.SetTotalEnergy(340, default, default);
    }
}

/// <summary>The first minutes of a new player, flown by the pilot: "gallery FirstFlight --strip a.png --seconds 120".</summary>
public sealed class FirstFlightExhibit : IExhibit
{
    public void Show()
    {
        new GameStart().Open();
        var pilot = new SceneObject("pilot");
        pilot.KeepAcrossScenes();
        pilot.Add<Pilot>();
        pilot.Add<HandsOff>();
    }

    /// <summary>The pilot only flies: menus are left to whoever watches.</summary>
    private sealed class HandsOff : Behaviour
    {
        protected override void OnLateUpdate() =>
            Object.Get<Pilot>()!.Enabled = LoadingSceneManager.isActiveScene("BaseLevel") && !BattleState.GameFinished && Time.Delta > 0;
    }
}
