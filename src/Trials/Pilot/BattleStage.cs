namespace Quorvel.Game.Kit;

/// <summary>A level with all that fights in it and nothing around it: no interface, nothing is saved. For runs, tests and the gallery.</summary>
public static class BattleStage
{
    /// <summary>The template of the player's side.</summary>
    private const string Squad = "PlayerSquad";

    /// <summary>Pilots, bosses and checks look up every 4, 10, 60 or 78 steps: a multiple of them all.</summary>
    private const int StepsOfAllRhythms = 780;

    /// <summary>For fights that are compared: whoever looks up only now and then does so in the same steps, whatever was flown before.</summary>
    public static void AwaitBeat()
    {
        _ = Scenes.Open("Between");
        do World.Step();
        while (Time.Frame % StepsOfAllRhythms != StepsOfAllRhythms - 1);
        // No time passes in the step in which a fight is opened.
        using (Time.Slow(0, "a fight is about to begin")) World.Step();
    }

    /// <summary>
    /// Takes the place of the current scene. None when there is no such level. A level of a mode is as hard as for a player who stands at that stage of the
    /// campaign; the campaign's own have their strength from the map.
    /// </summary>
    public static LevelManager? Open(string levelName, Difficulty difficulty, bool withPilot, int stage = 1)
    {
        var level = Levels.NumberOf(levelName) is > 0 and var own ? own : Math.Max(stage, Levels.StageOf(levelName));
        Flight.Choose(Flight.Current with { Mode = Levels.ModeOf(levelName) ?? GameContext.modeGamePlay, Level = level });
        LentSquad.HandOver();
        return Open(() => Levels.Build(levelName, difficulty), withPilot);
    }

    /// <summary>The same around a level that the caller builds.</summary>
    public static LevelManager? Open(Func<SceneObject?> build, bool withPilot)
    {
        SceneObject? level = null;
        FieldSquad();

        // The last fight may have ended in the hold of a big kill.
        Time.LetAllGo();
        Scenes.Open("Battle", () =>
        {
            var effects = new SceneObject("effects");
            effects.Add<EffectList>();
            Templates.Spawn("DeadZones");
            var sky = Templates.Spawn("Sky").Need<ChangeBackground>();
            if (BattleContext.IsCampaign) sky.ShowLevel(GameContext.CURRENTLEVEL);
            else sky.ShowWorld(GameContext.CURRENTWORLD);
            if (Templates.Has(Squad)) Templates.Spawn(Squad);
            level = build();
            if (withPilot) new SceneObject("pilot").Add<Pilot>();
        });
        if (level == null) return null;
        level.Active = true;
        return level.GetInChildren<LevelManager>();
    }

    /// <summary>Who has no ship in a squad flies the first one with the first drone: here no first flight has given him any.</summary>
    public static void FieldSquad()
    {
        var slot = CacheGame.GetStartSquad();
        if (CacheGame.GetSquadData(slot).AircraftType == 0)
            CacheGame.SetSquadData(slot, new SquadData { AircraftType = (int)AircraftTypeEnum.BataFD, LeftDroneType = (int)WingmanTypeEnum.GatlingGun });
    }
}
