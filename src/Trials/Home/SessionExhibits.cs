namespace Quorvel.Game.Flow;

/// <summary>
/// The play scene as the player gets it: "gallery Session3" is level 3; "gallery Flight3" is flown by the pilot; in "gallery Downfall7" the ruler at its end
/// is beaten in a few seconds.
/// </summary>
public sealed class SessionExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        var kind = name.TrimEnd([.. "0123456789"]);
        if (kind is not ("Session" or "Flight" or "Downfall") || !int.TryParse(name[kind.Length..], out var level)) return false;
        Flight.Choose(Flight.Current with { Level = level });
        if (kind != "Session") Scenes.Woken += scene => new SceneObject("pilot").Add<Pilot>();
        if (kind == "Downfall")
        {
            PlayCommand.FieldSquad(level);
            Scenes.Woken += scene => new SceneObject("downfall").Add<Downfall>();
        }

        _ = Scenes.Load("BaseLevel");
        return true;
    }

    [MadeByCode]
    private sealed class Downfall : Behaviour
    {
        private const float SecondsBetweenBlows = 0.2f, ShareOfBlow = 0.03f;

        protected override void OnEnable() => Repeat(SecondsBetweenBlows, Strike);

        private static void Strike()
        {
            if (LevelManager.Instance?.AliveEnemy.OfType<BossAction>().FirstOrDefault() is { MayBeHeard: true } ruler) BossStage.Wear(ruler, ShareOfBlow);
        }
    }
}
