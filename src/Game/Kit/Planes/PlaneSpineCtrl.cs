/*
 * Turns frame-to-frame sideways movement into a bank value, picks a rig animation by its size and
 * mirrors the rig by its sign. OnStart must fill the clip and skin lists from the rig before a
 * rank can become a skin; until then Rank just stores what it is given. OnUpdate carries
 * inclination from one frame to the next and starts an animation when the rounded pose changes.
 */
namespace Quorvel.Game.Kit;

/// <summary>Banks a jointed plane by its sideways speed, and dresses it by its rank.</summary>
public class PlaneSpineCtrl : Behaviour
{
    private const float LeastWay = 0.01f, Gain = 0.01f, Return = 0.15f, Reversal = 5;

    public float inclinationPerSpeed = 1;
    public int defaultRank = 1;

    private Rig _rig = null!;
    private float _oldPosX;
    private int _oldIndex, _rank = -1;
    private bool _isLoaded;

    /// <summary>Level flight, then ever steeper banks to the right.</summary>
    public IReadOnlyList<string> right { get; private set; } = [];

    public IReadOnlyList<string> skins { get; private set; } = [];

    /// <summary>Its sign is the side, its size the bank.</summary>
    public float inclination { get; private set; }

    public int MinRank => skins.Count == 0 ? 0 : RankOf(skins[0]);

    /// <summary>
    /// Takes ranks to run without gaps from the first skin: E2, E3 and E4 give 2 to 4, and rank 3
    /// picks skins[1].
    /// </summary>
    public int MaxRank => MinRank + Math.Max(0, skins.Count - 1);

    public int Rank
    {
        get => _rank;
        set
        {
            _rank = _isLoaded ? Math.Clamp(value, MinRank, MaxRank) : value;
            if (!_isLoaded || skins.Count == 0) return;
            if (_rank != value) Log.Error("Máy bay hiện tại không có rank " + value);
            _rig.Skin = skins[_rank - MinRank];
        }
    }

    protected virtual bool MirrorsAtOnce => false;

    protected override void OnEnable() => (_oldPosX, _oldIndex, inclination) = (Object.Position.X, 0, 0);

    protected override void OnStart()
    {
        _rig = Object.Need<Rig>();
        LoadAnimation();
        LoadSkin();
        _isLoaded = true;
        // Assigning it again once the skins are loaded clamps an earlier value and puts its skin
        // on.
        Rank = _rank < 1 ? defaultRank : _rank;
    }

    protected override void OnUpdate()
    {
        if (Time.Delta == 0) return;
        var way = Object.Position.X - _oldPosX;
        _oldPosX = Object.Position.X;
        // Moving 0.1 in 0.02 s is speed 5, which adds 0.05 at the default setting, or 0.25 while
        // it goes against the present bank.
        var push = way / Time.Delta * inclinationPerSpeed * Gain * (way * inclination < 0 ? Reversal : 1);
        inclination = MathF.Abs(way) > LeastWay ? inclination + push : Fu.GoTo0(inclination, inclinationPerSpeed * Return);
        // The cap keeps the index inside the list: with three entries, a bank of 4.2 still picks
        // 2.
        var index = (int)MathF.Round(MathF.Min(MathF.Abs(inclination), right.Count - 1));
        if (MirrorsAtOnce || index != _oldIndex) _rig.FlipX = inclination < 0;
        if (index != _oldIndex) _ = _rig.Play(right[_oldIndex = index], loops: true);
    }

    public void LoadAnimation() =>
        right = ["idle",
            .. _rig.Figure.Clips.Select(clip => clip.Name).Where(name => name.StartsWith("right", StringComparison.OrdinalIgnoreCase))
                .Order(StringComparer.OrdinalIgnoreCase)];

    public void LoadSkin() => skins = [.. _rig.Figure.Skins.Where(name => name.StartsWith("E", StringComparison.OrdinalIgnoreCase)).OrderBy(RankOf)
        .ThenBy(name => name, StringComparer.Ordinal)];

    private static int RankOf(string skin) => int.TryParse(skin.AsSpan(1), out var rank) ? rank : 0;
}
