namespace Quorvel.Game.Sdk;

/// <summary>What a clip tells while it runs: something that helps the player next, under his own sky and with his own squad.</summary>
/// <param name="Line">Short enough for the clip's few seconds.</param>
/// <param name="Dress">Puts into the picture what the line speaks of.</param>
public sealed record ClipTopic(string Clip, string Title, string Line, Action<HouseClip> Dress)
{
    /// <summary>In turn, so that no clip is like the one before: the ruler ahead, the ship that he could have soonest, a trick of the world he is in.</summary>
    public static ClipTopic Next(int turn)
    {
        ClipTopic[] topics = ShipInReach() is { } ship ? [RulerAhead(), ship, Trick()] : [RulerAhead(), Trick()];
        return topics[turn % topics.Length];
    }

    /// <summary>For one of our clips that was chosen by its name.</summary>
    public static ClipTopic Of(string clip) => clip switch
    {
        "HouseClipBoss" => RulerAhead(),
        "HouseClipIce" => (ShipInReach() ?? Trick()) with { Clip = clip },
        _ => Trick(),
    };

    public void Show(HouseClip clip)
    {
        var (squad, sky) = (CacheGame.GetSquadData(CacheGame.GetStartSquad()), ChangeBackground.SkyOf(NextWorld));
        (clip.Sky, clip.Stars) = ($"{sky}_far", $"{sky}_middle");
        if (squad.AircraftType > 0) clip.Ship = LookOf(HangarShelf.Ships, squad.AircraftType);
        if (squad.LeftDroneType > 0) clip.Drone = LookOf(HangarShelf.Drones, squad.LeftDroneType);
        Dress(clip);
    }

    private static int NextWorld => GameContext.WorldOf(Math.Min(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL), GameContext.TOTAL_LEVEL));

    private static ClipTopic RulerAhead()
    {
        var (world, ruler) = (NextWorld, WorldRecipe.Of(NextWorld));
        // The later rulers have no name but their world's.
        var name = LocalizationManager.GetTranslation($"name_enemy_boss_world_{world}", otherwise: LocalizationManager.GetTranslation($"name_world_{world}"));
        return new("HouseClipBoss", ScriptLocalization.clip_ruler.Replace("%{name}", name),
            LocalizationManager.GetTranslation($"clip_sign_{ruler.Sign}"),
            clip => (clip.Boss, clip.WarnsOfBlow) = (ruler.Picture, ruler.Sign == WorldRecipe.Mark));
    }

    /// <summary>None once he has all that cards open.</summary>
    private static ClipTopic? ShipInReach()
    {
        var ships = HangarShelf.Ships;
        var near = ships.Types.Where(type => !ships.IsOwned(type) && HangarUpgrade.WayTo(ships, type) == UnlockWay.Cards)
            .OrderBy(Missing).ThenBy(type => type).ToArray();
        if (near.Length == 0) return null;
        var (ship, missing) = (near[0], Missing(near[0]));
        return new("HouseClipSwarm", ships.NameOf(ship),
            missing > 0 ? ScriptLocalization.clip_ship.WithNumber(missing) : ScriptLocalization.clip_ship_ready, clip => clip.Ship = LookOf(ships, ship));

        int Missing(int type) => Math.Max(0, ships.UnlockOf(type).Cards - ships.CardsOf(type).Own);
    }

    private static ClipTopic Trick() => new("HouseClipSwarm", LocalizationManager.GetTranslation($"name_world_{NextWorld}"),
        LocalizationManager.GetTranslation($"clip_world_{NextWorld}"), _ => { });

    private static string LookOf(HangarShelf shelf, int type) => shelf.PictureOf(type, shelf.RankOf(type));
}
