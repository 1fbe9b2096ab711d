/*
 * Lets newly won trophies fly to the counter and counts it up. ShowTrophies compares the count
 * shown last with the present one and runs ieTrophyEf for the difference. That starts an
 * ieTrophyChildren per picture, waits until _flying is back at zero, and counts the remainder
 * without pictures. Each landing adds one to cachedTrophy, and the end sets it to the full total.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

// Trophies that were won since the lobby was last seen fly to their counter.
public sealed partial class PopupMainPvP1v1
{
    private const string Landed = "UI5_Extra_Pvp_Daily_Trophy_Anim_01";
    private const float SecondsApart = 0.1f, SecondsOfHover = 0.5f, SecondsToCount = 0.3f, SecondsToFade = 1.8f;
    private const int CountedASecond = 4;

    /// <summary>In halves of the screen's height a second.</summary>
    private const float FirstSpeed = 0.5f, LaterSpeed = 0.7f;

    /// <summary>Each holds the paths that it follows, and a tween that spins it.</summary>
    public Picture[] trophyEf = [];

    public SceneObject trophyTarget = null!;
    public int testTrophy = 5;

    private static readonly PerAccount<int> Cached = new(() => 0);

    /// <summary>
    /// The first picture's place, taken once before any flight moves it. All pictures return there;
    /// until it is known, PutBack leaves them where they are.
    /// </summary>
    private Vector2? trophyInitPos;
    private int _flying;

    /// <summary>The count that was shown last.</summary>
    public static int cachedTrophy { get => Cached.Value; set => Cached.Value = value; }

    private static int Trophies => CachePvp.PlayerLevel.trophy;
    /// <summary>
    /// Caps the number on the label, while cachedTrophy goes on to the true total.
    /// </summary>
    private static int MostShown => CachePvp.PvPRewardInfo.trophyMax;

    private void ShowTrophies()
    {
        // A count that has fallen is taken over without a flight. So is a first count of zero on
        // the way in from PopupExtra, or all the trophies owned would fly.
        if (cachedTrophy > Trophies || (cachedTrophy == 0 && PreviousPopup?.Name == "PopupExtra")) cachedTrophy = Trophies;
        lTrophyDailyReward.Number = Math.Min(cachedTrophy, MostShown);
        if (Trophies > cachedTrophy) Run(ieTrophyEf(Trophies - cachedTrophy));
        CheckCanClaimDailyReward();
    }

    private IEnumerator ieTrophyEf(int count)
    {
        yield return Wait.Seconds(SecondsApart);
        (trophyInitPos, _flying) = (trophyInitPos ?? trophyEf[0].Object.LocalPosition, 0);
        lTrophyDailyReward.Text = "";
        // No more fly than there are pictures. Of 12 won with 5 pictures, 5 land one by one and 7
        // are left for the loop below.
        foreach (var trophy in trophyEf.Take(count))
        {
            Run(ieTrophyChildren(trophy));
            yield return Wait.Seconds(SecondsApart);
        }
        yield return Wait.Until(() => _flying == 0);
        yield return Wait.Seconds(SecondsToCount);
        Log.Info($"cachedtrophy {cachedTrophy} trophy {Trophies}");
        var (from, to) = (cachedTrophy, Math.Min(Trophies, MostShown));
        // Whole division: 7 left give 1 second, shared among the steps, and fewer than 4 give
        // none. If the label is at its cap already, the loop has no steps and nothing is divided
        // by zero.
        var seconds = (Trophies - cachedTrophy) / CountedASecond;
        for (var shown = from + 1; shown <= to; shown++)
        {
            yield return Wait.Seconds(seconds / (float)(to - from));
            Count(shown);
        }
        cachedTrophy = Trophies;
        CheckCanClaimDailyReward();
    }

    private IEnumerator ieTrophyChildren(Picture trophy)
    {
        _flying++;
        PutBack(trophy);
        trophy.Object.Active = true;
        trophy.FadeTo(0.2f, 1).After(SecondsToFade);
        var legs = trophy.Object.GetAll<WaypointPath>().Select(path => path.WorldPoints()).ToArray();
        // The last path is led on to the counter, wherever that is. A picture needs at least one
        // path for this.
        legs[^1] = [.. legs[^1], trophyTarget.Position];
        foreach (var (leg, points) in legs.Index())
        {
            // Length over speed. At a height of 1000 the first leg covers 0.5 * 1000 / 2 = 250 a
            // second, so a path of 500 takes 2 seconds.
            var seconds = points.Zip(points.Skip(1), Vector2.Distance).Sum() / ((leg == 0 ? FirstSpeed : LaterSpeed) * View.Height / 2);
            yield return trophy.Object.MoveThrough(points, seconds, leg == 0 ? PathKind.CatmullRom : PathKind.Straight)
                .Ease(leg == 0 ? Ease.OutCirc : Ease.InOutCubic);
            if (leg == 0) yield return Wait.Seconds(SecondsOfHover);
        }
        (trophy.Object.Need<TweenScale>().Enabled, trophy.Sprite) = (false, Landed);
        yield return trophy.Object.ScaleTo(1.1f, SecondsApart);
        PutBack(trophy);
        // No wait lies between this and the next line, so ieTrophyEf finds cachedTrophy already
        // raised when it goes on.
        _flying--;
        Count(Math.Min(Math.Min(++cachedTrophy, Trophies), MostShown));
    }

    private void Count(int shown)
    {
        SoundManager.SoundGetCoinSmall();
        // Trophies can land faster than the label's pulse ends, and two pulses would fight over
        // its scale.
        Tweens.KillAll(lTrophyDailyReward.Object);
        lTrophyDailyReward.Number = shown;
        lTrophyDailyReward.Object.ScaleTo(1.5f, SecondsApart).From(Vector2.One).Loop(2, LoopKind.Yoyo);
    }

    private void PutBack(Picture trophy)
    {
        // Fades run on the picture, moves and scaling on its object. Both are stopped before the
        // values are reset, or a running tween would overwrite them.
        Tweens.KillAll(trophy);
        Tweens.KillAll(trophy.Object);
        (trophy.Object.Active, trophy.Object.LocalScale, trophy.Tint) = (false, Vector2.One, Colour.White);
        (trophy.Object.LocalPosition, trophy.Object.Need<TweenScale>().Enabled) = (trophyInitPos ?? trophy.Object.LocalPosition, true);
    }
}
