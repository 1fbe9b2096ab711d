namespace Quorvel.Desktop;

/// <summary>Takes what a sound device would play, step by step, and writes it into files. Also notes when which music began.</summary>
public sealed class SoundRecorder : Behaviour
{
    private const int Channels = 2, BytesOfSample = 2, PlainSamples = 1, BitsOfSample = 16, BytesOfHead = 36;

    private readonly Mixer _mixer = Engine.Sound.Open();
    private readonly float[] _step = new float[(int)MathF.Round(Mixer.Rate * Time.StepSeconds) * Channels];
    private readonly float[] _musicOfStep = new float[(int)MathF.Round(Mixer.Rate * Time.StepSeconds) * Channels];
    private readonly List<short> _samples = [];
    private readonly List<short> _musicAlone = [];
    private readonly List<string> _music = [];
    private string _heard = "";

    /// <summary>What happens else is left out.</summary>
    public Func<bool> Hears { get; set; } = () => true;

    /// <summary>How loud all was that was heard since the last file, and how the music fared in it.</summary>
    public HeardFigures Measure() => HeardFigures.Of(ToChannels(_samples), ToChannels(_musicAlone));

    /// <summary>Writes all since the last file, and gives the music in it with the seconds of its begin.</summary>
    public string Save(string file)
    {
        var length = _samples.Count * BytesOfSample;
        using (var wave = new BinaryWriter(File.Create(file)))
        {
            wave.Write("RIFF"u8);
            wave.Write(BytesOfHead + length);
            wave.Write("WAVEfmt "u8);
            wave.Write(16);
            wave.Write((short)PlainSamples);
            wave.Write((short)Channels);
            wave.Write(Mixer.Rate);
            wave.Write(Mixer.Rate * Channels * BytesOfSample);
            wave.Write((short)(Channels * BytesOfSample));
            wave.Write((short)BitsOfSample);
            wave.Write("data"u8);
            wave.Write(length);
            foreach (var sample in _samples) wave.Write(sample);
        }
        var music = string.Join(", ", _music);
        Forget();
        return music;
    }

    /// <summary>What comes next begins a new file.</summary>
    public void Forget()
    {
        _samples.Clear();
        _musicAlone.Clear();
        _music.Clear();
        _heard = "";
    }

    protected override void OnWake() => Object.KeepAcrossScenes();

    protected override void OnUpdate()
    {
        _mixer.Fill(_step, _musicOfStep);
        if (!Hears()) return;
        if (Engine.Sound.Music != _heard)
        {
            _heard = Engine.Sound.Music;
            _music.Add(FormattableString.Invariant($"{(_heard.Length > 0 ? _heard : "none")} {(double)_samples.Count / Channels / Mixer.Rate:0.0} s"));
        }
        foreach (var sample in _step) _samples.Add((short)(sample * short.MaxValue));
        foreach (var sample in _musicOfStep) _musicAlone.Add((short)(sample * short.MaxValue));
    }

    private static float[][] ToChannels(List<short> samples) =>
        [.. Enumerable.Range(0, Channels).Select(channel => samples.Where((_, i) => i % Channels == channel).Select(x => (float)x / short.MaxValue).ToArray())];
}
