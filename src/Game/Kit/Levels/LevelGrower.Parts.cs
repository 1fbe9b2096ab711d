using System.Security;

namespace Quorvel.Game.Kit;

public sealed partial class LevelGrower
{
    /// <summary>Only the wave that a level has for this part, or any kind of wave by its name; none where no wave is for it.</summary>
    public static string? GrowPart(int number, string part)
    {
        var grower = new LevelGrower(number);
        var named = grower._world.Waves.Concat(WaveBook.Kinds).FirstOrDefault(kind => kind.Name == part);
        if (Array.Find(WaveDeal.Of(number), wave => wave.Kind.Part == part) is { } dealt) grower.Write(dealt, 1, "");
        else if (named != null) grower.Write(new DealtWave(named, []), 1, "");
        else if (WaveBook.Kinds.Any(kind => kind.Part == part)) grower.Add(part);
        else return null;
        return $"<Level idea=\"{part}\">\n{grower._text}</Level>\n";
    }

    /// <summary>The kinds of wave that a level is made of, in order.</summary>
    public static IEnumerable<string> KindsIn(int number) => WaveDeal.Of(number).Select(wave => wave.Kind.Name);

    /// <summary>A level of one wave that shows one kind of enemy; in a formation if its trick comes only when it is sent out.</summary>
    public static string GrowAround(string kind)
    {
        var grower = new LevelGrower(1);
        if (Templates.Get(kind).Get<ISnakePart>() != null) grower.Wave(0, $"<Snake enemy=\"{kind}\" count=\"7\" every=\"0.17\"/>");
        else if (Templates.Get(kind).Get<EnemyHabits>() is { WhenSent.Empty: false, Opens.Empty: true, Acts.Empty: true })
            grower.Wave(0,
                $"<Formation enemies=\"{kind}\" send=\"2\" each=\"1.7\" end=\"22\"><Fly to=\"V7\" over=\"Bow\" speed=\"7\" hold=\"5\"/>"
                + "<Fly to=\"Ring6\" hold=\"8\"/></Formation>");
        else grower.Wave(0, Visit(kind, "1.2,-0.5"),
            $"<Drop enemy=\"Supply\" places=\"-2.6,0.6 -1,-2\" every=\"0.4\" path=\"Arrive\" speed=\"3\" begin=\"0.5\" end=\"{SecondsOfVisit}\"/>");
        return $"<Level patient=\"true\" idea=\"All about {kind}\">\n{grower._text}</Level>";
    }

    /// <summary>One alone, with time for its trick and for the answer to it. One that wants saving drifts through.</summary>
    private static string Visit(string enemy, string place) => Templates.Get(enemy).Get<EnemyRescueEvent>() == null
        ? $"<Drop enemy=\"{enemy}\" places=\"{place}\" every=\"0.4\" path=\"Arrive\" speed=\"3\" end=\"{SecondsOfVisit}\"/>"
        : $"<Drop enemy=\"{enemy}\" places=\"{place}\" path=\"Fall\" speed=\"0.9\" end=\"{SecondsOfVisit}\"/>";
}
