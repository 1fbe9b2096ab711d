namespace Quorvel.Engine;

public static partial class Sound
{
    /// <summary>What is remembered of an effect between two plays.</summary>
    private sealed class Source(SoundInfo info)
    {
        private readonly double[] _ends = new double[info.MaxVoices];
        private double _last = double.NegativeInfinity;
        private int _inRow;
        private int _next;

        public int[] Voices { get; } = new int[info.MaxVoices];

        public bool IsTooSoon => SinceLast < info.Gap;

        // A new world's clock begins at 0 again.
        private double SinceLast => Time.RealNow < _last ? double.PositiveInfinity : Time.RealNow - _last;

        /// <summary>Notes a new voice and gives the one that must end for it, or 0.</summary>
        public int Begin(int voice)
        {
            _inRow = SinceLast < RowSeconds ? Math.Min(_inRow + 1, info.Steps.Length - 1) : 0;
            _last = Time.RealNow;
            var oldest = info.Loops || _ends[_next] > _last ? Voices[_next] : 0;
            Voices[_next] = voice;
            _ends[_next] = _last + info.Seconds;
            _next = (_next + 1) % Voices.Length;
            return oldest;
        }

        public float Pitch() => MathF.Pow(2, info.Steps[_inRow] / 12) * (1 + info.Vary * Rng.Looks.Range(-1f, 1f));

        public void Forget() => Array.Clear(Voices);
    }
}
