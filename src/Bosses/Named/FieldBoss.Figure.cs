using System.Collections;

namespace Quorvel.Game.Bosses;

// Its colours, and the limbs that its death throws off.
public abstract partial class FieldBoss
{
    /// <summary>Worn by every rig of its figure; without one each keeps its own.</summary>
    public string Skin = "";

    private const float SecondsToFallApart = 1.6f;

    private (SceneObject Limb, Vector2 Place, float Turn, Vector2 Scale)[] _limbs = [];

    protected BossStaging Staging => field ??= Object.Need<BossStaging>();

    protected override IEnumerator FallApart()
    {
        foreach (var (limb, place, _, _) in _limbs)
        {
            // Its body stays, also in a frame that scales it.
            if (limb == Rig?.Object || limb == Rig?.Object.Parent) continue;
            _ = limb.ScaleTo(0, SecondsToFallApart).Ease(Ease.InCubic);
            _ = limb.MoveLocalTo(place + WeaponParts.Unit(place) * 3, SecondsToFallApart).Ease(Ease.InQuad);
            _ = limb.TurnTo(place.X < 0 ? 170 : -170, SecondsToFallApart).Ease(Ease.InQuad);
        }
        return base.FallApart();
    }

    private void Assemble()
    {
        if (_limbs.Length == 0 && Get<BossStaging>() is { } staging)
            _limbs = [.. staging.Figure.Children.Select(limb => (limb, limb.LocalPosition, limb.LocalRotation, limb.LocalScale))];
        foreach (var (limb, place, turn, scale) in _limbs) (limb.LocalPosition, limb.LocalRotation, limb.LocalScale) = (place, turn, scale);
        if (Skin.Length == 0) return;
        foreach (var rig in Object.GetAll<Rig>(alsoInactive: true)) rig.Skin = Skin;
    }
}
