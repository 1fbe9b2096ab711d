/*
 * Plays blade animations and controls their visibility through the rig's alpha. Each play method
 * sets how long the blade stays visible, and the late update counts that down and rewrites the
 * tint. Closing only shortens the time left, so the blade fades instead of vanishing.
 */
namespace Quorvel.Game.Combat;

/// <summary>How a blade is seen: its swing on one track, the light of the ship's rank on another.</summary>
public sealed class Aircraft14ChangeAnim : Behaviour
{
    private const float SecondsToFade = 0.2f, SecondsToAppear = 0.1f;

    private Rig _rig = null!;
    private float? _alpha;
    private float _secondsLeft, _secondsToCome;

    protected override void OnWake() => _rig = Object.Need<Rig>();

    protected override void OnEnable() => _secondsLeft = 0;

    protected override void OnLateUpdate()
    {
        // Taken once, before the first write, because later tints already contain the fade.
        _alpha ??= _rig.Tint.A;
        _secondsLeft -= Time.Delta;
        _secondsToCome -= Time.Delta;
        // Multiplies the starting alpha by both fades: 0.05 seconds left of 0.2 gives a quarter,
        // and 0.05 still to come of 0.1 gives half.
        _rig.Tint = _rig.Tint.WithAlpha(_alpha.Value * Math.Clamp(_secondsLeft / SecondsToFade, 0, 1)
            * (1 - Math.Clamp(_secondsToCome / SecondsToAppear, 0, 1)));
    }

    public void PlayAnimSecondGun(Rank rank, bool overrideByRank)
    {
        PlayAnim("2nd", 0, isLoop: false);
        if (overrideByRank && rank != Rank.None) PlayAnim(LayerOf(rank), 1, isLoop: false);
        _secondsLeft = _rig.LengthOf("2nd");
    }

    public void PlayAnimActiveSkillGun(Rank rank, bool overrideByRank)
    {
        PlayAnim("AcitiveSkill", 0, isLoop: true);
        if (overrideByRank) PlayAnim(LayerOf(rank), 1, isLoop: true);
        (_secondsLeft, _secondsToCome) = (float.MaxValue, SecondsToAppear);
    }

    /// <summary>
    /// Taking the smaller value keeps a blade that is already fading from brightening again.
    /// </summary>
    public void CloseAnim() => _secondsLeft = MathF.Min(_secondsLeft, SecondsToFade);

    private void PlayAnim(string nameAnim, int indexTrack, bool isLoop) => _rig.Play(nameAnim, isLoop, indexTrack, mix: 0);

    private static string LayerOf(Rank rank) => rank switch { >= Rank.C and <= Rank.S => "S", Rank.SS => "S2", Rank.SSS => "S3", _ => "X" };
}
