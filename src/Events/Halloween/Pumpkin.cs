/*
 * Plays one pumpkin's part in a smash. The home tab calls ShowRewardAndSmash on the chosen pumpkin
 * and ShowReward on the others, then Refresh on each to bring back the idle look. Rewards arrive
 * in a fixed order, and a reward's position picks its picture, label, slot and path. Running
 * tweens are kept in one list so that Settle can stop them before it resets what they move.
 */
using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>One of the three pumpkins: it bursts and throws out its rewards, or shows faintly what it would have held.</summary>
public sealed class Pumpkin : Behaviour
{
    private const float DURATION = 0.3f, SecondsToLook = 1, SecondsToFaint = 0.2f, FaintAlpha = 0.6f, MAX_SCALE = 0.8f, MIN_SCALE = 0.4f, Raised = 80;
    private const string SmashAnimation = "Pumkin_Smash", IdleAnimation = "Pumkin_Idle";

    private static readonly Vector2 POSITION_LEFT = new(-41, 19), POSITION_RIGHT = new(41, 19), POSITION_MID = new(0, 95);
    private static readonly Vector2[] PATH_LEFT = [default, new(-10, 56), new(-30, 85), new(-50, 65)],
        PATH_RIGHT = [default, new(10, 56), new(30, 85), new(50, 65)], PATH_MID = [default, new(0, 145)];
    /// <summary>
    /// Paths and Places share the order of the rewards: candies go right, gems left and the drawn
    /// reward to the middle. A fourth reward would have no path.
    /// </summary>
    private static readonly Vector2[][] Paths = [PATH_RIGHT, PATH_LEFT, PATH_MID];
    private static readonly Vector2[] Places = [POSITION_RIGHT, POSITION_LEFT, POSITION_MID];

    /// <summary>Candies, gems and the drawn reward.</summary>
    public List<Picture> lsSReward = [];

    public List<Label> lsLReward = [];
    public List<SceneObject> lsGReward = [];
    public Rig skeAnim = null!;
    public SceneObject gPrice = null!;

    private readonly List<Tween> tweeners = [];

    /// <summary>From the blow until its rewards have been seen.</summary>
    public bool OnSmash { get; private set; }

    protected override void OnEnable() => Run(Rest());

    /// <summary>
    /// The home tab holds a lock while it waits for OnSmash to fall, so a pumpkin that is turned
    /// off in the middle of a burst has to clear the flag here.
    /// </summary>
    protected override void OnDisable()
    {
        OnSmash = false;
        Settle();
    }

    public void ActivePrice(bool isShown) => gPrice.Active = isShown;

    public void ShowRewardAndSmash(List<RewardInfo> rewards, Action? callBack)
    {
        // Set before the coroutine starts, because the caller begins to wait for it to fall right
        // after this call.
        OnSmash = true;
        ActivePrice(false);
        Run(Burst(rewards, callBack));
    }

    public void ShowReward(List<RewardInfo> rewards)
    {
        tweeners.Add(skeAnim.Object.MoveLocalTo(new Vector2(0, Raised), DURATION).Ease(Ease.OutQuad).Real());
        foreach (var (place, reward) in rewards.Index())
        {
            // Fill also makes the slot active, so the alpha is set to 0 right after it and the
            // icon fades in from nothing to 0.6.
            Fill(place, reward, MAX_SCALE);
            (lsSReward[place].Alpha, lsGReward[place].LocalPosition) = (0, Places[place]);
            var icon = lsSReward[place];
            tweeners.Add(Tweens.To(() => icon.Alpha, alpha => icon.Alpha = alpha, FaintAlpha, DURATION).After(SecondsToFaint).Ease(Ease.Linear).Real());
        }
    }

    public void Refresh()
    {
        Settle();
        skeAnim.Play(IdleAnimation, loops: true);
        foreach (var slot in lsGReward) slot.Active = false;
        ActivePrice(true);
    }

    private IEnumerator Rest()
    {
        yield return null;
        Refresh();
    }

    private IEnumerator Burst(List<RewardInfo> rewards, Action? callBack)
    {
        yield return skeAnim.Play(SmashAnimation);
        foreach (var (place, reward) in rewards.Index())
        {
            Fill(place, reward, MIN_SCALE);
            tweeners.Add(lsSReward[place].Object.ScaleTo(MAX_SCALE, DURATION).Ease(Ease.OutQuad).Real());
            tweeners.Add(Throw(lsGReward[place], Paths[place]));
        }

        yield return Wait.RealSeconds(SecondsToLook);
        // The callback comes before the flag falls, so the other pumpkins have begun to show their
        // rewards when the home tab stops waiting.
        callBack?.Invoke();
        OnSmash = false;
    }

    private static Tween Throw(SceneObject slot, Vector2[] path)
    {
        slot.LocalPosition = default;
        var done = 0f;
        return Tweens.To(() => done, now => slot.LocalPosition = Along(path, done = now), 1, DURATION).Ease(Ease.OutQuad).Real();
    }

    /// <summary>A place on straight lines, each of which takes as long.</summary>
    private static Vector2 Along(Vector2[] path, float share)
    {
        // With the four points of PATH_RIGHT a share of 0.5 gives place 1.5, halfway between the
        // second and third points: (20, 70.5). A share of 1 gives place 3; the cap on the next
        // line keeps from at 2, so path[from + 1] is still the last point.
        var place = Math.Clamp(share, 0, 1) * (path.Length - 1);
        var from = Math.Min((int)place, path.Length - 2);
        return Maths.Lerp(path[from], path[from + 1], place - from);
    }

    private void Fill(int place, RewardInfo reward, float scale)
    {
        (lsLReward[place].Text, lsSReward[place].Sprite) = (GameContext.FormatNumber(reward.ra), RewardShelf.PictureOf(reward));
        lsSReward[place].Object.LocalScale = new(scale);
        lsGReward[place].Active = true;
    }

    private void Settle()
    {
        // The tweens are killed first; one still running would overwrite the alpha and position
        // that are reset below.
        foreach (var tween in tweeners) tween.Kill();
        tweeners.Clear();
        foreach (var icon in lsSReward) icon.Alpha = 1;
        skeAnim.Object.LocalPosition = default;
    }
}
