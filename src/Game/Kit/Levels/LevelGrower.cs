using System.Globalization;
using System.Text;

namespace Quorvel.Game.Kit;

/// <summary>Writes a level that nobody wrote by hand: one idea, shown alone, then mixed, then turned against the player. Its number is the seed.</summary>
public sealed class LevelGrower
{
    private readonly StringBuilder _text = new();
    private readonly WorldRecipe _world;
    private readonly Rng _rng;

    /// <summary>1 to 7 in its world.</summary>
    private readonly int _place;
    private readonly float _tempo;

    private LevelGrower(int number)
    {
        var world = GameContext.WorldOf(number);
        _world = WorldRecipe.Of(world);
        _rng = new Rng((ulong)number);
        _place = (number - 1) % 7 + 1;
        _tempo = _world.Tempo + (world - _world.Number) * 0.01f + _place * 0.02f;
    }

    /// <summary>The level as the text of a level file: a good start for one by hand.</summary>
    public static string Grow(int number)
    {
        var grower = new LevelGrower(number);
        grower.Write();
        return grower._text.ToString();
    }

    private void Write()
    {
        var (feed, idea) = (Pick(_world.Feed), Pick(_place % 2 == 0 ? _world.Press : _world.Deny));
        var (path, shape) = (Pick(_world.Paths), Pick(_world.Shapes));
        _text.AppendLine($"<Level idea=\"{idea} over {path}, {shape}\">");
        Wave(0, Stream(feed, 6, path));
        Wave(0.5f, Stream(idea, 2 + _place / 3, Pick(_world.Paths)), Stream(feed, 4, Mirrored(path), begin: 2));
        Wave(0, Formation(feed, idea, shape, send: 1));
        if (_place == 7)
        {
            Wave(2, $"<Boss enemy=\"{_world.Boss}\"/>");
            _text.AppendLine("</Level>");
            return;
        }
        Wave(0.5f, Stream(feed, 5 + _place / 2, path), Stream(feed, 5 + _place / 2, Mirrored(path)), Stream(Pick(_world.Press), 3, Pick(_world.Paths), begin: 3, from: "Hard"));
        Wave(0, Formation(idea, feed, Pick(_world.Shapes), send: 2), Stream(Pick(_world.Deny), 2, Pick(_world.Paths), begin: 4));
        Wave(1.5f, Group(feed, Pick(_world.Shapes)));
        Wave(0, Stream(Pick(_world.Challenge), 1 + _place / 4, "Arrive"), Formation(feed, idea, shape, send: 2), Stream(Pick(_world.Press), 4, path, begin: 5, from: "Hell"));
        _text.AppendLine("</Level>");
    }

    private void Wave(float rest, params ReadOnlySpan<string> turns)
    {
        _text.AppendLine(CultureInfo.InvariantCulture, $"  <Wave rest=\"{rest}\">");
        foreach (var turn in turns) _text.AppendLine($"    {turn}");
        _text.AppendLine("  </Wave>");
    }

    private string Stream(string enemy, int count, string path, float begin = 0, string from = "Normal") => enemy == "SnakePart"
        ? FormattableString.Invariant($"<Snake enemy=\"{enemy}\" count=\"{6 + _place}\" every=\"0.17\" begin=\"{begin}\" from=\"{from}\"/>")
        : FormattableString.Invariant($"<Stream enemy=\"{enemy}\" count=\"{count}\" every=\"{0.6f / _tempo:0.##}\" path=\"{path}\" speed=\"{3 * _tempo:0.##}\" begin=\"{begin}\" from=\"{from}\"/>");

    private string Formation(string first, string second, string shape, int send) => string.Create(
        CultureInfo.InvariantCulture,
        $"<Formation enemies=\"{first} {second}\" send=\"{send}\" each=\"{2 / _tempo:0.##}\" end=\"20\"><Fly to=\"{shape}\" over=\"{Pick(["Bow", "Dip", "-Bow", "-Dip", "Hook"])}\" speed=\"{6 * _tempo:0.##}\" hold=\"5\"/><Fly to=\"{Pick(_world.Shapes)}\" hold=\"5\"/></Formation>");

    private string Group(string enemy, string shape) => string.Create(
        CultureInfo.InvariantCulture,
        $"<Group enemies=\"{enemy}\" shape=\"{shape}\" at=\"0,10\" end=\"15\"><Move to=\"0,4\" seconds=\"{2 / _tempo:0.##}\"/><Stretch to=\"0.8,1.2\" back=\"true\" times=\"4\"/><Move to=\"0,11\"/></Group>");

    private string Pick(ReadOnlySpan<string> names) => names[_rng.Range(0, names.Length)];

    private static string Mirrored(string path) => path.StartsWith('-') ? path[1..] : "-" + path;
}
