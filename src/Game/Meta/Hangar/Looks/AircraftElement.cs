/*
 * Shows a ship's portrait, and moves the picture of a hangar button while that button is selected.
 * FlyingIconButton notes on waking where the picture rests and ends its tweens on destruction.
 * ButtonHangarFocus builds on both: one coroutine flies the picture out and leaves it bobbing, the
 * other stops that and brings it back.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A ship's portrait for the pickers of tournaments and clan wars.</summary>
public sealed class AircraftElement : Behaviour
{
    public Widget startLayer = null!;
    public UISpriteAnimation2 sIconAnimation = null!;
    public Picture sStar = null!;
    public Label lNumStar = null!, lLevel = null!, lTime = null!;
    public SceneObject sLock = null!, sTimeLock = null!;

    public void ChangeSpriteStar(int type, Rank rank, int level, bool isUnlocked)
    {
        // A locked ship is drawn at the rank its sheet row begins with, whatever rank was passed
        // in.
        sIconAnimation.Play(HangarValue.AircraftIconSpriteNameAnimation(type, isUnlocked ? (int)rank : AircraftSheetSource.Get(type).begin_rank));
        sIconAnimation.Object.LocalScale = new Vector2(HangarShelf.Ships.TierOf(type) == 2 ? 0.6f : 0.75f);
        (lLevel.Object.Active, sStar.Object.Active, sLock.Active) = (isUnlocked, isUnlocked, !isUnlocked);
        (lLevel.Number, lNumStar.Number, sStar.Sprite, sStar.Depth) = (level, rank.ToStar(), HangarValue.StarSprite, startLayer.Depth);
    }

    public void SetTime() => (sTimeLock.Active, lTime.Text) = (true, "00:45:00");

    public void TestLayer() => sStar.Depth = Object.Need<Widget>().Depth;
}

/// <summary>A button whose picture can leave its place.</summary>
public abstract class FlyingIconButton : Behaviour
{
    public SceneObject sIcon = null!;
    public float flyingSpeed = 120, animSpeed = 50;
    public Vector2 startAnimPos, endAnimPos;

    protected Vector2 originPos { get; private set; }

    /// <summary>
    /// Has to be read before anything moves the picture, as DeactiveSelectEffect flies back to this
    /// point.
    /// </summary>
    protected override void OnWake() => originPos = sIcon.LocalPosition;

    protected override void OnDestroy() => Tweens.KillAll(this);
}

/// <summary>Its picture rises and bobs while it is selected.</summary>
public sealed class ButtonHangarFocus : FlyingIconButton
{
    public IEnumerator ActiveSelectEffect()
    {
        yield return Fly(endAnimPos, flyingSpeed);
        // Not waited for, since the loop has no end. It swings between endAnimPos, where the first
        // flight stopped, and startAnimPos.
        Fly(startAnimPos, animSpeed).Loop(-1, LoopKind.Yoyo);
    }

    public IEnumerator DeactiveSelectEffect()
    {
        // Without this the endless bobbing would go on pulling at the picture during its flight
        // home.
        Tweens.KillAll(this);
        yield return null;
        yield return Fly(originPos, flyingSpeed);
    }

    /// <summary>
    /// Distance over speed keeps the pace even: 60 units at a speed of 120 take half a second.
    /// </summary>
    private Tween Fly(Vector2 to, float speed) => sIcon.MoveLocalTo(to, Vector2.Distance(sIcon.LocalPosition, to) / speed).Ease(Ease.Linear).Real().For(this);
}

/// <summary>Its picture stays as its template has it, whichever ship it is told of.</summary>
public sealed class ButtonHangarItem : FlyingIconButton
{
    public HangarType hangarType;

    public static void PlayFxAircraft(int type, Rank rank, int sortingOrder) { }

    public static void UpdateBtnAircraftOld(int type, Rank rank) { }
}
