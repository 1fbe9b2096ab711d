/*
 * Turns race values into labels, bars and sprites as they are set. Score and TimeGame change with
 * nearly every frame, so they keep the last whole number shown and touch their label only when it
 * differs. The other methods redraw from the player's record when the race calls them, and leave
 * the display alone when there is none.
 */
namespace DuckRace;

/// <summary>What the race shows of score, time, hearts, turns and missions.</summary>
public sealed partial class MainSceneDuckRace
{
    public Picture sFillTime = null!;
    public Label lScore = null!, lTimeGame = null!, lTimeStart = null!, lTapToSpeed = null!, lTurn = null!;

    /// <summary>Stars, oxygen and hearts held.</summary>
    public Label[] lItem = [];

    public Picture[] hearts = [];
    public SceneObject missionNotify = null!;

    /// <summary>Says for a moment how to steer.</summary>
    public TweenAlpha LaneHint = null!;

    /// <summary>The duck is in the middle while it is pumped, and far down after a revival.</summary>
    private const float CountBelowDuck = -216, CountAboveDuck = 0;

    private float score, timeGame;
    private int cacheScore, cacheTime;

    public float Score
    {
        get => score;
        set
        {
            score = value;
            // Going from 12.3 to 12.9 writes nothing; reaching 13 does. A cacheScore of -1 forces
            // the next write, even of 0.
            if ((int)score != cacheScore) lScore.Number = cacheScore = (int)score;
        }
    }

    public float TimeGame
    {
        get => timeGame;
        set
        {
            (timeGame, sFillTime.Amount) = (value, Math.Max(0, timeEnd - value) / timeEnd);
            // The bar moves on every set, the text once per whole second played. With timeEnd 60,
            // a value of 10.02 leaves 49.98, shown as 00:50.
            if ((int)timeGame == cacheTime) return;

            cacheTime = (int)timeGame;
            lTimeGame.Text = Math.Max(0, (int)MathF.Round(timeEnd - timeGame)).ToTime("mm:ss");
        }
    }

    public int Health
    {
        set
        {
            for (var i = 0; i < hearts.Length; i++)
                (hearts[i].Object.Active, hearts[i].Sprite) = (i < PlayerDuck.MAX_HEART, i < value ? "Heart_Active" : "Heart_DeActive");
        }
    }

    private void ShowCount(string text)
    {
        (lTimeStart.Text, lTimeStart.Object.LocalPosition) = (text, new(0, numRevival > 0 ? CountAboveDuck : CountBelowDuck));
        lTimeStart.Get<TweenScale>()?.Restart();
    }

    private void OnUpdateResource()
    {
        if (wrapper?.Client is not { } record) return;

        lTurn.Text = $"{ScriptLocalization.msg_turn.Caption()}{CalculatePower.FormatNumber(record.turnRemain)}/{WrapperDuckRace.TurnsPerDay}";
        // Zip stops at the shorter list, so surplus labels keep their text.
        foreach (var (label, held) in lItem.Zip(record.numberItem)) label.Text = CalculatePower.FormatNumber(held, "0.0");
    }

    private void OnUpdateMission()
    {
        if (wrapper != null) missionNotify.Active = wrapper.MissionWrapper.MissionNotify.Sum() > 0;
    }
}
