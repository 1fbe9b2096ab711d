using System.Collections.Concurrent;

namespace Quorvel.Content.Sounds;

/// <summary>A voice of a piece of music, with its place in the mix.</summary>
public sealed class Instrument
{
    private readonly Timbre _timbre;
    private readonly float _wide;
    private readonly ConcurrentDictionary<(float Hertz, float Hold), (float[] Left, float[] Right)> _played = new();

    private Instrument(RecipeElement recipe, IReadOnlyDictionary<string, Timbre> timbres)
    {
        Name = recipe.Needed("name");
        Gain = recipe.Gain("gain");
        Pan = recipe.Number("pan");
        Room = recipe.Number("room");
        Echo = recipe.Number("echo");
        Duck = recipe.Number("duck");
        Ducks = recipe.Text("ducks") == "true";
        Key = recipe.Checked(() => Note.Key(recipe.Text("note", "C4")));
        _wide = recipe.Number("wide");
        var shared = recipe.Text("timbre");
        if (shared.Length > 0 && !timbres.ContainsKey(shared)) throw recipe.Fault($"There is no timbre \"{shared}\".");
        _timbre = shared.Length > 0 ? timbres[shared] : Timbre.Read(recipe);
    }

    public string Name { get; }
    public float Gain { get; }
    public float Pan { get; }

    /// <summary>The part that is sent to the room and to the echo.</summary>
    public float Room { get; }
    public float Echo { get; }

    /// <summary>How far it steps back at every beat of the instrument that ducks the others: the pumping of dance music.</summary>
    public float Duck { get; }
    public bool Ducks { get; }

    /// <summary>The key that an "x" in a pattern plays.</summary>
    public int Key { get; }

    public static Instrument Read(RecipeElement recipe, IReadOnlyDictionary<string, Timbre> timbres) => new(recipe, timbres);

    /// <summary>Called when the instrument has played all of its piece: a long one's notes take hundreds of megabytes.</summary>
    public void Forget() => _played.Clear();

    /// <summary>One played note. The same note is made only once.</summary>
    public (float[] Left, float[] Right) Play(int key, float hold) => _played.GetOrAdd((Note.HertzOf(key), hold), note =>
    {
        var seed = Names.Seed(Name) + (uint)key * 131;
        var left = _timbre.Render(note.Hertz, hold, seed);
        if (_wide == 0) return (left, left);
        var right = _timbre.Render(note.Hertz, hold, seed + 7919);
        for (var i = 0; i < left.Length; i++)
        {
            var middle = (left[i] + right[i]) / 2;
            left[i] = middle + (left[i] - middle) * _wide;
            right[i] = middle + (right[i] - middle) * _wide;
        }
        return (left, right);
    });
}
