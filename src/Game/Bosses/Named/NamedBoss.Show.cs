using System.Collections;

namespace Quorvel.Game.Bosses;

// Its colours, its entrance and its death.
public abstract partial class NamedBoss
{
    /// <summary>All that is seen of it; each child is a limb that its death throws off.</summary>
    public SceneObject Figure = null!;

    /// <summary>Worn by every rig of the figure.</summary>
    public string Skin = "";
    [SoundName] public string Cry = "BossRoar";

    /// <summary>Where its entrance begins, counted from its home, and how large and how turned it is there.</summary>
    public Vector2 EntersFrom = new(0, 8);
    public Vector2 EntersScaled = Vector2.One;
    public float EntersTurned;
    public Ease EntranceEase = Ease.OutCubic;

    /// <summary>Its element, thrown about as it arrives and as it dies.</summary>
    public Particles? Spray;

    private const float SecondsOfWarning = 1.6f, SecondsToEnter = 1.8f, SecondsToFallApart = 1.6f;

    private (SceneObject Limb, Vector2 Place, float Turn, Vector2 Scale)[]? _limbs;

    protected override IEnumerator Enter()
    {
        isTakeDamage = false;
        WarningBoss();
        var home = (HomeFrom + HomeTo) / 2;
        Object.Position = new Vector2(home.X, View.Height / 2 + 3);
        yield return Wait.Seconds(SecondsOfWarning);
        SoundManager.Play("BossAppear");
        (Object.Position, Figure.LocalScale, Figure.LocalRotation) = (home + EntersFrom, EntersScaled, EntersTurned);
        Spray?.Play();
        _ = Figure.ScaleTo(1, SecondsToEnter).Ease(EntranceEase);
        _ = Tweens.To(() => EntersTurned, turn => Figure.LocalRotation = turn, 0, SecondsToEnter).Ease(EntranceEase).For(Figure);
        yield return Object.MoveTo(home, SecondsToEnter).Ease(EntranceEase);
        SoundManager.Play(Cry);
        Spray?.Play();
        CameraShake.Big();
        yield return Wait.Seconds(0.8f);
        isTakeDamage = true;
    }

    protected override IEnumerator FallApart()
    {
        SoundManager.Play(Cry);
        Spray?.Play();
        foreach (var (limb, place, _, scale) in _limbs!)
        {
            var isTrunk = limb == Rig?.Object;
            _ = limb.ScaleTo(scale * (isTrunk ? 0.6f : 0), SecondsToFallApart).Ease(Ease.InCubic);
            if (isTrunk) continue;
            _ = limb.MoveLocalTo(place + WeaponParts.Unit(place) * 3.5f, SecondsToFallApart).Ease(Ease.InQuad);
            _ = limb.TurnTo(place.X < 0 ? 170 : -170, SecondsToFallApart).Ease(Ease.InQuad);
        }
        return base.FallApart();
    }

    private void Assemble()
    {
        _limbs ??= [.. Figure.Children.Select(limb => (limb, limb.LocalPosition, limb.LocalRotation, limb.LocalScale))];
        foreach (var (limb, place, turn, scale) in _limbs) (limb.LocalPosition, limb.LocalRotation, limb.LocalScale) = (place, turn, scale);
        (Figure.LocalScale, Figure.LocalRotation) = (Vector2.One, 0);
        foreach (var rig in Figure.GetAll<Rig>(alsoInactive: true)) rig.Skin = Skin;
    }
}
